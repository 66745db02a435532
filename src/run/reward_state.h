#pragma once

#include "base/json.h"

#include <string>
#include <vector>

namespace run {

/// What brings the reward row back after a break.
struct RewardState {
    int seed = 0;
    std::string rank = "C";
    std::string opened_pack; // chosen and not finished
    int pack_index = 0;
    std::vector<int> opened;

    Json to_json() const;
    static RewardState from_json(const Json& record);
};

} // namespace run
