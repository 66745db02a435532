/*
 * Moves a set of particles through rounds of one lifetime each and draws the living ones as
 * sprites. A particle's index sets the moment in the round at which its slot is born again. A step
 * first flies what lives, then bears the slots whose moment the clock has passed; drawing only
 * reads the result. A slot is free once its age has reached its life. Places are in the emitter's
 * coordinates, or in the layer's for particles that stay behind.
 */
#include "kit/drawing/particles.h"

#include "base/random.h"
#include "kit/drawing/canvas.h"

namespace kit {

namespace {

struct Particle {
    Vec2 at, speed, start;
    float age = 0, life = 0; // alive while age < life
    float angle = 0, spin = 0, size = 1;
    float damping = 0, radial = 0, tangential = 0, orbit = 0;
    Color color;
};

float random(const Range& range)
{
    return mix(range.from, range.to, float(base::cosmetic_random().real()));
}
float random()
{
    return float(base::cosmetic_random().real());
}

float value_at(const Curve& curve, float t)
{
    if (curve.empty())
        return 1;
    const float place = std::clamp(t, 0.f, 1.f) * float(curve.size() - 1);
    const size_t low = std::min(size_t(place), curve.size() - 1);
    return mix(curve[low], curve[std::min(low + 1, curve.size() - 1)], place - float(low));
}

// The first stop beyond `t` closes the piece that holds it: stops at 0.2 and 0.6 with `t` 0.3 mix
// at 0.1 / 0.4, a quarter of the way. Outside the stops the end colours hold.
Color color_at(const Ramp& ramp, float t)
{
    if (ramp.empty())
        return WHITE;
    for (size_t i = 0; i < ramp.size(); i++)
        if (t < ramp[i].at) {
            if (i == 0)
                return ramp[0].color;
            const ColorStop &a = ramp[i - 1], &b = ramp[i];
            return mix(a.color, b.color, (t - a.at) / std::max(b.at - a.at, 1e-6f));
        }
    return ramp.back().color;
}

Vec2 random_place(const Emission& from, size_t point)
{
    switch (from.shape) {
    case Emission::POINT:
        return {};
    case Emission::RECT:
        return {(random() * 2 - 1) * from.extents.x, (random() * 2 - 1) * from.extents.y};
    case Emission::DISC:
        // The root spreads places evenly over the area: half the radius encloses a quarter of the
        // disc, and a draw of 0.25 gives just that.
        return Vec2::polar(random() * 2 * PI, std::sqrt(random()) * from.radius);
    case Emission::RING: {
        // Mixing the squares does the same for a ring: radii 3 and 5 give 9 to 25, and a draw of
        // 0.4375 lands on 16, so radius 4.
        const float low = from.inner_radius * from.inner_radius, high = from.radius * from.radius;
        return Vec2::polar(random() * 2 * PI, std::sqrt(mix(low, high, random())));
    }
    case Emission::POINTS:
        return from.points.empty() ? Vec2{} : from.points[point];
    }
    return {};
}

} // namespace

struct Emitter::State {
    ParticleRecipe recipe;
    std::vector<Particle> particles;
    float clock = 0; // inside the present round of births
    bool running = true;
    bool fresh = true; // nothing was stepped since the start
    int alive = 0;

    /// When in the round particle `i` is born.
    float birth(size_t i) const
    {
        // With 8 particles, a lifetime of 2 and a burst of 0.5, particle 4 comes at 4 / 8 * 0.5 *
        // 2 = 0.5 seconds. A burst of 1 puts all births at 0.
        return float(i) / float(particles.size()) * (1 - recipe.burst) * recipe.lifetime;
    }

    void start_round()
    {
        clock = 0;
        fresh = true;
    }

    void bear(Particle& p, const Transform2D& to_layer, float age)
    {
        const size_t points = recipe.from.points.size();
        const size_t point =
            points > 0 ? std::min(size_t(random() * float(points)), points - 1) : 0;
        p.start = p.at = random_place(recipe.from, point);
        float angle = radians(recipe.direction + (random() * 2 - 1) * recipe.spread);
        if (recipe.from.shape == Emission::POINTS && point < recipe.from.directions.size())
            angle += recipe.from.directions[point].angle();
        p.speed = Vec2::polar(angle, random(recipe.speed));
        p.life = recipe.lifetime * (1 - recipe.lifetime_spread * random());
        p.age = 0;
        p.angle = radians(random(recipe.angle));
        p.spin = radians(random(recipe.spin));
        p.size = random(recipe.size);
        p.damping = random(recipe.damping);
        p.radial = random(recipe.radial);
        p.tangential = random(recipe.tangential);
        p.orbit = random(recipe.orbit) * 2 * PI;
        p.color = recipe.color *
                  (recipe.start_colors.empty() ? WHITE : color_at(recipe.start_colors, random()));
        // Place and speed turn to layer coordinates once, at birth, so later moves of the emitter
        // leave the particle alone.
        if (recipe.stay_behind) {
            p.start = to_layer({});
            p.at = to_layer(p.at);
            p.speed = to_layer.direction(p.speed);
        }
        fly(p, age);
    }

