/*
 * Reads the emergency quests of the map, draws one by weight and puts its effect on an enemy
 * definition. A quest is known outside by its id: `pick` returns one, and `apply` looks it up
 * again with `find`. `level` chooses the entry for the floor, which serves both the map text and
 * the buff given to the enemy.
 */
#include "run/map/emergency_quest.h"

#include "base/format.h"
#include "base/log.h"
#include "battle/data/battle_data.h"
#include "run/map/alert_system.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

namespace {

// In the order of `EmergencyQuest::Kind`, because `read` casts the index found here: "barrier" at
// index 2 becomes BARRIER.
constexpr std::string_view KINDS[] = {"swarm", "strengthen", "barrier", "reinforce"};

// Stands in when a record has no levels, so that `levels` is never empty and the text comes from
// the record.
const Json ONE_LEVEL = Json::array({Json::object()});

bool gives_buff(EmergencyQuest::Kind kind)
{
    return kind == EmergencyQuest::Kind::STRENGTHEN || kind == EmergencyQuest::Kind::REINFORCE;
}

} // namespace

const battle::EnemyBuff& EmergencyQuest::level(int map_index) const
{
    // Floors beyond the list use the last entry: with two levels, floor index 4 takes index 1.
    return levels[size_t(std::clamp(map_index, 0, int(levels.size()) - 1))];
}

std::string EmergencyQuest::describe(int map_index) const
{
    return format("%s: %s", name, level(map_index).text);
}

EmergencyConfig EmergencyConfig::read(const Json& section, const battle::BattleData& data)
{
    EmergencyConfig config;
    for (const Json& record : get_list(section, "quests")) {
        EmergencyQuest quest{.id = get_text(record, "id"),
                             .weight = std::clamp(get_real(record, "weight", 1.0), 0.0, 1e6)};
        quest.name = get_text(record, "name", quest.id);
        const std::string kind = get_text(record, "kind");
        const auto* const known = std::find(std::begin(KINDS), std::end(KINDS), kind);
        if (known == std::end(KINDS)) {
            base::log_error("map.json %s: unknown kind '%s'", quest.id, kind);
            continue;
        }
        quest.kind = EmergencyQuest::Kind(known - KINDS);
        const Json& levels = get_list(record, "levels");
        for (const Json& level : levels.empty() ? ONE_LEVEL : levels) {
            battle::EnemyBuff& buff = quest.levels.emplace_back();
            if (gives_buff(quest.kind))
                buff = battle::read_enemy_buff(record, level, data);
            // Set after `read_enemy_buff`, whose result replaces the whole buff. Kinds without a
            // buff carry just this id and the text.
            buff.id = "emergency_" + quest.id;
            buff.text =
                AlertSystem::format_text(get_text(level, "text", get_text(record, "text")), level);
        }
        config.quests.push_back(std::move(quest));
    }
    return config;
}

const EmergencyQuest* EmergencyConfig::find(const std::string& id) const
{
    for (const EmergencyQuest& quest : quests)
        if (quest.id == id)
            return &quest;
    return nullptr;
}

std::string EmergencyConfig::pick(base::Random& random) const
{
    const auto weight = [](const EmergencyQuest& quest) { return quest.weight; };
    // The weight itself serves as the test: anything but 0 counts as true. `read` allows no
    // negative ones.
    if (std::none_of(quests.begin(), quests.end(), weight))
        return {};
    const int picked = base::pick_weighted(quests, random, weight);
    if (picked >= 0)
        return quests[size_t(picked)].id;
    // The check above makes sure that this search finds a quest; it takes the last one that has a
    // weight.
    return std::find_if(quests.rbegin(), quests.rend(), weight)->id; // lost to rounding
}

void EmergencyConfig::apply(const std::string& id, int map_index, battle::EnemyDef& enemy) const
{
    const EmergencyQuest* quest = find(id);
    if (!quest)
        return;
    enemy.emergency = id;
    // Two kinds add a buff that depends on the floor; the other two set a fixed trait, whatever
    // the floor.
    if (gives_buff(quest->kind))
        enemy.extra_buffs.push_back(quest->level(map_index));
    else if (quest->kind == EmergencyQuest::Kind::SWARM)
        enemy.swarm = true; // the battle gives each spawn its twin
    else
        enemy.unit_keywords.set(battle::KeywordId::BARRIER, 1);
}

} // namespace run
