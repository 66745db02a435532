/*
 * Lets the whole screen swing like a board that was struck, with cracked glass and flying shards
 * before it. The material VIEW draws the turned screen and the lightning beside it from four
 * inputs; set_time derives three of them from the time since the blow, on_resized sets the fourth.
 * ShakeVisionFx::play clears what is left of an earlier run, fills `glass_` with a crack and
 * shards, and starts a tween that calls set_time until the end, when the control hides and the
 * glass is freed.
 */
#include "ui/fx/shake_vision_fx.h"

#include "ui/fx/crack_fx.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

// DEGREES is the first swing at power 1 and SWINGS the number of swings a second. ZOOM is how
// small the view is at the moment of the blow; below 1 it leaves room at the sides for the
// lightning.
constexpr float DEGREES = 8, SWINGS = 3, DECAY = 3, ZOOM = .9f;
constexpr int SHARDS = 46;
constexpr double GLASS_FADES_AT = .4;

/// The eye stands 1.6 screen heights before a board that turns about its upright middle line.
/// Beside the board five bolts with two branches each flicker, each through two rainbows.
constexpr const char* VIEW = R"(
vec3 hue(float h) { return clamp(abs(mod(6.0 * h + vec3(0.0, 4.0, 2.0), 6.0) - 3.0) - 1.0, 0.0, 1.0); }
float chance(float n) { return fract(sin(n * 12.9898) * 43758.5453); }
float stray(float joint, float steps, float seed)
{
    return joint < 0.5 || joint > steps - 0.5 ? 0.0 : 2.0 * chance(seed + joint * 3.1) - 1.0;
}
// How far a place lies from a jagged path, and beside which share of it.
vec2 beside(vec2 place, vec2 from, vec2 to, float steps, float spread, float seed)
{
    float reach = distance(from, to);
    vec2 way = (to - from) / reach;
    float along = dot(place - from, way) / reach, step = clamp(along, 0.0, 1.0) * steps;
    float off = spread * mix(stray(floor(step), steps, seed), stray(floor(step) + 1.0, steps, seed), fract(step));
    float beyond = reach * max(0.0, max(-along, along - 1.0));
    return vec2(abs(dot(place - from, vec2(-way.y, way.x)) - off) + beyond, along);
}

vec4 shade(Pixel pixel)
{
    const float EYE = 1.6;
    float aspect = extent.x / extent.y;
    vec2 p = (pixel.place - extent / 2.0) / extent.y / zoom;
    float turn = cos(angle), lean = sin(angle);
    float k = EYE * turn / (EYE * turn - p.x * lean);
    float depth = k * EYE - EYE;
    vec2 seen = vec2((k * p.x * turn + depth * lean) / aspect + 0.5, k * p.y + 0.5);
    if (k > 0.0 && seen.x >= 0.0 && seen.x <= 1.0 && seen.y >= 0.0 && seen.y <= 1.0) {
        vec2 way = seen * extent - pixel.place;
        return vec4(screen(vec2(way.x, -way.y)).rgb * (1.0 - clamp(0.9 * depth, 0.0, 0.45)), 1.0);
    }

    float flicker = floor(time / 0.05), base = fract(2.5 * time), glow = 0.5 + 0.5 * sin(40.0 * time);
    float spread = 0.07 * extent.y;
    vec3 color = mix(vec3(1.0), hue(base), 0.8) * (0.07 + 0.05 * glow * strength);
    for (int i = 0; i < 5; ++i) {
        float seed = flicker + 7.0 * float(i);
        vec2 ends = vec2(chance(seed), chance(seed + 0.5)), from, to;
        if (i == 0 || i == 3) {
            ends = extent.y * (0.1 + 0.8 * ends);
            from = vec2(-20.0, ends.x), to = vec2(extent.x + 20.0, ends.y);
        } else {
            ends = extent.x * (i == 1 || i == 4 ? 0.12 * ends : 1.0 - 0.12 * ends);
            from = vec2(ends.x, -20.0), to = vec2(ends.y, extent.y + 20.0);
        }
        vec2 bolt = beside(pixel.place, from, to, 16.0, spread, seed);
        vec3 body = hue(fract(base + 0.2 * float(i) + 2.0 * bolt.y));
        color += strength * (body * (0.3 * smoothstep(23.0, 0.0, bolt.x) + 0.7 * smoothstep(9.0, 0.0, bolt.x)) +
                             vec3(smoothstep(3.0, 1.0, bolt.x)));
        for (int j = 0; j < 2; ++j) {
            float own = seed + 0.3 * float(j + 1), joint = 2.0 + floor(12.0 * chance(own));
            vec2 way = normalize(to - from), fork = mix(from, to, joint / 16.0) +
                       spread * stray(joint, 16.0, seed) * vec2(-way.y, way.x);
            float turn = 6.2832 * chance(own + 0.1);
            vec2 tip = fork + mix(80.0, 220.0, chance(own + 0.2)) * vec2(cos(turn), sin(turn));
            vec2 branch = beside(pixel.place, fork, tip, 5.0, 24.0, own);
            color += strength * (0.5 * smoothstep(6.0, 0.0, branch.x) * hue(fract(base + 0.37 * float(2 * i + j) + 2.0 * branch.y)) +
                                 vec3(0.8 * smoothstep(2.0, 0.5, branch.x)));
        }
    }
    return vec4(color, 1.0);
}
)";

