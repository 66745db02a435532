/*
 * Looks for pictures that the data asks for but the resources lack, and for Japanese texts without
 * an English message. GapCheck walks the given JSON files, derives picture paths from record ids
 * and named fields, and follows nested values recursively. Each gap goes to the tell callback,
 * either as the bare path or as a sentence with the file's name; nothing is collected or returned.
 * The messages are held by reference, so they must outlive the run.
 */
#include "base/pattern.h"
#include "base/resources.h"
#include "checks/text_check.h"

#include <nlohmann/json.hpp>

namespace checks {

namespace {

using Tell = std::function<void(const std::string& what)>;

class GapCheck {
public:
    GapCheck(const Json& messages, Tell tell) : messages_(messages), tell_(std::move(tell)) {}

    void run(const std::map<std::string, Json>& files)
    {
        for (const auto& [name, value] : files) {
            if (name != "fx_catalog.json") // a developers' tool shows it
                check_texts(value, name);
            // A table may have several rows: a relic is looked for in assets/relics/ and in
            // assets/large/relics/. Without an image field the path comes from the id.
            for (const auto& [table, folder] : FOLDERS)
                if (name == table)
                    for (const Json& record : value)
                        check_file(
                            get_text(record, "image", folder + get_text(record, "id") + ".png"));
        }
        for (const char* table : {"events.json", "shop.json"})
            if (const auto file = files.find(table); file != files.end())
                check_places(file->second);
        const auto marks = files.find("abilities.json");
        if (marks != files.end())
            for (const Json& mark : get_list(marks->second, "abilities"))
                for (const char* folder : {"assets/abilities/", "assets/large/abilities/"})
                    check_file(folder + get_text(mark, "id") + ".png");
    }

private:
    static inline const std::multimap<std::string, std::string> FOLDERS = {
        {"cards.json", "assets/cards/"},         {"relics.json", "assets/relics/"},
        {"relics.json", "assets/large/relics/"}, // for the codex
        {"enemies.json", "assets/enemies/"},     {"characters.json", "assets/characters/"},
    };

    /// Events are known by their descriptions, shops by the pictures they name.
    void check_places(const Json& value)
    {
        // A portrait's name already carries its ending, while the background is named after the id
        // and gets .png here.
        if (value.is_object() && value.contains("id") && value.contains("description"))
            check_file(value.contains("portrait")
                           ? "assets/events/portrait/" + get_text(value, "portrait")
                           : "assets/events/bg/" + get_text(value, "id") + ".png");
        for (const char* key : {"keeper_art", "background"})
            if (value.is_object() && value.contains(key))
                check_file("assets/" + get_text(value, key) + ".png");
        if (value.is_structured())
            for (const Json& inner : value)
                check_places(inner);
    }

    void check_file(const std::string& path)
    {
        if (!resource_exists(path))
            tell_(path);
    }

    void check_texts(const Json& value, const std::string& where)
    {
        static const Pattern JAPANESE("[ぁ-ヿ一-鿿]");
        if (value.is_string()) {
            const std::string text = value.get<std::string>();
            if (text.starts_with("assets/"))
                check_file(text);
            // The Japanese text itself is the key into the messages. Picture names may hold
            // Japanese too and are told apart by their ending.
            if (JAPANESE.find(text) && !text.ends_with(".png") && !messages_.contains(text))
                tell_(where + ": no English for \"" + text + "\"");
        } else if (value.is_structured()) {
            for (const Json& inner : value)
                check_texts(inner, where);
        }
    }

    const Json& messages_;
    Tell tell_;
};

} // namespace

void find_gaps(const Files& files, const Json& messages, const Tell& tell)
{
    GapCheck(messages, tell).run(files);
}

} // namespace checks
