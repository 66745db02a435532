/*
 * Reads the danger contracts and works out what a list of signed ids adds up to for a run. The
 * totals, caps and battle rules all start from signed_ones, which walks the table and not the
 * given ids. That is why unknown ids drop out, a repeated id counts once, and results come in the
 * order of the file. Effects combine by their nature: danger and money add up, the highest alert
 * level wins, and the tightest cost cap holds.
 */
#include "run/rules/run_contracts.h"

#include "base/contains.h"
#include "base/log.h"
#include "base/number.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

namespace {

RunContract read_entry(const Json& record, const battle::BattleData& data)
{
    // Faulty records are logged but kept; a danger below 0 counts as 0, so it cannot lower the
    // total.
    RunContract contract{.rules = battle::read_contract(record, data),
                         .icon = get_text(record, "icon"),
                         .danger = std::max(0, get_int(record, "danger"))};
    if (contract.rules.id.empty())
        base::log_error("RunContracts: a contract without an id");
    if (get_int(record, "danger") < 0)
        base::log_error("RunContracts: %s: its danger is below 0", contract.rules.id);
    const std::string kind = get_text(record, "kind");
    const Json& params = get_object(record, "params");
    // A record fills the fields of its one kind and the others keep their defaults. The battle
    // check comes last: a kind that is none of the road's is an error only if read_contract did
    // not recognise it either.
    if (kind == "money_percent")
        contract.money_percent = get_int(params, "percent");
    else if (kind == "alert_start")
        contract.alert_level = get_int(params, "level");
    else if (kind == "cost_cap") {
        contract.charm_cap = get_int(params, "charm", -1);
        contract.custom_cap = get_int(params, "custom", -1);
    } else if (kind == "enemy_hp_growth")
        contract.enemy_hp_growth = true;
    else if (!contract.acts_in_battles())
        base::log_error("RunContracts: %s: unknown kind '%s'", contract.rules.id, kind);
    return contract;
}

} // namespace

RunContracts RunContracts::read(const Json& file, const battle::BattleData& data)
{
    RunContracts contracts;
    contracts.reward_percent_per_danger_ = get_real(file, "reward_percent_per_danger", 1.0);
    for (const Json& record : get_list(file, "contracts"))
        contracts.all_.push_back(read_entry(record, data));
    return contracts;
}

// The first match wins. The pointer leads into all_ and is good only while this object lives and
// its list stays unchanged.
const RunContract* RunContracts::find(const std::string& id) const
{
    for (const RunContract& contract : all_)
        if (contract.rules.id == id)
            return &contract;
    return nullptr;
}

std::vector<const RunContract*> RunContracts::signed_ones(const Texts& ids) const
{
    std::vector<const RunContract*> known;
    for (const RunContract& contract : all_)
        if (base::contains(ids, contract.rules.id))
            known.push_back(&contract);
    return known;
}

RunContracts::Texts RunContracts::normalize(const Texts& ids) const
{
    Texts known;
    for (const RunContract* contract : signed_ones(ids))
        known.push_back(contract->rules.id);
    return known;
}

int RunContracts::danger_total(const Texts& ids) const
{
    int total = 0;
    for (const RunContract* contract : signed_ones(ids))
        total += contract->danger;
    return total;
}

// Rounds once, after the sum: a danger of 3 at 1.4 percent each is 4.2, so 4, and reward_rate
// gives 1.04.
int RunContracts::reward_percent(const Texts& ids) const
{
    return round_to_int(danger_total(ids) * reward_percent_per_danger_);
}

// May be negative: contracts of 20 and -50 come to -30. RunFigures::money_gained adds this to the
// percentage from relics.
int RunContracts::money_percent(const Texts& ids) const
{
    int percent = 0;
    for (const RunContract* contract : signed_ones(ids))
        percent += contract->money_percent;
    return percent;
}

// Levels do not add up: 1 and 2 signed together start at 2.
int RunContracts::alert_start_level(const Texts& ids) const
{
    int level = 0;
    for (const RunContract* contract : signed_ones(ids))
        level = std::max(level, contract->alert_level);
    return level;
}

bool RunContracts::enemy_hp_growth(const Texts& ids) const
{
    const auto known = signed_ones(ids);
    return std::any_of(known.begin(), known.end(),
                       [](const RunContract* contract) { return contract->enemy_hp_growth; });
}

int RunContracts::charm_cost_cap(const Texts& ids) const
{
    int cap = -1;
    for (const RunContract* contract : signed_ones(ids))
        cap = tighter(cap, contract->charm_cap);
    return cap;
}

int RunContracts::custom_cost_cap(const Texts& ids) const
{
    int cap = -1;
    for (const RunContract* contract : signed_ones(ids))
        cap = tighter(cap, contract->custom_cap);
    return cap;
}

int RunContracts::tighter(int cap, int other)
{
    // A negative cap means none, so a plain minimum would let -1 beat a real cap. Caps of -1 and 4
    // give 4, 4 and 2 give 2, and 0 is a real cap.
    return cap < 0 ? other : other < 0 ? cap : std::min(cap, other);
}

// Gives copies, and leaves out contracts that act only on the road.
std::vector<battle::Contract> RunContracts::battle_effects(const Texts& ids) const
{
    std::vector<battle::Contract> rules;
    for (const RunContract* contract : signed_ones(ids))
        if (contract->acts_in_battles())
            rules.push_back(contract->rules);
    return rules;
}

} // namespace run
