#pragma once

#include "players/road_policy.h"

#include <unordered_map>

namespace players {

/// HP that cards, relics and marks save in a battle, as `worth` prints them.
class Worth {
public:
    /// Empty when there is no such file.
    static Worth read(const std::string& path);

    bool empty() const { return hp_.empty(); }
    double of(const std::string& id, double unknown) const;

private:
    std::unordered_map<std::string, double> hp_;
};

/// Knows what things are worth to him: takes no card that is weaker than his deck, and minds
/// prices.
class WorthPolicy : public RoadPolicy {
public:
    WorthPolicy(const Worth& worth, const run::RunCore& core, int last);

private:
    double rate_new_card(const run::DeckEntry& card) const override;
    double rate_own_card(const run::DeckEntry& card) const override;
    double rate_relic(const std::string& id) const override;
    double rate_mark(const std::string& text) const override;
    double rate_money(int amount) const override;
    double rate_goods(const run::ShopItem& item) const override;

    const Worth& worth_;
    double usual_card_ = 0; // in his deck
};

/// Travels by that policy.
class ThoughtfulTraveller : public Traveller {
public:
    explicit ThoughtfulTraveller(const Worth& worth) : worth_(worth) {}

private:
    std::vector<run::Pick> choose(const run::RunSession& run, int last) const override
    {
        return WorthPolicy(worth_, run.core(), last)(run.now());
    }

    const Worth& worth_;
};

} // namespace players
