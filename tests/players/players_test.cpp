/*
 * Puts each artificial player before a small problem with one right answer and looks at what it
 * did. Three tests share a battle whose hand they choose themselves. They let the player take a
 * turn and then read the units, the commands or the end of the battle. The last one asks the
 * policy for choices between battles to pick from a deck of three cards.
 */
#include "battle/small_data.h"
#include "players/beginner.h"
#include "players/better_player.h"
#include "players/road_policy.h"
#include "players/thinker.h"
#include "run/rules/deck_pick.h"

#include <gtest/gtest.h>

// Whatever these players do foolishly, all that is measured by them is wrong.

using namespace players;

namespace {

/// Two friends, a snack and a pledge that cost one of them, a blow that ends it all, and a gift of
/// the enemy that helps nobody this turn.
std::unique_ptr<battle::BattleSession> meet(std::vector<std::string> hand)
{
    const auto data = small_data(R"({
        "cards": [{"id": "bear", "type": 1, "cost": 1, "atk": 5, "hp": 5},
                  {"id": "mouse", "type": 1, "cost": 1, "atk": 1, "hp": 1},
                  {"id": "snack", "type": 2, "cost": 1, "target_mode": "ally_unit",
                   "effects": [{"trigger": "on_cast", "target": "chosen", "action": "destroy"}]},
                  {"id": "pledge", "type": 2, "cost": 0, "target_mode": "ally_unit", "effects": [
                   {"trigger": "on_cast", "target": "chosen", "action": "destroy"},
                   {"trigger": "on_cast", "target": "self", "action": "gain_ap", "params": {"value": 4}}]},
                  {"id": "blow", "type": 2, "cost": 6, "effects": [
                   {"trigger": "on_cast", "target": "enemy_hero", "action": "damage", "params": {"value": 50}}]},
                  {"id": "light", "type": 2, "cost": 2, "token": true, "effects": [
                   {"trigger": "on_cast", "target": "self", "action": "god_blessing", "params": {"unit_mult": 2}}]}],
        "enemies": [{"id": "god", "hp": 50, "player_bonus_cards": ["light"]}]})");
    const auto setup = std::make_shared<battle::BattleSetup>();
    setup->data = data;
    setup->enemy = {data, data->cards.enemies().find("god")};
    // Nothing but mice, so a drawn card never adds another snack, pledge or blow to the problem.
    setup->player_deck = battle::BattleSetup::deck_from_ids({"mouse", "mouse", "mouse", "mouse"});
    setup->initial_hand = std::move(hand);
    // Three points pay for everything in the beginner's hand, but for only half of the blow.
    setup->initial_ap_override = 3;
    return battle::BattleSession::create(setup);
}

} // namespace

TEST(Players, ABeginnerEatsNobodyWhoWouldLive)
{
    const auto battle = meet({"mouse", "bear", "snack"});
    Beginner().play_turn(*battle);
    // Playing the snack would have destroyed one of the two units.
    EXPECT_TRUE(battle->find_unit(1) && battle->find_unit(2));
}

TEST(Players, TheBetterOneTakesTheEnemysGiftFirst)
{
    const auto battle = meet({"bear", "mouse", "light"});
    BetterPlayer().play_turn(*battle);
    // Commands name a card by its place in the hand, and 2 is the light. It costs 2 of the 3
    // points, so after both units it could no longer be paid.
    EXPECT_EQ(battle->commands()[0], battle::BattleCommand::play_card(2));
}

TEST(Players, TheThinkerSeesWhatALossWins)
{
    const auto battle = meet({"bear", "pledge", "blow"});
    // The bear costs 1 and leaves 2, the pledge destroys it and gives 4, and the 6 pay for the
    // blow, whose 50 damage are all the enemy has. The pledge needs a unit to destroy, so the bear
    // must come first.
    Thinker().play_turn(*battle);
    EXPECT_TRUE(battle->is_finished());
}

TEST(Players, TheWorstCardGoesAndTheBestOneGrows)
{
    const auto data = std::make_shared<run::RunData>();
    data->battle = small_data(R"({"cards": [{"id": "fox", "type": 1, "atk": 3, "hp": 3},
        {"id": "ant", "type": 1, "atk": 1, "hp": 1}, {"id": "elk", "type": 1, "atk": 4, "hp": 5}]})");
    run::RunCore core;
    core.data = data;
    for (const char* card : {"fox", "ant", "elk"})
        core.state.deck.push_back({card});
    // One option for each card, in the order of the deck: fox, ant, elk.
    run::Moment moment{.options = {{{0}}, {{1}}, {{2}}}};
    moment.scene = run::DeckPick{.gives_away = true};
    // The same options with two purposes: giving away picks the ant with 1/1, the other pick the
    // elk with 4/5.
    EXPECT_EQ(RoadPolicy(core)(moment), std::vector<run::Pick>{{1}});
    moment.scene = run::DeckPick{};
    EXPECT_EQ(RoadPolicy(core)(moment), std::vector<run::Pick>{{2}});
}
