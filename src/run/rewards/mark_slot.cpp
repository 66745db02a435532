#include "run/rewards/mark_slot.h"

#include "battle/data/rarity.h"
#include "battle/data/record_reading.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

using namespace base;
using battle::Rarity;

std::string MarkSlot::title(bool strong) const
{
    return strong ? tr(get_text(config(), "strong_title", "強敵撃破報酬GET！\nBONUS CHANCE！"))
                  : tr(get_text(config(), "title", "LUCKYCHANCE！\n謎のスロットが現れた！"));
}

int MarkSlot::reroll_price() const
{
    return std::max(0, get_int(config(), "reroll_price", 100));
}

double MarkSlot::legend_plain_rate() const
{
    return std::clamp(get_real(config(), "legend_plain", 30) / 100, 0., 1.);
}

bool MarkSlot::roll_due(bool strong, Random& random) const
{
    if (config().empty())
        return false;
    return random.chance(strong ? get_real(config(), "strong_chance", 100)
                                : get_real(config(), "normal_chance", 10));
}

battle::RarityWeights MarkSlot::rarity_weights(int luck) const
{
    battle::RarityWeights weights =
        battle::read_rarity_weights(get_object(config(), "rarity_weights"));
    if (weights.empty())
        weights = data_.marks.pack_card().rarity_weights;
    if (weights.empty())
        weights = {
            {Rarity::BRONZE, 60}, {Rarity::SILVER, 28}, {Rarity::GOLD, 10}, {Rarity::LEGEND, 2}};
    const Json& bias = get_object(config(), "luck_bias");
    for (auto& [rarity, weight] : weights)
        weight = std::max(0., weight * (1 + get_real(bias, battle::name_of(rarity)) * luck));
    return weights;
}

battle::MarkId MarkSlot::roll(const StrongReward::Deck& deck, int luck, Random& random) const
{
    return StrongReward(data_, config_).roll_ability(deck, rarity_weights(luck), random);
}

std::vector<battle::MarkId> MarkSlot::pool(const StrongReward::Deck& deck) const
{
    return StrongReward(data_, config_).pool(deck);
}

} // namespace run
