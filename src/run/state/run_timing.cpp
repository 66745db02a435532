/*
 * Keeps a run's clock in several tallies at once and words them for the run's record. Each slice
 * of time goes through add() into its place, its floor and, in a battle, the running battle time;
 * end_battle() then moves that last tally into a list entry and starts it again from zero.
 * write_save() puts the tallies into a saved run that already exists. The text functions read
 * plain counts and lists instead of a RunState.
 */
#include "run/state/run_timing.h"

#include "base/format.h"
#include "base/number.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "run/state/run_stats.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

namespace {

struct PlaceName {
    const char* saved;
    const char* shown;
};
// The order has to follow Place, because name_of() uses the enum value as an index; the assert
// below checks only the number of rows. split_text() shows the places in this order too.
constexpr PlaceName PLACES[] = {{"battle", "戦闘"},    {"reward", "報酬"}, {"map", "地図"},
                                {"event", "イベント"}, {"rest", "休憩"},   {"shop", "お店"},
                                {"other", "その他"}};
static_assert(std::size(PLACES) == size_t(Place::ELSEWHERE) + 1);

} // namespace

const char* name_of(Place place)
{
    return PLACES[size_t(place)].saved;
}

void RunTiming::add(RunState& run, Place place, int map_index, int64_t microseconds)
{
    if (microseconds <= 0)
        return;
    run.time_split[name_of(place)] += microseconds;
    // A negative index counts as floor 0. The list only grows: with 2 floors and index 4 it
    // becomes 5 long, and the floors skipped over hold 0.
    const size_t floor = size_t(std::max(0, map_index));
    run.floor_usec.resize(std::max(run.floor_usec.size(), floor + 1));
    run.floor_usec[floor] += microseconds;
    if (place == Place::BATTLE)
        run.battle_usec += microseconds;
}

void RunTiming::end_battle(RunState& run, const std::string& label, const std::string& kind,
                           int turns, bool won)
{
    if (!run.battle_times->is_array())
        *run.battle_times = Json::array();
    run.battle_times->push_back({{"label", label},
                                 {"kind", kind},
                                 {"usec", run.battle_usec},
                                 {"turns", turns},
                                 {"won", won}});
    // Reset only after the entry above has taken the time, so that the next battle starts from
    // zero.
    run.battle_usec = 0;
}

void RunTiming::write_save(Json& saved_run, const RunState& run)
{
    saved_run["play_usec"] = run.play_usec;
    saved_run["time_split"] = run.time_split;
    saved_run["floor_usec"] = run.floor_usec;
    // A battle that has ended since then is fought again, and counts only then.
    if (const Json* times = base::find(saved_run, "battle_times");
        times && times->size() != run.battle_times->size())
        return;
    // These two go together: battle_usec belongs to the battle that follows the last one in the
    // list.
    saved_run["battle_usec"] = run.battle_usec;
    saved_run["battle_times"] = *run.battle_times;
}

std::string RunTiming::split_text(const RunState::Counts& time_split)
{
    int64_t total = 0;
    for (const auto& [phase, time] : time_split)
        total += time;
    std::vector<std::string> parts;
    // The total also takes in times under names that are not in PLACES, and each share is rounded
    // by itself, so the percentages need not add up to 100. 30 s out of 120 s gives 25%.
    for (const PlaceName& place : PLACES)
        if (const int64_t time = RunStats::get_value(time_split, place.saved);
            time > 0 && total > 0)
            parts.push_back(format("%s %s (%d%%)", tr(place.shown), RunStats::format_clock(time),
                                   round_to_int(double(time) * 100 / double(total))));
    return join(parts, " / ");
}

std::string RunTiming::floor_text(const std::vector<int64_t>& floor_usec)
{
    std::vector<std::string> parts;
    for (size_t i = 0; i < floor_usec.size(); ++i)
        parts.push_back(format_named(
            tr("地図{n} {time}"), {{"n", i + 1}, {"time", RunStats::format_clock(floor_usec[i])}}));
    return join(parts, " / ");
}

std::string RunTiming::battle_average_text(const Json& battle_times)
{
    const int64_t count = int64_t(battle_times.size());
    // Keeps the averages below from dividing by zero.
    if (count == 0)
        return {};
    int64_t time = 0, turns = 0;
    for (const Json& battle : battle_times) {
        time += get_int64(battle, "usec");
        turns += get_int64(battle, "turns");
    }
    return format_named(tr("戦闘{count}回 平均 {time}・{turns}ターン"),
                        {{"count", count},
                         {"time", RunStats::format_clock(time / count)},
                         {"turns", format("%.1f", double(turns) / double(count))}});
}

std::vector<std::string> RunTiming::battle_lines(const Json& battle_times)
{
    std::vector<std::string> lines;
    for (const Json& battle : battle_times) {
        lines.push_back(format_named(tr("{label} {time} {turns}ターン"),
                                     {{"label", get_text(battle, "label")},
                                      {"time", RunStats::format_clock(get_int64(battle, "usec"))},
                                      {"turns", get_int64(battle, "turns")}}));
        // An entry without "won" counts as a victory.
        if (!get_bool(battle, "won", true))
            lines.back() += tr(" (敗北)");
    }
    return lines;
}

} // namespace run
