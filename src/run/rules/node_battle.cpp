/*
 * Builds the set-up of the battle at a map node from the run as it stands, and a summary of what
 * the player would meet there. muster_at goes through node_battle_setup too, so it shows the same
 * scaling, contracts and emergency changes as the fight itself. The chosen enemy is scaled into an
 * object of its own, and the record in the table stays as it was.
 */
#include "run/rules/node_battle.h"

#include "battle/battle_session.h"
#include "run/map/map_config.h"
#include "run/rules/run_contracts.h"

#include <numeric>

namespace run {

std::shared_ptr<const battle::BattleSetup> node_battle_setup(const RunCore& core,
                                                             const MapNode& node, int seed,
                                                             std::optional<BattleOpening> opening)
{
    const MapConfig& config = *core.map.config;
    const auto& enemies = core.data->battle->cards.enemies();
    const battle::EnemyDef* usual = enemies.find(node.enemy_id);
    // Stands in for an enemy id that the table lacks: the first pool enemy of this floor that the
    // table knows, normal battles before elites.
    for (const auto* pool : {&config.battle_enemies, &config.elite_enemies})
        for (const PoolEnemy& other : *pool)
            if (!usual && other.on_map(core.map_index))
                usual = enemies.find(other.id);
    if (!usual) // the floor has none of its own
        usual = enemies.all().front();

    const bool growth = core.data->contracts->enemy_hp_growth(core.state.contracts);
    const auto enemy = std::make_shared<battle::EnemyDef>(
        scaled_enemy(*usual, {node.atk_scale, node.hp_scale},
                     config.unit_hp_scale(core.map_index, node.row, node.kind, growth)));
    // Comes after the scaling and changes the enemy in place, hence the non-const copy above.
    config.emergency.apply(node.emergency, core.map_index, *enemy);
    return make_battle_setup(*core.data, core.state,
                             {.enemy = enemy,
                              .relics = core.start.relics,
                              .floor = core.pack_floor(),
                              .shown_floor = core.map_index + 1,
                              .special_level = core.map_index + 1,
                              .seed = seed,
                              .opening = std::move(opening)});
}

EnemyCodex::Muster muster_at(const RunCore& core, const MapNode& node)
{
    // A fixed seed, so that asking twice about the same node starts from the same battle.
    const auto battle = battle::BattleSession::create(node_battle_setup(core, node, 1));
    const battle::BattleHero& hero = battle->state().enemy_hero;
    // The sum starts at max_hp and adds the further bars: 30 with bars of 20 and 10 gives 60.
    return {.hero_hp = std::accumulate(hero.bars.begin(), hero.bars.end(), hero.max_hp),
            .bonus = {battle->enemy_atk_bonus(), battle->enemy_hp_bonus()},
            .spawns = battle->plan().spawns};
}

} // namespace run
