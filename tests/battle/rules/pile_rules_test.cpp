/*
 * Draws from decks that run dry and checks hand, discard pile, hero HP and relics. An empty deck
 * first gives relics the chance to shuffle the discard pile back in; if no card comes of it, the
 * hero pays with fatigue that grows with each failed draw.
 */
#include "battle/rules/pile_rules.h"
#include "battle/rules/turn_rules.h"
#include "battle/state/result.h"
#include "battle/test_battle.h"

#include <gtest/gtest.h>

using namespace battle;

TEST(PileRules, AnEmptyDeckIsRefilledOnceThenHurts)
{
    TestBattle battle(small_data(R"({
        "balance": {"fatigue": {"enabled": true, "start": 1, "step": 1}, "hand_max": 4},
        "cards": [{"id": "cat", "hp": 1}, {"id": "pup", "hp": 1}],
        "relics": [{"id": "hourglass", "effects": [{"trigger": "on_draw_empty", "action": "recycle_discard"}]}]})"),
                      [](BattleSetup& setup) { setup.relic_ids = {"hourglass"}; });
    BattleState& state = battle.state;
    PileRules piles(battle.core);
    battle.add_cards(state.deck, {"cat"});
    battle.add_cards(state.discard_pile, {"pup"});
    piles.draw_cards(4, DrawReason::EFFECT);
    EXPECT_EQ(battle.ids(state.hand), "cat pup");
    // The first two draws give the cat and, after the refill, the pup. The other two find both
    // piles empty and cost 1 and then 2 HP, leaving 17.
    EXPECT_EQ(state.player_hero.hp, 20 - 1 - 2);

    // What a full hand cannot take is not lost, but it does not count as drawn.
    battle.add_cards(state.deck, {"cat", "cat", "pup"});
    piles.draw_cards(3, DrawReason::EFFECT);
    EXPECT_EQ(battle.ids(state.discard_pile), "pup");
    // With two cards in hand and room for four, two of the three are taken and the pup goes to the
    // discard pile. That makes 2 + 2 = 4 drawn.
    EXPECT_EQ(state.cards_drawn, 4);
    // The pup lies in the discard pile, but the hourglass does not refill a second time, so the
    // third step of fatigue costs 3 HP.
    piles.draw_cards(1, DrawReason::EFFECT);
    EXPECT_EQ(state.player_hero.hp, 17 - 3);
}

TEST(PileRules, WhoRefillsTheDeckWearsOutOnlyWhenItsUsesAreCounted)
{
    TestBattle battle(small_data(R"({
        "cards": [{"id": "cat", "hp": 1}],
        "relics": [
            {"id": "box", "effects": [{"trigger": "on_draw_empty", "action": "recycle_discard"}]},
            {"id": "bag", "uses": 2, "use_on": "trigger",
             "effects": [{"trigger": "on_draw_empty", "action": "recycle_discard"}]}]})"),
                      [](BattleSetup& setup) {
                          setup.relic_ids = {"box", "bag"};
                      });
    for (int refills = 0; refills < 2; ++refills) {
        // The deck is empty in both rounds, so the single card has to pass through a refill to
        // reach the hand.
        battle.add_cards(battle.state.discard_pile, {"cat"});
        PileRules(battle.core).draw_cards(1, DrawReason::EFFECT);
    }
    EXPECT_EQ(battle.ids(battle.state.hand), "cat cat");
    // The result is filled in when the battle is finished, so the worn out relics can be read only
    // after this call.
    TurnRules(battle.core).finish(Side::PLAYER, EndReason::HERO_DEFEATED);
    EXPECT_EQ(battle.core.result->consumed_relics, std::vector<std::string>{"bag"});
}
