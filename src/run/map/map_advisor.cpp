/*
 * Chooses the guide's words in two stages: situation() reduces the state of the run to one key,
 * and pick_line() draws a text for a key. Both use lines(), which treats a key with an empty list
 * like a missing one. The advice is held by reference and must outlive the advisor.
 */
#include "run/map/map_advisor.h"

#include "base/random_picks.h"

#include <algorithm>

namespace run {

const std::vector<std::string>* MapAdvisor::lines(const std::string& key) const
{
    const auto found = advice_.talk.find(key);
    return found == advice_.talk.end() || found->second.empty() ? nullptr : &found->second;
}

// The first match wins, so the order of the tests is their priority. With 30% health, a limit of
// 0.4 and a shop on offer, the answer is "low_hp", however much money there is.
std::string MapAdvisor::situation(const RunMap& map, double hp_ratio, int money,
                                  int alert_level) const
{
    const auto offered = [&](NodeKind kind) {
        return std::any_of(map.offers.begin(), map.offers.end(),
                           [&](int id) { return map.nodes[size_t(id)].kind == kind; });
    };
    const bool emergency = std::any_of(map.offers.begin(), map.offers.end(), [&](int id) {
        return map.nodes[size_t(id)].is_emergency();
    });
    const bool fit = hp_ratio >= advice_.elite_hp_ratio;
    if (offered(NodeKind::BOSS))
        return "boss";
    if (map.current().row == 0)
        return "first";
    if (hp_ratio <= advice_.low_hp_ratio)
        return offered(NodeKind::REST) ? "rest" : "low_hp";
    if (offered(NodeKind::SHOP) && money >= advice_.shop_money)
        return "shop";
    // Needs texts of its own; without them the choice falls through to the elite and idle cases.
    if (emergency && fit && lines("emergency"))
        return "emergency";
    if (offered(NodeKind::ELITE) && fit)
        return "elite";
    return alert_level >= advice_.alert_level ? "alert" : "idle";
}

std::string MapAdvisor::pick_line(const std::string& key, base::Random& random,
                                  const std::string& avoid) const
{
    const std::vector<std::string>* all = lines(key);
    if (!all)
        return {};
    std::vector<std::string> others;
    std::remove_copy(all->begin(), all->end(), std::back_inserter(others), avoid);
    // If `avoid` was the only text, it is repeated, so the draw never gets an empty list.
    const std::vector<std::string>& from = others.empty() ? *all : others;
    return one_of(from, random);
}

} // namespace run
