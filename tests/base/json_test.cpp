/*
 * Pins down how JSON text is read, queried and written back. The getters are fed through
 * record_with(), which puts a raw value under "key", so that one table can ask several getters
 * about the same value. The other two tests run parse() and the writers against each other and
 * then probe the inputs that parse() turns down.
 */
#include "base/json.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include <climits>

namespace {

Json record_with(const char* value)
{
    // The result of parse() is dereferenced unchecked, so value has to be valid JSON text; a
    // string needs its own quotes, as in "\"3\"".
    return *parse(std::string("{\"key\": ") + value + "}");
}

} // namespace

TEST(Json, GettersTakeWhatFitsAndNeverFail)
{
    struct Case {
        const char* value;
        int whole;
        double real;
        const char* text;
        bool flag;
    };

    // Neither fallback occurs among the converted numbers below, so a getter that gave up can be
    // told from one that converted.
    constexpr int NO_INT = -7;
    constexpr double NO_REAL = -0.5;
    // Fractions are cut towards zero, so -2.9 gives -2, and numbers beyond int stop at INT_MAX or
    // INT_MIN instead of falling back.
    const Case cases[] = {
        {"3", 3, 3.0, "none", true},
        {"2.9", 2, 2.9, "none", true},
        {"-2.9", -2, -2.9, "none", true},
        {"1e300", INT_MAX, 1e300, "none", true},
        {"-1e300", INT_MIN, -1e300, "none", true},
        {"5000000000", INT_MAX, 5e9, "none", true},
        {"18446744073709551615", INT_MAX, 18446744073709551615.0, "none", true},
        {"\"3\"", NO_INT, NO_REAL, "3", true},
        {"false", NO_INT, NO_REAL, "none", false},
        {"null", NO_INT, NO_REAL, "none", true},
        {"[3]", NO_INT, NO_REAL, "none", true},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.value);
        const Json record = record_with(c.value);
        EXPECT_EQ(get_int(record, "key", NO_INT), c.whole);
        EXPECT_EQ(get_real(record, "key", NO_REAL), c.real);
        EXPECT_EQ(get_text(record, "key", "none"), c.text);
        // The fallback is true, so only the "false" row shows that the value itself was read.
        EXPECT_EQ(get_bool(record, "key", true), c.flag);
    }
    // The bound is 2^53, up to which a double holds whole numbers without gaps.
    for (const char* huge : {"1e300", "9223372036854775807", "18446744073709551615"})
        EXPECT_EQ(get_int64(record_with(huge), "key"), 9007199254740992) << "one can count on";
    EXPECT_EQ(get_int64(record_with("-9223372036854775808"), "key"), -9007199254740992);
    EXPECT_EQ(get_int(Json::array({1}), "key", 4), 4);
    EXPECT_EQ(get_list(record_with("[1,2]"), "key").size(), 2u);
    EXPECT_EQ(get_list(record_with("{}"), "key"), Json::array());
    EXPECT_EQ(get_object(record_with("[]"), "key"), Json::object());
}

TEST(Json, WritingKeepsOrderAndKindsOfNumbers)
{
    // The key z stands before a to catch sorting, 1.0 must not shrink to 1, and the last number is
    // 2^53 + 1, which a detour through double would round.
    const std::string text = R"({"z":1,"a":1.0,"m":[0.1,null,"灯"],"big":9007199254740993})";
    EXPECT_EQ(write_compact(*parse(text)), text);
    EXPECT_EQ(*parse(write_indented(*parse(text))), *parse(text));
    // A byte that is not UTF-8 is written as U+FFFD, three bytes long, so writing still succeeds.
    EXPECT_EQ(write_compact(Json("a\xff")), "\"a\xEF\xBF\xBD\"");
}

TEST(Json, ParsingRefusesWhatIsNoJson)
{
    for (const char* text : {"", "{", "{'a':1}", "[1,]", "nul"})
        EXPECT_FALSE(parse(text)) << text;
    // The brackets balance, so it is the depth that gets this refused; brackets inside a string,
    // as in the next check, are not nesting.
    EXPECT_FALSE(parse(std::string(100000, '[') + std::string(100000, ']')));
    EXPECT_TRUE(parse("\"" + std::string(1000, '[') + "\""));
    for (const int keys : {10'000, 30'000}) { // one object of a million would take an hour
        // Key 0 is already in the text and the loop starts at 1, so the object ends up with
        // exactly the number of keys asked for.
        std::string text = R"({"0":0)";
        for (int key = 1; key < keys; key++)
            text += ",\"" + std::to_string(key) + "\":0";
        EXPECT_EQ(parse(text + "}").has_value(), keys == 10'000);
    }
    for (const int values : {100'000, 1'000'000}) { // packed in a shared save, they are 1 KB
        std::string text = "[{}";
        for (int value = 1; value < values; value++)
            text += ",{}";
        EXPECT_EQ(parse(text + "]").has_value(), values == 100'000);
    }
}
