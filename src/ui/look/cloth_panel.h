#pragma once

#include "kit/drawing/box.h"
#include "ui/look/palette.h"

namespace ui {

/// What the game itself says stands on cloth with a gold line: lists, numbers, explanations.
inline kit::Box cloth_panel(float margin = 12)
{
    kit::Box box;
    box.fill = CLOTH;
    box.border = 2;
    box.border_color = GOLD;
    box.radius = 10;
    box.margin = margin;
    box.shadow = {SHADOW, {0, 5}, 6};
    return box;
}

/// Under a line that says why something can't be done.
inline kit::Box warning_cloth()
{
    kit::Box box = cloth_panel();
    box.border_color = CURSE;
    box.margin = {12, 5};
    return box;
}

/// Higher above the ground: something to choose from, or what came of a choice.
inline kit::Box raised_cloth(float margin)
{
    kit::Box box = cloth_panel(margin);
    box.radius = 12;
    box.shadow = {SHADOW, {0, 8}, 14};
    return box;
}

/// With a line in the colour of what is on it.
inline kit::Box raised_cloth(float margin, const kit::Color& line)
{
    kit::Box box = raised_cloth(margin);
    box.border = 3;
    box.border_color = line;
    return box;
}

/// Under a single word that shines in a colour of its own, in dark letters.
inline kit::Box pill(const kit::Color& light)
{
    kit::Box box;
    box.fill = {mix(light, kit::WHITE, .35f), light};
    box.border = 1;
    box.border_color = mix(light, kit::WHITE, .6f);
    box.radius = 14;
    box.margin = {14, 2};
    return box;
}

} // namespace ui
