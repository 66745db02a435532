/*
 * Checks how the offers on the road react to mouse and finger, and what the text of a rest
 * promises. The fixture connects the view's two signals to lists, one for nodes chosen and one for
 * nodes asked about, and the tests compare these after each gesture. The lists are not emptied in
 * between, so each comparison covers the whole test so far.
 */
#include "ui/run/road_view.h"

#include "hands/hands.h"
#include "run/map/map_generator.h"
#include "ui/app.h"
#include "ui/run/map_texts.h"

#include <gtest/gtest.h>

namespace {

/// The first step of a floor: two fights.
struct RoadTest : testing::Test {
    RoadTest()
    {
        core.data = run::RunData::load(app.data);
        core.map = run::MapGenerator::generate(core.data->map, 0, 7, nullptr);
        road = &tree.add<ui::RoadView>(core).fill();
        road->chosen.connect([this](int node) { chosen.push_back(node); });
        road->asked.connect([this](int node) { asked.push_back(node); });
        hands.step(0);
        road->show_offers();
    }
    // Converts from the view's own coordinates to the canvas, where the hands click.
    kit::Vec2 offer(int lane) const { return road->to_canvas()(road->offer_center(lane)); }
    // The signals carry the node's number in the map and not its lane, so expectations go through
    // here.
    int node(int lane) const { return core.map.offers[size_t(lane)]; }

    ui::App app{battle::BattleData::load()};
    kit::Tree tree;
    Hands hands{tree};
    run::RunCore core;
    ui::RoadView* road = nullptr;
    std::vector<int> chosen, asked;
};

} // namespace

TEST_F(RoadTest, AClickTooManyChoosesNothing)
{
    // Comes right after the offers are shown, as the surplus click of somebody in a hurry would;
    // half a second later the same click chooses.
    hands.click(offer(0));
    EXPECT_EQ(chosen, std::vector<int>{});
    hands.pause(.5);
    hands.click(offer(1), kit::PointerButton::RIGHT);
    EXPECT_EQ(chosen, std::vector<int>{});
    EXPECT_EQ(asked, std::vector<int>{node(1)});
    hands.click(offer(0));
    EXPECT_EQ(chosen, std::vector<int>{node(0)});
}

TEST_F(RoadTest, AFingerReadsBeforeItChooses)
{
    hands.use_finger();
    hands.pause(.5);
    hands.click(offer(0));
    // Taps on two different offers: neither is a second tap on the same one, so nothing is chosen.
    hands.click(offer(1));
    EXPECT_EQ(chosen, std::vector<int>{});
    hands.move(offer(1)); // rests there
    hands.press();
    hands.pause(1);
    hands.release();
    EXPECT_EQ(asked, std::vector<int>{node(1)});
    EXPECT_EQ(chosen, std::vector<int>{});
    // Pressed on one offer and released on the other, which counts for neither.
    hands.drag(offer(0), offer(1));
    EXPECT_EQ(chosen, std::vector<int>{});
    // Offer 1 has been tapped and held by now, so one more tap is enough.
    hands.click(offer(1));
    EXPECT_EQ(chosen, std::vector<int>{node(1)});
}

TEST_F(RoadTest, ARestPromisesOnlyWhatItsFireWillOffer)
{
    const run::MapNode rest{.kind = run::NodeKind::REST};
    const auto tells_story = [&] {
        return ui::describe_node(core, rest).find("体力75%回復") != std::string::npos;
    };
    EXPECT_FALSE(tells_story());
    // The same node is described again: the text follows the deck as it is at the moment of the
    // call.
    core.state.deck.push_back({.card_id = "c_1003"}); // a tale for the fireside
    EXPECT_TRUE(tells_story());
}
