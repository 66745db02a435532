/*
 * Plays cards from the hand and checks cost, cell, hand and piles afterwards. Where a play may be
 * refused, the command is validated first. Commands name a card by its place in the hand, and each
 * play shifts the cards behind it, so the same index can mean another card on the next line.
 */
#include "battle/rules/play_rules.h"
#include "battle/test_battle.h"

#include "base/format.h"

#include <gtest/gtest.h>

using namespace battle;

namespace {

const std::shared_ptr<const BattleData> DATA = small_data(R"({
    "cards": [
        {"id": "pup", "hp": 2, "atk": 3, "tags": ["animal"]},
        {"id": "rock", "type": 3, "hp": 6, "cost": 1, "keywords": ["sturdy"]},
        {"id": "wolf", "hp": 3, "atk": 1, "cost": 4, "keywords": ["predator_evolve", "predator"]},
        {"id": "heir", "hp": 1, "atk": 1, "cost": 2, "keywords": ["change"]},
        {"id": "yoyo", "type": 2, "keywords": {"return": 1, "swift": 1}},
        {"id": "forge", "type": 2, "effects": [
            {"trigger": "on_cast", "action": "exile_hand_weapons", "params": {"count": 1}},
            {"trigger": "on_cast", "action": "exile_hand_random", "params": {"value": 2}}]},
        {"id": "knife", "type": 2, "tags": ["weapon"]},
        {"id": "bolt", "type": 2, "cost": 3, "target_mode": "enemy_any", "effects": [
            {"trigger": "on_cast", "target": "chosen", "action": "damage", "params": {"value": 4}}]}],
    "keywords": {"keywords": [{"id": "sturdy"}, {"id": "predator"}, {"id": "predator_evolve"}, {"id": "change"},
                              {"id": "return"}, {"id": "swift", "value": true}]}})");

std::string stats(const BattleUnit& unit)
{
    return format("%s %d/%d", unit.card->id, unit.current_atk, unit.max_hp);
}

} // namespace

TEST(PlayRules, SomeMonstersTakeTheCellOfAnother)
{
    TestBattle battle(DATA);
    BattleState& state = battle.state;
    PlayRules play(battle.core);
    state.ap = 10;
    battle.add_cards(state.hand, {"wolf", "heir", "rock"});
    battle.add_unit("pup", ROW_PLAYER_FIELD, 0);
    // The rock, third in the hand, goes to cell 1 for 1 AP.
    play.play(BattleCommand::play_card(2, 1));
    EXPECT_EQ(state.ap, 9);

    // Nobody eats a sturdy rock. The pup made the wolf cheaper, and still does when it is eaten.
    EXPECT_EQ(play.validate(BattleCommand::play_card(0, 1)), CommandError::SLOT_OCCUPIED);
    play.play(BattleCommand::play_card(0, 0));
    // The wolf adds the pup's stats to its own, 1 + 3 attack and 3 + 2 HP, and evolving gives
    // another 2 attack and no lasting surprise in HP: 6/5. It costs 4 - 1 = 3 AP.
    EXPECT_EQ(stats(battle.core.unit(state.player_field[0])), "wolf 6/5"); // evolved, too
    EXPECT_EQ(state.ap, 6);

    // The heir has moved to the front of the hand. It may enter the very cell that was refused to
    // the wolf, because it changes places with the rock and does not eat it.
    EXPECT_EQ(play.validate(BattleCommand::play_card(0, 1)), CommandError::NONE);
    play.play(BattleCommand::play_card(0, 1));
    // The heir takes over the rock's stats, 1 + 0 attack and 1 + 6 HP, and the rock returns to the
    // hand.
    EXPECT_EQ(stats(battle.core.unit(state.player_field[1])), "heir 1/7");
    EXPECT_EQ(battle.ids(state.hand), "rock");
}

TEST(PlayRules, WhatACardExilesIsKnownBeforeItIsPlayed)
{
    TestBattle battle(DATA);
    PlayRules play(battle.core);
    battle.add_cards(battle.state.hand, {"pup", "knife", "forge", "knife", "rock"});
    // The forecast is taken while the forge is still in the hand, yet the forge is not part of it.
    // The first knife goes as the weapon, then two random cards follow. The play has to pick the
    // same ones in the same order, so asking must not change what chance will bring.
    const std::string expected = battle.ids(play.would_exile(battle.state.hand[2]));
    EXPECT_EQ(expected, "knife pup knife");
    play.play(BattleCommand::play_card(2, -1));
    EffectQueue(battle.core).settle();
    EXPECT_EQ(battle.ids(battle.state.exile_pile), expected);
}

TEST(PlayRules, AFreePlayLeavesTheDiscountForTheNext)
{
    TestBattle battle(DATA);
    BattleState& state = battle.state;
    PlayRules play(battle.core);
    battle.add_cards(state.hand, {"bolt", "bolt", "bolt"});
    state.next_card_free = 1;
    state.next_card_discount = 2;
    state.ap = 4;
    // A bolt costs 3. The first is free and leaves both the 4 AP and the discount alone, the
    // second costs 3 - 2 = 1, and the third costs the full 3, down to 0. Three hits of 4 take the
    // enemy hero from 20 to 8.
    for (const int ap_left : {4, 3, 0}) {
        ASSERT_EQ(play.validate(BattleCommand::play_card(0, -1, ENEMY_HERO)), CommandError::NONE);
        play.play(BattleCommand::play_card(0, -1, ENEMY_HERO));
        EXPECT_EQ(state.ap, ap_left);
    }
    EXPECT_EQ(state.enemy_hero.hp, 8);
}

TEST(PlayRules, ACardThatDrawsItselfAgainMayBePlayedAsOftenAsOneLikes)
{
    TestBattle battle(DATA);
    BattleState& state = battle.state;
    battle.add_cards(state.hand, {"yoyo"});
    for (int plays = 0; plays < 300; ++plays) {
        // Stops at the first play after which the yoyo failed to come back, and prints how many
        // plays had worked.
        ASSERT_EQ(battle.ids(state.hand), "yoyo") << plays;
        PlayRules(battle.core).play(BattleCommand::play_card(0, -1));
    }
    // The count for the turn has to hold the full 300, which is more than fits into eight bits.
    EXPECT_EQ(state.cards_played_turn, 300);
    EXPECT_EQ(battle.ids(state.hand), "yoyo");
}
