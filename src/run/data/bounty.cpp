#include "run/data/bounty.h"

#include "base/log.h"
#include "base/random_picks.h"
#include "battle/data/rarity.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

namespace {

std::optional<battle::Rarity> read_rarity(const Json& record, const char* key)
{
    const std::string name = get_text(record, key);
    const std::optional<battle::Rarity> rarity = battle::find_rarity(name);
    if (!rarity && !name.empty())
        log_warning("Bounty: unknown rarity '%s'", name);
    return rarity;
}

} // namespace

Bounty Bounty::read(const Json& record)
{
    const Json& asked = get_object(record, "cond");
    Bounty bounty{.text = get_text(record, "text"),
                  .reward = read_rarity(record, "reward").value_or(battle::Rarity::BRONZE),
                  .weight = std::max(0.0, get_real(record, "weight", 1)),
                  .rarity = read_rarity(asked, "rarity"),
                  .least_rarity = read_rarity(asked, "min_rarity"),
                  .type = battle::find_id<battle::CardType>(get_text(asked, "type")),
                  .marks = get_int(asked, "marks")};
    if (bounty.type == battle::CardType::UNKNOWN)
        log_warning("Bounty: unknown card type '%s'", get_text(asked, "type"));
    return bounty;
}

BountyBoard BountyBoard::read(const Json& record)
{
    BountyBoard board{.count = get_int(record, "count", 4)};
    for (const Json& bounty : get_list(record, "pool"))
        board.pool.push_back(Bounty::read(bounty));
    return board;
}

std::vector<Bounty> BountyBoard::roll(base::Random& random) const
{
    std::vector<Bounty> left = pool, drawn;
    const auto weight = [](const Bounty& bounty) { return bounty.weight; };
    while (int(drawn.size()) < count &&
           std::any_of(left.begin(), left.end(), [&](const Bounty& b) { return weight(b) > 0; })) {
        const int picked = base::pick_weighted(left, random, weight);
        const auto bounty = picked < 0 ? left.end() - 1 : left.begin() + picked;
        drawn.push_back(std::move(*bounty));
        left.erase(bounty);
    }
    return drawn;
}

} // namespace run
