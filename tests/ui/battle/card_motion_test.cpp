/*
 * Checks how the hand, the deck counter and the AP display catch up with a battle that has already
 * moved on. The helper play sends a command and steps the screen by 0.02 seconds until playback
 * ends, with a call to look before each step. The tests collect from it the counts as they change,
 * or the set of values shown, and compare the whole course and not just its end.
 */
#include "ui/battle/board/slot_view.h"
#include "ui/battle/events/playback.h"
#include "ui/battle/hand/ap_panel.h"
#include "ui/battle/hand/deck_view.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/battle/test_screen.h"

#include <gtest/gtest.h>

#include <set>

using namespace battle;
using namespace kit;
using namespace ui;

namespace {

// Goes by opacity, since a card can have its place in the fan while it is still invisible.
int cards_seen(TestScreen& test)
{
    const HandFan& fan = test.room().widgets.hand->fan();
    int seen = 0;
    for (int place = 0; place < fan.card_count(); ++place)
        seen += fan.card(place).opacity() > 0;
    return seen;
}

/// Until everything that the command caused has been shown. `look` sees every moment of it.
void play(TestScreen& test, const BattleCommand& command, const std::function<void()>& look)
{
    test.room().commands->send(command);
    while (test.room().playback_state.playing) {
        look();
        test.tree.step(.02);
    }
    // The loop ends right after a step, so the state that this step left has not been looked at
    // yet.
    look();
}

} // namespace

/// The engine has them at once, the player sees them come one by one.
TEST(CardMotion, DrawnCardsLandOneAfterTheOther)
{
    TestScreen test({"fox"});
    std::vector<int> seen, deck;
    play(test, BattleCommand::end_standby(), [&] {
        // A count is noted only when it differs from the last one, so a count that stays for many
        // steps appears once.
        if (const int now = cards_seen(test); seen.empty() || seen.back() != now)
            seen.push_back(now);
        if (const int now = test.room().widgets.hand->deck().count();
            deck.empty() || deck.back() != now)
            deck.push_back(now);
    });
    // One fox is in hand at first and two cards are drawn: each takes the hand up by one and the
    // deck down by one.
    EXPECT_EQ(seen, (std::vector{1, 2, 3}));
    EXPECT_EQ(deck, (std::vector{8, 7, 6}));
}

/// The engine has thrown them away at once, the player sees them go one by one.
TEST(CardMotion, ThrownWeaponsLeaveTheHandOneAfterTheOther)
{
    TestScreen test({"toss", "axe", "axe", "fox"}, 9, {}, R"({
        "keywords": {"keywords": []},
        "cards": [
            {"id": "fox", "name": "狐", "type": 1, "cost": 1, "atk": 1, "hp": 4},
            {"id": "axe", "name": "斧", "type": 2, "cost": 1, "tags": ["weapon"]},
            {"id": "toss", "name": "投げ", "type": 2, "cost": 1, "effects": [
             {"trigger": "on_cast", "target": "self", "action": "discard_hand_weapon", "params": {"count": 2}}]},
            {"id": "moth", "name": "蛾", "type": 1, "cost": 1, "atk": 1, "hp": 9, "class": -1}],
        "enemies": [{"id": "moths", "name": "蛾の群れ", "hp": 30, "spawns": [
            {"announce_turn": 1, "column": 2, "card_id": "moth"}]}]})");
    std::vector<int> seen;
    play(test, BattleCommand::play_card(0), [&] {
        if (const int now = cards_seen(test); seen.empty() || seen.back() != now)
            seen.push_back(now);
    });
    // The spell has left the hand of four by the first look, which makes 3; then the two axes go
    // singly and the fox stays.
    EXPECT_EQ(seen, (std::vector{3, 2, 1}));
}

TEST(CardMotion, ATapDealsTheOpeningHandAtOnce)
{
    TestScreen test({"fox", "fox", "fox"});
    test.screen.start_stage(test.screen.stage());
    test.wait(.5);
    // Nothing has been dealt by now, so the three cards seen below have all come after the tap.
    EXPECT_EQ(cards_seen(test), 0);
    test.room().playback->hurry();
    test.wait(1.5);
    EXPECT_EQ(cards_seen(test), 3);
    EXPECT_EQ(test.room().widgets.hand->deck().opacity(), 1);
}

/// The AP of a turn count up; those of a card are there at once.
TEST(CardMotion, ApCountUpToWhatTheTurnGives)
{
    TestScreen test({"fox", "fox"}, 0, [](BattleSetup& setup) {
        setup.stats.base[Stat::AP_GAIN_PER_TURN] = 4;
        setup.stats.ap_gain_per_turn = 4;
    });
    std::set<int> shown;
    const auto look = [&] { shown.insert(test.room().widgets.actions->ap().numbers().ap); };
    play(test, BattleCommand::convert_card(0), look);
    const int converted = test.state().ap;
    // A single value in the set means that no number in between was shown, nor the old one.
    EXPECT_EQ(shown, (std::set{converted}));
    shown.clear();
    play(test, BattleCommand::end_standby(), look);
    // The display may still be counting when playback is over, so it gets another second before
    // the last look.
    test.wait(1);
    look();
    std::set<int> all;
    for (int ap = converted; ap <= test.state().ap; ++ap)
        all.insert(ap);
    // Makes sure that the AP rose by at least 3, as a shorter way would prove little about
    // counting. The comparison below then fails on any number that was skipped.
    EXPECT_GT(all.size(), 3u);
    EXPECT_EQ(shown, all);
}
