#include "run/state/run_quests.h"

#include "base/format.h"
#include "base/number.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "run/state/run_stats.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

namespace {

constexpr const char* TIER_NAMES[] = {"簡単", "普通", "難しい"};
constexpr std::string_view RANK_ORDER = "CBAS";

/// Of a list with an entry for each floor; the last one serves the higher floors, too.
const Json* of_floor(const Json& list, int floor_index)
{
    if (list.empty())
        return nullptr;
    return &list[size_t(std::clamp(floor_index, 0, int(list.size()) - 1))];
}

bool rank_at_least(char rank, const std::string& needed)
{
    const size_t least = needed.size() == 1 ? RANK_ORDER.find(needed) : 0;
    const size_t reached = RANK_ORDER.find(rank);
    return reached != std::string_view::npos &&
           reached >= (least == std::string_view::npos ? 0 : least);
}

/// A way to advance in battle: how far this battle brings a quest of that kind.
struct BattleKind {
    std::string_view kind;
    int (*gain)(const BattleSummary& battle, const Json& quest);
};

int threshold(const Json& quest)
{
    return get_int(quest, "value");
}

constexpr BattleKind BATTLE_KINDS[] = {
    {"win", [](const BattleSummary&, const Json&) { return 1; }},
    {"emergency_win", [](const BattleSummary& b, const Json&) { return int(b.emergency); }},
    {"elite_win", [](const BattleSummary& b, const Json&) { return int(b.kind == "elite"); }},
    {"elite_no_damage", [](const BattleSummary& b,
                           const Json&) { return int(b.kind == "elite" && b.damage_taken == 0); }},
    {"overkill",
     [](const BattleSummary& b, const Json& quest) { return int(b.overkill >= threshold(quest)); }},
    {"kill_combo", [](const BattleSummary& b,
                      const Json& quest) { return int(b.max_kills_turn >= threshold(quest)); }},
    {"rank_win",
     [](const BattleSummary& b, const Json& quest) {
         return int(rank_at_least(b.rank, get_text(quest, "value")));
     }},
    {"no_damage_win", [](const BattleSummary& b, const Json&) { return int(b.damage_taken == 0); }},
    {"quick_win",
     [](const BattleSummary& b, const Json& quest) { return int(b.turns <= threshold(quest)); }},
    {"evolve", [](const BattleSummary& b, const Json&) { return b.evolves; }},
    {"big_hit", [](const BattleSummary& b,
                   const Json& quest) { return int(b.max_hero_hit >= threshold(quest)); }},
};

const Json& def_of(const Json& config, const std::string& id)
{
    for (const Json& quest : get_list(config, "quests"))
        if (get_text(quest, "id") == id)
            return quest;
    return get_object({}, {});
}

bool floor_ok(const Json& quest, int floor_index)
{
    const Json& floors = get_list(quest, "floors");
    return floors.empty() || std::any_of(floors.begin(), floors.end(), [&](const Json& floor) {
               return as_int(floor) == floor_index + 1;
           });
}

Json new_record(const Json& def, int floor_index)
{
    const Json* level = of_floor(get_list(def, "levels"), floor_index);
    const Json* value = level ? find(*level, "value") : nullptr;
    return {{"id", get_text(def, "id")},
            {"tier", get_text(def, "tier")},
            {"kind", get_text(def, "kind")},
            {"value", value ? *value : Json(0)},
            {"count", level ? std::max(1, get_int(*level, "count", 1)) : 1},
            {"progress", 0},
            {"done", false},
            {"claimed", false}};
}

bool is_unclaimed(const Json& quest)
{
    return get_bool(quest, "done") && !get_bool(quest, "claimed");
}

} // namespace

std::string RunQuests::tier_name(std::string_view tier)
{
    for (size_t i = 0; i < std::size(TIERS); ++i)
        if (TIERS[i] == tier)
            return tr(TIER_NAMES[i]);
    return std::string(tier);
}

