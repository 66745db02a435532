/*
 * Plays a boss's entrance as one coroutine: run() starts a beat, waits for the seconds that
 * timing_ gives it, and starts the next. Fighters and effects lie on shaken_, titles and brush
 * strokes on still_. clash_time_ ties the beats to on_frame(): from clash() until knock() it is 0
 * or more, and the two push each other. The effects on fx_ pile up from beat to beat until clash()
 * and versus() clear them, each under a white glare that hides the change of pictures.
 */
#include "ui/cutin/boss_cutin_view.h"

#include "ui/cutin/duel_ground.h"
#include "ui/fx/jaw_fx.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr const char* FOLDER = "assets/cutin/";
// notice() shows "back", clash() "clash" and versus() "ready". The constructor loads this list and
// available() asks for all of it, so a further pose belongs here too.
constexpr const char* POSES[] = {"back", "clash", "ready"};

constexpr Color RED{.93f, .04f, .06f}, TEETH{1, .22f, .24f}, HOT{1, .82f, .2f};
constexpr Vec2 GLINT_AT{512, 222}, JAW_AT{520, 370}, CLASH_AT{612, 312}, VS_AT{592, 372};
constexpr Vec2 SEAM_FROM{806, -10}, SEAM_TO{612, 730}; // between the two
constexpr Vec2 BOSS_NAME_AT{355, 52}, PLAYER_NAME_AT{1075, 58};
constexpr float JAW_WIDTH = 820, JAW_GAP = 230;

/// A brush stroke, thin at both ends, that is drawn from its first point on.
class Stroke : public Fluent<Stroke> {
public:
    /// Through three points.
    Stroke(std::vector<Vec2> path, float width) : path_(std::move(path)), width_(width) { fill(); }

    void progress(float progress)
    {
        progress_ = progress;
        redraw();
    }

protected:
    void draw(Painter& painter) override
    {
        constexpr int STEPS = 24;
        std::vector<Vec2> points;
        std::vector<float> widths;
        // The last point is cut to progress_, so the stroke grows smoothly and not in steps of
        // 1/24: at .1 the points lie at 0, 1/24, 2/24 and .1.
        for (int i = 0; i <= STEPS; ++i) {
            const float at = std::min(float(i) / STEPS, progress_);
            points.push_back(point(at));
            // Starts at .3 of the width, is full from .2 to .8 of the path and ends at .25. The
            // taper goes by the place on the whole path, so a half-drawn stroke has a blunt tip.
            widths.push_back(width_ * std::min({1.f, .3f + 3.5f * at, .25f + 3.75f * (1 - at)}));
            if (at >= progress_)
                break;
        }
        // At progress 0 there is just one point, which makes no line.
        if (points.size() > 1)
            painter.polyline(points, {.color = RED, .round_ends = true, .widths = widths});
    }

private:
    Vec2 point(float at) const
    {
        // A quadratic curve does not touch its middle control point, so that point is pushed
        // outwards. For the seam's heights -10, 330 and 730 it becomes 300, and halfway the curve
        // is at -2.5 + 150 + 182.5 = 330. The path must have three points.
        const Vec2 bend = path_[1] * 2 - (path_[0] + path_[2]) / 2; // runs through the second point
        return mix(mix(path_[0], bend, at), mix(bend, path_[2], at), at);
    }

    std::vector<Vec2> path_;
    float width_;
    float progress_ = 0;
};

/// In the brush font, centred on a point of the sheet. Clear at first.
Label& add_title(Control& parent, const std::string& text, Vec2 center, Vec2 room, float size,
                 float outline)
{
    Label& label = parent.add<Label>(text, TextStyle{.size = size,
                                                     .font = Font::TITLE,
                                                     .color = RED,
                                                     .outline = outline,
                                                     .outline_color = WHITE});
    label.align(CENTER, CENTER).shrink_to(size / 3).place(Rect::around(center, room)).opacity(0);
    return label;
}

} // namespace

std::string BossCutinView::boss_path(const std::string& enemy_id, bool clash)
{
    // FOLDER is a bare pointer and cannot be joined to a literal, so it has to become a string
    // first. In hero_path() the id already is one.
    return std::string(FOLDER) + "boss/" + enemy_id + (clash ? "_clash" : "") + ".png";
}

