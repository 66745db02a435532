/*
 * Stages a lost battle as a fixed sequence in run(): a charge of light, a burst, darkness, then
 * the character, the title and a hint. charge() only starts its tweens and side routines and
 * returns at once; run() does the waiting, so their lengths must agree with charge_seconds. The
 * lights hang under lights_ and are centred on center_, a point in the character's frame. done_
 * splits the input: before it is set a press raises time_ to hurry the show, afterwards a press
 * emits finished. Sounds, shakes and the cues at the burst and the title go out through the
 * callbacks in the options.
 */
#include "ui/battle/ends/game_over_fx.h"

#include "i18n/i18n.h"
#include "ui/fx/effect_recipes.h"
#include "ui/fx/fx_layer.h"
#include "ui/look/text_styles.h"
#include "ui/settings/game_settings.h"

#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr double FAST_FORWARD = 5;
constexpr Color CHARGE{1, .6f, .2f}, CHARGE_CORE{1, .92f, .65f};
constexpr float DARKNESS = .8f;
constexpr Vec2 TITLE_CENTER{.31f, .42f}; // of the screen
constexpr double FALL_SEC = .55, STAGGER_SEC = .07;
constexpr float TURN = 2 * PI;
constexpr float CHARACTER_HEIGHT = 1.12f;

} // namespace

void GameOverFx::build()
{
    fill().pointer(Pointer::TAKE);
    title_ = tr("GAMEOVER");
    const Rect& frame = options_.frame;
    // The light gathers a little above the middle of the frame, at 42% of its height.
    center_ = {frame.x + frame.w / 2, frame.y + frame.h * .42f};
    dim_ = &add<ColorRect>(BLACK).fill().opacity(0);
    lights_ = &add<Control>().fill();
    const Box window{.fill = WHITE, .radius = 10, .glow = {WHITE.with_alpha(.8f), {}, 28}};
    frame_flash_ = &add<Panel>(window).pointer(Pointer::IGNORE).place(frame).opacity(0);
    start(run());
}

Task<> GameOverFx::run()
{
    charge();
    co_await wait(options_.charge_seconds);
    burst();
    co_await wait(.35);
    tween(*dim_).opacity(DARKNESS, 1.8, SINE_OUT);
    co_await wait(.4);
    show_character();
    drop_title();
    // The one callback that may be left empty. charge() and burst() call the others unchecked, and
    // an empty std::function throws when called.
    if (options_.on_title)
        options_.on_title();
    // Waits until the last letter has landed, and .45 s more. For eight letters that is .07 * 7 +
    // .55 + .45 = 1.49 s.
    co_await wait(STAGGER_SEC * double(title_.size() - 1) + FALL_SEC + .45);
    show_hint();
    done_ = true;
    // Undoes a fast-forward, or the hint would pulse five times too fast.
    time_ = 1;
}

void GameOverFx::on_input(InputEvent& event)
{
    if (!event.is_press())
        return;
    event.take();
    if (done_)
        finished.emit();
    else
        time_ = FAST_FORWARD;
}

Picture& GameOverFx::sprite(const char* name, float across, const Color& color)
{
    // A position is the upper left corner, so half the size is taken off to put the middle of the
    // picture on center_.
    return lights_->add<Picture>(FxLayer::picture(name))
        .size({across, across})
        .position(center_ - Vec2{across, across} / 2)
        .blend(Blend::ADDITIVE)
        .tint(color);
}

// ---- Light gathers

void GameOverFx::charge()
{
    const double seconds = options_.charge_seconds;
    options_.play_sound("evolve_charge");
    tween(*dim_).opacity(.3f, seconds);
    glow_ = &sprite("light_01", 60, CHARGE_CORE).opacity(0);
    tween(*glow_).opacity(1, seconds, QUAD_IN).scale(5, seconds, QUAD_IN);
    Particles& stars = lights_->add<Particles>(
        {.picture = FxLayer::picture("star_06"),
         .amount = 40,
         .lifetime = .6f,
         .from = {.shape = Emission::DISC, .radius = 300},
         .gravity = {},
         .radial = {-1000, -800},
         .angle = {0, 360},
         .size = {.03f, .07f},
         .color_over_life = {{0, CHARGE.with_alpha(0)}, {.5f, WHITE}, {1, CHARGE.with_alpha(0)}},
         .blend = Blend::ADDITIVE});
    stars.position(center_);
    // When the charge ends no new stars appear, but those in flight live out their time before the
    // particles free themselves.
    after(seconds, [&stars] { stars.free_when_done().running(false); });
    start(speed_lines(seconds));
    start(closing_rings(seconds));
    // Three shakes of growing strength: .45, .65 and .85 give 2, 4 and 6. With a charge of 2 s
    // they come at .9, 1.3 and 1.7 s.
    for (const float share : {.45f, .65f, .85f})
        after(seconds * share, [this, share] { options_.shake(std::round(share * 10 - 2.5f)); });
}

