/*
 * Checks how card wording is broken into lines, how timing phrases become labels, how a
 * KeywordMeta survives as the text of a link, and what the detail text tells about a card. Layout
 * is compared as whole strings, while the changed fox is searched for parts. Tests that need card
 * data create a TestApp first, and ui::app() then leads to that data.
 */
#include "ui/card/card_text.h"

#include "ui/card/card_detail_text.h"
#include "ui/test_app.h"

#include <gtest/gtest.h>

using namespace ui;

TEST(CardText, EachSentenceHasItsLine)
{
    // The spaces after 。 give way to the break, a full-width one included, but 。 before 」 ends
    // nothing, and a break that is already there is not doubled. In the last case no 。 precedes
    // the space: the phrase 超進化時、 alone turns it into a break.
    const struct {
        const char* text;
        const char* lines;
    } cases[] = {
        {"1枚引く。2回復。", "1枚引く。\n2回復。"},
        {"1枚引く。  　2回復。", "1枚引く。\n2回復。"},
        {"「待て。」と言う。", "「待て。」と言う。"},
        {"1枚引く。\n2回復。", "1枚引く。\n2回復。"},
        {"1枚引く。 \n2回復。", "1枚引く。 \n2回復。"},
        {"1枚引く。 進化時、2回復。", "1枚引く。\n進化時、2回復。"},
        {"1枚引く 超進化時、2回復。", "1枚引く\n超進化時、2回復。"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(CardText::breaks(c.text), c.lines);
}

TEST(CardText, OnlyAShortPhraseAtTheStartOfALineTellsWhen)
{
    EXPECT_EQ(CardText::rich("登場時: 1枚引く。倒れたとき、2回復。"),
              CardText::label("登場時") + ": 1枚引く。\n" + CardText::label("倒れたとき") +
                  "、2回復。");
    // In turn: the phrase stands in mid-line, neither colon nor 、 follows it, it is too long.
    for (const char* plain : {"1枚引く、登場時: 2回復。", "登場時に1枚引く。",
                              "とてもとても長い言いまわしで倒れたとき: 1枚引く。"})
        EXPECT_EQ(CardText::rich(plain), plain);
}

TEST(CardText, InShortACardTellsAllItCan)
{
    const TestApp app;
    const battle::CardDef& fox = TestApp::card("fox");
    EXPECT_EQ(CardText::in_short(fox), "貫通\n" + CardText::breaks(fox.text) + "\n進化: 1枚引く。");
    EXPECT_EQ(CardText::in_short(TestApp::card("star")), "3ダメージ。");
}

TEST(KeywordMeta, TravelsInALink)
{
    const TestApp app;
    const battle::BattleData& data = *ui::app().data;
    KeywordMeta meta{.statuses = {{battle::Status::FIRE, 2}, {battle::Status::POISON, 3}},
                     .marks = {data.marks.parse("atk_1")},
                     .card_id = "fox"};
    meta.keywords.set(data.keywords.find("barrier"), 2);
    // Between the bars stand keywords, statuses, marks and the card's id; marks and id are left
    // out with their bars when both are empty.
    EXPECT_EQ(meta.text(), "kw|barrier:2|fire:2,poison:3|atk_1|fox");
    EXPECT_EQ(KeywordMeta::read(meta.text())->text(), meta.text());
    EXPECT_EQ(KeywordMeta{}.text(), "kw||");

    EXPECT_FALSE(KeywordMeta::read("card|fox"));
    // What cannot be read is dropped and the rest kept: barrier has no level, pierce:1:2 a number
    // too many, and none is no keyword, so pierce:1 remains. A status whose number is unreadable
    // stays with 0.
    const struct {
        const char* damaged;
        const char* rest;
    } cases[] = {{"kw|", "kw||"},
                 {"kw|barrier,pierce:1:2,pierce:1,none:4|poison", "kw|pierce:1|"},
                 {"kw||what:1,poison:x|no_mark|", "kw||poison:0"}};
    for (const auto& c : cases)
        EXPECT_EQ(KeywordMeta::read(c.damaged)->text(), c.rest);
}

TEST(DetailText, TellsWhatACardIsAndDoes)
{
    const TestApp app;
    const battle::AbilityDefs& marks = ui::app().data->marks;
    EXPECT_EQ(kit::plain_text(detail_text(app.card("fox"))),
              "灯籠狐\nモンスター / コスト3 / ゴールド\nタグ: 動物\nATK 2 / HP "
              "4\n\n\n貫通\n登場時: 仔狐を呼ぶ。\nバリア1を得る。\n\n\n進化\n1枚引く。");
    EXPECT_EQ(kit::plain_text(detail_text(app.card("star"))),
              "流れ星\n呪文 / コスト1 / ブロンズ\n\n\n3ダメージ。");

    // State passed beside the card replaces what is printed: cost 1 is shown with the printed 3
    // behind it, and HP 9 instead of 4.
    const std::string changed = kit::plain_text(detail_text(
        app.card("fox"),
        {.cost = 1,
         .hp = 9,
         .marks = {marks.parse("atk_1"), marks.parse("shield"), marks.parse("up_atk@2")},
         .statuses = {{battle::Status::FIRE, 1}, {battle::Status::POISON, 2}},
         .unlock_level = 3}));
    for (const char* part : {"灯籠狐 LV3", "コスト1(元3)", "ATK 5 / HP 9", "守護 / 貫通 / 研ぎ",
                             "3枚引く。", "強化: ATK+2", "毒2：減る。\n炎1(このマス)：燃える。"})
        EXPECT_NE(changed.find(part), std::string::npos) << part << " is missing in\n" << changed;
}

TEST(DetailText, EveryLinkExplainsAllKeywordsOfTheCard)
{
    const TestApp app;
    const std::string text =
        detail_text(app.card("fox"), {.statuses = {{battle::Status::POISON, 2}}});
    // Pierce is the card's keyword, barrier stands in its text and poison comes from the state;
    // one link carries the three.
    EXPECT_NE(text.find("[url=kw|pierce:1,barrier:1|poison:2]"), std::string::npos) << text;
    EXPECT_NE(text.find("[url=card|pup]"), std::string::npos) << text;
}

TEST(DetailText, CountsStandBehindTheirX)
{
    const TestApp app;
    // The count belongs behind the X that follows the keyword, not behind the damage, which is an
    // X too.
    const std::vector<BattleCountText> counts{{ui::app().data->keywords.find("link"), "いま3", 3}};
    const auto filled = [&](const char* text) {
        return kit::plain_text(fill_battle_counts(linked_effect(text, ""), counts));
    };
    EXPECT_EQ(filled("《連携》Xで、Xダメージ。"), "連携X(いま3)で、Xダメージ。");
    EXPECT_EQ(filled("With 《連携》 X, deal X."), "With 連携 X(いま3), deal X."); // other languages
}