std::string BossCutinView::hero_path(const std::string& character_id, const char* pose)
{
    return FOLDER + character_id + "/" + pose + ".png";
}

bool BossCutinView::available(const std::string& enemy_id, const std::string& character_id)
{
    // Empty ids are turned down before a path is made of them. The boss's clash picture is not
    // asked for, because clash() can do without it.
    return !enemy_id.empty() && !character_id.empty() && Texture::exists(boss_path(enemy_id)) &&
           std::all_of(std::begin(POSES), std::end(POSES), [&](const char* pose) {
               return Texture::exists(hero_path(character_id, pose));
           });
}

// The base reads the speed before the options are moved away; from then on only options_ may be
// used. timing_ reads options_, so that member has to stay declared ahead of it.
BossCutinView::BossCutinView(Options options)
    : GreatScene(options.speed), options_(std::move(options)),
      timing_(options_.timing ? *options_.timing : BossCutinTiming::load(options_.enemy_id)),
      boss_(shaken_.add<Picture>(Texture{}, Stretch::FILL).fill()),
      hero_(shaken_.add<Picture>(Texture{}, Stretch::FILL).fill()),
      fx_(shaken_.add<Control>().fill())
{
    fill_height();
    // fade() gives the hero's place by her top left corner while she shrinks, which holds only if
    // she is scaled from that corner.
    hero_.pivot(TOP_LEFT);
    for (const char* pose : POSES) // none shall be unpacked while it runs
        Texture::load(hero_path(options_.character_id, pose));
}

// ---- The course of it

Task<> BossCutinView::run()
{
    const BossCutinTiming& timing = timing_;
    notice();
    co_await wait(timing.glint_at);
    glint();
    // notice_sec counts from the start and not from the glint: with the defaults .45 seconds have
    // passed and .8 are left.
    co_await wait(timing.notice_sec - timing.glint_at);
    crunch();
    co_await wait(timing.jaw_open_sec + timing.jaw_bite_sec);
    bite();
    co_await wait(timing.BITE_PAUSE_SEC);
    // Awaited, so the music starts and clash() changes the pictures only once the screen is fully
    // white.
    co_await move(glare_).opacity(1, timing.white_in_sec);
    start_music();
    co_await wait(timing.white_hold_sec);
    clash();
    // Not awaited: the white clears while the two are already pushing. The wait after it takes the
    // longer of both times, or knock() would start to raise the glare while it still sinks.
    move(glare_).opacity(0, timing.white_out_sec);
    co_await wait(std::max(timing.clash_sec, timing.white_out_sec));
    knock();
    co_await wait(timing.knock_sec);
    versus();
    co_await wait(timing.VS_FLASH_SEC + timing.vs_hold_sec);
    reveal();
    co_await fade();
}

void BossCutinView::start_music()
{
    // Both run() and settle_up() come here, and the flag lets only the first of them through. It
    // is set even if there is no music to call.
    if (!std::exchange(music_started_, true) && options_.music)
        options_.music();
}

void BossCutinView::notice()
{
    hero_.texture(Texture::load(hero_path(options_.character_id, "back")));
    // She slides in from 50 to the right while she appears. The boss has no picture yet; clash()
    // gives him his first.
    hero_.position({50, 0}).opacity(0);
    move(hero_).position({}, .35, CUBIC_OUT).opacity(1, .2);
}

void BossCutinView::throw_streaks(Vec2 at, int amount, float lifetime, Range widths, Range speed,
                                  bool gold)
{
    const Ramp red{{0, RED}, {.4f, RED}, {1, RED.with_alpha(0)}};
    const Ramp hot{{0, HOT}, {.3f, RED}, {1, RED.with_alpha(0)}};
    on(fx_).spray(at, {.picture = "trace_01",
                       .amount = amount,
                       .lifetime = lifetime,
                       .widths = widths,
                       .speed = speed,
                       .aligned = true,
                       .colors = gold ? hot : red,
                       .glows = false});
}