/// A piece of glass with a glint on its edge.
class Splinter : public Fluent<Splinter> {
public:
    // Three or four corners round the middle, each at .35 to 1 of `reach`. Even with four, a
    // quarter turn of 1.57 apart, a shift of up to .4 either way leaves neighbours at least .77
    // apart, so the corners keep their order and the outline does not cross itself.
    explicit Splinter(float reach)
    {
        const int corners = random_between(0, 1) < .5f ? 3 : 4;
        const float start = random_between(0, 2 * PI);
        for (int i = 0; i < corners; ++i)
            corners_.push_back(
                Vec2::polar(start + 2 * PI * float(i) / float(corners) + random_between(-.4f, .4f),
                            reach * random_between(.35f, 1)));
    }

protected:
    void draw(Painter& painter) override
    {
        painter.polygon(corners_, {.75f, .9f, 1, .35f});
        painter.polyline(corners_, {.width = 2, .color = WHITE.with_alpha(.9f), .closed = true});
        // The glint cuts off the first corner, from three tenths along one of its sides to three
        // tenths along the other.
        painter.line(mix(corners_[0], corners_[1], .3f), mix(corners_[0], corners_.back(), .3f),
                     1.5f, WHITE.with_alpha(.8f));
    }

private:
    std::vector<Vec2> corners_;
};

} // namespace

// The names of the inputs have to match those that VIEW reads. The control stays hidden except
// during a run.
ShakeVisionFx::ShakeVisionFx()
    : view_(std::make_shared<Material>(
          VIEW,
          std::vector<Material::Input>{
              {"extent", {1280, 720}}, {"angle", {0}}, {"zoom", {1}}, {"strength", {1}}},
          true)),
      glass_(add<Control>().fill())
{
    fill().material(view_).hide();
}

void ShakeVisionFx::on_resized()
{
    // At least 1 each way, because the shader divides by the extent and a control can have no size
    // before it is laid out.
    view_->set("extent", Vec2{std::max(1.f, size().x), std::max(1.f, size().y)});
    redraw();
}

void ShakeVisionFx::draw(Painter& painter)
{
    // The rectangle just gives the material pixels to work on; their colours come from `shade`.
    painter.rect(area(), WHITE);
}

// Puts the picture into its state at `seconds` after the blow, without regard to earlier calls.
void ShakeVisionFx::set_time(float seconds)
{
    // The exponential alone would never reach 0. The second factor brings it there at SECONDS, so
    // the board is flat and at full size when it is hidden, and nothing jumps.
    const float fade =
        std::exp(-DECAY * seconds) * std::clamp(1 - seconds / float(SECONDS), 0.f, 1.f);
    // Starts at the full angle on one side and is on the other after 1/6 s. At power 1 that second
    // swing is below 8 * exp(-.5) = 4.9 degrees.
    angle_ = -peak_ * fade * std::cos(2 * PI * SWINGS * seconds);
    view_->set("angle", angle_);
    view_->set("zoom", 1 + (ZOOM - 1) * fade);
    // The lightning keeps its full strength until `fade` drops below 1 / 1.6 = .625, then dims
    // along with it.
    view_->set("strength", std::clamp(1.6f * fade, 0.f, 1.f));
    redraw();
}

void ShakeVisionFx::play(float power, Vec2 crack, float speed)
{
    // An earlier run has to stop first, or its last call would hide this one and free the new
    // glass half way.
    if (swing_)
        swing_->stop();
    glass_.free_children();
    peak_ = radians(DEGREES * power);
    show();
    const FxLayer layer(glass_, speed);
    CrackFx& broken = CrackFx::spawn(layer, crack, true);
    // The fade lasts for what remains after the pause, so the crack is gone exactly when the swing
    // ends.
    layer.tween(broken).pause(GLASS_FADES_AT).opacity(0, SECONDS - GLASS_FADES_AT);
    throw_shards(layer, crack);
    // Sets the angle and zoom of the blow at once; otherwise the values left from the last run
    // could show before the tween's first step.
    set_time(0);
    swing_ = Tween(*this, speed);
    // The progress is turned back into effect time, so `speed` changes the pace but not the course
    // of the swing.
    swing_->run(SECONDS, [this](float progress) { set_time(progress * float(SECONDS)); })
        .then()
        .call([this] {
            hide();
            glass_.free_children();
        });
}

void ShakeVisionFx::throw_shards(const FxLayer& layer, Vec2 at)
{
    constexpr float GRAVITY = 1500;
    for (int i = 0; i < SHARDS; ++i) {
        // A direction of length 1, used for both the start and the speed, so the shards fly
        // straight away from the crack. The 220 taken off y give each a kick upwards.
        const Vec2 way = Vec2::polar(random_between(0, 2 * PI), 1);
        const Vec2 start = at + way * random_between(0, 30);
        const Vec2 speed = way * random_between(260, 900) - Vec2{0, 220};
        const float spin = random_between(-14, 14), life = random_between(.5f, .8f);
        // Every fourth shard is large: 12 of the 46.
        Splinter& shard =
            glass_.add<Splinter>(i % 4 == 0 ? random_between(36, 60) : random_between(10, 34));
        shard.position(start);
        // The numbers are copied, as the tween runs on after the loop has moved to the next shard;
        // the shard itself is a child of `glass_`. The place is computed from the time rather than
        // added up, so the frame rate does not alter the path: after .5 s gravity has pulled it
        // 187.5 down, against 110 up from the kick.
        layer.tween(shard).run(life, [=, &shard](float progress) {
            const float time = progress * life;
            shard.position(start + speed * time + Vec2{0, .5f * GRAVITY * time * time})
                .rotation(spin * time)
                .opacity(1 - progress);
        });
    }
}

} // namespace ui
