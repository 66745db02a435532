#pragma once

#include "kit/box.h"
#include "ui/look/palette.h"

namespace ui {

// The cloth that a card lies on, seen round its edge. It tells what state the card is in, and whose
// it is.

constexpr Color OWN_CLOTH = rgb(0x294d6b), ENEMY_FRONT_CLOTH = rgb(0x6b3333),
                ENEMY_BACK_CLOTH = rgb(0x47334d);

struct HandCardState {
    bool usable = true;
    bool lifted = false; // under the pointer
    bool chosen = false; // selected, or being dragged
};

/// For cards in the hand. One that cannot be played also wears a veil: `CardFace::veiled`.
inline kit::Box hand_card_box(HandCardState state = {})
{
    kit::Box box;
    box.fill = state.usable ? rgb(0x3a3f62) : rgb(0x26263a);
    box.radius = 5;
    box.border = state.chosen ? 3 : 1;
    box.border_color = state.chosen ? rgb(0xffe04a) : state.usable ? rgb(0x7d84b4) : rgb(0x4a4a66);
    box.margin = {7, 6};
    box.shadow = state.lifted || state.chosen ? kit::BoxShadow{SHADOW, {0, 10}, 16}
                                              : kit::BoxShadow{SHADOW, {0, 4}, 6};
    if (state.chosen)
        box.glow = {rgb(0xffd640, .55f), {}, 16};
    return box;
}

/// For units on the board.
inline kit::Box unit_box(const Color& cloth)
{
    kit::Box box;
    box.fill = cloth;
    box.radius = 4;
    box.border = 1;
    box.border_color = cloth.lightened(.35f);
    box.margin = {7, 5};
    box.shadow = {SHADOW, {0, 4}, 6};
    return box;
}

/// For cards shown outside a battle: the line has the colour of their worth.
inline kit::Box card_tile_box(const Color& rarity, float line = 3, float radius = 6)
{
    kit::Box box;
    box.fill = rgb(0x294d6b);
    box.radius = radius;
    box.border = line;
    box.border_color = kit::mix(rarity, kit::WHITE, .2f);
    box.margin = line + 1;
    return box;
}

} // namespace ui
