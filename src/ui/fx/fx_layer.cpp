/*
 * Turns short descriptions of lights, particles and drawings into children of one control, each
 * with a tween or timer that runs at the layer's speed and mostly ends by freeing it. Flashes take
 * another path: they become wishes queued on a shared full-size rectangle, which works out its
 * colour anew each frame and goes when no wish is left. Bright and dark flashes have a rectangle
 * each.
 */
#include "ui/fx/fx_layer.h"

#include "base/random.h"
#include "ui/settings/game_settings.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

/// Calls a function to draw itself, with how far it has come.
class DrawnFx : public Fluent<DrawnFx> {
public:
    explicit DrawnFx(FxLayer::Drawing drawing) : drawing_(std::move(drawing)) {}

    // Kept in a field because `draw` is handed only the painter.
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

/// The one light of a layer, or its one night: both behind its effects, which stand out from them.
class FlashLight : public Fluent<FlashLight, ColorRect> {
public:
    struct Wish {
        Color color;
        double begin, rise, hold, fall; // seconds, the first on the light's own clock
    };

    explicit FlashLight(bool dark) : Fluent(WHITE), dark_(dark)
    {
        fill().opacity(0);
        every_frame(true);
    }

    static FlashLight& of(Control& layer, const Color& color)
    {
        // Alpha doesn't count: {.2, .1, .3} adds up to .6 and is night, pure red adds up to 1 and
        // is light.
        const bool dark = color.r + color.g + color.b < 1;
        if (FlashLight* light = find(layer, dark))
            return *light;
        return layer.add<FlashLight>(dark);
    }

    // `begin` comes in as a delay and is moved onto this light's clock. The light goes to the back
    // first and the night after it, so the night ends up below the light and can't cover it.
    void add(Wish wish)
    {
        wish.begin += time_;
        wish.color.a = std::min(wish.color.a, brightest());
        wishes_.push_back(wish);
        to_back();
        if (FlashLight* night = dark_ ? nullptr : find(*parent(), true))
            night->to_back();
    }

protected:
    void on_frame(double seconds) override
    {
        time_ += seconds;
        // Colours aren't mixed: the wish with the highest opacity at this moment gives both colour
        // and strength.
        Color strongest = CLEAR;
        for (const Wish& wish : wishes_)
            if (const Color color = wish.color.with_alpha(opacity_of(wish)); color.a > strongest.a)
                strongest = color;
        std::erase_if(wishes_, [this](const Wish& wish) {
            return time_ >= wish.begin + wish.rise + wish.hold + wish.fall;
        });
        // `rising_` makes a climb over many frames count as one rise, until the opacity drops. A
        // refused rise dims the light to nine tenths per frame instead, and asks again on the next
        // frame while the wish is still stronger.
        constexpr float SEEN = .01f; // what grows more slowly is no flash
        if (strongest.a > opacity() + SEEN) {
            rising_ = rising_ || may_rise();
            if (!rising_)
                strongest.a = .9f * opacity();
        } else if (strongest.a < opacity()) {
            rising_ = false;
        }
        color(strongest.with_alpha(1)).opacity(strongest.a);
        if (wishes_.empty())
            free();
    }

private:
    static FlashLight* find(Node& layer, bool dark)
    {
        // The dark and the bright light can both be children here, so the kind must match too; one
        // that is no longer alive gets no new wishes.
        for (const auto& child : layer.children())
            if (FlashLight* light = dynamic_cast<FlashLight*>(child.get());
                light && light->is_alive() && light->dark_ == dark)
                return light;
        return nullptr;
    }
    float brightest() const // the night before a blow blinds nobody
    {
        return dark_ ? 1.f : game_settings().flashy_fx_on() ? .6f : .35f;
    }
    float opacity_of(const Wish& wish) const
    {
        const double at = time_ - wish.begin;
        if (at < 0)
            return 0;
        // The lower of two ramps counts. With rise .1, hold .2, fall .4 and alpha .6, at .5
        // seconds the first gives 5 and the second 1 - .5, so the result is .3. No rise means full
        // strength at once; the small floor avoids dividing by a fall of zero.
        const double rising = wish.rise > 0 ? at / wish.rise : 1;
        const double falling = (at - wish.rise - wish.hold) / std::max(wish.fall, .001);
        return wish.color.a * float(std::clamp(std::min(rising, 1 - falling), 0., 1.));
    }
    /// Three times a second.
    bool may_rise()
    {
        if (dark_)
            return true;
        // Each granted rise is remembered for one second; while three are remembered, a bright
        // light must wait. Darkness has no limit.
        std::erase_if(rises_, [this](double begin) { return time_ - begin >= 1; });
        if (rises_.size() >= 3)
            return false;
        rises_.push_back(time_);
        return true;
    }

