/*
 * Drives a running battle through its debug calls and checks that what they add behaves like the
 * rest. Cards, points, enemies, a special move and a calamity are put in, then ordinary commands
 * are submitted to use them. The order matters, as the wall must be in hand and on the field
 * before the calamity strikes.
 */
#include "battle/battle_session.h"
#include "small_data.h"

#include <gtest/gtest.h>

using namespace battle;

TEST(BattleSession, WhatIsTriedOutActsInTheRunningBattle)
{
    const auto setup = std::make_shared<BattleSetup>();
    setup->data = small_data(R"({"cards": [{"id": "cat", "hp": 9}, {"id": "wall", "hp": 9}]})");
    setup->enemy = read_enemy(
        Json::parse(R"({"spawns": [{"announce_turn": 3, "column": 0, "card_id": "cat"}]})"),
        *setup->data);
    const auto session = BattleSession::create(setup);
    const BattleState& state = session->state();

    // An empty result means that the call did nothing, here because the card is unknown.
    EXPECT_TRUE(session->debug_add_to_hand("nobody").empty());
    EXPECT_EQ(session->debug_add_to_hand("wall").size(), 1u);
    EXPECT_EQ(session->debug_fill_ap().size(), 1u);
    EXPECT_EQ(state.ap, 20);
    // Five cats find room and the sixth is refused.
    for (int i = 0; i < 6; ++i)
        EXPECT_EQ(session->debug_summon_enemy_standby("cat", 4).empty(), i == 5);

    EXPECT_TRUE(session->debug_set_special().empty()); // this battle has none
    SpecialMove move;
    move.id = "gust";
    EXPECT_EQ(session->debug_set_special(move).size(), 1u);
    ASSERT_TRUE(session->submit(BattleCommand::use_special()).ok());

    EnemyBuff calamity;
    calamity.kind = EnemyBuffKind::CALAMITY;
    calamity.calamity = CalamityType::METEOR;
    calamity.damage = 4;
    session->debug_add_calamity(calamity);
    ASSERT_TRUE(session->submit(BattleCommand::play_card(0, 2)).ok());
    ASSERT_TRUE(session->submit(BattleCommand::end_standby()).ok());
    // The wall came with 9 hp and the meteor took 4.
    EXPECT_EQ(state.units[state.player_field[2]].current_hp, 5);
    ASSERT_TRUE(session->submit(BattleCommand::end_standby()).ok()); // the schedule goes on
    EXPECT_TRUE(state.pending_spawns.empty());
}
