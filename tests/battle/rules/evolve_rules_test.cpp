/*
 * Evolves one unit through both steps in a single command and checks what was paid and gained. The
 * command is validated before it is carried out, first with too little HP and then with just
 * enough.
 */
#include "battle/rules/evolve_rules.h"
#include "battle/test_battle.h"

#include <gtest/gtest.h>

using namespace battle;

TEST(EvolveRules, BothStepsAtOncePayBothPrices)
{
    TestBattle battle(small_data(R"({
        "cards": [
            {"id": "sage", "hp": 3, "atk": 1, "evolve_extra_cost": {"discard": 1, "hp": 3},
             "evolve_effects": [{"action": "buff_atk", "params": {"value": 10}}]},
            {"id": "pal", "hp": 3, "keywords": ["chain_evolve"]},
            {"id": "cheap", "hp": 1, "cost": 1}, {"id": "cheap_too", "hp": 1, "cost": 1}, {"id": "dear", "hp": 1, "cost": 5}],
        "keywords": {"keywords": [{"id": "chain_evolve"}]}})"));
    BattleState& state = battle.state;
    const BattleUnit& sage = battle.add_unit("sage", ROW_PLAYER_FIELD, 0);
    const BattleUnit& pal = battle.add_unit("pal", ROW_PLAYER_FIELD, 3);
    battle.add_cards(state.hand, {"cheap", "dear", "cheap_too"});
    EvolveRules rules(battle.core);
    const BattleCommand command = BattleCommand::evolve(sage.instance_id, {}, true);
    state.ap = 5;
    state.player_hero.hp = 3;
    // The price of 3 HP may not take the hero's last point: 3 HP is refused, while 4 HP passes and
    // leaves 1.
    EXPECT_EQ(rules.validate(command), CommandError::NOT_ENOUGH_HP);

    state.player_hero.hp = 4;
    ASSERT_EQ(rules.validate(command), CommandError::NONE);
    rules.evolve(command);
    EXPECT_EQ(state.ap, 1);
    EXPECT_EQ(state.player_hero.hp, 1);
    EXPECT_EQ(battle.ids(state.hand), "cheap dear"); // the later of the cheapest has gone
    // The card's 1 attack grows by 2 for each of the two steps, and the evolve effect adds its 10
    // once, not once per step: 15 in all.
    EXPECT_EQ(sage.current_atk, 1 + 2 + 2 + 10);
    EXPECT_EQ(pal.evolved, 2); // it follows each step
    EXPECT_EQ(rules.validate(BattleCommand::evolve(pal.instance_id)),
              CommandError::ALREADY_SUPER_EVOLVED);
}
