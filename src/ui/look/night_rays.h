#pragma once

#include "kit/kit.h"
#include "kit/widgets/particles_view.h"

namespace ui {

/// Dusk with rays that turn slowly around a point. Their colour tells what has come to light.
class NightRays : public kit::Fluent<NightRays> {
public:
    explicit NightRays(kit::Vec2 center);

    /// Goes over to that colour; `strength` from 0 to 1.
    void light(const kit::Color& color, float strength, double seconds);

protected:
    void draw(kit::Painter& painter) override;
    void on_frame(double seconds) override;

private:
    class Rays;

    Rays& rays_;
    kit::Control& glow_;
    kit::Particles* stars_ = nullptr;
};

} // namespace ui
