#pragma once

#include "kit/kit.h"
#include "kit/widgets/particles_view.h"

#include <functional>
#include <string_view>

namespace ui {

/// What battle effects are built from: a control to draw on, and how fast everything there runs.
/// Whatever is made here moves by itself and frees itself; times are seconds at speed 1, points
/// those of the control.
class FxLayer {
public:
    /// Layers that lie over one another share the light of the lowest.
    FxLayer(kit::Control& control, float speed, kit::Control* light = nullptr)
        : control_(&control), light_(light ? light : &control), speed_(speed)
    {
    }

    kit::Control& control() const { return *control_; }
    float speed() const { return speed_; }
    FxLayer faster(float factor) const { return {*control_, speed_ * factor, light_}; }

    /// One of the pictures for sparks, flames and lights: "flare_01".
    static kit::Texture picture(std::string_view name);
    /// What a particle recipe calls the size of that picture with these widths in pixels.
    static kit::Range sizes(const kit::Texture& picture, kit::Range widths);
    /// A round light without a hard edge.
    static kit::Texture soft_dot();

    /// A picture that swells and fades.
    struct Burst {
        const char* picture;
        kit::Vec2 at;
        kit::Color color;
        float from, to; // widths
        double seconds;
        float spin = 0; // radians; also begins at a random angle
        double delay = 0;
        float angle = 0;
        float flatness = 1; // height of a picture as high as wide
        bool glows = true;  // adds its light to what lies behind
    };
    /// Above everything, or just below one of the layer's children.
    void burst(const Burst& burst, const kit::Control* behind = nullptr) const;

    /// Particles thrown once, by default in all directions from one point.
    struct Spray {
        const char* picture = nullptr; // none: soft dots
        int amount = 12;
        float lifetime = .5f;
        kit::Range widths{16};
        double delay = 0;
        float burst = 1; // share released at once; the rest follows over the lifetime
        kit::Emission from{};
        float direction = -90; // degrees; up
        float spread = 180;
        kit::Range speed{};
        kit::Vec2 gravity{0, 980};
        kit::Range damping{};
        bool aligned = false; // each points the way it flies
        kit::Range angle{0, 360};
        kit::Range spin{};
        kit::Curve sizes{};
        kit::Ramp colors{};
        kit::Ramp start_colors{}; // one of them, at random
        bool glows = true;
    };
    void spray(kit::Vec2 at, const Spray& spray) const;

    /// A picture for motions of its own; whoever asks for it frees it.
    kit::Picture& sprite(const char* picture, kit::Vec2 at, kit::Vec2 size, const kit::Color& color,
                         float angle = 0, bool glows = true) const;

    /// Anything drawn anew with each step of its progress from 0 to 1, around `at`.
    using Drawing = std::function<void(kit::Painter& painter, float progress)>;
    void draw(kit::Vec2 at, double seconds, Drawing drawing, double delay = 0, float scale = 1,
              kit::Blend blend = kit::Blend::ADDITIVE) const;

    /// Covers the whole layer, up to the colour's own opacity. All flashes of a layer share one
    /// light: the strongest holds, there are three rises a second at most, and players who have
    /// switched the wild effects off are never blinded.
    void flash(const kit::Color& color, double rise, double fall, double delay = 0,
               double hold = 0) const;

    void after(double seconds, std::function<void()> f) const;
    kit::Tween tween(kit::Control& control) const { return {control, speed_}; }

private:
    kit::Control* control_;
    kit::Control* light_;
    float speed_;
};

/// For what only has to look random.
float random_between(float low, float high);

/// Throws a control about its place, ever less, and back there.
kit::Tween jolt(kit::Tween motion, kit::Vec2 home, kit::Vec2 reach, int steps = 6,
                double step_seconds = .04);

} // namespace ui
