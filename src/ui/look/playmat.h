#pragma once

#include "kit/drawing/color.h"

#include <optional>
#include <string>

namespace ui {

/// The cloth under the board, as the player has chosen it. At first it shows whose ground is whose.
struct Playmat {
    std::string image{};               // path; without one the colour alone
    std::optional<kit::Color> color{}; // none: the grounds of the two sides
    float dim = .4f;                   // how much the picture is darkened, from 0 to 1

    /// Marks on it have to be dark.
    bool is_light() const
    {
        return color && .2126f * color->r + .7152f * color->g + .0722f * color->b > .6f;
    }
};

} // namespace ui
