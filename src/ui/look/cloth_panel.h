#pragma once

#include "kit/box.h"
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

} // namespace ui
