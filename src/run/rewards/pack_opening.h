#pragma once

#include "run/rewards/card_pack.h"

namespace run {

enum class PackOmen : uint8_t { NONE, GOLD, RAINBOW };

/// What lies in a pack of cards.
class PackOpening {
public:
    using Cards = CardPool::Cards;

    PackOpening(const battle::BattleData& data, const PackConfig& config, base::Random& random)
        : data_(data), config_(config), random_(random)
    {
    }

    struct Wish {
        int count = 0; // cards; 0: as many as the pack has
        std::optional<battle::Rarity> least;
        double legend_bonus = 0;
    };
    Cards open_pack(const PackInfo& pack, const CardPool& pool, const Wish& wish) const;
    /// Which of the cards rise by one rarity.
    std::vector<bool> roll_rarity_ups(const Cards& cards) const;
    void roll_one_shots(const Cards& cards, std::vector<battle::MarkList>& marks) const;
    /// What shines through the closed pack.
    PackOmen roll_omen(const std::vector<battle::Rarity>& rarities) const;

private:
    const battle::CardDef* pick_card(const CardPool& pool, bool own, battle::Rarity rarity,
                                     const Cards& taken) const;
    const battle::CardDef* pick_focus(const PackFocus& focus, const CardPool& pool,
                                      battle::Rarity rarity, const Cards& taken) const;

    const battle::BattleData& data_;
    const PackConfig& config_;
    base::Random& random_;
};

/// The table with that much weight moved from bronze to legend.
battle::RarityWeights with_legend_bonus(battle::RarityWeights table, double bonus);

} // namespace run
