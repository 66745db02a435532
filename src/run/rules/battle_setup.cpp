/*
 * Gathers all that a battle starts with into one setup: the deck with its effects and marks,
 * relics, contracts, stats, health, the special move and the enemy's buffs. Most of it comes from
 * the run, the rest from the place of the battle. Seeds for the draws at a map node are derived
 * here too, from the node's seed and a running count, so the same calls in the same order give the
 * same seeds again.
 */
#include "run/rules/battle_setup.h"

#include "base/hash.h"
#include "base/number.h"
#include "base/random.h"
#include "run/rules/run_contracts.h"
#include "run/rules/run_figures.h"

#include <nlohmann/json.hpp>

namespace run {

int NodeSeeds::next_seed()
{
    if (node_seed_ == 0)
        return base::fresh_seed();
    // The count goes up first: the first draw after setting a seed uses 1, the second 2.
    return base::seed_of(node_seed_, ++count_);
}

std::shared_ptr<const battle::BattleSetup>
make_battle_setup(const RunData& tables, const RunState& run, const BattlePlace& place)
{
    const std::shared_ptr<const battle::BattleData>& data = tables.battle;
    const auto setup = std::make_shared<battle::BattleSetup>();
    setup->data = data;
    setup->enemy = place.enemy;
    // A negative seed wraps around, -1 to 4294967295.
    setup->rng_seed = uint32_t(place.seed);
    setup->loot_floor = place.floor;
    setup->shown_floor = place.shown_floor;

    for (const DeckEntry& entry : run.deck)
        setup->player_deck.push_back(
            {entry.card_id, battle::read_effects(*entry.extra_effects, *data, "RunState: deck"),
             data->marks.parse_list(entry.abilities)});
    const RunFigures figures(*data, run, place.relics);
    setup->relic_ids = figures.active_relic_ids();
    setup->run_relics = place.relics;
    setup->contracts = tables.contracts->battle_effects(run.contracts);
    setup->stats = figures.stats();
    // Added in 64 bits, so that the sum can't overflow an int before it is saturated.
    setup->stats.initial_ap = saturate(int64_t{setup->stats.initial_ap} + run.next_battle_ap);
    setup->player_hp = figures.current_hp();
    setup->player_barrier = run.next_battle_barrier;

    if (place.opening) {
        setup->initial_hand = place.opening->hand;
        setup->initial_hand_from_deck = true;
        setup->deck_top = place.opening->deck_top;
        setup->initial_ap_override = place.opening->ap;
    }

    setup->loot_luck = figures.luck();
    // An unknown character or move leaves the setup's default special.
    if (const battle::Character* character = data->cards.characters().find(run.character_id))
        if (const battle::SpecialMove* special =
                character->special(run.special_id, place.special_level))
            setup->special = *special;
    setup->special_gauge = run.special_gauge;
    for (const AlertBuff& buff : run.alert_buffs)
        setup->enemy_buffs.push_back(battle::read_enemy_buff(buff.to_json(), *data));
    // The enemy's own buffs follow those of the alert. `place.enemy` must be set.
    setup->enemy_buffs.insert(setup->enemy_buffs.end(), place.enemy->extra_buffs.begin(),
                              place.enemy->extra_buffs.end());
    return setup;
}

} // namespace run
