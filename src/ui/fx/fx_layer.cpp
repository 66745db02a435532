#include "ui/fx/fx_layer.h"

#include "base/random.h"

namespace ui {

using namespace kit;

namespace {

/// Calls a function to draw itself, with how far it has come.
class DrawnFx : public Fluent<DrawnFx> {
public:
    explicit DrawnFx(FxLayer::Drawing drawing) : drawing_(std::move(drawing)) {}

    void progress(float progress)
    {
        progress_ = progress;
        redraw();
    }

protected:
    void draw(Painter& painter) override { drawing_(painter, progress_); }

private:
    FxLayer::Drawing drawing_;
    float progress_ = 0;
};

} // namespace

float random_between(float low, float high)
{
    return low + (high - low) * static_cast<float>(base::cosmetic_random().real());
}

Texture FxLayer::picture(std::string_view name)
{
    return Texture::load("assets/fx/particles/" + std::string(name) + ".png");
}

Range FxLayer::sizes(const Texture& picture, Range widths)
{
    const float width = std::max(1.f, picture.size().x);
    return {widths.from / width, widths.to / width};
}

Texture FxLayer::soft_dot()
{
    static const Texture dot(
        Image::radial(32, 32, {WHITE, WHITE.with_alpha(.55f), WHITE.with_alpha(0)}));
    return dot;
}

void FxLayer::burst(const Burst& burst, const Control* behind) const
{
    const Texture texture = picture(burst.picture);
    if (!texture)
        return;
    const Vec2 size{burst.to, burst.to * burst.flatness * texture.size().y / texture.size().x};
    Picture& sprite = control_->add<Picture>(texture, Stretch::FILL);
    sprite.position(burst.at - size / 2).size(size).tint(burst.color).scale(burst.from / burst.to);
    sprite.rotation(burst.angle + (burst.spin != 0 ? random_between(0, 2 * PI) : 0));
    sprite.blend(burst.glows ? Blend::ADDITIVE : Blend::NORMAL).visible(burst.delay <= 0);
    if (behind && behind->parent() == control_)
        sprite.to_before(*behind);
    Tween motion = tween(sprite);
    if (burst.delay > 0)
        motion.pause(burst.delay).call([&sprite] { sprite.show(); }).then();
    motion.scale(1, burst.seconds, QUART_OUT).opacity(0, burst.seconds);
    if (burst.spin != 0)
        motion.rotation(sprite.rotation() + burst.spin, burst.seconds);
    motion.then().call([&sprite] { sprite.free(); });
}

void FxLayer::spray(Vec2 at, const Spray& spray) const
{
    ParticleRecipe recipe;
    recipe.picture = spray.picture ? picture(spray.picture) : soft_dot();
    recipe.amount = spray.amount;
    recipe.lifetime = spray.lifetime;
    recipe.one_shot = true;
    recipe.burst = spray.burst;
    recipe.speed_scale = speed_;
    recipe.from = spray.from;
    recipe.direction = spray.direction;
    recipe.spread = spray.spread;
    recipe.speed = spray.speed;
    recipe.gravity = spray.gravity;
    recipe.damping = spray.damping;
    recipe.along_motion = spray.aligned;
    recipe.angle = spray.aligned ? Range{} : spray.angle;
    recipe.spin = spray.spin;
    recipe.size = sizes(recipe.picture, spray.widths);
    recipe.size_over_life = spray.sizes;
    recipe.color_over_life = spray.colors;
    recipe.start_colors = spray.start_colors;
    recipe.blend = spray.glows ? Blend::ADDITIVE : Blend::NORMAL;
    const auto throw_them = [layer = control_, at, recipe = std::move(recipe)] {
        layer->add<Particles>(recipe).position(at).free_when_done();
    };
    if (spray.delay > 0)
        after(spray.delay, throw_them);
    else
        throw_them();
}

Picture& FxLayer::sprite(const char* name, Vec2 at, Vec2 size, const Color& color, float angle,
                         bool glows) const
{
    Picture& sprite = control_->add<Picture>(picture(name), Stretch::FILL);
    sprite.position(at - size / 2).size(size).tint(color).rotation(angle);
    sprite.blend(glows ? Blend::ADDITIVE : Blend::NORMAL);
    return sprite;
}

void FxLayer::draw(Vec2 at, double seconds, Drawing drawing, double delay, float scale,
                   Blend blend) const
{
    DrawnFx& drawn = control_->add<DrawnFx>(std::move(drawing));
    drawn.position(at).scale(scale).blend(blend).visible(delay <= 0);
    Tween motion = tween(drawn);
    if (delay > 0)
        motion.pause(delay).call([&drawn] { drawn.show(); }).then();
    motion.run(seconds, [&drawn](float progress) { drawn.progress(progress); })
        .then()
        .call([&drawn] { drawn.free(); });
}

void FxLayer::flash(const Color& color, double rise, double fall, double delay, double hold) const
{
    ColorRect& light = control_->add<ColorRect>(color.with_alpha(1)).fill();
    light.opacity(0);
    tween(light)
        .pause(delay)
        .opacity(color.a, rise)
        .then()
        .pause(hold)
        .opacity(0, fall)
        .then()
        .call([&light] { light.free(); });
}

void FxLayer::after(double seconds, std::function<void()> f) const
{
    control_->after(seconds / std::max(speed_, .01f), std::move(f));
}

} // namespace ui
