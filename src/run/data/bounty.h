#pragma once

#include "base/json.h"
#include "base/random.h"
#include "battle/data/ids.h"

#include <optional>
#include <string>
#include <vector>

namespace run {

/// Somebody wants a card of the deck, and gives a relic for it.
struct Bounty {
    std::string text;
    battle::Rarity reward = battle::Rarity::BRONZE; // of the relic
    double weight = 1;

    // ---- What the card must be
    std::optional<battle::Rarity> rarity, least_rarity;
    battle::CardType type = battle::CardType::NONE; // any
    int marks = 0;                                  // at least so many, curses aside

    static Bounty read(const Json& record);
    bool operator==(const Bounty&) const = default;
    /// With what the picker would leave unsaid: why a card with marks may not fit.
    std::string hint(const std::string& usual) const;
    /// The poster wears the colour of the card that it asks for.
    battle::Rarity poster_rarity() const { return rarity.value_or(least_rarity.value_or(reward)); }
};

struct BountyBoard {
    std::vector<Bounty> pool;
    int count = 4;

    static BountyBoard read(const Json& record);
    /// Different ones, by their weights.
    std::vector<Bounty> roll(base::Random& random) const;
};

} // namespace run
