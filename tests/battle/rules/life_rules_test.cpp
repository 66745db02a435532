/*
 * Kills units and follows how they come back: at the end of a turn, through a relic or through a
 * keyword of their own. After each death the effect queue is settled, since the death effects that
 * arrange the return run there.
 */
#include "battle/rules/life_rules.h"
#include "base/format.h"
#include "battle/test_battle.h"

#include <gtest/gtest.h>

using namespace battle;

namespace {

const std::shared_ptr<const BattleData> DATA = small_data(R"({
    "cards": [
        {"id": "cat", "hp": 5},
        {"id": "ghoul", "hp": 7, "atk": 5, "keywords": ["necromance"]},
        {"id": "moth", "hp": 1, "effects": [{"trigger": "on_death", "action": "revive_at_turn_end"}]},
        {"id": "seed", "hp": 1, "effects": [
            {"trigger": "on_death", "action": "revive_at_turn_end", "params": {"turns": 1}}]}],
    "keywords": {"keywords": [{"id": "necromance"}]},
    "relics": [{"id": "feather", "effects": [{"trigger": "on_ally_death", "action": "revive_unit",
                                              "limit": {"count": 1}, "params": {"hp": 2}}]}]})");

} // namespace

TEST(LifeRules, WhoRisesAtTheTurnsEndNeedsItsCell)
{
    TestBattle battle(DATA);
    BattleState& state = battle.state;
    for (const char* card : {"moth", "seed"}) {
        SCOPED_TRACE(card);
        const bool waits = card == std::string("seed");
        LifeRules life(battle.core);
        life.destroy(battle.add_unit(card, ROW_PLAYER_FIELD, 0).instance_id);
        EffectQueue(battle.core).settle();

        // The seed asks for a delay of one turn, so the turn moves on before the first attempt.
        // The moth asks for none and is tried in the turn of its death.
        state.turn += waits ? 1 : 0;
        const BattleUnit& cat = battle.add_unit("cat", ROW_PLAYER_FIELD, 0);
        // The cat holds the cell during this attempt, so nobody can rise. The moth has thereby
        // lost its chance, while the seed still comes back at the second call, once the cat is
        // gone.
        life.revive_pending();
        life.destroy(cat.instance_id);
        EffectQueue(battle.core).settle();
        ++state.turn;
        life.revive_pending();
        EXPECT_EQ(state.player_field[0] != NO_UNIT, waits);
    }
}

TEST(LifeRules, AGhoulRisesByARelicThenAsAZombieThenNoMore)
{
    TestBattle battle(DATA, [](BattleSetup& setup) { setup.relic_ids = {"feather"}; });
    battle.add_unit("ghoul", ROW_PLAYER_FIELD, 2);
    std::string seen;
    for (int i = 0; i < 3; ++i) {
        LifeRules(battle.core).destroy(battle.state.player_field[2]);
        EffectQueue(battle.core).settle();
        if (const UnitId id = battle.state.player_field[2]; id != NO_UNIT) {
            const BattleUnit& unit = battle.core.unit(id);
            seen += format("%s%d %d/%d ", unit.zombie ? "zombie " : "", unit.current_atk,
                           unit.current_hp, unit.max_hp);
        }
    }
    // The relic acts first and returns the ghoul with 2 of its 7 HP and full attack. Its limit of
    // one is then spent, and the keyword brings back a zombie with about half the stats, 5 and 7
    // becoming 3 and 4. The third death adds nothing, as the cell stays empty.
    EXPECT_EQ(seen, "5 2/7 zombie 3 4/4 ");
}
