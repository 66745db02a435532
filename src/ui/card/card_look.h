#pragma once

#include "kit/drawing/color.h"

#include <optional>
#include <string>
#include <unordered_map>

namespace ui {

/// A frame that the player chose in place of the one for the card's rarity.
struct CardFrame {
    std::string image{};               // drawn over the card; without one, lines are drawn
    std::optional<kit::Color> color{}; // none: that of the rarity
    bool double_line = false;
    bool rainbow = false;

    bool operator==(const CardFrame&) const = default;
};

/// What is seen and heard when the card is played.
struct CardPlayFx {
    std::string id{};
    kit::Color color{};

    bool operator==(const CardPlayFx&) const = default;
};

/// How the player has dressed up a card.
struct CardLook {
    int art = 1;                 // which of the card's pictures
    bool premium = false;        // light runs over it
    kit::Color ink = kit::WHITE; // of its name
    bool foil_ink = false;
    std::optional<CardFrame> frame{};
    std::optional<CardPlayFx> play_fx{}; // none: the usual one

    bool operator==(const CardLook&) const = default;
};

using CardLooks = std::unordered_map<std::string, CardLook>; // by card id

} // namespace ui
