#pragma once

#include "battle/data/battle_data.h"

#include <string>
#include <vector>

namespace run {

/// A danger contract: `rules` say what it does in battles, the rest what it does on the road.
struct RunContract {
    battle::Contract rules;
    std::string icon;
    int danger = 0;
    int money_percent = 0;
    int alert_level = 0;
    int charm_cap = -1, custom_cap = -1; // of their cost; -1: none
    bool enemy_hp_growth = false;

    bool acts_in_battles() const { return rules.kind > battle::ContractKind::UNKNOWN; }
};

/// data/contracts.json: what players may sign before a sortie. Lists of ids may come straight from
/// a profile: unknown and repeated ones do not count.
class RunContracts {
public:
    using Texts = std::vector<std::string>;

    static RunContracts read(const Json& file, const battle::BattleData& data);

    const std::vector<RunContract>& all() const { return all_; }
    const RunContract* find(const std::string& id) const;
    /// Each known id once, in the order of the file.
    Texts normalize(const Texts& ids) const;

    // What those signed come to.
    int danger_total(const Texts& ids) const;
    int reward_percent(const Texts& ids) const;
    double reward_rate(const Texts& ids) const { return 1.0 + reward_percent(ids) / 100.0; }
    int money_percent(const Texts& ids) const;
    int alert_start_level(const Texts& ids) const;
    bool enemy_hp_growth(const Texts& ids) const;
    int charm_cost_cap(const Texts& ids) const; // -1: none
    int custom_cost_cap(const Texts& ids) const;
    static int tighter(int cap, int other);
    /// For a battle's set-up.
    std::vector<battle::Contract> battle_effects(const Texts& ids) const;

private:
    std::vector<const RunContract*> signed_ones(const Texts& ids) const;

    std::vector<RunContract> all_;
    double reward_percent_per_danger_ = 1.0;
};

} // namespace run