void BossCutinView::glint()
{
    const FxLayer layer = on(fx_);
    // The three shapes start together and differ in size and length, so they vanish one after
    // another, after .4, .45 and .55 seconds.
    const auto burst = [&](const char* picture, float opacity, float from, float to, double seconds,
                           float spin = 0) {
        layer.burst({.picture = picture,
                     .at = GLINT_AT,
                     .color = RED.with_alpha(opacity),
                     .from = from,
                     .to = to,
                     .seconds = seconds,
                     .spin = spin,
                     .glows = false});
    };
    burst("star_08", 1, 30, 300, .55, PI / 4);
    burst("star_06", .9f, 20, 200, .4);
    burst("circle_03", .8f, 40, 380, .45);
    throw_streaks(GLINT_AT, 14, .35f, {140, 240}, {900, 1400}, false);
    shake(float(timing_.glint_shake));
}

void BossCutinView::crunch()
{
    sound("cutin_fang");
    // As wide as it shall be, and open for that prey.
    JawFx& jaw = fx_.add<JawFx>(Vec2{JAW_WIDTH / 1.3f, JAW_GAP / .45f});
    jaw.position(JAW_AT).tint(TEETH);
    // These are the two times that run() waits before bite(), .39 seconds by default; the blow
    // falls with the closing teeth only while both places agree.
    jaw.clap(on(fx_), timing_.jaw_open_sec, timing_.jaw_bite_sec);
}

void BossCutinView::bite()
{
    const FxLayer layer = on(fx_);
    layer.burst({.picture = "star_06",
                 .at = JAW_AT,
                 .color = RED,
                 .from = 80,
                 .to = 700,
                 .seconds = .3,
                 .glows = false});
    layer.burst({.picture = "circle_03",
                 .at = JAW_AT,
                 .color = RED.with_alpha(.8f),
                 .from = 60,
                 .to = 900,
                 .seconds = .35,
                 .glows = false});
    // One emitter for each half of the jaw, and each removes itself when its splinters are gone.
    for (const float side : {-1.f, 1.f}) {
        ParticleRecipe splinters = JawFx::splinters(side, JAW_WIDTH);
        splinters.amount = 20;
        // An emitter that is added by hand must be told the scene's speed, or it would run at its
        // own pace when the scene is played faster.
        splinters.speed_scale = speed();
        splinters.size = {12, 26};
        splinters.color_over_life = {{0, RED}, {.7f, RED}, {1, RED.with_alpha(0)}};
        fx_.add<Particles>(std::move(splinters)).position(JAW_AT).free_when_done();
    }
    shake(float(timing_.bite_shake));
}

void BossCutinView::clash()
{
    // Takes away the jaw and the remains of the bite while the white still covers them.
    fx_.free_children();
    const std::string own = boss_path(options_.enemy_id, true);
    // A boss without a clash picture fights in his usual one.
    boss_.texture(Texture::load(Texture::exists(own) ? own : boss_path(options_.enemy_id)));
    hero_.texture(Texture::load(hero_path(options_.character_id, "clash")));
    hero_.position({}).opacity(1);
    // From the next frame on, on_frame() moves both fighters.
    clash_time_ = 0;
    tremble(float(timing_.clash_shake));

    // Makes the recipe that the three clash effects share: weightless, turned at random and born
    // within a disc. These emitters go on until knock() stops them.
    const auto keep_going = [&](const char* picture, int amount, float lifetime, Range widths,
                                float radius, Ramp colors) {
        ParticleRecipe recipe;
        recipe.picture = FxLayer::picture(picture);
        recipe.amount = amount;
        recipe.lifetime = lifetime;
        recipe.speed_scale = speed();
        recipe.from = {.shape = Emission::DISC, .radius = radius};
        recipe.gravity = {};
        recipe.angle = {0, 360};
        recipe.size = FxLayer::sizes(recipe.picture, widths);
        recipe.color_over_life = std::move(colors);
        return recipe;
    };
    const auto burn = [&](ParticleRecipe recipe) {
        fx_.add<Particles>(std::move(recipe)).position(CLASH_AT);
    };
    burn(keep_going("trace_01", 6, .22f, {900, 1500}, 60,
                    {{0, RED.with_alpha(0)}, {.2f, RED.with_alpha(.9f)}, {1, RED.with_alpha(0)}}));
    ParticleRecipe streaks = keep_going("trace_01", 36, .32f, {140, 280}, 0,
                                        {{0, HOT}, {.35f, RED}, {1, RED.with_alpha(0)}});
    // Unlike the other two, the streaks fly off to all sides and fall. They point along their
    // motion, so the random angle from the shared recipe has to be cleared again.
    streaks.spread = 180;
    streaks.speed = {450, 1000};
    streaks.gravity = {0, 900};
    streaks.along_motion = true;
    streaks.angle = {};
    burn(std::move(streaks));
    burn(keep_going("star_08", 5, .18f, {140, 300}, 18,
                    {{0, RED.with_alpha(.95f)}, {1, RED.with_alpha(0)}}));
}

