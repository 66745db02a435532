#pragma once

#include "kit/widgets/particles_view.h"

namespace ui {

/// Poison bubbles up over whatever it fills; a barrier lies over it as a pane of glass.
class StatusAuraFx : public kit::Fluent<StatusAuraFx> {
public:
    explicit StatusAuraFx(float bubble_scale = 1) : bubble_scale_(bubble_scale) { fill(); }

    void tell(int poison, int barrier);

protected:
    void on_resized() override;
    void draw(kit::Painter& painter) override;

private:
    class Glass;

    float bubble_scale_;
    int poison_ = 0;
    kit::Particles* bubbles_ = nullptr; // both exist only while they show
    Glass* glass_ = nullptr;
    std::optional<kit::Tween> pulse_;
};

} // namespace ui
