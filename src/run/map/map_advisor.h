#pragma once

#include "run/map/map_config.h"

namespace run {

/// What the guide on the map has to say about the choice at hand.
class MapAdvisor {
public:
    explicit MapAdvisor(const MapConfig::Advice& advice) : advice_(advice) {}

    /// A key of the advice's talk. `hp_ratio` is from 0 to 1.
    std::string situation(const RunMap& map, double hp_ratio, int money, int alert_level) const;
    /// Not `avoid`, as long as there is another one.
    std::string pick_line(const std::string& key, base::Random& random,
                          const std::string& avoid = {}) const;

private:
    const std::vector<std::string>* lines(const std::string& key) const;

    const MapConfig::Advice& advice_;
};

} // namespace run
