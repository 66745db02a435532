/*
 * Works on the list of scheduled enemies in two ways. One function returns a new list in which
 * each spawn is followed by a twin in another column where one is free. The other changes a
 * BattlePlan in place, reading its enemy buffs twice: extra enemies join the schedule first, then
 * elite keywords go to spawns of the grown list. The helpers between them look cards up, rank
 * them, pick columns and hand out keywords, drawing from one generator passed along, so the order
 * of the calls decides the results.
 */
#include "battle/state/spawn_plan.h"

#include "base/contains.h"
#include "base/hash.h"
#include "base/random_picks.h"

#include <algorithm>
#include <tuple>

namespace battle {

std::vector<SpawnRecord> doubled_spawns(const std::vector<SpawnRecord>& spawns, int columns)
{
    std::vector<std::pair<int, int>> used;
    // All original cells are taken before any twin is placed, so a twin cannot claim the cell of a
    // spawn later in the list. With 4 columns and spawns in columns 0 and 1 of one turn, the twins
    // go to 2 and 3.
    for (const SpawnRecord& spawn : spawns)
        used.emplace_back(spawn.announce_turn, spawn.column);
    const auto is_free = [&](int turn, int column) {
        return column >= 0 && column < columns && !base::contains(used, std::pair(turn, column));
    };

    std::vector<SpawnRecord> doubled;
    for (const SpawnRecord& spawn : spawns) {
        SpawnRecord twin = spawn;
        // Searches outward and prefers the right side at equal distance. If no column is free on
        // that turn, the twin keeps the column of its original.
        for (int distance = 1; distance < columns; ++distance) {
            const int right = spawn.column + distance;
            const int left = spawn.column - distance;
            if (is_free(spawn.announce_turn, right) || is_free(spawn.announce_turn, left)) {
                twin.column = is_free(spawn.announce_turn, right) ? right : left;
                break;
            }
        }
        used.emplace_back(twin.announce_turn, twin.column);
        doubled.push_back(spawn);
        doubled.push_back(twin);
    }
    return doubled;
}

namespace {

const CardDef* monster_of(const BattlePlan& plan, const SpawnRecord& spawn)
{
    const CardDef* card = plan.data.cards.card(spawn.card);
    return card && card->type == CardType::MONSTER ? card : nullptr;
}

const CardDef* weakest_monster(const BattlePlan& plan)
{
    // Tuples compare from left to right: rarity decides first, then attack plus HP, then cost. On
    // a full tie the earlier spawn stays, because the test below is strict.
    const auto strength = [](const CardDef& card) {
        return std::tuple(card.rarity, card.atk + card.hp, card.cost);
    };
    const CardDef* weakest = nullptr;
    for (const SpawnRecord& spawn : plan.spawns)
        if (const CardDef* card = monster_of(plan, spawn);
            card && (!weakest || strength(*card) < strength(*weakest)))
            weakest = card;
    return weakest;
}

int emptiest_column(const BattlePlan& plan, int turn, Random& random)
{
    std::array<int, MAX_COLUMNS> due{};
    for (const SpawnRecord& spawn : plan.spawns)
        if (spawn.announce_turn == turn && spawn.column >= 0 && spawn.column < plan.columns)
            ++due[size_t(spawn.column)];
    // plan.columns must lie between 1 and MAX_COLUMNS for this range. With 4 columns and spawns
    // due in 0, 0 and 2, the counts are 2, 0, 1, 0, and the draw is between columns 1 and 3.
    const int fewest = *std::min_element(due.begin(), due.begin() + plan.columns);
    ColumnList emptiest;
    for (int column = 0; column < plan.columns; ++column)
        if (due[size_t(column)] == fewest)
            emptiest.push_back(column);
    return base::one_of(emptiest, random);
}

/// Gives one scheduled enemy a keyword of the buff. Those that can take none drop out of `targets`.
bool make_elite(BattlePlan& plan, const EnemyBuff& buff, std::vector<SpawnRecord*>& targets,
                Random& random)
{
    while (!targets.empty()) {
        const int drawn = random.range(0, int(targets.size()) - 1);
        SpawnRecord& spawn = *targets[size_t(drawn)];
        // Removed before any check, so a spawn is tried once at most per buff and the loop must
        // end.
        targets.erase(targets.begin() + drawn);
        const CardDef* card = monster_of(plan, spawn);
        if (!card)
            continue;
        std::vector<KeywordMap::Entry> fitting;
        for (const KeywordMap::Entry& entry : buff.keywords)
            if (!spawn.keywords.has(entry.id) && !card->keywords.has(entry.id) &&
                plan.data.keywords.can_apply(entry.id, Side::ENEMY, card->kind))
                fitting.push_back(entry);
        if (fitting.empty())
            continue;
        const KeywordMap::Entry& entry = base::one_of(fitting, random);
        plan.data.keywords.add_to(spawn.keywords, entry.id, entry.value);
        spawn.elite = true;
        return true;
    }
    return false;
}

} // namespace

void add_alert_spawns(BattlePlan& plan)
{
    // A generator of its own: the alert level must not shift the battle's shuffles.
    Random random(hash_of(plan.setup->rng_seed, "alert_spawns"));

    for (const EnemyBuff& buff : plan.enemy_buffs) {
        if (buff.kind != EnemyBuffKind::EXTRA_SPAWN)
            continue;
        // Looked up again for each buff. Without a monster nothing is added, so later buffs would
        // find none either and the loop can stop.
        const CardDef* card = weakest_monster(plan);
        if (!card)
            break;
        SpawnRecord extra;
        extra.card = card->index;
        extra.announce_turn = std::max(1, buff.turn);
        extra.column = emptiest_column(plan, extra.announce_turn, random);
        extra.alert = true;
        // Added at once, so that emptiest_column counts it when the next extra enemy is placed.
        plan.spawns.push_back(extra);
    }

    for (const EnemyBuff& buff : plan.enemy_buffs) {
        if (buff.kind != EnemyBuffKind::ELITE)
            continue;
        // Pointers into plan.spawns: the vector must not grow while they are in use. Spawns made
        // elite by an earlier buff are left out.
        std::vector<SpawnRecord*> targets;
        for (SpawnRecord& spawn : plan.spawns)
            if (!spawn.elite)
                targets.push_back(&spawn);
        for (int i = 0; i < std::max(1, buff.count); ++i)
            if (!make_elite(plan, buff, targets, random))
                break;
    }
}

} // namespace battle
