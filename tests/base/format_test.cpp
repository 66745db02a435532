/*
 * Pins down how texts are filled in and how UTF-8 is counted, cut and repaired. Many cases are
 * faulty on purpose: a wrong template or broken bytes must still give a definite result.
 */
#include "base/format.h"
#include "base/text.h"

#include <gtest/gtest.h>

#include <climits>

TEST(Format, FillsEveryKindOfPlace)
{
    struct Case {
        std::string shown;
        const char* expected;
    };

    // A place without a value stays as written, and a value without a place is dropped. 1.255
    // gives 1.25 because the nearest double lies just below it. For %d, 2.9 is cut to 2 and 1e300
    // ends at the largest 64-bit number.
    const Case cases[] = {
        {format("手 %d", 5), "手 5"},
        {format("%sのATK %+d", "灯狐", 3), "灯狐のATK +3"},
        {format("%+d / %+d", -3, 0), "-3 / +0"},
        {format("%02d:%02d", 7, 123), "07:123"},
        {format("%04d|%03d", -7, -123), "-007|-123"},
        {format("%.2f倍 %.1f", 1.255, 2), "1.25倍 2.0"},
        {format("%d%%", 50), "50%"},
        {format("%3d|%-3d|%3s", 7, 7, "a"), "  7|7  |  a"},
        // what a translator may get wrong
        {format("%d枚、%d枚", 1), "1枚、%d枚"},
        {format("なし", 1, "a"), "なし"},
        {format("%d", "三"), "三"},
        {format("%s %s", 4, 1.5), "4 1.5"},
        {format("%d %d", 2.9, 1e300), "2 9223372036854775807"},
        {format("50%の確率で%d", 1), "50%の確率で1"},
        {format("%", 1), "%"},
        {format("%n%x%99999999999d", 1).substr(0, 4), "%n%x"},
        {format("%s", "%s%n"), "%s%n"},
        {format("%d", LLONG_MIN), "-9223372036854775808"},
        {format("%.0f", 1e300).substr(0, 4), "1000"},
    };
    for (const Case& c : cases)
        EXPECT_EQ(c.shown, c.expected);
}

TEST(Format, FillsNamedPlaces)
{
    // The "{a}" that comes in with b stays as it is: values are not searched for places again.
    EXPECT_EQ(format_named("{b}{a}、{b}", {{"a", 1}, {"b", "{a}"}}), "{a}1、{a}");
    EXPECT_EQ(format_named("{other} {a", {{"a", 1}}), "{other} {a");
    // Doubled braces are no escape; the inner pair is filled and the outer one stays.
    EXPECT_EQ(format_named("{{a}}", {{"a", 1}}), "{1}");
}

TEST(Text, CountsCodePoints)
{
    // Four code points of one to four bytes each, so counting bytes would give another length.
    const std::string text = "灯a😀é";
    EXPECT_EQ(text_length(text), 4u);
    EXPECT_EQ(text_part(text, 1, 2), "a😀");
    EXPECT_EQ(text_part(text, 3, 9), "é");
    EXPECT_EQ(text_part(text, 9), "");
    EXPECT_EQ(to_utf8(to_code_points(text)), text);
}

TEST(Text, BrokenBytesAreReplacedOneByOne)
{
    // In order: a byte that never occurs, a sequence cut short, an overlong zero, a surrogate, and
    // a value above U+10FFFF. Each byte becomes one U+FFFD, and the "a" after them must not be
    // swallowed.
    const char* const broken[] = {"\xff", "\xe7\x81", "\xc0\x80", "\xed\xa0\x80",
                                  "\xf4\x90\x80\x80"};
    for (const std::string bytes : broken) {
        const std::u32string expected = std::u32string(bytes.size(), U'\xFFFD') + U"a";
        EXPECT_EQ(to_code_points(bytes + "a"), expected);
    }
}

TEST(Text, TrimsFullWidthBlanks)
{
    EXPECT_EQ(trimmed("　 灯　り \n"), "灯　り");
    EXPECT_EQ(trimmed(" 　"), "");
}
