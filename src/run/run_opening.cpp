#include "run/run_opening.h"

#include "base/number.h"
#include "base/random_picks.h"
#include "run/map/alert_system.h"
#include "run/rules/limit_rules.h"
#include "run/rules/relic_gain.h"
#include "run/rules/run_contracts.h"

#include <nlohmann/json.hpp>

namespace run {

void RunOpening::apply()
{
    RunState& state = core_.state;
    base::Random random{uint64_t(base::fresh_seed())};
    if (core_.start.start_effects->is_array())
        for (const Json& action : *core_.start.start_effects) {
            const std::string name = get_text(action, "action");
            if (name == "gain_money")
                state.money = saturate(state.money + get_int64(action, "base") +
                                       get_int64(action, "value") * get_int(action, "count", 1));
            else if (name == "grant_mark")
                grant_mark(action, random);
        }

    state.contracts = RunContracts(*core_.data->contracts).normalize(state.contracts);
    const AlertSystem alert(*core_.data->alert);
    const int level = RunContracts(*core_.data->contracts).alert_start_level(state.contracts);
    if (level > alert.level_of(state.alert_points))
        alert.add_points(state, alert.points_for_level(level) - state.alert_points);
}

void RunOpening::grant_mark(const Json& action, base::Random& random)
{
    const battle::BattleData& data = *core_.data->battle;
    const battle::MarkId mark = data.marks.find(get_text(action, "ability"));
    for (int i = 0; i < get_int(action, "count", 1) && mark != battle::MarkId::NONE; i++) {
        const std::vector<int> targets =
            battle::deck_targets(data.marks, marked_deck(data, core_.state), mark);
        if (targets.empty())
            return;
        LimitRules(data).add_mark(core_.state.deck, one_of(targets, random),
                                  data.marks.text_of(data.marks.usual(mark)));
    }
}

} // namespace run
