#include "run/run_opening.h"

#include "base/number.h"
#include "base/random_picks.h"
#include "run/map/alert_system.h"
#include "run/rules/limit_rules.h"
#include "run/rules/relic_gain.h"
#include "run/rules/run_contracts.h"

namespace run {

void RunOpening::apply()
{
    RunState& state = core_.state;
    base::Random random{uint64_t(base::fresh_seed())};
    for (const StartEffect& effect : core_.start.start_effects) {
        state.money = saturate(state.money + effect.base + int64_t{effect.value} * effect.count);
        if (effect.mark != battle::MarkId::NONE)
            grant_mark(effect, random);
    }

    state.contracts = core_.data->contracts->normalize(state.contracts);
    const AlertSystem& alert = *core_.data->alert;
    const int level = core_.data->contracts->alert_start_level(state.contracts);
    if (level > alert.level_of(state.alert_points))
        alert.add_points(state, alert.points_for_level(level) - state.alert_points);
}

void RunOpening::grant_mark(const StartEffect& effect, base::Random& random)
{
    const battle::BattleData& data = *core_.data->battle;
    for (int i = 0; i < effect.count; i++) {
        const std::vector<int> targets =
            battle::deck_targets(data.marks, marked_deck(data, core_.state), effect.mark);
        if (targets.empty())
            return;
        LimitRules(data).add_mark(core_.state.deck, one_of(targets, random),
                                  data.marks.text_of(data.marks.usual(effect.mark)));
    }
}

} // namespace run
