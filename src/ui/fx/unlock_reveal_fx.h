#pragma once

#include "ui/fx/fx_layer.h"

namespace ui {

/// A bed of blue flames over a name that is about to change: it burns, flares once and dies down.
class UnlockRevealFx : public kit::Fluent<UnlockRevealFx> {
public:
    /// Over that rectangle of its parent.
    UnlockRevealFx(const kit::Rect& rect, float speed);

    void flash();
    /// Frees itself when the last flame has died; surely a few seconds after it was lit.
    void finish();

private:
    void light(const char* picture, const kit::Color& color, const kit::Color& tip, int count,
               float size);

    float speed_;
    std::vector<kit::Particles*> flames_;
    kit::ColorRect* flash_ = nullptr;
    bool finishing_ = false;
};

} // namespace ui
