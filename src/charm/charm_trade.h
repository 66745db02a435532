#pragma once

#include "profile/run_rewards.h"

namespace charm {

/// Charms that nobody wears and the player does not love can be sold. Nothing is saved here.
class CharmTrade {
public:
    struct Sale {
        int sold = 0;
        int money = 0;
        int skipped = 0;
    };

    static bool is_sellable(const profile::PlayerProfile& profile, const Charm* charm);
    /// In the player's order; up to the highest rarity.
    static std::vector<int> sellable_uids(const profile::PlayerProfile& profile,
                                          Rarity highest = Rarity::LEGEND);
    static int total_value(const profile::PlayerProfile& profile,
                           const profile::RunRewards& rewards, const std::vector<int>& uids);
    static Sale sell(profile::PlayerProfile& profile, const profile::RunRewards& rewards,
                     const std::vector<int>& uids);
};

} // namespace charm
