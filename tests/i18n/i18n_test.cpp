/*
 * Checks how the language is chosen, saved and applied to messages and data files. The fixture
 * writes a small game folder, points the resource root and the user folder at it and then resets
 * I18n, so that it starts from those files. The command line and the language are shared by the
 * whole process, which is why the fixture starts again when it goes.
 */
#include "i18n/i18n.h"
#include "base/command_line.h"
#include "base/files.h"
#include "base/resources.h"
#include "base/settings_file.h"
#include "i18n/data_loader.h"
#include "log_capture.h"
#include "temp_folder.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include <cstdlib>

namespace {

// The list names en twice and ja second; available_locales() must give en once and put the source
// language first.
constexpr const char* CONFIG = R"({
    "source_locale": "ja", "locales": ["en", "ja", "fr", "en"], "locale_names": {"en": "English"},
    "exclude_files": ["raw.json"], "exclude_keys": ["id"]})";

// Two sources share the translation Fox, so the way back is ambiguous, and one entry is a number,
// which must not pass for a translation.
constexpr const char* ENGLISH =
    R"({"messages": {"灯狐": "Fox", "狐": "Fox", "手 %d": "Hand %d", "壊れた": 3}})";

constexpr const char* CARD =
    R"({"id": "灯狐", "name": "灯狐", "灯狐": ["狐", "灯狐です", 1, null], "_note": ["灯狐"]})";

/// A small game folder and a player's folder, with a program freshly started in them.
class I18nTest : public testing::Test {
protected:
    I18nTest()
    {
        files_.write("i18n/config.json", CONFIG);
        files_.write("i18n/en.json", ENGLISH);
        files_.write("data/cards.json", CARD);
        files_.write("data/raw.json", CARD);
        set_resource_root(files_.path());
        set_user_folder(files_.path("user"));
        start();
    }

    // Members are destroyed after this body, so the temporary folder still exists during this last
    // start.
    ~I18nTest() override
    {
        start();
        set_resource_root(".");
    }

    // Plays a program start. The command line must be set before the reset, or the language would
    // be chosen by the old one.
    static void start(const char* argument = nullptr)
    {
        const char* const arguments[] = {"lumintale", argument};
        set_command_line(argument ? 2 : 1, arguments);
        I18n::reset();
    }

    TempFolder files_;
    LogCapture log_;
};

} // namespace

TEST_F(I18nTest, ChoosesTheLanguageAtStart)
{
    struct Case {
        const char* argument;
        const char* saved;
        const char* system;
        const char* locale;
    };
    // Without a saved choice the source language wins, even on an English system; a saved "auto"
    // asks the system. An argument beats the saved choice, and an unknown one falls back to ja,
    // not to the saved en.
    const Case cases[] = {
        {nullptr, nullptr, "en_GB.UTF-8", "ja"}, {nullptr, "en", "ja_JP", "en"},
        {nullptr, "auto", "en_GB.UTF-8", "en"},  {nullptr, "auto", "de_DE", "ja"},
        {nullptr, "xx", "en_GB", "ja"},          {"--lang=en", "ja", "ja_JP", "en"},
        {"--lang=xx", "en", "en_GB", "ja"},      {"--lang=auto", "en", "en_GB", "ja"},
    };
    for (const Case& c : cases) {
        // testing::Message writes "(null)" for a null pointer, so the empty fields do no harm.
        SCOPED_TRACE(testing::Message() << c.argument << " " << c.saved << " " << c.system);
        setenv("LC_ALL", c.system, 1);
        // Otherwise a case without a saved language would inherit that of the case before.
        delete_file(user_path("settings.cfg"));
        if (c.saved)
            I18n::save_language(c.saved);
        start(c.argument);
        EXPECT_EQ(I18n::locale(), c.locale);
        EXPECT_EQ(tr("手 %d"), std::string(c.locale) == "en" ? "Hand %d" : "手 %d");
        // An argument holds for the run and leaves the saved choice alone.
        EXPECT_EQ(I18n::saved_language(), c.saved ? c.saved : "ja");
    }
    unsetenv("LC_ALL");
}

TEST_F(I18nTest, TranslatesDataFiles)
{
    EXPECT_EQ(DataLoader::read_json("data/cards.json"), parse(CARD));
    I18n::apply_locale("en");
    // The name and the first list entry change; the excluded id, the object keys, a text without a
    // message and what lies under _note stay.
    EXPECT_EQ(write_compact(*DataLoader::read_json("data/cards.json")),
              R"({"id":"灯狐","name":"Fox","灯狐":["Fox","灯狐です",1,null],"_note":["灯狐"]})");
    EXPECT_EQ(DataLoader::read_json("data/raw.json"), parse(CARD));
    EXPECT_EQ(DataLoader::read_json_raw("data/cards.json"), parse(CARD));
    EXPECT_EQ(I18n::source_of("Fox"), "灯狐") << "the first of two";
    EXPECT_EQ(tr("壊れた"), "壊れた");
}

TEST_F(I18nTest, ChangesTheLanguage)
{
    settings_file().set_real("audio", "bgm", 0.5);

    ASSERT_EQ(I18n::locale(), "ja");
    // xx is saved, but it falls back to ja, which is in use already, so nothing changes and the
    // answer is false.
    EXPECT_FALSE(I18n::change_language("xx")) << "the locale in use";
    EXPECT_EQ(I18n::saved_language(), "xx");
    EXPECT_TRUE(I18n::change_language("en"));
    EXPECT_EQ(tr("狐"), "Fox");
    EXPECT_EQ(I18n::autowrap_mode(), I18n::Autowrap::WORDS);
    EXPECT_TRUE(I18n::change_language("fr")) << "without a message file";
    EXPECT_EQ(tr("狐"), "狐");
    // Read from disk through a new object, to see that saving the language kept the other section.
    EXPECT_EQ(get_real(SettingsFile(files_.path("user/settings.cfg")).section("audio"), "bgm"),
              0.5);
    EXPECT_EQ(I18n::available_locales(), (std::vector<std::string>{"ja", "en", "fr"}));
    EXPECT_EQ(I18n::locale_name("en") + I18n::locale_name("fr"), "Englishfr");
}

TEST_F(I18nTest, NamesMissingAndBrokenDataFiles)
{
    files_.write("data/empty.json", "");
    EXPECT_FALSE(DataLoader::read_json("data/empty.json"));
    EXPECT_FALSE(DataLoader::read_json("data/missing.json"));
    EXPECT_EQ(log_.lines, (std::vector<std::string>{"DataLoader: invalid JSON in data/empty.json",
                                                    "DataLoader: cannot open data/missing.json"}));
    files_.write("i18n/config.json", "[]");
    start("--lang=en");
    EXPECT_EQ(I18n::locale(), "ja");
}
