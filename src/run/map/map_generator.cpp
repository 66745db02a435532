/*
 * Rolls the roads that lead on from the node where a run stands, and appends them as nodes to the
 * RunMap it was given. The step type gives either listed kinds or a table to roll; both become
 * entries, and each entry becomes a node with its enemy, what the hook adds, and its emergency
 * quest. One roll draws from a single generator in a fixed order, so an added or moved draw can
 * change what follows on the same seed.
 */
#include "run/map/map_generator.h"

#include "base/hash.h"
#include "base/random_picks.h"

#include <algorithm>
#include <numeric>

namespace run {

RunMap MapGenerator::generate(std::shared_ptr<const MapConfig> config, int map_index, int64_t seed,
                              RunMap::OfferHook offer_hook)
{
    RunMap map;
    map.steps = std::max(2, config->steps);
    // The steps are read above because this move empties the parameter. Config and hook both have
    // to be in place before the first roll, which uses them.
    map.config = std::move(config);
    map.map_index = map_index;
    map.seed = seed;
    map.offer_hook = std::move(offer_hook);
    MapGenerator(map).roll_offers();
    return map;
}

bool MapGenerator::offers_are_rush(const RunMap& map)
{
    const MapConfig& config = *map.config;
    const int row = map.current().row + 1;
    if (config.step_type(map.map_index, row, map.steps) != MapConfig::STEP_ENEMY ||
        config.table(MapConfig::STEP_ENEMY_RUSH).empty())
        return false;
    // Hashed apart from the generator of the offers, so asking costs them no draw and the answer
    // stays the same until a move or a reroll. At a chance of 0.25 a roll of 2499 is a rush and
    // 2500 is not.
    const int roll =
        base::seed_of(map.seed, map.map_index, row, map.step_rerolls, map.current_id, "rush") %
        10000;
    return roll / 10000.0 < config.rush_chance(row);
}

void MapGenerator::roll_offers()
{
    map_.offers.clear();
    if (map_.is_at_boss())
        return;
    const MapConfig& config = *map_.config;
    base::Random random(
        base::hash_of(map_.seed, map_.map_index, next_row(), map_.step_rerolls, map_.current_id));
    const std::string type = config.step_type(map_.map_index, next_row(), map_.steps);
    std::vector<Entry> entries;
    if (type == MapConfig::STEP_BOSS)
        entries = {{NodeKind::BOSS}};
    else if (type == MapConfig::STEP_FIRST || type == MapConfig::STEP_PRE_BOSS)
        for (const NodeKind kind :
             type == MapConfig::STEP_FIRST ? config.first_step : config.pre_boss)
            entries.push_back({kind});
    else
        entries = roll_entries(offers_are_rush(map_) ? MapConfig::STEP_ENEMY_RUSH : type, random);
    for (const Entry& entry : entries)
        make_offer(entry, random);
    // A reroll overwrites this list, but the nodes of the earlier roll stay in the map, so ids
    // never shift.
    map_.nodes[size_t(map_.current_id)].next = map_.offers;
}

std::vector<MapGenerator::Entry> MapGenerator::roll_entries(const std::string& table,
                                                            base::Random& random) const
{
    std::vector<Entry> entries, optional;
    for (const OfferRow& row : map_.config->table(table)) {
        const double extra = map_.extra_chance ? map_.extra_chance(row.kind) : 0.0;
        // An always row skips the draw. For the others the extra is added: 0.3 with an extra of
        // 0.2 makes 0.5.
        if (!row.always && random.real() >= std::clamp(row.chance + extra, 0.0, 1.0))
            continue;
        const int count = row.least == row.most ? row.most : random.range(row.least, row.most);
        const Entry entry{row.kind, row.emergency};
        entries.insert(entries.end(), size_t(count), entry);
        if (!row.always)
            optional.insert(optional.end(), size_t(count), entry);
    }
    // Only rolled entries can go, so always rows beyond the limit all stay. With a limit of 5, two
    // fixed and five rolled entries lose two of the rolled ones.
    while (int(entries.size()) > map_.config->most_offers && !optional.empty()) {
        const Entry dropped = one_of(optional, random);
        optional.erase(std::find(optional.begin(), optional.end(), dropped));
        entries.erase(std::find(entries.begin(), entries.end(), dropped));
    }
    if (entries.empty())
        entries.push_back({NodeKind::BATTLE});
    return entries;
}

void MapGenerator::make_offer(const Entry& entry, base::Random& random)
{
    MapNode node{.id = int(map_.nodes.size()),
                 .row = next_row(),
                 .lane = int(map_.offers.size()),
                 .kind = entry.kind,
                 .prev = {map_.current_id}};
    if (node.kind == NodeKind::BOSS)
        map_.boss_id = node.id;
    if (node.is_battle())
        give_enemy(node, random);
    if (map_.offer_hook)
        map_.offer_hook(map_, node, random);
    if (entry.emergency)
        node.emergency = map_.config->emergency.pick(random);
    map_.offers.push_back(node.id);
    // The node has to land at the index that its id names. The push can reallocate, so a reference
    // from current() or node() must not be kept across a roll.
    map_.nodes.push_back(std::move(node));
}

/// No enemy stands on two roads, nor comes again on its floor, as long as there are others. Those
/// that no road has shown yet come first.
void MapGenerator::give_enemy(MapNode& node, base::Random& random) const
{
    const MapConfig& config = *map_.config;
    const EnemyScale scale = config.scale(map_.map_index, node.row, node.kind);
    node.atk_scale = scale.atk;
    node.hp_scale = scale.hp;
    if (node.kind == NodeKind::BOSS) {
        node.enemy_id = config.boss_id(map_.map_index, map_.seed);
        return;
    }
    std::vector<PoolEnemy> pool;
    for (const PoolEnemy& enemy :
         node.kind == NodeKind::ELITE ? config.elite_enemies : config.battle_enemies)
        if (enemy.on_map(map_.map_index))
            pool.push_back(enemy);
    if (pool.empty())
        return;
    std::vector<int> all(map_.nodes.size());
    std::iota(all.begin(), all.end(), 0);
    // Each filter counts only if it leaves someone. With A on another road of this roll, B already
    // fought and C on a road rerolled away, the first two leave C; the third would leave nobody
    // and is ignored.
    for (const std::vector<int>& known : {map_.offers, map_.visited, all}) {
        std::vector<PoolEnemy> others;
        std::copy_if(pool.begin(), pool.end(), std::back_inserter(others),
                     [&](const PoolEnemy& enemy) {
                         return std::none_of(known.begin(), known.end(), [&](int id) {
                             return map_.nodes[size_t(id)].enemy_id == enemy.id;
                         });
                     });
        if (!others.empty())
            pool = std::move(others);
    }
    const int picked =
        base::pick_weighted(pool, random, [](const PoolEnemy& enemy) { return enemy.weight; });
    // A negative pick falls back on the first enemy of the pool.
    node.enemy_id = pool[size_t(std::max(picked, 0))].id;
}

void MapGenerator::force_offers(const std::vector<NodeKind>& kinds)
{
    map_.offers.clear();
    base::Random random(base::hash_of(map_.seed, map_.current_id, "force"));
    for (const NodeKind kind : kinds)
        make_offer({kind}, random);
    map_.nodes[size_t(map_.current_id)].next = map_.offers;
}

} // namespace run
