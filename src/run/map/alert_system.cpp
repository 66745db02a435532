/*
 * Turns the points of a run into alert levels and gives the run one enemy buff for each level it
 * reaches. `read` takes thresholds, point sources and buff kinds from JSON; the queries work out
 * levels and gaps from a point total alone, so no level is stored. `add_points` changes the run:
 * it adds the points, then appends buffs until their number matches the level, with `pick_buff`
 * choosing the kind and `make_buff` building the entry. `retell` rewords a stored buff from the
 * current definition.
 */
#include "run/map/alert_system.h"

#include "base/format.h"
#include "base/log.h"
#include "base/number.h"
#include "base/random.h"
#include "base/text.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

namespace run {

namespace {

// Spreads the seeds of `pick_buff`: level 2 adds 15838 to the run's seed, level 3 adds 23757.
constexpr int LEVEL_SEED = 7919;
constexpr int HIGHEST_LEVEL = 99; // no run comes near; damaged saves do

int count_of(const std::vector<AlertBuff>& buffs, const std::string& id)
{
    return int(std::count_if(buffs.begin(), buffs.end(),
                             [&](const AlertBuff& buff) { return buff.id == id; }));
}

/// What a level leaves out stands in the definition around it.
std::vector<AlertBuff> read_levels(const Json& definition, const battle::BattleData& data)
{
    AlertBuff usual{.id = get_text(definition, "id"),
                    .name = get_text(definition, "name"),
                    .kind = get_text(definition, "kind"),
                    .text = get_text(definition, "text")};
    // These go into the params so that the merge below hands them to each level.
    if (const Json* turns = find(definition, "warn_turns"))
        (*usual.params)["warn_turns"] = *turns;
    if (const Json* keywords = find(definition, "keywords")) {
        data.keywords.parse(*keywords, usual.id); // tells of unknown ones
        (*usual.params)["keywords"] = *keywords;
    }
    std::vector<AlertBuff> levels;
    for (const Json& level : get_list(definition, "levels")) {
        if (!level.is_object())
            continue;
        battle::read_enemy_buff(definition, level, data); // the same
        AlertBuff& buff = levels.emplace_back(usual);
        buff.text = get_text(level, "text", usual.text);
        buff.params = base::JsonBox(level);
        // The text is already in `buff.text`; the params keep only values that can fill its
        // places.
        buff.params->erase("text");
        // `emplace` leaves a key that is already there, so a level's own `warn_turns` wins over
        // the one of the definition.
        for (const auto& [key, value] : usual.params->items())
            buff.params->emplace(key, Json(value));
    }
    // `id()` reads the front entry and `make_buff` divides by the size, so the list must hold at
    // least one.
    if (levels.empty()) {
        base::log_error("AlertSystem: %s has no levels", usual.id);
        levels.push_back(std::move(usual));
    }
    return levels;
}

} // namespace

AlertSystem AlertSystem::read(const Json& file, const battle::BattleData& data)
{
    AlertSystem alert;
    if (file.empty())
        return alert;
    // At least 1: with gaps of 0, `level_of` would climb to HIGHEST_LEVEL for a run without
    // points.
    alert.threshold_ = std::max(1, get_int(file, "threshold", alert.threshold_));
    alert.threshold_step_ = std::max(0, get_int(file, "threshold_step"));
    alert.overkill_rate_ = get_real(file, "overkill_rate", alert.overkill_rate_);
    for (const Json& points : get_list(file, "per_step"))
        alert.per_step_.push_back(as_int(points));
    for (const char rank : {'S', 'A', 'B', 'C'})
        alert.rank_bonus_[rank] = get_int(get_object(file, "rank_bonus"), std::string(1, rank));
    for (const Json& record : get_list(file, "buffs"))
        alert.buffs_.push_back({.weight = std::max(0.0, get_real(record, "weight", 1.0)),
                                .max_count = get_int(record, "max_count"),
                                .min_level = get_int(record, "min_level", 1),
                                .cycle_levels = get_bool(record, "cycle_levels"),
                                .levels = read_levels(record, data)});
    return alert;
}

// ---- Levels

int AlertSystem::gap_for(int level) const
{
    // Widened to 64 bits before the product. With threshold 10 and step 5 the gaps are 10, 15, 20.
    return saturate(threshold_ + int64_t{threshold_step_} * std::max(0, level));
}

// The sum of all gaps below the level: 10 + 15 + 20 = 45 for level 3 with the default settings.
int AlertSystem::points_for_level(int level) const
{
    int64_t points = 0;
    for (int i = 0; i < level; ++i)
        points += gap_for(i);
    return saturate(points);
}

// Takes off one gap after another while the rest covers it. With the defaults, 30 points leave 20,
// then 5, which is less than 20: level 2. Negative points give level 0.
int AlertSystem::level_of(int points) const
{
    int level = 0;
    for (int rest = points; level < HIGHEST_LEVEL && rest >= gap_for(level); ++level)
        rest -= gap_for(level);
    return level;
}

// 30 points with the defaults are level 2, which began at 25, so the progress is 5.
int AlertSystem::progress_of(int points) const
{
    return std::max(0, points) - points_for_level(level_of(points));
}

// ---- What gives points

int AlertSystem::overkill_points(int overkill) const
{
    // Rounds down after the rate: an overkill of 7 at rate 0.5 gives 3.
    return std::max(0, truncate_to_int(std::floor(std::max(0, overkill) * overkill_rate_)));
}

int AlertSystem::points_per_step(int map_index) const
{
    // Floors beyond the list use its last value.
    return per_step_.empty()
               ? 0
               : per_step_[size_t(std::clamp(map_index, 0, int(per_step_.size()) - 1))];
}

int AlertSystem::rank_points(char rank) const
{
    const auto found = rank_bonus_.find(rank);
    return found == rank_bonus_.end() ? 0 : found->second;
}

int AlertSystem::enemy_rank(int map_index, int row, int steps)
{
    // Each floor is cut into thirds: floor index 1, row 4 of 8 gives 1 + 3 + 12 / 8 = 5. The limit
    // of 2 keeps the last row from reaching the next floor's ranks.
    return 1 + 3 * std::max(0, map_index) + std::min(2, 3 * std::max(0, row) / std::max(1, steps));
}

// ---- Buffs

AlertChange AlertSystem::add_points(RunState& run, int points) const
{
    AlertChange change{.before_points = run.alert_points,
                       .before_level = level_of(run.alert_points)};
    run.alert_points = std::max(0, saturate(int64_t{run.alert_points} + points));
    change.after_points = run.alert_points;
    change.after_level = level_of(run.alert_points);
    // Counts buffs, not levels gained: a run that lost points and wins them back gets no second
    // buff for the same level.
    while (int(run.alert_buffs.size()) < change.after_level) {
        // Each missing buff is drawn for its own level, so a jump over two levels picks the same
        // as two single steps.
        const BuffKind* kind = pick_buff(run, int(run.alert_buffs.size()) + 1);
        if (!kind)
            break;
        run.alert_buffs.push_back(kind->make_buff(count_of(run.alert_buffs, kind->id()) + 1));
        ++change.new_buffs;
    }
    return change;
}

/// The same run picks the same.
const AlertSystem::BuffKind* AlertSystem::pick_buff(const RunState& run, int level) const
{
    std::vector<const BuffKind*> candidates;
    // Candidates stand in file order, so reordering the kinds can change what a seed picks.
    for (const BuffKind& kind : buffs_)
        if ((kind.max_count <= 0 || count_of(run.alert_buffs, kind.id()) < kind.max_count) &&
            kind.min_level <= level)
            candidates.push_back(&kind);
    if (candidates.empty())
        return nullptr;
    base::Random random(uint64_t(run.alert_seed + int64_t{level} * LEVEL_SEED));
    const int picked =
        base::pick_weighted(candidates, random, [](const BuffKind* kind) { return kind->weight; });
    return picked < 0 ? candidates.back() : candidates[size_t(picked)];
}

AlertBuff AlertSystem::BuffKind::make_buff(int count) const
{
    const size_t index = size_t(std::max(1, count) - 1);
    // With three levels, the fifth buff of a kind has index 4: cycling takes 4 % 3 = 1, otherwise
    // the last entry, 2, stays.
    AlertBuff buff =
        levels[cycle_levels ? index % levels.size() : std::min(index, levels.size() - 1)];
    // The full count, not the entry used, so that `retell` finds the same entry again through
    // `make_buff`.
    buff.level = count;
    buff.text = format_text(std::move(buff.text), *buff.params);
    return buff;
}

// Looks the kind up by id and builds its buff afresh. Only the words are copied; other stored
// params keep their saved values, and a buff of an unknown kind is left alone.
void AlertSystem::retell(AlertBuff& buff) const
{
    for (const BuffKind& kind : buffs_) {
        if (kind.id() != buff.id)
            continue;
        const AlertBuff today = kind.make_buff(buff.level);
        buff.name = today.name;
        buff.text = today.text;
        for (const char* key : {"name", "title"}) // of a unit, of a calamity
            if (const Json* told = find(*today.params, key))
                (*buff.params)[key] = *told;
        return;
    }
}

std::string AlertSystem::format_text(std::string text, const Json& params)
{
    for (const auto& [key, value] : params.items())
        if (value.is_number() || value.is_string()) {
            // Whole numbers lose their fraction: 3.0 shows as "3", while 2.5 keeps it. Lists and
            // booleans are passed over, so their places stay in the text.
            const double number = as_real(value);
            const std::string shown = value.is_string() ? value.get<std::string>()
                                      : number == std::floor(number)
                                          ? std::to_string(as_int64(value))
                                          : format("%s", number);
            text = replace_all(text, "{" + key + "}", shown);
        }
    return text;
}

} // namespace run
