/*
 * Checks how text is broken into lines, cut, measured and read from markup. The style has size 10,
 * at which a full-width letter is 10 units wide, so widths can be counted in letters. set_lines()
 * joins the lines of a layout into one string, which lets a table of cases show where the breaks
 * fall.
 */
#include "kit/drawing/text_layout.h"

#include "base/text.h"

#include <gtest/gtest.h>

namespace {

using namespace kit;

const TextStyle STYLE{.size = 10};

/// The lines of a text, "|" between them.
std::string set_lines(std::string_view text, const TextFlow& flow)
{
    std::string lines;
    // A line knows its place in letters, not bytes, so its text is taken with text_part() and not
    // with substr().
    for (const TextLine& line : TextLayout(text, STYLE, flow).lines())
        lines +=
            (lines.empty() ? "" : "|") +
            std::string(base::text_part(text, size_t(line.first_letter), size_t(line.letters)));
    return lines;
}

TEST(TextLayout, BreaksWhereAReaderExpectsIt)
{
    struct Case {
        const char* text;
        float letters; // width of the line in full-width letters
        Wrap wrap;
        const char* lines;
    };
    // ANYWHERE breaks between Japanese letters but keeps a Latin word whole unless the word alone
    // is too wide, and holds a minus sign to its number. PHRASES breaks at the joints between
    // phrases and goes inside one when it does not fit on a line.
    const Case cases[] = {
        {"敵全体に炎を与える", 4, Wrap::ANYWHERE, "敵全体に|炎を与え|る"},
        {"炎を与える。次へ", 5, Wrap::ANYWHERE,
         "炎を与え|る。次へ"}, // no line begins with a full stop
        {"敵に「貫通」を", 3, Wrap::ANYWHERE, "敵に|「貫|通」を"}, // or with a closing bracket
        {"one two three", 4, Wrap::ANYWHERE, "one two |three"},
        {"unbreakable", 3, Wrap::ANYWHERE, "unbre|akabl|e"},
        {"受けるダメージ-1。", 8, Wrap::ANYWHERE, "受けるダメージ|-1。"},
        {"灯り番と荷運び×3", 7, Wrap::PHRASES, "灯り番と|荷運び×3"},
        {"敵の前衛すべてに炎を与える", 8, Wrap::PHRASES, "敵の前衛すべてに|炎を与える"},
        {"敵の前衛すべてに炎", 6, Wrap::PHRASES, "敵の|前衛すべてに|炎"},
        {"教えます。お代は要る", 6, Wrap::PHRASES, "教えます。|お代は要る"}, // not after お
        {"もっとそうですよ。次", 8, Wrap::PHRASES, "もっとそうです|よ。次"}, // too long a phrase
        {"一行\n\n三行", 9, Wrap::ANYWHERE, "一行||三行"},
        {"一行のまま", 2, Wrap::NONE, "一行のまま"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.text);
        // The extra unit keeps rounding from pushing out the last letter: 4 letters give a width
        // of 41.
        EXPECT_EQ(set_lines(c.text, {.width = c.letters * 10 + 1, .wrap = c.wrap}), c.lines);
    }
}

TEST(TextLayout, CutTextsEndInDotsAndFit)
{
    const TextLayout one("とても長い名前のカード", STYLE, {.width = 60, .ellipsis = true});
    EXPECT_TRUE(one.cut());
    EXPECT_LE(one.size().x, 60);
    // Six letters would fill the 60 units. The lower bound makes sure that the cut gives away
    // little more than the dots need.
    EXPECT_GT(one.size().x, 45);

    const TextLayout two("とても長い名前のカード", STYLE,
                         {.width = 41, .wrap = Wrap::ANYWHERE, .max_lines = 2, .ellipsis = true});
    EXPECT_TRUE(two.cut());
    EXPECT_EQ(two.lines().size(), 2u);
    EXPECT_LE(two.lines()[1].width, 41);

    // Each line is cut by itself, so the long first one does not shorten the second.
    const TextLayout lines("とても長い名前\n短い", STYLE, {.width = 41, .ellipsis = true});
    EXPECT_NEAR(lines.lines()[1].width, 20, .1) << "a line that fits stays whole";

    EXPECT_FALSE(TextLayout("短い", STYLE, {.width = 60, .ellipsis = true}).cut());
}

TEST(TextLayout, LettersMissingInAFontComeFromTheNext)
{
    for (const char* text : {"《貫通》", "★☆◆", "☑☐⚔"}) {
        SCOPED_TRACE(text);
        EXPECT_GT(text_width(text, STYLE), 15);
    }
}

TEST(Markup, ReadsItsMarksAndLeavesAllElse)
{
    struct Case {
        const char* markup;
        const char* text;
        size_t spans;
    };
    // The number counts stretches of one style: 赤, 太い赤 and 白 make three. Marks that are unknown or
    // incomplete, such as a colour by name, an open "[b" or a stray "[/b]", stay in the text as
    // letters.
    const Case cases[] = {
        {"[b]太字[/b]と普通", "太字と普通", 2},
        {"[DEBUG] [テスト設定] 開始", "[DEBUG] [テスト設定] 開始", 1},
        {"[color=#ff0000]赤[b]太い赤[/b][/color]白", "赤太い赤白", 3},
        {"[color=red]色[/color]", "[color=red]色[/color]", 1},
        {"[lb]b]そのまま", "[b]そのまま", 1},
        {"[url=card:c_1|2,3]名前[/url]", "名前", 1},
        {"終わらない[b", "終わらない[b", 1},
        {"[/b]閉じるだけ", "[/b]閉じるだけ", 1},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.markup);
        EXPECT_EQ(plain_text(c.markup), c.text);
        EXPECT_EQ(parse_markup(c.markup, STYLE, STYLE).size(), c.spans);
        // Escaping must bring back the markup letter for letter, real marks included.
        EXPECT_EQ(plain_text(escape_markup(c.markup)), c.markup);
    }
    // The last argument is the style for bold. The middle span takes its weight from there but its
    // colour from the mark around it, and after both marks have closed the plain style returns.
    const auto spans = parse_markup("[color=#ff0000]赤[b]太い赤[/b][/color]白", STYLE,
                                    {.size = 12, .weight = 800});
    EXPECT_EQ(spans[1].style.color, 0xff0000_rgb);
    EXPECT_EQ(spans[1].style.weight, 800);
    EXPECT_EQ(spans[2].style, STYLE);
}

TEST(TextLayout, LinksHaveARectangleOnEachLine)
{
    const TextLayout text(parse_markup("前[url=card]とても長い名前[/url]後", STYLE, STYLE),
                          {.width = 41, .wrap = Wrap::ANYWHERE});
    // A line of 41 units holds 前 and three letters of the link, so the first piece starts at 10
    // and is 30 wide. The other four letters begin the next line at 0.
    ASSERT_EQ(text.links().size(), 2u);
    EXPECT_NEAR(text.links()[0].rect.x, 10, 0.1f);
    EXPECT_NEAR(text.links()[0].rect.w, 30, 0.1f);
    EXPECT_NEAR(text.links()[1].rect.x, 0, 0.1f);
    EXPECT_EQ(text.letter_at({25, 5}), 2);
}

} // namespace
