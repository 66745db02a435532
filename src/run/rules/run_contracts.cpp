#include "run/rules/run_contracts.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/number.h"
#include "base/text.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

namespace {

constexpr std::string_view KINDS[] = {
    "enemy_mark",    "enemy_atk",    "enemy_keyword", "hero_keyword",   "money_percent",
    "alert_start",   "special_rate", "spawn_start",   "player_fire",    "cost_cap",
    "start_penalty", "enemy_ai",     "restore_cost",  "enemy_hp_growth"};

} // namespace

RunContracts::Texts RunContracts::validate() const
{
    Texts problems, seen;
    for (const Json& contract : get_list(file_, "contracts")) {
        const std::string id = get_text(contract, "id"), kind = get_text(contract, "kind");
        if (id.empty() || base::contains(seen, id))
            problems.push_back(format(tr("契約の id が空か重複しています: '%s'"), id));
        seen.push_back(id);
        if (!base::contains(KINDS, kind))
            problems.push_back(format(tr("契約 %s: 知らない kind '%s'"), id, kind));
        if (get_int(contract, "danger") < 0)
            problems.push_back(format(tr("契約 %s: danger が負です"), id));
    }
    return problems;
}

RunContracts::Texts RunContracts::ids() const
{
    Texts ids;
    for (const Json& contract : get_list(file_, "contracts"))
        ids.push_back(get_text(contract, "id"));
    return ids;
}

const Json& RunContracts::get_def(const std::string& id) const
{
    for (const Json& contract : get_list(file_, "contracts"))
        if (get_text(contract, "id") == id)
            return contract;
    return get_object({}, {});
}

bool RunContracts::has_contract(const std::string& id) const
{
    return !get_def(id).empty();
}

RunContracts::Texts RunContracts::normalize(const Texts& ids) const
{
    Texts known;
    for (const std::string& id : this->ids())
        if (base::contains(ids, id) && !base::contains(known, id))
            known.push_back(id);
    return known;
}

std::string RunContracts::name_of(const std::string& id) const
{
    return get_text(get_def(id), "name", id);
}

std::string RunContracts::text_of(const std::string& id) const
{
    return get_text(get_def(id), "text");
}

int RunContracts::danger_of(const std::string& id) const
{
    return std::max(0, get_int(get_def(id), "danger"));
}

std::string RunContracts::icon_char(const std::string& id) const
{
    const std::string name = name_of(id);
    return name.empty() ? "?" : std::string(text_part(name, 0, 1));
}

int RunContracts::danger_total(const Texts& ids) const
{
    int total = 0;
    for (const std::string& id : normalize(ids))
        total += danger_of(id);
    return total;
}

int RunContracts::reward_percent(const Texts& ids) const
{
    return round_to_int(danger_total(ids) * get_real(file_, "reward_percent_per_danger", 1.0));
}

std::vector<const Json*> RunContracts::params_of_kind(const Texts& ids, std::string_view kind) const
{
    std::vector<const Json*> params;
    for (const std::string& id : normalize(ids))
        if (const Json& contract = get_def(id); get_text(contract, "kind") == kind)
            params.push_back(&get_object(contract, "params"));
    return params;
}

int RunContracts::money_percent(const Texts& ids) const
{
    int percent = 0;
    for (const Json* params : params_of_kind(ids, "money_percent"))
        percent += get_int(*params, "percent");
    return percent;
}

int RunContracts::alert_start_level(const Texts& ids) const
{
    int level = 0;
    for (const Json* params : params_of_kind(ids, "alert_start"))
        level = std::max(level, get_int(*params, "level"));
    return level;
}

bool RunContracts::enemy_hp_growth(const Texts& ids) const
{
    return !params_of_kind(ids, "enemy_hp_growth").empty();
}

int RunContracts::cost_cap(const Texts& ids, const char* key) const
{
    int cap = -1;
    for (const Json* params : params_of_kind(ids, "cost_cap"))
        cap = tighter(cap, get_int(*params, key, -1));
    return cap;
}

int RunContracts::tighter(int cap, int other)
{
    return cap < 0 ? other : other < 0 ? cap : std::min(cap, other);
}

std::vector<battle::Contract> RunContracts::battle_effects(const battle::BattleData& data,
                                                           const Texts& ids)
{
    std::vector<battle::Contract> signed_ones;
    for (const battle::Contract& contract : data.contracts)
        if (base::contains(ids, contract.id))
            signed_ones.push_back(contract);
    return signed_ones;
}

} // namespace run