void BossCutinView::on_frame(double seconds)
{
    GreatScene::on_frame(seconds);
    // Outside the clash the positions belong to the moves that the beats start, and must not be
    // touched here.
    if (clash_time_ < 0)
        return;
    // Scaled by hand, so that the pushing keeps pace with the rest of the scene.
    clash_time_ += seconds * speed();
    // About six pushes a second, 5 pixels at most. The signs are opposite: at the peak the boss
    // stands 4 to the right and the hero 5 to the left, so they press against each other.
    const float push = 5 * std::sin(38 * float(clash_time_));
    hero_.position({-push, 0});
    boss_.position({.8f * push, 0});
}

void BossCutinView::knock()
{
    sound("cutin_knock");
    // Has to end before the moves below start, or on_frame() would overwrite the fighters'
    // positions in each frame.
    clash_time_ = -1;
    tremble(0);
    // The emitters are stopped and not removed, so that sparks already in the air can burn out.
    // fx_ may hold other kinds of children as well, hence the cast.
    for (const auto& child : fx_.children())
        if (Particles* emitter = dynamic_cast<Particles*>(child.get()))
            emitter->running(false);
    const FxLayer layer = on(fx_);
    layer.burst({.picture = "star_08",
                 .at = CLASH_AT,
                 .color = RED,
                 .from = 60,
                 .to = 620,
                 .seconds = .35,
                 .spin = PI / 4,
                 .glows = false});
    layer.burst({.picture = "circle_03",
                 .at = CLASH_AT,
                 .color = RED.with_alpha(.85f),
                 .from = 50,
                 .to = 820,
                 .seconds = .3,
                 .glows = false});
    throw_streaks(CLASH_AT, 30, .4f, {90, 200}, {1100, 1900}, true);
    shake(float(timing_.knock_shake));
    move(boss_).position({-110, 6}, timing_.knock_sec, EXPO_OUT);
    move(hero_).position({140, 10}, timing_.knock_sec, EXPO_OUT);
    // EXPO_IN keeps the view clear for most of the flight and whitens it at the end. versus() goes
    // on from the same .9, so no jump shows.
    move(glare_).opacity(.9f, timing_.knock_sec, EXPO_IN);
}

// ---- Against each other

