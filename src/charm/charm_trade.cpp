/*
 * Lists, prices and sells a player's charms for shop money. One check gates all three steps: the
 * charm exists, is no favorite and is not equipped. Since it runs again at the moment of sale, a
 * uid picked earlier is skipped if its charm has been equipped since.
 */
#include "charm/charm_trade.h"

namespace charm {

bool CharmTrade::is_sellable(const profile::PlayerProfile& profile, const Charm* charm)
{
    return charm && !charm->favorite && !profile.is_equipped(charm->uid);
}

std::vector<int> CharmTrade::sellable_uids(const profile::PlayerProfile& profile, Rarity highest)
{
    std::vector<int> uids;
    for (const Charm& charm : profile.charms)
        if (charm.rarity <= highest && is_sellable(profile, &charm))
            uids.push_back(charm.uid);
    return uids;
}

int CharmTrade::total_value(const profile::PlayerProfile& profile,
                            const profile::RunRewards& rewards, const std::vector<int>& uids)
{
    // Nothing is removed here, so a uid listed twice counts twice; pass each once.
    int value = 0;
    for (const int uid : uids)
        if (const Charm* charm = profile.get_charm(uid); is_sellable(profile, charm))
            value += rewards.sell_value(charm->rarity);
    return value;
}

CharmTrade::Sale CharmTrade::sell(profile::PlayerProfile& profile,
                                  const profile::RunRewards& rewards, const std::vector<int>& uids)
{
    Sale sale;
    for (const int uid : uids) {
        const Charm* charm = profile.get_charm(uid);
        if (!is_sellable(profile, charm)) {
            sale.skipped++;
            continue;
        }
        // The rarity must be read before the removal, after which the pointer may dangle.
        sale.money += rewards.sell_value(charm->rarity);
        sale.sold++;
        profile.remove_charm(uid);
    }
    profile.add_shop_money(sale.money);
    return sale;
}

} // namespace charm
