#pragma once

#include "kit/tree/control.h"
#include "ui/look/palette.h"

namespace ui {

/// The ground of screens without a scene of their own: dusk, with a lantern somewhere above.
class NightGround : public kit::Fluent<NightGround> {
public:
    explicit NightGround(const Color& light = rgb(0xe8a85a)) : light_(light)
    {
        fill().pointer(kit::Pointer::TAKE);
    }

protected:
    void draw(kit::Painter& painter) override;

private:
    Color light_;
};

} // namespace ui