bool RunQuests::ensure_floor(int floor_index, base::Random& random)
{
    if (run_.quest_floor == floor_index)
        return false;
    claim_all();
    run_.quest_floor = floor_index;
    *run_.quests = Json::array();
    for (const char* tier : TIERS) {
        std::vector<const Json*> pool;
        for (const Json& def : get_list(config_, "quests"))
            if (get_text(def, "tier") == tier && floor_ok(def, floor_index) &&
                get_real(def, "weight", 1) > 0)
                pool.push_back(&def);
        if (pool.empty())
            continue;
        const int picked = base::pick_weighted(
            pool, random, [](const Json* def) { return get_real(*def, "weight", 1); });
        run_.quests->push_back(
            new_record(picked < 0 ? *pool.back() : *pool[size_t(picked)], floor_index));
    }
    return true;
}

template <class Gain> std::vector<Json> RunQuests::advance(Gain gain_of)
{
    std::vector<Json> completed;
    if (run_.quests->is_array())
        for (Json& quest : *run_.quests) {
            const int gain = get_bool(quest, "done") ? 0 : gain_of(quest);
            if (gain <= 0)
                continue;
            const int count = std::max(1, get_int(quest, "count", 1));
            const int64_t progress = get_int64(quest, "progress") + gain;
            quest["progress"] = std::min<int64_t>(count, progress);
            if (progress >= count) {
                quest["done"] = true;
                completed.push_back(quest);
            }
        }
    return completed;
}

std::vector<Json> RunQuests::record_battle(const BattleSummary& battle)
{
    return advance([&](const Json& quest) {
        const std::string kind = get_text(quest, "kind");
        for (const BattleKind& known : BATTLE_KINDS)
            if (known.kind == kind)
                return known.gain(battle, quest);
        return 0;
    });
}

std::vector<Json> RunQuests::record(std::string_view kind, int amount)
{
    return advance([&](const Json& quest) { return get_text(quest, "kind") == kind ? amount : 0; });
}

std::vector<QuestClaim> RunQuests::claim_all()
{
    std::vector<QuestClaim> claims;
    const int floor = std::max(0, run_.quest_floor);
    for (Json& quest : *run_.quests) {
        if (!is_unclaimed(quest))
            continue;
        quest["claimed"] = true;
        const std::string tier = get_text(quest, "tier");
        const QuestReward reward = reward_of(config_, tier, floor);
        run_.money = saturate(int64_t{run_.money} + reward.money);
        RunStats::add(run_.stats, "money_earned", reward.money);
        if (reward.relic_pack)
            run_.quest_relic_packs.push_back(reward.relic_tier);
        claims.push_back({.tier = tier,
                          .text = text_of(config_, quest),
                          .reward_text = reward_text(config_, tier, floor),
                          .relic_pack = reward.relic_pack});
    }
    return claims;
}

std::string RunQuests::text_of(const Json& config, const Json& quest)
{
    const std::string id = get_text(quest, "id");
    const Json* value = find(quest, "value");
    return format_named(
        get_text(def_of(config, id), "text", id),
        {{"value", value && value->is_string() ? value->get<std::string>()
                                               : std::to_string(get_int(quest, "value"))},
         {"count", get_int(quest, "count", 1)}});
}

std::string RunQuests::progress_text(const Json& quest)
{
    const int count = get_int(quest, "count", 1);
    return get_bool(quest, "done") || count <= 1
               ? std::string()
               : format("(%d/%d)", get_int(quest, "progress"), count);
}

QuestReward RunQuests::reward_of(const Json& config, const std::string& tier, int floor_index)
{
    const Json& reward = get_object(get_object(config, "rewards"), tier);
    const Json* relic_tier = of_floor(get_list(reward, "relic_tiers"), floor_index);
    return {.money = saturate(int64_t{get_int(reward, "money")} * (floor_index + 1)),
            .relic_pack = get_bool(reward, "relic_pack"),
            .relic_tier = relic_tier ? as_text(*relic_tier, "normal") : "normal"};
}

std::string RunQuests::reward_text(const Json& config, const std::string& tier, int floor_index)
{
    const QuestReward reward = reward_of(config, tier, floor_index);
    std::vector<std::string> parts;
    if (reward.money > 0)
        parts.push_back(format("◎%d", reward.money));
    if (reward.relic_pack)
        parts.push_back(tr("遺物パック"));
    return join(parts, " + ");
}

} // namespace run
