/*
 * Draws the quests of a floor, brings them forward and pays for them. The quests themselves stand
 * in the RunState, while the table stays unchanged and gives texts, weights and rewards.
 * ensure_floor fills the list, record_battle and record move progress through the shared advance,
 * and claim_all pays what is done but not yet claimed. Rewards depend on the floor stored in the
 * run, so that floor must not change before they are paid.
 */
#include "run/state/run_quests.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/number.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "run/state/run_stats.h"

#include <algorithm>

namespace run {

namespace {

// Indexed by QuestTier; tier_name passes the text through tr.
constexpr const char* TIER_NAMES[] = {"簡単", "普通", "難しい"};
// From worst to best, so that ranks compare by their position.
constexpr std::string_view RANK_ORDER = "CBAS";

/// Of a list with an entry for each floor; the last one serves the higher floors, too.
template <class Entry> const Entry* of_floor(const std::vector<Entry>& list, int floor_index)
{
    // The null for an empty list lets each caller choose its own default.
    if (list.empty())
        return nullptr;
    // With two entries, floor index 5 gives the second. The pointer leads into the list and is
    // good only as long as that stands unchanged.
    return &list[size_t(std::clamp(floor_index, 0, int(list.size()) - 1))];
}

bool rank_at_least(char rank, const std::string& needed)
{
    // A needed rank that is empty, longer than one letter or unknown counts as the lowest, so any
    // known rank meets it. An unknown reached rank meets none. For "B" the least is 1, and 'A' at
    // 2 is enough.
    const size_t least = needed.size() == 1 ? RANK_ORDER.find(needed) : 0;
    const size_t reached = RANK_ORDER.find(rank);
    return reached != std::string_view::npos &&
           reached >= (least == std::string_view::npos ? 0 : least);
}

/// How far a won battle brings a quest.
int gain_of(const BattleSummary& battle, QuestKind kind, const QuestGoal& goal)
{
    // Conditions give 0 or 1, so a battle counts once; EVOLVE gives the number of evolutions and
    // can fill several steps at once.
    switch (kind) {
    case QuestKind::WIN:
        return 1;
    case QuestKind::EMERGENCY_WIN:
        return battle.emergency;
    case QuestKind::ELITE_WIN:
        return battle.kind == "elite";
    case QuestKind::ELITE_NO_DAMAGE:
        return battle.kind == "elite" && battle.damage_taken == 0;
    case QuestKind::OVERKILL:
        return battle.overkill >= goal.value;
    case QuestKind::KILL_COMBO:
        return battle.max_kills_turn >= goal.value;
    case QuestKind::RANK_WIN:
        return rank_at_least(battle.rank, goal.rank);
    case QuestKind::NO_DAMAGE_WIN:
        return battle.damage_taken == 0;
    case QuestKind::QUICK_WIN:
        return battle.turns <= goal.value;
    case QuestKind::EVOLVE:
        return battle.evolves;
    case QuestKind::BIG_HIT:
        return battle.max_hero_hit >= goal.value;
    // NONE, EVENT_ENTER and ADD_CARDS gain nothing from a battle; they move only through record().
    default: // on the way
        return 0;
    }
}

bool fits_floor(const QuestTable::Entry& entry, int floor_index)
{
    // A weight of 0 or less takes an entry out of the draw. The table counts floors from 1, the
    // index from 0.
    return entry.weight > 0 &&
           (entry.floors.empty() || base::contains(entry.floors, floor_index + 1));
}

} // namespace

std::string RunQuests::tier_name(QuestTier tier)
{
    return tr(TIER_NAMES[size_t(tier)]);
}

bool RunQuests::ensure_floor(int floor_index, base::Random& random)
{
    if (run_.quest_floor == floor_index)
        return false;
    // Must come before the floor changes and the list is cleared: rewards go by the old floor, and
    // unpaid quests would be gone. The claims it returns are dropped here, but money and packs are
    // already in the run.
    claim_all();
    run_.quest_floor = floor_index;
    run_.quests.clear();
    for (const QuestTier tier : QUEST_TIERS) {
        std::vector<const QuestTable::Entry*> pool;
        for (const QuestTable::Entry& entry : table_.quests)
            if (entry.tier == tier && fits_floor(entry, floor_index))
                pool.push_back(&entry);
        // A tier without a fitting entry is left out, so a floor can have fewer than three quests.
        if (pool.empty())
            continue;
        const int picked = base::pick_weighted(
            pool, random, [](const QuestTable::Entry* entry) { return entry->weight; });
        // A negative pick means that none was drawn; the last of the pool, which is not empty
        // here, takes its place.
        const QuestTable::Entry& drawn = picked < 0 ? *pool.back() : *pool[size_t(picked)];
        const QuestGoal* goal = of_floor(drawn.goals, floor_index);
        // The goal is copied into the run, so later progress does not depend on the table. An
        // entry without goals gets value 0 and count 1.
        run_.quests.push_back(
            {.id = drawn.id, .tier = tier, .kind = drawn.kind, .goal = goal ? *goal : QuestGoal()});
    }
    return true;
}

template <class Gain> std::vector<Quest> RunQuests::advance(Gain gain_by)
{
    std::vector<Quest> completed;
    for (Quest& quest : run_.quests) {
        // A done quest is not asked again, so it is reported as completed just once.
        const int gain = quest.done ? 0 : gain_by(quest);
        if (gain <= 0)
            continue;
        // Added in 64 bits and stopped at the goal: progress 2 of 3 with a gain of 5 gives 3.
        quest.progress = int(std::min<int64_t>(quest.goal.count, int64_t{quest.progress} + gain));
        if (quest.progress >= quest.goal.count) {
            quest.done = true;
            // Copied after `done` is set, so the caller sees the finished state.
            completed.push_back(quest);
        }
    }
    return completed;
}

std::vector<Quest> RunQuests::record_battle(const BattleSummary& battle)
{
    return advance([&](const Quest& quest) { return gain_of(battle, quest.kind, quest.goal); });
}

std::vector<Quest> RunQuests::record(QuestKind kind, int amount)
{
    return advance([&](const Quest& quest) { return quest.kind == kind ? amount : 0; });
}

std::vector<QuestClaim> RunQuests::claim_all()
{
    std::vector<QuestClaim> claims;
    // quest_floor is -1 before the first draw; rewards then go by the first floor.
    const int floor = std::max(0, run_.quest_floor);
    for (Quest& quest : run_.quests) {
        if (!quest.done || quest.claimed)
            continue;
        // This mark is what keeps a second call from paying again.
        quest.claimed = true;
        const QuestReward reward = reward_of(table_, quest.tier, floor);
        // The sum is made in 64 bits, so it cannot overflow before it is narrowed.
        run_.money = saturate(int64_t{run_.money} + reward.money);
        RunStats::add(run_.stats, "money_earned", reward.money);
        if (reward.relic_pack)
            run_.quest_relic_packs.push_back(reward.relic_tier);
        claims.push_back({.tier = quest.tier,
                          .text = text_of(table_, quest),
                          .reward_text = reward_text(table_, quest.tier, floor),
                          .relic_pack = reward.relic_pack});
    }
    return claims;
}

std::string RunQuests::text_of(const QuestTable& table, const Quest& quest)
{
    const auto entry =
        std::find_if(table.quests.begin(), table.quests.end(),
                     [&](const QuestTable::Entry& each) { return each.id == quest.id; });
    const QuestGoal& goal = quest.goal;
    // A quest whose id has left the table shows the id itself.
    return format_named(entry == table.quests.end() ? quest.id : entry->text,
                        {{"value", goal.rank.empty() ? std::to_string(goal.value) : goal.rank},
                         {"count", goal.count}});
}

std::string RunQuests::progress_text(const Quest& quest)
{
    // Empty for a finished quest and for one with a single step, where a count would tell nothing.
    return quest.done || quest.goal.count <= 1
               ? std::string()
               : format("(%d/%d)", quest.progress, quest.goal.count);
}

QuestReward RunQuests::reward_of(const QuestTable& table, QuestTier tier, int floor_index)
{
    const QuestTable::Pay& pay = table.rewards[size_t(tier)];
    const std::string* relic_tier = of_floor(pay.relic_tiers, floor_index);
    // Money grows with the floor: a pay of 50 gives 50 at index 0 and 150 at index 2. Without a
    // list of relic tiers the tier is "normal".
    return {.money = saturate(int64_t{pay.money} * (floor_index + 1)),
            .relic_pack = pay.relic_pack,
            .relic_tier = relic_tier ? *relic_tier : "normal"};
}

std::string RunQuests::reward_text(const QuestTable& table, QuestTier tier, int floor_index)
{
    const QuestReward reward = reward_of(table, tier, floor_index);
    std::vector<std::string> parts;
    if (reward.money > 0)
        parts.push_back(format("◎%d", reward.money));
    if (reward.relic_pack)
        parts.push_back(tr("遺物パック"));
    // Parts that are not paid leave no separator behind; with neither the text is empty.
    return join(parts, " + ");
}

} // namespace run