    void fly(Particle& p, float seconds)
    {
        p.age += seconds;
        const Vec2 out = (p.at - p.start).normalized();
        p.speed += (recipe.gravity + out * p.radial + out.side() * p.tangential) * seconds;
        // Takes a fixed amount of speed each second and stops at zero instead of turning back:
        // speed 100 with damping 50 over 0.1 seconds keeps 95.
        if (p.damping > 0) {
            const float speed = p.speed.length();
            p.speed =
                speed > p.damping * seconds ? p.speed * (1 - p.damping * seconds / speed) : Vec2{};
        }
        p.at += p.speed * seconds;
        if (p.orbit != 0)
            p.at = p.start + (p.at - p.start).rotated(p.orbit * seconds);
        p.angle += p.spin * seconds;
    }

    void step(float seconds, const Transform2D& to_layer)
    {
        alive = 0;
        for (Particle& p : particles)
            if (p.age < p.life) {
                fly(p, seconds);
                alive += p.age < p.life;
            }
        if (!running || recipe.lifetime <= 0)
            return;
        // The first step of a start must also take the birth at 0. Later steps begin just behind
        // the old clock, so a birth on the boundary does not happen twice.
        const float before = fresh ? -1 : clock;
        fresh = false;
        clock += seconds;
        bear_between(before, clock, to_layer);
        if (clock < recipe.lifetime)
            return;
        if (recipe.one_shot) {
            running = false;
            return;
        }
        // With lifetime 1, clock 0.95 and a step of 0.1, the call above bears the rest of the old
        // round; then the clock falls to 0.05 and the new round's births up to there follow.
        clock = std::fmod(clock, recipe.lifetime);
        bear_between(-1, clock, to_layer);
    }

    void bear_between(float after, float until, const Transform2D& to_layer)
    {
        for (size_t i = 0; i < particles.size(); i++)
            if (const float at = birth(i); at > after && at <= until) {
                // Must look at the slot before `bear` overwrites it. The newborn is then flown
                // ahead by the time since its moment, so births within one long step do not clump.
                alive += particles[i].age >= particles[i].life;
                bear(particles[i], to_layer, until - at);
            }
    }

    void restart()
    {
        for (Particle& p : particles)
            p.life = 0;
        alive = 0;
        running = true;
        start_round();
    }
};

Emitter::Emitter(ParticleRecipe recipe) : state_(std::make_unique<State>())
{
    // At least one slot, dead at first since age and life are 0. The amount is read before the
    // recipe is moved away.
    state_->particles.resize(size_t(std::max(recipe.amount, 1)));
    state_->recipe = std::move(recipe);
}

// Defaulted here, where `State` is complete, as the pointer needs that to destroy it.
Emitter::~Emitter() = default;
Emitter::Emitter(Emitter&&) noexcept = default;
Emitter& Emitter::operator=(Emitter&&) noexcept = default;

void Emitter::set_running(bool running)
{
    if (state_->running == running)
        return;
    state_->running = running;
    if (running)
        state_->start_round();
}

bool Emitter::running() const
{
    return state_->running;
}
void Emitter::restart()
{
    state_->restart();
}

void Emitter::set_amount(int amount)
{
    state_->recipe.amount = amount;
    state_->particles.resize(size_t(std::max(amount, 1)));
}

void Emitter::edit(const std::function<void(ParticleRecipe&)>& change)
{
    change(state_->recipe);
    set_amount(state_->recipe.amount);
}

const ParticleRecipe& Emitter::recipe() const
{
    return state_->recipe;
}

void Emitter::step(float seconds, const Transform2D& to_layer)
{
    State& s = *state_;
    // Goes through the prerun in steps of 1/30 second ahead of the first ordinary step, so the
    // effect appears in full flow. `speed_scale` does not apply to it.
    if (s.fresh && s.running && s.recipe.prerun > 0) {
        constexpr float STEP = 1 / 30.f;
        for (float done = 0; done < s.recipe.prerun; done += STEP)
            s.step(STEP, to_layer);
    }
    s.step(seconds * s.recipe.speed_scale, to_layer);
}

bool Emitter::finished() const
{
    return !state_->running && state_->alive == 0;
}
int Emitter::alive() const
{
    return state_->alive;
}

void Emitter::draw(Canvas& canvas, const Transform2D& to_canvas, const Transform2D& layer_to_canvas,
                   const Color& tint) const
{
    const State& s = *state_;
    if (s.alive == 0 || tint.a <= 0)
        return;
    static std::vector<Canvas::Sprite> sprites; // keeps its memory from frame to frame
    sprites.clear();
    const ParticleRecipe& recipe = s.recipe;
    const Transform2D& place = recipe.stay_behind ? layer_to_canvas : to_canvas;
    const Vec2 half = recipe.picture ? recipe.picture.size() / 2 : Vec2{0.5f, 0.5f};
    for (const Particle& p : s.particles) {
        if (p.age >= p.life)
            continue;
        const float t = p.age / p.life;
        const Color color = p.color * color_at(recipe.color_over_life, t) * tint;
        const float size = p.size * value_at(recipe.size_over_life, t);
        if (color.a <= 0.002f || size <= 0)
            continue;
        // Up is -90 degrees with y pointing down, so a particle flying up gets 0 and its picture
        // stays upright.
        const float angle =
            recipe.along_motion && p.speed != Vec2{} ? p.speed.angle() + PI / 2 + p.angle : p.angle;
        const Vec2 right = Vec2::polar(angle, size);
        sprites.push_back({place(p.at), place.direction(right * half.x),
                           place.direction(right.side() * half.y), color});
    }
    canvas.sprites(recipe.picture, sprites, recipe.blend);
}

} // namespace kit
