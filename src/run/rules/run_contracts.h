#pragma once

#include "battle/data/battle_data.h"

#include <string>
#include <vector>

namespace run {

/// The danger contracts that players may sign before a sortie. Lists of ids may come straight from
/// a profile: unknown and repeated ones do not count.
class RunContracts {
public:
    using Texts = std::vector<std::string>;

    explicit RunContracts(const Json& file) : file_(file) {}

    /// Problems of the records, one text each.
    Texts validate() const;
    Texts ids() const;
    const Json& get_def(const std::string& id) const; ///< an empty object for an unknown one
    bool has_contract(const std::string& id) const;
    /// Each known id once, in the order of the file.
    Texts normalize(const Texts& ids) const;

    // One contract.
    std::string name_of(const std::string& id) const;
    std::string text_of(const std::string& id) const;
    int danger_of(const std::string& id) const;
    std::string icon_char(const std::string& id) const;

    // What those signed come to.
    int danger_total(const Texts& ids) const;
    int reward_percent(const Texts& ids) const;
    double reward_rate(const Texts& ids) const { return 1.0 + reward_percent(ids) / 100.0; }
    int money_percent(const Texts& ids) const;
    int alert_start_level(const Texts& ids) const;
    bool enemy_hp_growth(const Texts& ids) const;
    int charm_cost_cap(const Texts& ids) const { return cost_cap(ids, "charm"); } ///< -1: none
    int custom_cost_cap(const Texts& ids) const { return cost_cap(ids, "custom"); }
    static int tighter(int cap, int other);
    /// For a battle's set-up.
    static std::vector<battle::Contract> battle_effects(const battle::BattleData& data,
                                                        const Texts& ids);

private:
    std::vector<const Json*> params_of_kind(const Texts& ids, std::string_view kind) const;
    int cost_cap(const Texts& ids, const char* key) const;

    const Json& file_;
};

} // namespace run
