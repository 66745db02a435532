#include "run/map/emergency_quest.h"

#include "base/contains.h"
#include "base/format.h"
#include "battle/data/battle_data.h"
#include "i18n/i18n.h"
#include "run/map/alert_system.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

namespace {
constexpr std::string_view KINDS[] = {"swarm", "strengthen", "barrier", "reinforce"};
}

Json EmergencyQuest::params(int map_index) const
{
    return levels.empty() ? Json::object()
                          : *levels[size_t(std::clamp(map_index, 0, int(levels.size()) - 1))];
}

std::string EmergencyQuest::describe(int map_index) const
{
    return format("%s: %s", name, AlertSystem::format_text(text, params(map_index)));
}

EmergencyConfig EmergencyConfig::read(const Json& section)
{
    EmergencyConfig config;
    for (const Json& record : get_list(section, "quests")) {
        EmergencyQuest quest{.id = get_text(record, "id"),
                             .kind = get_text(record, "kind"),
                             .text = get_text(record, "text"),
                             .weight = std::clamp(get_real(record, "weight", 1.0), 0.0, 1e6)};
        quest.name = get_text(record, "name", quest.id);
        for (const Json& level : get_list(record, "levels"))
            quest.levels.emplace_back(level);
        config.quests.push_back(std::move(quest));
    }
    return config;
}

std::vector<std::string> EmergencyConfig::validate(const battle::BattleData& data) const
{
    std::vector<std::string> problems;
    for (const EmergencyQuest& quest : quests) {
        if (!base::contains(KINDS, quest.kind))
            problems.push_back(
                format(tr("緊急クエスト %s: 知らない kind '%s'"), quest.id, quest.kind));
        if (quest.kind == "reinforce")
            for (const base::JsonBox& level : quest.levels)
                if (const std::string card = get_text(*level, "card"); !data.cards.known_card(card))
                    problems.push_back(
                        format(tr("緊急クエスト %s: カード %s が無い"), quest.id, card));
    }
    return problems;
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
    if (std::none_of(quests.begin(), quests.end(), weight))
        return {};
    const int picked = base::pick_weighted(quests, random, weight);
    if (picked >= 0)
        return quests[size_t(picked)].id;
    return std::find_if(quests.rbegin(), quests.rend(), weight)->id; // lost to rounding
}

void EmergencyConfig::apply(const std::string& id, int map_index, Json& enemy) const
{
    const EmergencyQuest* quest = find(id);
    if (!quest)
        return;
    enemy["emergency"] = id;
    if (quest->kind == "swarm")
        enemy["swarm"] = true; // the battle gives each spawn its twin
    else if (quest->kind == "barrier") {
        Json& keywords = enemy["unit_keywords"];
        if (keywords.is_array()) { // a plain list grants each with 1
            Json granted = Json::object();
            for (const Json& keyword : keywords)
                granted[as_text(keyword)] = 1;
            keywords = std::move(granted);
        } else if (!keywords.is_object())
            keywords = Json::object();
        keywords["barrier"] = 1;
    } else if (quest->kind == "strengthen" || quest->kind == "reinforce") {
        Json& buffs = enemy["extra_buffs"];
        if (!buffs.is_array())
            buffs = Json::array();
        buffs.push_back(
            AlertSystem::make_buff({{"id", "emergency_" + id},
                                    {"name", quest->name},
                                    {"kind", quest->kind},
                                    {"text", quest->text},
                                    {"levels", Json::array({quest->params(map_index)})}},
                                   1));
    }
}

} // namespace run
