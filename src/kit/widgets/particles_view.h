#pragma once

#include "kit/drawing/particles.h"
#include "kit/tree/control.h"

namespace kit {

/// Throws particles from its upper left corner. Costs nothing while it is hidden or everything has
/// burnt out.
///
///     add<Particles>({.picture = SPARK, .amount = 24, .one_shot =
///     true}).position(point).free_when_done();
class Particles : public Fluent<Particles> {
public:
    using Options = ParticleRecipe;
    Signal<> done;

    explicit Particles(ParticleRecipe recipe) : emitter_(std::move(recipe)) { draws_live(); }

    Particles& running(bool on);
    bool running() const { return emitter_.running(); }
    Particles& restart();
    Particles& amount(int amount);
    Particles& free_when_done(bool on = true);
    /// New values hold for particles born from now on.
    Particles& edit(const std::function<void(ParticleRecipe&)>& change);

protected:
    void on_entered() override { update(); }
    void on_visible_changed(bool) override { update(); }
    void on_frame(double seconds) override;
    void draw_live(Canvas& canvas, const Transform2D& to_canvas, const Transform2D& layer_to_canvas,
                   const Color& tint) override;

private:
    void update();

    Emitter emitter_;
    bool free_when_done_ = false;
};

} // namespace kit
