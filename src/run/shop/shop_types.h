#pragma once

#include "base/json.h"
#include "base/random.h"

#include <array>
#include <string>
#include <vector>

namespace run {

/// The kinds of shops, and what a visit looks and sounds like.
class ShopTypes {
public:
    static constexpr const char* HUNTER = "hunter"; ///< where no type can be rolled
    static constexpr const char* LEGEND = "legend"; ///< has a badge colour of its own on the map

    explicit ShopTypes(const Json& file) : file_(file) {}

    std::vector<std::string> type_ids() const;
    const Json& type_info(const std::string& type) const;
    bool has_type(const std::string& type) const;
    /// `roll`: at least 0, below 1.
    std::string roll_type(bool pre_boss, double roll) const;

    std::string type_name(const std::string& type) const;
    std::string type_summary(const std::string& type) const;
    std::string background(const std::string& type) const { return picture(type, "background"); }
    std::string keeper_art(const std::string& type) const { return picture(type, "keeper_art"); }
    /// A line of the keeper, not the same twice in a row; empty when there is nothing to say.
    std::string pick_line(const std::string& type, const std::string& talk, base::Random& random,
                          const std::string& but = {}) const;
    double idle_sec() const;
    /// x, y, width and height on the screen.
    std::array<float, 4> rect_of(const char* key) const;

private:
    std::string picture(const std::string& type, const char* key) const;

    const Json& file_;
};

} // namespace run
