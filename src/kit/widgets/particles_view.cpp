/*
 * Steps an emitter frame by frame and draws it live. Entering the tree, a change of visibility,
 * and new running states or amounts lead to `update`, which asks for frames only while the control
 * can be seen and the emitter has not finished.
 */
#include "kit/widgets/particles_view.h"

namespace kit {

/// Runs only while there is something to see.
void Particles::update()
{
    every_frame(visible_in_tree() && !emitter_.finished());
}

Particles& Particles::running(bool on)
{
    emitter_.set_running(on);
    update();
    return *this;
}

Particles& Particles::restart()
{
    emitter_.restart();
    update();
    return *this;
}

Particles& Particles::amount(int amount)
{
    emitter_.set_amount(amount);
    update();
    return *this;
}

Particles& Particles::free_when_done(bool on)
{
    free_when_done_ = on;
    return *this;
}

Particles& Particles::edit(const std::function<void(ParticleRecipe&)>& change)
{
    emitter_.edit(change);
    return *this;
}

void Particles::on_frame(double seconds)
{
    emitter_.step(float(seconds), emitter_.recipe().stay_behind ? to_canvas() : Transform2D{});
    if (!emitter_.finished())
        return;
    // Frames stop before `done` goes out, so a listener that calls `restart` can turn them on
    // again. Freeing comes last, as nothing here may be used after it.
    every_frame(false);
    done.emit();
    if (free_when_done_)
        free();
}

void Particles::draw_live(Canvas& canvas, const Transform2D& to_canvas,
                          const Transform2D& layer_to_canvas, const Color& tint)
{
    emitter_.draw(canvas, to_canvas, layer_to_canvas, tint);
}

} // namespace kit
