/*
 * Opens the card popup in a bare tree and works it by keys and clicks as a reader would. The tests
 * follow its two kinds of movement: paging through the entries it was opened with, and going down
 * links to related cards, with Escape leading back step by step. They also cover what it tells
 * about marks and levels, how its actions run, and the separate popup that explains keywords.
 */
#include "ui/card/card_detail_popup.h"

#include "ui/card/keyword_popup.h"
#include "ui/test_app.h"

#include <gtest/gtest.h>

using namespace kit;
using namespace ui;

struct CardDetailPopupTest : testing::Test, TestApp {
    CardDetailPopup& popup = tree.add<CardDetailPopup>();
    int closed = 0;

    CardDetailPopupTest()
    {
        popup.closed.connect([this] { ++closed; });
        tree.step(0);
    }
    CardEntry entry(std::string_view id) { return {.info = card_info(card(id))}; }
    // Looks the face up anew each time, so it tells what is on screen now and not what was opened.
    std::string shown() const { return std::string(popup.find<CardFace>("Face")->info().card->id); }
    void press(Key key)
    {
        tree.input(InputEvent::key_press(key));
        tree.step(.3);
    }
    void click(Vec2 point)
    {
        tree.input(InputEvent::press(point));
        tree.input(InputEvent::release(point));
        tree.step(.3);
    }
};

TEST_F(CardDetailPopupTest, PagesEndAtTheFirstAndTheLastCard)
{
    popup.open({entry("fox"), entry("pup"), entry("bell")}, 1);
    std::string seen;
    // Starting at pup, the second LEFT stays at fox and the last RIGHT stays at bell: pages do not
    // wrap around.
    for (const Key key : {Key::LEFT, Key::LEFT, Key::RIGHT, Key::RIGHT, Key::RIGHT}) {
        press(key);
        seen += shown() + " ";
    }
    EXPECT_EQ(seen, "fox fox pup bell bell ");

    // A held key turns pages too, from bell back to pup, and the card changes at once without time
    // passing.
    InputEvent held = InputEvent::key_press(Key::LEFT);
    held.repeated = true;
    tree.input(held);
    EXPECT_EQ(shown(), "pup");
}

TEST_F(CardDetailPopupTest, LinksLeadToCardsAndBack)
{
    popup.open({entry("star"), entry("fox")}, 1);
    // Neither the card already shown nor an unknown id opens anything, and both leave the depth at
    // 0.
    EXPECT_FALSE(popup.open_related("fox"));
    EXPECT_FALSE(popup.open_related("nobody"));
    EXPECT_TRUE(popup.open_related("pup"));
    EXPECT_TRUE(popup.open_related("bell"));
    EXPECT_EQ(popup.related_depth(), 2);

    // A link to a card on the way here leads back to it and to its pages.
    EXPECT_TRUE(popup.open_related("fox"));
    EXPECT_EQ(popup.related_depth(), 0);
    EXPECT_EQ(popup.entry_count(), 2);
    EXPECT_EQ(popup.index(), 1);

    // The first Escape goes back from pup to fox and the second closes the popup. The third finds
    // it closed and must not send the signal again.
    popup.open_related("pup");
    press(Key::ESCAPE);
    EXPECT_EQ(shown(), "fox");
    press(Key::ESCAPE);
    press(Key::ESCAPE);
    EXPECT_FALSE(popup.is_open());
    EXPECT_EQ(closed, 1);
}

TEST_F(CardDetailPopupTest, LinksInTheTextCanBeClicked)
{
    popup.open({entry("fox")});
    tree.step(.3);
    std::string keywords;
    popup.keyword_meta_clicked.connect([&](const std::string& meta) { keywords = meta; });
    const Rect text = popup.find("text")->canvas_rect();
    // Where the links stand depends on the layout, so the text is clicked in a grid of 12 until a
    // card link has led on. The keyword link has to come before it, as the search stops there.
    for (float y = text.y + 10; y < text.bottom() && popup.related_depth() == 0; y += 12)
        for (float x = text.x + 30; x < text.right() - 30 && popup.related_depth() == 0; x += 12)
            click({x, y});
    EXPECT_EQ(keywords, "kw|pierce:1,barrier:1|");
    EXPECT_EQ(shown(), "pup");
}

