#pragma once

#include "base/json.h"

#include <string>
#include <vector>

namespace run {

/// data/difficulty.json. An id that is none of its levels stands for the usual one.
class RunDifficulty {
public:
    struct Level {
        std::string id = "normal";
        std::string name = id;
        std::string description{};
        double reward_rate = 1.0;
        int charm_cost_limit = -1; // the most that charms may cost together; -1: anything
    };

    static RunDifficulty read(const Json& file);

    const std::vector<Level>& levels() const { return levels_; } // never empty
    bool has_level(const std::string& id) const { return find(id) != levels_.end(); }
    int index_of(const std::string& id) const { return int(&level(id) - levels_.data()); }
    const Level& level(const std::string& id) const;

private:
    std::vector<Level>::const_iterator find(const std::string& id) const;

    std::vector<Level> levels_{Level{}};
    int usual_ = 0;
};

} // namespace run
