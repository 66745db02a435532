/*
 * Derives the figures of a run from its state, its character and its relics: stats, HP, luck,
 * money, card costs and map bonuses. find_relic turns ids into definitions, active_relics leaves
 * out the spent ones, and relic_modifier_total sums one kind of modifier over the rest. The totals
 * are worked out anew at each call, so a relic that is used up stops counting at once.
 */
#include "run/rules/run_figures.h"

#include "base/number.h"
#include "run/rules/run_contracts.h"
#include "run/rules/run_core.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

using battle::ModifierKind;
using battle::RelicDef;

RunFigures::RunFigures(const RunCore& core) : RunFigures(*core.data, core.state, core.start.relics)
{
}

RunFigures::RunFigures(const RunData& files, const RunState& run, MadeRelics made)
    : data_(*files.battle), files_(&files), run_(run), made_(made)
{
}

battle::PlayerStats RunFigures::stats() const
{
    battle::StatValues bonus;
    // Keys that name no stat are passed over.
    for (const auto& [key, value] : run_.stats_bonus)
        if (const std::optional<battle::Stat> stat = battle::find_stat(key))
            bonus[*stat] = saturate(value);
    return data_.cards.make_stats(run_.character_id, bonus, active_relics());
}

// A carried value of 0 or less stands for full health, and the maximum caps the rest: with a
// maximum of 30, 0 gives 30, 12 gives 12 and 40 gives 30.
int RunFigures::current_hp() const
{
    const int most = max_hp();
    return run_.hp_carry <= 0 ? most : std::min(run_.hp_carry, most);
}

int RunFigures::luck() const
{
    const battle::Character* character = data_.cards.characters().find(run_.character_id);
    return (character ? character->luck : 0) + run_.luck_bonus +
           relic_modifier_total(ModifierKind::LUCK);
}

// Relics made for this run come before the table, so they win if an id is in both. Null if neither
// has it; the caller does not own the result.
const RelicDef* RunFigures::find_relic(const std::string& id) const
{
    for (const auto& relic : made_)
        if (relic->id == id)
            return relic.get();
    return data_.cards.relics().find(id);
}

// Percentages add up before they apply: 20 from relics and -50 from contracts turn 100 into 70.
// Below -100 percent the gain is 0, not a loss.
int RunFigures::money_gained(int amount) const
{
    int percent = relic_modifier_total(ModifierKind::MONEY_GAIN_PERCENT);
    if (files_ && !run_.contracts.empty())
        percent += files_->contracts->money_percent(run_.contracts);
    return std::max(0, round_to_int(double(amount) * (100.0 + percent) / 100.0));
}

// Goes by relic_ids, so a made relic counts only if its id is listed there, and an id listed twice
// counts twice.
std::vector<const RelicDef*> RunFigures::active_relics() const
{
    std::vector<const RelicDef*> relics;
    for (const std::string& id : run_.relic_ids)
        if (const RelicDef* relic = find_relic(id); relic && !relic_spent(id))
            relics.push_back(relic);
    return relics;
}

RunState::Texts RunFigures::active_relic_ids() const
{
    Texts ids;
    for (const RelicDef* relic : active_relics())
        ids.push_back(relic->id);
    return ids;
}

// -1 means no limit or an unknown relic. Without an entry the relic is unused. Stored values are
// clamped before they narrow to int: with 3 uses, 5 gives 3 and -1 gives 0.
int RunFigures::relic_uses_left(const std::string& id) const
{
    const RelicDef* relic = find_relic(id);
    if (!relic || !relic->limited())
        return -1;
    const auto left = run_.relic_uses.find(id);
    return left == run_.relic_uses.end() ? relic->uses
                                         : int(std::clamp<int64_t>(left->second, 0, relic->uses));
}

std::string RunFigures::relic_text(const std::string& id) const
{
    const RelicDef* relic = find_relic(id);
    return relic ? relic->display_text(relic_uses_left(id)) : std::string();
}

int RunFigures::relic_modifier_total(ModifierKind kind) const
{
    int total = 0;
    for (const RelicDef* relic : active_relics())
        total += relic->modifier_total(kind);
    return total;
}

// Mark and relic reductions both come off, but never below 0: a cost of 5 with 1 from marks and 2
// from relics is 2. An unknown card costs 0.
int RunFigures::card_cost(const DeckEntry& entry) const
{
    const battle::CardDef* card = data_.cards.get_card(entry.card_id);
    const battle::MarkList marks = data_.marks.parse_list(entry.abilities);
    return card ? std::max(0, card->cost - data_.marks.total(marks, battle::MarkStat::COST) -
                                  relic_modifier_total(ModifierKind::CARD_COST_REDUCTION))
                : 0;
}

// The first active relic with a face decides. A sum would be wrong here, since faces 3 and 4 would
// make 7. 0 means that no face is fixed.
int RunFigures::dice_fixed_face() const
{
    for (const RelicDef* relic : active_relics())
        if (const int face = relic->modifier_total(ModifierKind::DICE_FIXED_FACE); face > 0)
            return face;
    return 0;
}

int RunFigures::map_reroll_free_bonus() const
{
    return relic_modifier_total(ModifierKind::MAP_REROLL_FREE);
}

// Turns percent into a fraction: 15 becomes 0.15. The total comes from found_relics_total, not
// from relic_modifier_total as for the rerolls.
double RunFigures::map_rest_chance_bonus() const
{
    return found_relics_total(ModifierKind::MAP_REST_CHANCE) / 100.0;
}

} // namespace run
