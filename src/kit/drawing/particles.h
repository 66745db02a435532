#pragma once

#include "kit/drawing/painter.h"

#include <functional>

namespace kit {

struct Range {
    float from = 0;
    float to = 0;

    constexpr Range() = default;
    constexpr Range(float both) : from(both), to(both) {}
    constexpr Range(float low, float high) : from(low), to(high) {}
};

/// Values spread evenly over a particle's life, with straight lines between.
using Curve = std::vector<float>;

struct ColorStop {
    float at = 0;
    Color color;
};
using Ramp = std::vector<ColorStop>;

struct Emission {
    enum Shape : uint8_t { POINT, RECT, DISC, RING, POINTS };
    Shape shape = POINT;
    Vec2 extents{}; // half the rectangle
    float radius = 0;
    float inner_radius = 0; // of a ring
    std::vector<Vec2> points{};
    std::vector<Vec2> directions{}; // one for each point, or none
};

/// What an effect throws into the air. Times in seconds, angles in degrees, lengths in design
/// pixels.
struct ParticleRecipe {
    Texture picture{}; // none: small squares
    int amount = 8;
    float lifetime = 1;
    float lifetime_spread = 0; // up to this share shorter
    bool one_shot = false;
    float burst = 0; // share released at once; the rest follows over the lifetime
    float prerun = 0;
    float speed_scale = 1;

    Emission from{};
    float direction = 0; // 0 to the right, 90 down
    float spread = 45;   // to either side
    Range speed{};
    Vec2 gravity{0, 980};
    Range damping{}; // lost speed a second
    Range radial{};  // speeding up away from the centre
    Range tangential{};
    Range orbit{}; // turns a second around the centre
    Range angle{};
    Range spin{};              // degrees a second
    bool along_motion = false; // the picture's upper edge leads

    Range size{1}; // times the picture, or the edge of a square in pixels
    Curve size_over_life{};
    Color color = WHITE;
    Ramp color_over_life{};
    Ramp start_colors{}; // one of them, at random
    Blend blend = Blend::NORMAL;
    bool stay_behind = false; // particles keep their place in the layer when the emitter moves
};

class Canvas;

/// The running form of a recipe: one a control. It allocates when it is made or its amount grows,
/// never while it runs.
class Emitter {
public:
    explicit Emitter(ParticleRecipe recipe);
    ~Emitter();
    Emitter(Emitter&&) noexcept;
    Emitter& operator=(Emitter&&) noexcept;

    /// Setting what already holds changes nothing. Live particles finish after a stop.
    void set_running(bool running);
    bool running() const;
    /// Clears what flies and begins anew.
    void restart();
    /// Keeps the particles that fly.
    void set_amount(int amount);
    /// New values hold for particles born from now on.
    void edit(const std::function<void(ParticleRecipe&)>& change);
    const ParticleRecipe& recipe() const;

    /// `to_layer` is where the emitter stands; only `stay_behind` particles look at it here.
    void step(float seconds, const Transform2D& to_layer = {});
    /// No particle flies and none will come.
    bool finished() const;
    int alive() const;
    void draw(Canvas& canvas, const Transform2D& to_canvas, const Transform2D& layer_to_canvas,
              const Color& tint) const;

private:
    struct State;
    std::unique_ptr<State> state_;
};

} // namespace kit