Task<> GameOverFx::speed_lines(double seconds)
{
    constexpr double STEP = .05;
    for (double time = 0; time < seconds; time += STEP) {
        // The lines grow denser from 2 a step to 5: time stays below seconds, so the added part is
        // at most 3. A charge of 0 s draws none and never divides by zero.
        for (int lines = 2 + int(4 * time / seconds); lines > 0; --lines)
            speed_line();
        co_await wait(STEP);
    }
}

void GameOverFx::speed_line()
{
    const float angle = random_between(0, TURN);
    const double seconds = random_between(.26f, .4f);
    Picture& line =
        sprite("trace_01", random_between(160, 280), mix(CHARGE, WHITE, random_between(0, 1)));
    // The position that centres the picture. The flight starts 420 to 780 away from it and stops
    // 40 short of it.
    const Vec2 home = line.position();
    line.rotation(angle + TURN / 4).opacity(0);
    line.position(home + Vec2::polar(angle, random_between(420, 780)));
    tween(line)
        .position(home + Vec2::polar(angle, 40), seconds, QUAD_IN)
        .scale(Vec2{1, .4f}, seconds, QUAD_IN)
        .free();
    // The shares .3, .4 and .3 fill the whole flight, so the line is dark again just when the
    // other tween frees it.
    tween(line).opacity(1, seconds * .3).then().pause(seconds * .4).then().opacity(0, seconds * .3);
}

Task<> GameOverFx::closing_rings(double seconds)
{
    constexpr double STEP = .32;
    // No round begins in the last .1 s of the charge. With 2 s there are six, at 0 to 1.6 s; the
    // last one closes at 2.15 s, under cover of the burst.
    for (int round = 0; round * STEP < seconds - .1; ++round) {
        Picture& ring = sprite(round % 2 ? "circle_02" : "circle_05", 760, CHARGE);
        Picture& twirl = sprite(round % 2 ? "twirl_02" : "twirl_01", 620, CHARGE_CORE);
        twirl.rotation(random_between(0, TURN));
        tween(twirl).rotation(twirl.rotation() + TURN * .75f, .55);
        for (Picture* light : {&ring, &twirl}) {
            light->opacity(0);
            tween(*light).scale(.06f, .55, QUAD_IN).free();
            // .2 + .2 + .15 matches the .55 s of shrinking, after which the picture is freed.
            tween(*light).opacity(.85f, .2).then().pause(.2).then().opacity(0, .15);
        }
        co_await wait(STEP);
    }
}

// ---- It bursts

void GameOverFx::burst()
{
    options_.play_sound("explosion");
    options_.on_burst();
    options_.shake(16);
    tween(*glow_).scale(20, .5, QUAD_OUT).opacity(0, .5, QUAD_OUT);
    // Players who turned flashy effects off get a much weaker flash.
    frame_flash_->opacity(game_settings().flashy_fx_on() ? 1 : .35f);
    tween(*frame_flash_).pause(.08).then().opacity(0, .7);
    const FxLayer layer(*lights_, 1);
    layer.flash({1, .97f, .9f, .75f}, .05, .55);
    recipes::explode(layer, center_, 1.6f);

    struct Ring {
        const char* picture;
        Color color;
        float from, to;
        double seconds, delay;
    };
    const Ring rings[] = {
        {"flare_01", WHITE, 300, 1700, .7, 0},
        {"light_02", CHARGE_CORE, 400, 1400, .9, 0},
        {"circle_03", WHITE, 80, 900, .6, 0},
        {"circle_05", CHARGE, 80, 1200, .7, .06},
        {"circle_01", {1, .35f, .2f}, 80, 1500, .8, .12},
    };
    for (const Ring& ring : rings) {
        Picture& light = sprite(ring.picture, ring.from, ring.color);
        // Each picture is made at its starting size and scaled by the ratio: from 80 to 1200 is a
        // factor of 15. Both tweens take the same delay, so a late ring waits at its starting size
        // and does not fade early.
        tween(light)
            .scale(ring.to / ring.from, ring.seconds, QUAD_OUT)
            .delay(ring.delay)
            .opacity(0, ring.seconds, QUAD_IN)
            .delay(ring.delay)
            .free();
    }
    for (int i = 0; i < 18; ++i)
        streak(TURN * float(i) / 18 + random_between(-.12f, .12f));
}

