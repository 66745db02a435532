/*
 * Walks through the closing screens of a finished run, the summary and the result, and checks
 * which presses hurry a show and which ones answer. EndedRun supplies the data, profile and
 * closing from which both screens get their contents. The views report through signals, which the
 * tests collect in local variables.
 */
#include "hands/hands.h"
#include "samples/ended_run.h"

#include <gtest/gtest.h>

using namespace kit;

namespace {

struct RunEnd : testing::Test {
    ui::App app{battle::BattleData::load()};
    Tree tree;
    Hands hands{tree};
    Control& root = tree.add<Control>().fill();
    const EndedRun& run = root.add<EndedRun>();

    void click(const Control* control)
    {
        ASSERT_TRUE(control);
        hands.click(control->canvas_center());
        hands.pause(.1);
    }
};

} // namespace

TEST_F(RunEnd, TheLotteryIsHurriedByTheFirstPressAndLeftByTheSecond)
{
    auto& summary =
        root.add<ui::RunSummaryView>(ui::summary_of(run.data, run.profile, run.closing));
    int closed = 0;
    summary.closed.connect([&] { ++closed; });
    // Short enough that the lottery still runs, which the next check makes sure of.
    hands.pause(.3);
    EXPECT_FALSE(summary.finished());
    click(root.find("next"));
    EXPECT_TRUE(summary.finished());
    EXPECT_EQ(closed, 0);
    click(root.find("next"));
    EXPECT_EQ(closed, 1);
}

TEST_F(RunEnd, WhoHurriesTheCharmsAndThenGoesToTheButtonIsHeardAtOnce)
{
    auto& result = root.add<ui::RunResultView>(ui::result_of(run.data, run.profile, run.closing));
    size_t sold = 0;
    result.sold.connect([&](const std::vector<int>& uids) { sold = uids.size(); });
    hands.pause(.2);
    // A press in the empty corner turns the charms over; the button pressed 0.2 s later must not
    // be mistaken for the second half of a double click.
    hands.click({20, 20});
    hands.pause(.2);
    click(root.find("close"));
    EXPECT_GT(sold, 0u);
}

TEST_F(RunEnd, CharmsThatNobodyWantsAreSoldAndEachFloorGivesOneCard)
{
    const ui::RunResultView::Options earned = ui::result_of(run.data, run.profile, run.closing);
    // With at least two of each, one charm can be kept while another is sold, and the screen has
    // to stay open between two offers.
    ASSERT_GE(earned.charms.size(), 2u);
    ASSERT_GE(earned.offers.size(), 2u);
    auto& result = root.add<ui::RunResultView>(earned);
    std::vector<int> sold;
    std::vector<std::string> taken;
    bool closed = false;
    result.sold.connect([&](const std::vector<int>& uids) { sold = uids; });
    result.card_taken.connect([&](const std::string& card) { taken.push_back(card); });
    result.closed.connect([&] { closed = true; });

    hands.pause(.2);
    // 45 above the button's centre, so the press hurries the charms without closing them.
    hands.click(root.find("close")->canvas_center() - Vec2{0, 45}); // turns over all that are left
    hands.pause(.2);
    // Pressing a charm keeps it. This is the first one, so the list of sold uids is all the others
    // in their order.
    click(root.find("charm" + std::to_string(earned.charms.front().uid)));
    hands.pause(1);
    click(root.find("close"));
    std::vector<int> unwanted;
    for (const ui::RevealedCharm& charm : earned.charms)
        unwanted.push_back(charm.uid);
    unwanted.erase(unwanted.begin());
    EXPECT_EQ(sold, unwanted);

    std::vector<std::string> wanted;
    for (const ui::CardRewardView::Offer& offer : earned.offers) {
        // The screen may close only after the last offer has been confirmed.
        EXPECT_FALSE(closed);
        click(root.find("confirm")); // not before a card is chosen
        EXPECT_EQ(taken, wanted);
        wanted.push_back(offer.choices.back()->id);
        click(root.find(wanted.back()));
        click(root.find("confirm"));
    }
    EXPECT_EQ(taken, wanted);
    EXPECT_TRUE(closed);
}