void BossCutinView::versus()
{
    // The table's delay is in seconds at normal speed, while after() is handed the time already
    // divided: a delay of 1 at double speed becomes .5. With 0 or less the sound comes at once.
    if (timing_.vs_sound_delay > 0)
        after(timing_.vs_sound_delay / speed(), [this] { sound("cutin_vs"); });
    else
        sound("cutin_vs");
    hold_still();
    fx_.free_children();
    boss_.texture(Texture::load(boss_path(options_.enemy_id)));
    hero_.texture(Texture::load(hero_path(options_.character_id, "ready")));
    duel_ = &shaken_.add<DuelGround>(SEAM_FROM, SEAM_TO).fill();
    // Added last, the ground would cover the fighters, so it is sent behind them.
    duel_->to_back();
    // knock() left them far apart; under the white they are set close to their places and glide
    // the rest of the way.
    boss_.position({-30, 0});
    hero_.position({40, 0});
    for (Picture* fighter : {&boss_, &hero_})
        move(*fighter).position({}, .35, CUBIC_OUT);
    glare_.opacity(.9f);
    move(glare_).opacity(0, timing_.VS_FLASH_SEC);

    add_stroke({SEAM_FROM, {700, 330}, SEAM_TO}, 9, 0, .18);
    add_stroke({{780, -10}, {680, 320}, {596, 730}}, 3, .05, .2);
    Label& title = add_title(still_, "VS", VS_AT, {420, 300}, 210, 18);
    title.rotation(-8 * PI / 180).scale(2);
    // The shake and the sparks come after then(), so they wait until the letters have landed.
    move(title).pause(.12).opacity(1, .05).scale(1, .16, BACK_OUT).then().call([this] {
        shake(float(timing_.vs_shake));
        on(fx_).spray(VS_AT, {.picture = "star_06",
                              .amount = 8,
                              .lifetime = .3f,
                              .widths = {30, 70},
                              .from = {.shape = Emission::DISC, .radius = 110},
                              .speed = {120, 300},
                              .colors = {{0, RED}, {.3f, RED}, {1, RED.with_alpha(0)}},
                              .glows = false});
    });
    add_name(options_.enemy_name, BOSS_NAME_AT, .25);
    add_name(options_.player_name, PLAYER_NAME_AT, .35);
}

void BossCutinView::add_stroke(std::vector<Vec2> path, float width, double delay, double seconds)
{
    Stroke& stroke = still_.add<Stroke>(std::move(path), width);
    // The move drives the stroke from 0 to 1 through a reference, so the stroke must stay on
    // still_ while it is drawn.
    move(stroke).pause(delay).then().run(seconds,
                                         [&stroke](float progress) { stroke.progress(progress); });
}

void BossCutinView::add_name(const std::string& name, Vec2 center, double delay)
{
    const float beside = std::min(center.x, sheet_.size().x - center.x); // to the nearer edge
    // The room is even on both sides of the centre and ends 12 short of the nearer edge. On a
    // sheet 1280 wide a centre of 355 gives 686, and one of 1075 gives 386.
    Label& label = add_title(still_, name, center, {2 * beside - 24, 90}, 60, 14);
    const Vec2 home = label.position() + Vec2{0, window().y}; // above their heads
    // Names in the left half come in from the left, the others from the right.
    label.position(home + Vec2{center.x < 640 ? -60.f : 60.f, 0});
    move(label).pause(delay).then().opacity(1, .15).position(home, .25, CUBIC_OUT);
}

/// The white ground clears, the boss leaves, the hero goes to her place beside the board.
Task<> BossCutinView::fade()
{
    const double seconds = timing_.fade_sec;
    // versus() must have run before this, since duel_ is null until then and is used here without
    // a test.
    for (Control* ground : std::initializer_list<Control*>{&ground_, duel_})
        move(*ground).opacity(0, seconds, SINE_IN);
    move(still_).opacity(0, .6 * seconds);
    move(boss_).x(-384, seconds, CUBIC_IN).opacity(0, .8 * seconds);
    // Without a target, or with an empty one, the hero fades where she stands.
    const Rect target = options_.target ? options_.target() : Rect{};
    if (!target.empty()) {
        // The target is given on the canvas, but the hero is placed within shaken_, so both
        // corners are converted first.
        const Vec2 top = shaken_.from_canvas(target.position()),
                   bottom = shaken_.from_canvas(target.position() + target.size());
        // She takes the target's height and keeps her proportions; her right edge meets the
        // target's right edge. If she is 720 high and the target 360, the scale is .5.
        const float scale = (bottom.y - top.y) / hero_.size().y;
        move(hero_)
            .position({bottom.x - hero_.size().x * scale, top.y}, seconds, CUBIC_IN_OUT)
            .scale(scale, seconds, CUBIC_IN_OUT);
    }
    // The pause and the fading add up to the whole time, .48 + .32 = .8 by default, so this one
    // wait also covers the ground, the boss and the flight.
    co_await move(hero_).pause(.6 * seconds).then().opacity(0, .4 * seconds);
}

} // namespace ui