void GameOverFx::streak(float angle)
{
    const double seconds = random_between(.3f, .45f);
    Picture& line = sprite("trace_01", random_between(120, 210), WHITE);
    line.rotation(angle + TURN / 4);
    tween(line)
        .position(line.position() + Vec2::polar(angle, random_between(380, 700)), seconds, QUAD_OUT)
        .opacity(0, seconds, QUAD_IN)
        .free();
}

// ---- What remains

void GameOverFx::show_character()
{
    const std::string& id = options_.character_id;
    CharacterArt& art = add<CharacterArt>();
    for (const CharacterAnim anim :
         {CharacterAnim::GAMEOVER, CharacterAnim::DEFEAT, CharacterAnim::IDLE})
        if (anim == CharacterAnim::IDLE || CharacterArt::has_frames(id, anim)) {
            art.play(id, options_.art, anim);
            break;
        }
    // With no picture to show, the art is dropped and the rest of the sequence goes on without it.
    if (!art.texture())
        return art.free();
    const Vec2 picture = art.texture().size();
    // The figure is 1.12 screens high and keeps the picture's proportions. It begins 2% above the
    // top edge, so its lowest tenth of a screen is cut off, as is 3% of its width on the right.
    const float height = size().y * CHARACTER_HEIGHT, width = height * picture.x / picture.y;
    const float x = size().x - width * .97f;
    art.size({width, height}).position({x + 160, -size().y * .02f}).opacity(0).depth(1);
    tween(art).x(x, .5, QUART_OUT).opacity(1, .4);
}

void GameOverFx::drop_title()
{
    TextStyle style = title_style(118);
    style.color = rgb(0xff7466);
    style.outline = 22;
    style.shadow = {.color = BLACK.with_alpha(.55f), .offset = {0, 10}};
    float x = size().x * TITLE_CENTER.x - text_width(title_, style) / 2;
    const float height = style.size * 1.3f, y = size().y * TITLE_CENTER.y - height / 2;
    // Each letter is a label of its own so that it can fall by itself. The text is split by bytes,
    // so the translation of the title must be single-byte characters, and not empty, since the
    // delays use size() - 1.
    for (size_t i = 0; i < title_.size(); ++i) {
        const std::string letter(1, title_[i]);
        Label& label = add<Label>(letter, style).position({x, -height - 56});
        tween(label).y(y, FALL_SEC, BOUNCE_OUT).delay(STAGGER_SEC * double(i));
        x += text_width(letter, style);
    }
    // BOUNCE_OUT first touches the ground after about 36% of its time, so the shake at 40% goes
    // with the last letter's impact.
    after(STAGGER_SEC * double(title_.size() - 1) + FALL_SEC * .4, [this] { options_.shake(6); });
}

void GameOverFx::show_hint()
{
    Label& hint =
        add<Label>("クリックでリザルトへ",
                   TextStyle{.size = 40, .weight = 800, .outline = 12, .outline_color = INK});
    hint.align(CENTER)
        .place(
            {size().x * (TITLE_CENTER.x - .3f), size().y * TITLE_CENTER.y + 81, size().x * .6f, 60})
        .opacity(0);
    // The pulse is a second tween, started when the hint is there, so the loop does not repeat the
    // fade from nothing.
    tween(hint).opacity(1, .3).then().call([&hint] {
        tween(hint).opacity(.6f, .6, SINE_IN_OUT).then().opacity(1, .6, SINE_IN_OUT).loop();
    });
}

} // namespace ui
