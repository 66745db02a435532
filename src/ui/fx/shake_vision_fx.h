#pragma once

#include "kit/drawing/material.h"
#include "ui/fx/fx_layer.h"

namespace ui {

/// A very great blow: the whole picture swings like a board on a hinge before a night of rainbow
/// lightning, and the glass before it cracks. Lies over all that it shall swing; one serves a whole
/// battle.
class ShakeVisionFx : public kit::Fluent<ShakeVisionFx> {
public:
    static constexpr double SECONDS = .8;

    ShakeVisionFx();

    /// `power` 1 swings by 8 degrees.
    void play(float power, kit::Vec2 crack, float speed);
    bool playing() const { return swing_ && swing_->running(); }
    float angle() const { return angle_; }

protected:
    void draw(kit::Painter& painter) override;
    void on_resized() override;

private:
    void set_time(float seconds);
    void throw_shards(const FxLayer& layer, kit::Vec2 at);

    kit::MaterialRef view_;
    kit::Control& glass_;
    std::optional<kit::Tween> swing_;
    float peak_ = 0, angle_ = 0;
};

} // namespace ui
