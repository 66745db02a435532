/*
 * Checks edits and searches that work on the JSON text itself, so that spacing, number formats and
 * the order of members survive. A search gives a position in the text, or NOWHERE, and an edit
 * starts from such a position.
 */
#include "workshop/json_text_edit.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace workshop;

TEST(JsonTextEdit, OnlyTheMemberChanges)
{
    struct Case {
        const char* before;
        const char* key;
        // Without a value the member is taken out.
        std::optional<Json> value;
        const char* after;
    };
    const Case cases[] = {
        {R"({"fx": "old" , "n": 1.50})", "fx", "a\"b", R"({"fx": "a\"b" , "n": 1.50})"},
        {"{\n  \"a\": 1,\n  \"fx\": 2,\n  \"b\": 3\n}", "fx", {}, "{\n  \"a\": 1,\n  \"b\": 3\n}"},
        {R"({"fx": {"x": "}"}, "a": 1})", "fx", {}, R"({"a": 1})"},
        {R"({ "fx": 1 })", "fx", {}, "{  }"},
        {R"({"a": 1})", "fx", {}, R"({"a": 1})"},
        {"{}", "fx", "x", R"({ "fx": "x" })"},
        {R"({"params": {"n": 1}, "action": "hit", "b": 2})", "fx", "x",
         R"({"params": {"n": 1}, "fx": "x", "action": "hit", "b": 2})"},
        {R"({"a": 1, "b": [1, 2]})", "fx", "x", R"({"a": 1, "b": [1, 2], "fx": "x"})"},
        {R"({"fx": 1, "fx": 2})", "fx", 3, R"({"fx": 3, "fx": 2})"},
    };
    // A new member goes behind the first of these names that the object has: behind params, even
    // if action follows. With neither, it goes to the end.
    for (const Case& c : cases)
        EXPECT_EQ(JsonTextEdit::set_member(c.before, 0, c.key, c.value, {"params", "action"}),
                  c.after);
}

TEST(JsonTextEdit, FindsEntriesAndWhatLiesInThem)
{
    // The first entry has "a" in a text and in a list, but only an id may match.
    const std::string text = R"([{"id": "b", "text": "like \"a\"", "see": ["a"]},
        {"effects": [{"n": 1}, {"n": 22}], "id": "a"}])";
    const size_t entry = JsonTextEdit::find_entry(text, "a");
    ASSERT_EQ(entry, text.find("{\"effects"));
    // -1 counts from the end, so both lead to the second of two effects.
    for (const int last : {1, -1})
        EXPECT_EQ(JsonTextEdit::locate(text, entry, {"effects", last, "n"}), text.find("22"));
    EXPECT_EQ(JsonTextEdit::locate(text, entry, {"effects", 2}), JsonTextEdit::NOWHERE);
    EXPECT_EQ(JsonTextEdit::locate(text, entry, {"modes"}), JsonTextEdit::NOWHERE);
    EXPECT_EQ(JsonTextEdit::find_entry(text, "c"), JsonTextEdit::NOWHERE);
}

TEST(JsonTextEdit, DamagedTextsEndTheSearch)
{
    for (const char* text :
         {"", "[", "[{", R"([{"id)", R"([{"id": "a)", "[}", "[[1, 2}", R"([{"id"})"})
        EXPECT_EQ(JsonTextEdit::find_entry(text, "a"), JsonTextEdit::NOWHERE) << text;
}
