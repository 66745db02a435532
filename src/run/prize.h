#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace run {

enum class PrizeKind : uint8_t { CARD, RELIC, MARK, MONEY, MONEY_DIE };

/// One thing to win: in a chest, a lottery, an offer.
struct Prize {
    PrizeKind kind = PrizeKind::CARD;
    std::string id;
    int amount = 0; // of money; of a die: for each pip

    bool operator==(const Prize&) const = default;
};

} // namespace run