    bool dark_;
    double time_ = 0;
    std::vector<Wish> wishes_;
    std::vector<double> rises_;
    bool rising_ = false; // until it falls again
};

} // namespace

float random_between(float low, float high)
{
    return low + (high - low) * float(base::cosmetic_random().real());
}

Tween jolt(Tween motion, Vec2 home, Vec2 reach, int steps, double step_seconds)
{
    for (int step = 0; step < steps; ++step) {
        // Six steps reach 1, .83, .67, .5, .33 and .17 of `reach`. Each starts from `home`, not
        // from the last place, so the throws don't add up.
        const float rest = 1 - float(step) / float(steps);
        const Vec2 aside{random_between(-rest, rest), random_between(-rest, rest)};
        motion.position(home + aside * reach, step_seconds).then();
    }
    motion.position(home, .04);
    return motion;
}

Texture FxLayer::picture(std::string_view name)
{
    return Texture::load("assets/fx/particles/" + std::string(name) + ".png");
}

Range FxLayer::sizes(const Texture& picture, Range widths)
{
    // A picture 64 wide with widths 16 to 32 gives .25 to .5. The floor keeps a picture without
    // width from dividing by zero.
    const float width = std::max(1.f, picture.size().x);
    return {widths.from / width, widths.to / width};
}

Texture FxLayer::soft_dot()
{
    // Built at the first call and shared from then on.
    static const Texture dot(
        Image::radial(32, 32, {WHITE, WHITE.with_alpha(.55f), WHITE.with_alpha(0)}));
    return dot;
}

void FxLayer::burst(const Burst& burst, const Control* behind) const
{
    const Texture texture = picture(burst.picture);
    if (!texture)
        return;
    // Laid out at its final size and scaled down to begin with: from 30 to 150 starts at .2. `to`
    // therefore must not be zero.
    const Vec2 size{burst.to, burst.to * burst.flatness * texture.size().y / texture.size().x};
    Picture& sprite = control_->add<Picture>(texture, Stretch::FILL);
    sprite.position(burst.at - size / 2).size(size).tint(burst.color).scale(burst.from / burst.to);
    sprite.rotation(burst.angle + (burst.spin != 0 ? random_between(0, 2 * PI) : 0));
    sprite.blend(burst.glows ? Blend::ADDITIVE : Blend::NORMAL).visible(burst.delay <= 0);
    // A `behind` that is no child of this control is ignored, and the burst stays on top.
    if (behind && behind->parent() == control_)
        sprite.to_before(*behind);
    Tween motion = tween(sprite);
    if (burst.delay > 0)
        motion.pause(burst.delay).call([&sprite] { sprite.show(); }).then();
    // Growth, fading and any turning share one step of the tween; freeing comes after it.
    motion.scale(1, burst.seconds, QUART_OUT).opacity(0, burst.seconds);
    if (burst.spin != 0)
        motion.rotation(sprite.rotation() + burst.spin, burst.seconds);
    motion.free();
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
    // Aligned particles take their angle from their flight, so the random one is dropped.
    recipe.angle = spray.aligned ? Range{} : spray.angle;
    recipe.spin = spray.spin;
    recipe.size = sizes(recipe.picture, spray.widths);
    recipe.size_over_life = spray.sizes;
    recipe.color_over_life = spray.colors;
    recipe.start_colors = spray.start_colors;
    recipe.blend = spray.glows ? Blend::ADDITIVE : Blend::NORMAL;
    // Holds the control and the finished recipe rather than `this`, since the layer object may be
    // gone when the delay ends.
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
    motion.run(seconds, [&drawn](float progress) { drawn.progress(progress); }).free();
}

void FxLayer::flash(const Color& color, double rise, double fall, double delay, double hold) const
{
    // The light runs on its own clock, not on a tween, so speed is worked in here: at speed 2 a
    // rise of .1 takes .05. Speeds below .01 count as .01, which also rules out a division by
    // zero.
    const double pace = 1 / std::max(speed_, .01f);
    FlashLight::of(*light_, color)
        .add({color, delay * pace, rise * pace, hold * pace, fall * pace});
}

void FxLayer::after(double seconds, std::function<void()> f) const
{
    control_->after(seconds / std::max(speed_, .01f), std::move(f));
}

} // namespace ui
