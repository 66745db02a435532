/*
 * Applies the start effects of a run to its state, money and then marks on random cards for one
 * effect after another, and after them the contracts and the alert level they ask for. apply is
 * meant to run once, as a second call would pay and mark again.
 */
#include "run/run_opening.h"

#include "base/number.h"
#include "base/random_picks.h"
#include "run/map/alert_system.h"
#include "run/rules/limit_rules.h"
#include "run/rules/relic_gain.h"
#include "run/rules/run_contracts.h"

#include <algorithm>
#include <tuple>

namespace run {

namespace {

/// Whether the card plays any differently with the mark: one that costs nothing gets no cheaper.
bool makes_a_difference(const battle::AbilityDefs& marks, const battle::MarkedCard& target,
                        battle::MarkId mark)
{
    const battle::CardDef& card = *target.card;
    const auto as_played = [&](const battle::MarkList& list) {
        // Cost stops at 0, so a mark that takes 1 off a free card changes nothing in this value.
        return std::tuple(std::max(0, card.cost - marks.total(list, battle::MarkStat::COST)),
                          marks.atk_with(card.atk, list), marks.hp_with(card.hp, list),
                          marks.of_card(card, list));
    };
    battle::MarkList with = target.marks;
    with.push_back(marks.usual(mark));
    return as_played(with) != as_played(target.marks);
}

} // namespace

void RunOpening::apply()
{
    RunState& state = core_.state;
    base::Random random{uint64_t(base::fresh_seed())};
    for (const StartEffect& effect : core_.start.start_effects) {
        // base counts once and value count times: 5 and 10 with a count of 3 give 35.
        state.money = saturate(state.money + effect.base + int64_t{effect.value} * effect.count);
        if (effect.mark != battle::MarkId::NONE)
            grant_mark(effect, random);
    }

    state.contracts = core_.data->contracts->normalize(state.contracts);
    const AlertSystem& alert = *core_.data->alert;
    const int level = core_.data->contracts->alert_start_level(state.contracts);
    // Only raises the alert: with 3 points and a level that starts at 10, it adds 7.
    if (level > alert.level_of(state.alert_points))
        alert.add_points(state, alert.points_for_level(level) - state.alert_points);
}

void RunOpening::grant_mark(const StartEffect& effect, base::Random& random)
{
    const battle::BattleData& data = *core_.data->battle;
    for (int i = 0; i < effect.count; i++) {
        // Read anew each round, since the mark just given can change which cards still qualify.
        const std::vector<battle::MarkedCard> deck = marked_deck(data, core_.state);
        std::vector<int> targets = battle::deck_targets(data.marks, deck, effect.mark);
        if (targets.empty())
            return;
        const auto wasted = std::partition(targets.begin(), targets.end(), [&](int place) {
            return makes_a_difference(data.marks, deck[size_t(place)], effect.mark);
        });
        // If no card would play differently, all targets stay, so the mark is still given.
        if (wasted != targets.begin())
            targets.erase(wasted, targets.end());
        LimitRules(data).add_mark(core_.state.deck, one_of(targets, random),
                                  data.marks.text_of(data.marks.usual(effect.mark)));
    }
}

} // namespace run
