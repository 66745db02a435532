/*
 * Turns JSON records into bounties and draws a random set of them for a board. BountyBoard::read
 * builds the pool through Bounty::read, and roll later picks from a copy of that pool, so one
 * board can be rolled again and again.
 */
#include "run/data/bounty.h"

#include "base/format.h"
#include "base/log.h"
#include "base/random_picks.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

Bounty Bounty::read(const Json& record)
{
    const Json& asked = get_object(record, "cond");
    const std::string type = get_text(asked, "type");
    Bounty bounty{.text = get_text(record, "text"),
                  .weight = std::max(0.0, get_real(record, "weight", 1)),
                  .type = battle::find_id<battle::CardType>(type),
                  .marks = get_int(asked, "marks")};
    // Logs only names that were given but not recognised. A name left out passes silently, and a
    // bounty with a wrong name is still kept.
    const auto expect = [&bounty](bool known, const std::string& name) {
        if (!known && !name.empty())
            log_warning("Bounty \"%s\": unknown name '%s'", bounty.text, name);
    };
    const auto read_rarity = [&expect](const Json& place, const char* key) {
        const std::string name = get_text(place, key);
        const std::optional<battle::Rarity> rarity = battle::find_rarity(name);
        expect(rarity.has_value(), name);
        return rarity;
    };
    expect(bounty.type != battle::CardType::UNKNOWN, type);
    // An unknown or missing reward keeps the default of the struct, BRONZE.
    bounty.reward = read_rarity(record, "reward").value_or(bounty.reward);
    bounty.rarity = read_rarity(asked, "rarity");
    bounty.least_rarity = read_rarity(asked, "min_rarity");
    return bounty;
}

std::string Bounty::hint(const std::string& usual) const
{
    return marks > 0 ? base::format(tr("%s。呪いは印に数えません"), usual) : usual;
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
    // Zero weights alone end the draw, so the result can be shorter than count: a pool of three
    // with count 4 gives at most three.
    while (int(drawn.size()) < count &&
           std::any_of(left.begin(), left.end(), [&](const Bounty& b) { return weight(b) > 0; })) {
        const int picked = base::pick_weighted(left, random, weight);
        // A negative index falls back to the last bounty left.
        const auto bounty = picked < 0 ? left.end() - 1 : left.begin() + picked;
        drawn.push_back(std::move(*bounty));
        left.erase(bounty);
    }
    return drawn;
}

} // namespace run
