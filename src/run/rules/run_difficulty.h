#pragma once

#include "base/json.h"

#include <string>
#include <vector>

namespace run {

/// The difficulty levels. An id that is none of them stands for the usual level.
class RunDifficulty {
public:
    explicit RunDifficulty(const Json& file) : file_(file) {}

    std::vector<std::string> validate() const;
    std::vector<std::string> ids() const;
    bool has_level(const std::string& id) const { return index_in_file(id) >= 0; }
    std::string default_id() const { return get_text(file_, "default", "normal"); }
    std::string resolve(const std::string& id) const { return has_level(id) ? id : default_id(); }
    int index_of(const std::string& id) const { return index_in_file(resolve(id)); }

    std::string name_of(const std::string& id) const;
    std::string description_of(const std::string& id) const;
    /// The most that charms may cost together; -1: anything.
    int cost_limit(const std::string& id) const
    {
        return get_int(level(id), "charm_cost_limit", -1);
    }
    bool has_cost_limit(const std::string& id) const { return cost_limit(id) >= 0; }
    double reward_rate(const std::string& id) const;

private:
    const Json& level(const std::string& id) const;
    int index_in_file(const std::string& id) const;

    const Json& file_;
};

} // namespace run
