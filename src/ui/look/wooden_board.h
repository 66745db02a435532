#pragma once

#include "kit/drawing/painter.h"
#include "kit/tree/control.h"
#include "ui/look/palette.h"

namespace ui {

/// The wood on which chests and coins stand.
class WoodenBoard : public kit::Fluent<WoodenBoard> {
protected:
    void draw(kit::Painter& painter) override
    {
        painter.shadow(area(), 6, {SHADOW, {0, 12}, 20});
        painter.rect(area(), {rgb(0x9a6236), rgb(0x3c2016)}, 6);
        painter.rect({3, 0, size().x - 6, 3}, rgb(0xd69a5a), 1);
    }
};

} // namespace ui
