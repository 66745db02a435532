/*
 * Checks the message files that the game ships. The first test compares the places and keywords of
 * each source text with those of its translation; the second applies one locale after another with
 * a finger as pointer and looks for words that speak of a mouse. Both open i18n/ relative to the
 * working directory.
 */
#include "base/command_line.h"
#include "base/json.h"
#include "base/pattern.h"
#include "i18n/i18n.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <fstream>
#include <string>
#include <vector>

namespace {

/// What a translation must keep: %d and its like in their order, {names} and {card:…} in any.
std::vector<std::string> places(const std::string& text)
{
    static const Pattern percent("%[-+0]*\\d*(?:\\.\\d+)?[sdf]");
    static const Pattern named("\\{[a-zA-Z_]+(?::[a-z0-9_]+)?\\}");
    std::vector<std::string> found;
    // The replacing serves to visit the matches; its result is dropped.
    const auto keep = [&](const Pattern::Groups& groups) {
        found.emplace_back(groups[0]);
        return std::string();
    };
    // Named places are sorted, since a translation may move them. The percent places join after
    // the sort and keep their order: "{name} %d {card:c_1} %s" gives {card:c_1}, {name}, %d, %s.
    named.replace(text, keep);
    std::sort(found.begin(), found.end());
    percent.replace(text, keep);
    return found;
}

/// The marked keywords, "《反撃2》" for example, with their names in the language of `messages`.
/// Some languages set the number apart.
std::vector<std::string> keywords(const std::string& text, const Json& messages)
{
    // The name ends before a digit, a brace or one space, so "《Counter 2》" splits into "Counter"
    // and "2".
    static const Pattern marked("《([^0-9{]+?) ?(\\d*|\\{[a-z_]+\\})》");
    std::vector<std::string> found;
    marked.replace(text, [&](const Pattern::Groups& groups) {
        const std::string name(groups[1]);
        // A name without a message stands for itself, which is why the translated text can be read
        // with an empty object.
        found.push_back(get_text(messages, name, name) + std::string(groups[2]));
        return std::string();
    });
    std::sort(found.begin(), found.end());
    return found;
}

} // namespace

TEST(Messages, TranslationsKeepPlacesAndKeywords)
{
    for (const std::string& locale : I18n::available_locales()) {
        if (locale == "ja")
            continue;
        SCOPED_TRACE(locale);
        std::ifstream file("i18n/" + locale + ".json");
        const Json json = Json::parse(file);
        const Json& messages = get_object(json, "messages");
        EXPECT_FALSE(messages.empty());
        for (const auto& [source, translation] : messages.items()) {
            ASSERT_TRUE(translation.is_string()) << source;
            const std::string text = as_text(translation);
            EXPECT_EQ(places(source), places(text)) << source;
            EXPECT_EQ(keywords(source, messages), keywords(text, Json::object())) << source;
        }
    }
}

TEST(Messages, SpeakOfNoMouseToAFinger)
{
    const auto start = [](std::vector<const char*> arguments) {
        set_command_line(int(arguments.size()), arguments.data());
        I18n::reset();
    };
    start({"lumintale", "--finger"});
    std::ifstream file("i18n/en.json");
    const Json json = Json::parse(file);
    for (const std::string& locale : I18n::available_locales()) {
        I18n::apply_locale(locale);
        // The sources in en.json serve as the list of texts for ja too, where tr() must also
        // answer without these words.
        for (const auto& [source, translation] : get_object(json, "messages").items())
            for (const char* word : {"クリック", "マウスを", "カーソルを", "Click", "click "})
                EXPECT_EQ(tr(source).find(word), std::string::npos) << tr(source);
    }
    // The command line outlives the test, so the finger has to be taken back.
    start({"lumintale"});
}
