/*
 * Builds the outcome of a run within valid ranges and words it for the player.
 */
#include "run/state/run_outcome.h"

#include "base/format.h"
#include "i18n/i18n.h"

#include <algorithm>

namespace run {

RunOutcome RunOutcome::make(const std::string& character_id, bool cleared, int map_index,
                            int floors_total, int steps, int steps_total)
{
    RunOutcome outcome{.character_id = character_id, .cleared = cleared};
    // The totals are settled first because they are the upper bounds below; std::clamp needs a
    // bound that is not under the lower one.
    outcome.floors_total = std::max(1, floors_total);
    // map_index counts from 0: index 1 of 3 floors gives floor 2. A cleared run has reached the
    // last floor whatever its index.
    outcome.floors_reached =
        cleared ? outcome.floors_total : std::clamp(map_index + 1, 1, outcome.floors_total);
    outcome.steps_total = std::max(0, steps_total);
    outcome.steps = cleared ? outcome.steps_total : std::clamp(steps, 0, outcome.steps_total);
    return outcome;
}

double RunOutcome::floor_progress() const
{
    // The divisor is at least 1, so a floor without steps gives no division by zero; 7 of 14 steps
    // give 0.5.
    return cleared ? 1.0 : std::clamp(double(steps) / std::max(1, steps_total), 0.0, 1.0);
}

std::string RunOutcome::title() const
{
    // Comes before the question of victory, so an override replaces either title.
    if (!title_override.empty())
        return title_override;
    return cleared ? format(tr("%d階層を踏破!"), floors_total) : tr("力尽きた…");
}

std::string RunOutcome::progress_text() const
{
    return cleared ? format(tr("全%d階層を踏破しました"), floors_total)
                   : format(tr("%d階層目の %d / %d 歩目で力尽きた"), floors_reached, steps,
                            steps_total);
}

} // namespace run
