/*
 * Checks that patterns count in code points, not bytes, and that a bad pattern or text ends in no
 * match.
 */
#include "base/pattern.h"
#include "log_capture.h"

#include <gtest/gtest.h>

TEST(Pattern, WorksOnCodePoints)
{
    const Pattern trigger("(?m)^([^\\n。、「」]{1,16}?(?:とき|時))(?=[、:：])");
    const std::string text = "ATK+1。\n倒されたとき、1枚引く";
    const auto groups = trigger.find(text);
    ASSERT_TRUE(groups);
    EXPECT_EQ(groups->at(1), "倒されたとき");
    // Seventeen characters stand before とき, one more than {1,16} allows.
    EXPECT_FALSE(trigger.find("一二三四五六七八九十一二三四五六七とき、"));

    const auto mark = [](const Pattern::Groups& found) {
        return "<" + std::string(found[0]) + ">";
    };
    EXPECT_EQ(Pattern("[ 　]+").replace("灯 　狐 a", mark), "灯< 　>狐< >a");
    // An empty pattern matches between characters and at the end, but not between the three bytes
    // of 灯.
    EXPECT_EQ(Pattern("").replace("灯a", mark), "<>灯<>a<>");
    EXPECT_EQ(Pattern("^灯").replace("灯灯", mark), "<灯>灯");
}

TEST(Pattern, BadPatternsAndTextsNeverMatch)
{
    const LogCapture log;
    const Pattern broken("(灯");
    EXPECT_FALSE(broken.find("(灯"));
    // Building the pattern and searching with it log one line together.
    EXPECT_EQ(log.lines.size(), 1u);
    EXPECT_FALSE(Pattern("a").find("\xff a"));
    EXPECT_FALSE(Pattern("(a+)+$").find(std::string(5000, 'a').append("b"))) << "gives up in time";
}
