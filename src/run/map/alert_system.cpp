#include "run/map/alert_system.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/number.h"
#include "base/random.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "run/state/run_state.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

namespace run {

namespace {

constexpr int LEVEL_SEED = 7919;
constexpr int HIGHEST_LEVEL = 99; // no run comes near; damaged saves do

int count_of(const Json& buffs, const std::string& id)
{
    return int(std::count_if(buffs.begin(), buffs.end(),
                             [&](const Json& buff) { return get_text(buff, "id") == id; }));
}

double weight_of(const Json* definition)
{
    return std::max(0.0, get_real(*definition, "weight", 1.0));
}

} // namespace

int AlertSystem::gap_for(int level) const
{
    const int64_t step = std::max(0, get_int(file_, "threshold_step", file_.empty() ? 5 : 0));
    return saturate(std::max(1, get_int(file_, "threshold", 10)) + step * std::max(0, level));
}

int AlertSystem::points_for_level(int level) const
{
    int64_t points = 0;
    for (int i = 0; i < level; ++i)
        points += gap_for(i);
    return saturate(points);
}

int AlertSystem::level_of(int points) const
{
    int level = 0;
    for (int rest = points; level < HIGHEST_LEVEL && rest >= gap_for(level); ++level)
        rest -= gap_for(level);
    return level;
}

int AlertSystem::progress_of(int points) const
{
    return std::max(0, points) - points_for_level(level_of(points));
}

int AlertSystem::overkill_points(int overkill) const
{
    return std::max(0, truncate_to_int(std::floor(std::max(0, overkill) *
                                                  get_real(file_, "overkill_rate", 1.0))));
}

int AlertSystem::points_per_step(int map_index) const
{
    const Json& steps = get_list(file_, "per_step");
    return steps.empty() ? 0
                         : as_int(steps[size_t(std::clamp(map_index, 0, int(steps.size()) - 1))]);
}

int AlertSystem::rank_points(char rank) const
{
    return get_int(get_object(file_, "rank_bonus"), std::string(1, rank));
}

int AlertSystem::enemy_rank(int map_index, int row, int steps)
{
    return 1 + 3 * std::max(0, map_index) + std::min(2, 3 * std::max(0, row) / std::max(1, steps));
}

AlertChange AlertSystem::add_points(RunState& run, int points) const
{
    AlertChange change{.before_points = run.alert_points,
                       .before_level = level_of(run.alert_points)};
    run.alert_points = std::max(0, saturate(int64_t{run.alert_points} + points));
    change.after_points = run.alert_points;
    change.after_level = level_of(run.alert_points);
    while (int(run.alert_buffs->size()) < change.after_level) {
        std::optional<Json> buff = pick_buff(run, int(run.alert_buffs->size()) + 1);
        if (!buff)
            break;
        run.alert_buffs->push_back(std::move(*buff));
        ++change.new_buffs;
    }
    return change;
}

std::optional<Json> AlertSystem::pick_buff(const RunState& run, int level) const
{
    std::vector<const Json*> candidates;
    for (const Json& definition : get_list(file_, "buffs")) {
        const int most = get_int(definition, "max_count");
        if ((most <= 0 || count_of(*run.alert_buffs, get_text(definition, "id")) < most) &&
            get_int(definition, "min_level", 1) <= level)
            candidates.push_back(&definition);
    }
    if (candidates.empty())
        return std::nullopt;
    base::Random random(uint64_t(run.alert_seed + int64_t{level} * LEVEL_SEED));
    const int picked = base::pick_weighted(candidates, random, weight_of);
    const Json& chosen = picked < 0 ? *candidates.back() : *candidates[size_t(picked)];
    return make_buff(chosen, count_of(*run.alert_buffs, get_text(chosen, "id")) + 1);
}

Json AlertSystem::make_buff(const Json& definition, int count)
{
    const Json& levels = get_list(definition, "levels");
    const int size = int(levels.size());
    const int index = std::max(1, count) - 1;
    Json params = Json::object();
    if (size > 0)
        params = levels[size_t(get_bool(definition, "cycle_levels") ? index % size
                                                                    : std::min(index, size - 1))];
    const std::string text = get_text(params, "text", get_text(definition, "text"));
    if (params.is_object())
        params.erase("text");
    for (const char* key : {"warn_turns", "keywords"})
        if (const Json* value = find(definition, key); value && !find(params, key))
            params[key] = *value;
    return {{"id", get_text(definition, "id")},     {"name", get_text(definition, "name")},
            {"kind", get_text(definition, "kind")}, {"level", count},
            {"text", format_text(text, params)},    {"params", std::move(params)}};
}

void AlertSystem::retell(Json& buff) const
{
    for (const Json& definition : get_list(file_, "buffs")) {
        if (get_text(definition, "id") != get_text(buff, "id"))
            continue;
        const Json today = make_buff(definition, get_int(buff, "level", 1));
        for (const char* key : {"name", "text"})
            buff[key] = today[key];
        Json params = get_object(buff, "params");
        for (const char* key : {"name", "title"}) // of a unit, of a calamity
            if (const Json* told = find(today["params"], key))
                params[key] = *told;
        buff["params"] = std::move(params);
        return;
    }
}

std::string AlertSystem::format_text(std::string text, const Json& params)
{
    for (const auto& [key, value] : params.items())
        if (value.is_number() || value.is_string()) {
            const double number = as_real(value);
            const std::string shown = value.is_string() ? value.get<std::string>()
                                      : number == std::floor(number)
                                          ? std::to_string(as_int64(value))
                                          : format("%s", number);
            text = replace_all(text, "{" + key + "}", shown);
        }
    return text;
}

std::vector<std::string> AlertSystem::validate(const battle::BattleData& data) const
{
    std::vector<std::string> problems, seen;
    if (get_int(file_, "threshold") < 1)
        problems.push_back(tr("threshold は1以上にしてください"));
    if (get_int(file_, "threshold_step") < 0)
        problems.push_back(tr("threshold_step は0以上にしてください"));
    if (get_real(file_, "overkill_rate") < 0)
        problems.push_back(tr("overkill_rate は0以上にしてください"));
    for (const Json& buff : get_list(file_, "buffs")) {
        const std::string id = get_text(buff, "id"), kind = get_text(buff, "kind");
        if (id.empty() || base::contains(seen, id))
            problems.push_back(format(tr("バフの id が空か重複しています: '%s'"), id));
        seen.push_back(id);
        if (const auto known = battle::find_id<battle::EnemyBuffKind>(kind);
            known == battle::EnemyBuffKind::NONE || known == battle::EnemyBuffKind::UNKNOWN)
            problems.push_back(format(tr("バフ %s: 知らない kind '%s'"), id, kind));
        if (get_list(buff, "levels").empty())
            problems.push_back(format(tr("バフ %s: levels が空です"), id));
        for (const auto& [keyword, value] : get_object(buff, "keywords").items())
            if (data.keywords.find(keyword) == battle::KeywordId::UNKNOWN)
                problems.push_back(format(tr("バフ %s: 知らないキーワード '%s'"), id, keyword));
        for (const Json& level : get_list(buff, "levels"))
            if (const std::string card = get_text(level, "card");
                !card.empty() && data.cards.find_card(card) == battle::CardId::NONE)
                problems.push_back(format(tr("バフ %s: 知らないカードID '%s'"), id, card));
    }
    return problems;
}

} // namespace run
