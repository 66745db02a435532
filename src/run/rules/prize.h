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
    int amount = 0;     // of money; of a die: for each pip
    int uses_left = -1; // of a relic that is in the run already

    bool operator==(const Prize&) const = default;
};

inline std::vector<Prize> prizes_of(PrizeKind kind, const std::vector<std::string>& ids)
{
    std::vector<Prize> prizes;
    for (const std::string& id : ids)
        prizes.push_back({kind, id});
    return prizes;
}

} // namespace run
