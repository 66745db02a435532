#pragma once

#include "ui/fx/fx_layer.h"

namespace ui {

/// A meteor falls onto a point and explodes.
class MeteorFx {
public:
    static constexpr double FALL_SEC = .55, AFTER_SEC = .45; // until the battle may go on

    static void play(const FxLayer& layer, kit::Vec2 target, std::function<void()> on_impact = {});
    static void explode(const FxLayer& layer, kit::Vec2 at);
};

/// Falls over the whole screen until its owner frees it.
class RainOverlay : public kit::Fluent<RainOverlay> {
public:
    RainOverlay();

protected:
    void on_entered() override;
    void on_frame(double seconds) override;
    void draw(kit::Painter& painter) override;

private:
    struct Drop {
        kit::Vec2 at;
        float length;
    };
    Drop new_drop(float top, float bottom) const;

    std::vector<Drop> drops_;
};

} // namespace ui
