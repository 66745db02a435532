#pragma once

#include "kit/kit.h"

namespace ui {

/// The gods' gate: the moon rises behind it, then the lanterns on the stairs light up, a pair at a
/// time.
class GateScene : public kit::Fluent<GateScene> {
public:
    static constexpr double SECONDS = .8;

    GateScene() { fill(); }

    /// From the dark. Without it all is lit.
    void light_up();
    void finish();

protected:
    void draw(kit::Painter& painter) override;
    void on_frame(double seconds) override;

private:
    void draw_lantern_light(kit::Painter& painter, kit::Vec2 lantern, float radius, float share);

    double time_ = SECONDS;
    int lit_pairs_ = 0; // that have been heard
    kit::Texture lit_ = kit::Texture::load("assets/map/god.png"), sky_, moon_, stairs_;
};

} // namespace ui
