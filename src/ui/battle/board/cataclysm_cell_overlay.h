#pragma once

#include "kit/widgets/color_rect.h"
#include "kit/widgets/particles_view.h"
#include "kit/widgets/picture.h"

namespace ui {

/// Smoke and lightning over a cell where nothing can stand.
class CataclysmCellOverlay : public kit::Fluent<CataclysmCellOverlay, kit::ColorRect> {
public:
    CataclysmCellOverlay();

protected:
    void on_entered() override;
    void on_resized() override;

private:
    kit::Task<> storm();
    void place_bolt();
    void light(float amount); // 0: only the gloom

    kit::Particles& smoke_;
    kit::Picture& glow_;
    kit::Picture& bolt_;
};

} // namespace ui
