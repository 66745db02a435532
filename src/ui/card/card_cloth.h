#pragma once

#include "kit/drawing/box.h"
#include "ui/look/palette.h"

namespace ui {

// What surrounds a card: the room that its coin and badges need, and light that tells its state.

struct HandCardState {
    bool lifted = false; // under the pointer
    bool chosen = false; // selected, or being dragged
};

/// For cards in the hand. One that cannot be played also wears a veil: `CardFace::veiled`.
inline kit::Box hand_card_box(HandCardState state = {})
{
    kit::Box box;
    box.radius = 12;
    box.margin = 6;
    if (state.lifted || state.chosen)
        box.shadow = {SHADOW, {0, 10}, 16, -6};
    if (state.chosen) {
        box.border = 3;
        box.border_color = rgb(0xffe04a);
        box.glow = {rgb(0xffd640, .55f), {}, 16};
    }
    return box;
}

/// For units on the board, which are thick and have their badges at the foot.
inline kit::Box unit_box()
{
    kit::Box box;
    box.radius = 10;
    box.margin = {6, 4, 6, 12};
    return box;
}

/// For cards shown outside a battle. The best ones shine.
inline kit::Box card_tile_box(const Color& rarity, float light = 0)
{
    kit::Box box;
    box.radius = 8;
    box.margin = {6, 6, 3, 3};
    if (light > 0)
        box.glow = {rarity.with_alpha(.5f), {}, light, -6};
    return box;
}

} // namespace ui
