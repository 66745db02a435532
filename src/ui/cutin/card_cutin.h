#pragma once

#include "base/json.h"
#include "kit/drawing/color.h"

#include <string>

namespace ui {

/// What a card with a picture of its own for great moments says about them: when it shows, and the
/// words stamped on it.
struct CardCutin {
    std::string when = "play"; // or "super_evolve"
    bool once_per_battle = false;
    std::string text1{}; // above
    std::string text2{}; // below
    std::string color = "red";
    std::string fx{}; // "flame_sweep", "big_explosion"

    static CardCutin read(const Json& record);
    /// A card that data/card_cutin.json does not name has the defaults.
    static CardCutin of(const std::string& card_id);
    static std::string image_path(const std::string& card_id);
    /// The card has such a picture.
    static bool available(const std::string& card_id);

    bool changes_colors() const { return color == "rainbow"; }
    kit::Color text_color() const;
    /// Short texts stand larger; long ones fit the picture.
    static float text_size(const std::string& text, bool upper);
};

} // namespace ui