TEST_F(CardDetailPopupTest, PressesBesideTheTextClose)
{
    popup.open({entry("fox")});
    tree.step(.3);
    click(popup.find("text")->canvas_center());
    EXPECT_TRUE(popup.is_open());
    click(popup.find("Face")->canvas_center());
    EXPECT_FALSE(popup.is_open());
}

// The mark "up_cost@2" takes 2 off the cost of 3, which leaves 1 with the old value beside it.
TEST_F(CardDetailPopupTest, TellsWhatMarksMadeOfTheCard)
{
    const battle::AbilityDefs& marks = app.data->marks;
    popup.open({{.info = card_info(card("fox"), marks.parse_list({"atk_1", "up_cost@2"}))}});
    const std::string text = plain_text(popup.find<RichText>("Description")->text());
    for (const char* part : {"コスト1(元3)", "ATK 3 / HP 4", "研ぎ"})
        EXPECT_NE(text.find(part), std::string::npos) << part << " is missing in\n" << text;
}

TEST_F(CardDetailPopupTest, LevelsShowWhatUpgradesChange)
{
    CardEntry fox = entry("fox");
    fox.level_buttons = true;
    // Only fox asks for level buttons. Paging to star must take them away and set the shown level
    // back to 0.
    popup.open({fox, entry("star")});
    tree.step(.3);
    EXPECT_EQ(popup.shown_level(), 1);
    click(popup.find("Level3")->canvas_center());
    EXPECT_EQ(popup.shown_level(), 3);
    EXPECT_EQ(popup.find<CardFace>("Face")->unlock_level(), 3);
    press(Key::RIGHT);
    EXPECT_EQ(popup.shown_level(), 0);
    EXPECT_FALSE(popup.find("Level1"));
}

TEST_F(CardDetailPopupTest, ActionsCloseItBeforeTheyRunUnlessTheyKeepItOpen)
{
    std::vector<bool> open_during;
    CardEntry fox = entry("fox");
    // The action that keeps the popup open comes first; the other way round, there would be no
    // second button left to click.
    for (const bool keep : {true, false})
        fox.actions.push_back({.label = "進化",
                               .run = [&] { open_during.push_back(popup.is_open()); },
                               .keep_open = keep});
    popup.open({fox});
    tree.step(.3);
    for (int i = 0; i < 2; ++i)
        click(popup.find("Actions")->child(i).as_control()->canvas_center());
    EXPECT_EQ(open_during, (std::vector<bool>{true, false}));
}

TEST_F(CardDetailPopupTest, KeywordsAreExplainedAndStayOnTheScreen)
{
    KeywordPopup& explained = tree.add<KeywordPopup>();
    EXPECT_FALSE(explained.open_meta("card|fox"));
    EXPECT_FALSE(explained.is_open());
    // The explanations need not follow the order of the link, as barrier comes before pierce. A
    // barrier of 0 is explained with X, while poison shows its 2. The point given lies so near the
    // corner that the panel has to move inwards to keep its margin of 8.
    ASSERT_TRUE(explained.open_meta("kw|pierce:1,barrier:0|poison:2|atk_1|fox", Vec2{5, 5}));
    tree.step(0);
    EXPECT_EQ(explained.current_text(),
              "バリア：X回防ぐ。\n貫通：突き抜ける。\n研ぎ：ATK+1。\n毒2：減る。");
    const Rect panel = explained.find("panel")->canvas_rect();
    EXPECT_GE(panel.x, 8);
    EXPECT_GE(panel.y, 8);

    click(explained.find("details")->canvas_center());
    EXPECT_NE(explained.current_text().find("素通り"), std::string::npos);
    click({1000, 600});
    EXPECT_FALSE(explained.is_open());
}
