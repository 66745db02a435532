/*
 * Plays the opening of a battle as one timed routine laid over the board. build() puts a
 * full-window ground and a large fixed-size sheet in place, then starts run(), which shows the
 * parts, waits, fades them and sends the character to its spot on the board. Meanwhile on_frame()
 * makes the red parts tremble until revealed_ is set. A press goes through skip(), which stops the
 * routine and takes the same last steps: reveal(), then end(). So the revealed signal comes before
 * finished, and the view is freed last.
 */
#include "ui/battle/ends/battle_intro_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/cutin/duel_ground.h"
#include "ui/cutin/great_scene.h"
#include "ui/fx/fx_layer.h"
#include "ui/look/palette.h"
#include "ui/settings/game_settings.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

// The sheet's own size. The places and lengths below are in these units, not in window pixels.
constexpr Vec2 FRAME{2499, 1570};
constexpr double FADE_IN_SEC = .12, HOLD_SEC = 1.38, FADE_SEC = .8;
constexpr double FLICKER_SEC = .045;
constexpr Color BLACK_TEXT{.05f, .05f, .05f}, RED{.93f, .04f, .06f};
// Both ends lie outside the sheet, 80 above its top and 80 below its bottom of 1570, so the slash
// has no visible tips.
constexpr Vec2 LINE_FROM{1310, -80}, LINE_TO{850, 1650};
constexpr float LINE_WIDTH = 26;
constexpr float EDGE = 16; // of the enemy's picture
constexpr Rect ENEMY{30, 250, 700, 1150}, VERSUS{890, 907, 600, 400},
    CHARACTER{1375, 219, 1105, 1351};

Label& add_text(Control& parent, const std::string& text, const Rect& place, float size,
                float outline, Font font = Font::BODY, const Color& color = BLACK_TEXT)
{
    return parent
        .add<Label>(text, TextStyle{.size = size,
                                    .weight = 900,
                                    .font = font,
                                    .color = color,
                                    .outline = outline,
                                    .outline_color = WHITE})
        .align(CENTER, CENTER)
        .place(place);
}

} // namespace

void BattleIntroView::build()
{
    fill().pointer(Pointer::TAKE);
    ground_ = &add<ColorRect>(GreatScene::paper()).fill();
    frame_ = &add<Sheet>(FRAME);
    sides_ = &frame_->add<DuelGround>(LINE_FROM, LINE_TO).fill();
    // The enemy's picture is optional. Without it enemy_ stays null, which is why run() tests it.
    if (const Vec2 picture = options_.enemy.size(); options_.enemy) {
        Rect place = fitted(picture, ENEMY);
        // The fitted picture stands on the lower edge of ENEMY, at 250 + 1150 = 1400, however low
        // it is.
        place.y = ENEMY.bottom() - place.h;
        enemy_ = &frame_->add<Control>().place(place).rotation(-.05f);
        enemy_
            ->add<Panel>(
                Box{.fill = WHITE, .radius = 58, .shadow = {INK.with_alpha(.45f), {0, 22}, 36}})
            .fill(-EDGE);
        enemy_->add<Picture>(options_.enemy).radius(44).fill();
    }
    add_slash();
    add_character();
    add_names();
    every_frame(true);
    // The lower limit keeps the routine moving even if the speed option is 0 or negative.
    start(run(), std::max(.1f, options_.speed));
}

void BattleIntroView::add_names()
{
    texts_ = &frame_->add<Control>().fill();
    add_text(*texts_, format(tr("危険度　%s"), options_.danger), {144, -6, 900, 300}, 105, 12)
        .align(BEGIN, CENTER);
    add_text(*texts_, "BATTLE", {440, 189, 1500, 360}, 270, 40, Font::TITLE);
    add_text(*texts_, "START", {440, 517, 1500, 360}, 270, 40, Font::TITLE);
    add_text(*texts_, options_.enemy_name, {0, 1306, 780, 300}, 100, 26)
        .shrink_to(56)
        .wrap(Wrap::PHRASES);
    add_text(*texts_, options_.player_name, {1060, 1306, 900, 300}, 90, 26);
}

/// A line of red sparks, too quick for the eye.
void BattleIntroView::add_slash()
{
    struct Part {
        const char* picture;
        int amount;
        float lifetime, width, spread;
        Range speed, size;
        bool along;
    };
    constexpr Part PARTS[] = {
        {"trace_05", 90, .3f, .3f, 4, {40, 120}, {.7f, 1.1f}, true},
        {"trace_01", 70, .28f, 1, 180, {900, 1800}, {.31f, .62f}, true},
        {"spark_04", 16, .14f, 2, 180, {0, 60}, {.35f, .66f}, false},
    };
    slash_ = &frame_->add<Control>().fill();
    // From (1310, -80) to (850, 1650) is (-460, 1730), about 1790 long. Each emitter is a flat box
    // with half that length, set on the middle point (1080, 785) and turned to the same slope.
    // Change the two ends and the sparks follow.
    const Vec2 way = LINE_TO - LINE_FROM;
    for (const Part& part : PARTS)
        slash_
            ->add<Particles>({.picture = FxLayer::picture(part.picture),
                              .amount = part.amount,
                              .lifetime = part.lifetime,
                              .prerun = part.lifetime,
                              .speed_scale = options_.speed,
                              .from = {.shape = Emission::RECT,
                                       .extents = {way.length() / 2, part.width * LINE_WIDTH}},
                              .direction = 0,
                              .spread = part.spread,
                              .speed = part.speed,
                              .gravity = {},
                              .angle = part.along ? Range{} : Range{0, 360},
                              .along_motion = part.along,
                              .size = part.size,
                              .color_over_life = {{0, RED.with_alpha(part.along ? 0 : 1)},
                                                  {.15f, RED},
                                                  {.6f, RED},
                                                  {1, RED.with_alpha(0)}}})
            .position((LINE_FROM + LINE_TO) / 2)
            .rotation(std::atan2(way.y, way.x));
    versus_ = &add_text(*frame_, "VS", VERSUS, 250, 24, Font::TITLE, RED).rotation(-.14f);
}

void BattleIntroView::add_character()
{
    CharacterArt& art = frame_->add<CharacterArt>();
    art.play(options_.character_id, options_.art);
    art.set_low(options_.low);
    // Without a texture a size of 1 by 1 stands in, so the fit still gets a valid shape.
    const Vec2 picture = art.texture() ? art.texture().size() : Vec2{1, 1};
    Rect place = fitted(picture, CHARACTER);
    // In a window taller than the sheet's shape, empty room is left under the sheet, and the
    // character must stand on the window's edge instead. At 1280 by 960 the scale is about .512,
    // the window is 1874 sheet units high, and below is (1874 - 1570) / 2 = 152. In a wide window
    // the height decides the scale and below is 0.
    const float scale = std::min(size().x / FRAME.x, size().y / FRAME.y),
                below = (size().y / scale - FRAME.y) / 2; // the window goes on that far
    place.y = CHARACTER.bottom() + below - place.h;
    art.place(place);
    character_ = &art;
}

// ---- The course of it

Task<> BattleIntroView::run()
{
    for (Control* part : {enemy_, character_, texts_})
        if (part)
            tween(*part).opacity(1, FADE_IN_SEC).from(0);
    co_await wait(FADE_IN_SEC + HOLD_SEC);
    // Must come before the fades: it stops the flicker, which would otherwise overwrite the
    // opacity of the red parts while they fade.
    reveal();

    for (Control* ground : {ground_, sides_})
        tween(*ground).opacity(0, FADE_SEC, SINE_IN);
    tween(*texts_).opacity(0, FADE_SEC * .7);
    for (Control* red : {slash_, versus_})
        tween(*red).opacity(0, FADE_SEC * .6);
    if (enemy_) {
        // A wide picture slides by at most 2499 * .12, about 300 units.
        const float way = std::min(enemy_->size().x * .35f, FRAME.x * .12f);
        tween(*enemy_).x(enemy_->position().x - way, FADE_SEC, CUBIC_IN).opacity(0, FADE_SEC * .8);
    }
    const Rect goal = options_.character_place;
    // An empty place, the default, means there is nowhere to fly: the character just fades where
    // it stands.
    if (goal.w > 0) {
        // The goal is given on the canvas, but the character is a child of the sheet, so both
        // corners are converted to sheet units first.
        const Vec2 from = frame_->from_canvas({goal.x, goal.y}),
                   to = frame_->from_canvas({goal.right(), goal.bottom()});
        tween(*character_)
            .position(from, FADE_SEC, CUBIC_IN_OUT)
            .size(to - from, FADE_SEC, CUBIC_IN_OUT);
    }
    // The pause of .6 and the fade of .2 add up to FADE_SEC, so the character vanishes as it
    // arrives. Awaiting this keeps end() from cutting the flight short.
    co_await tween(*character_).pause(FADE_SEC - .2).then().opacity(0, .2);
    end();
}

void BattleIntroView::on_frame(double seconds)
{
    next_flicker_ -= seconds;
    // With flashy effects switched off the red parts stay still and fully lit.
    if (revealed_ || next_flicker_ > 0 || !game_settings().flashy_fx_on())
        return;
    next_flicker_ = FLICKER_SEC * random_between(.6f, 1.6f);
    flicker(*slash_, .38f, .6f, random_between(2, 9));
    flicker(*versus_, .2f, .35f, random_between(2, 5));
}

/// It trembles more than it pales: red light that comes and goes hurts the eyes.
void BattleIntroView::flicker(Control& control, float pale, float paler, float reach)
{
    // One roll picks among three levels. With .38 and .6 the slash is at .7 for 38% of the
    // flickers, at .85 for 22% and at full strength for the rest.
    const float roll = random_between(0, 1);
    control.opacity(roll < pale ? .7f : roll < paler ? .85f : 1);
    control.tint(random_between(0, 1) < .25f ? Color{1.3f, 1, 1} : WHITE);
    control.scale(1 + random_between(-.03f, .06f));
    // The offset is always taken from the resting place, never from the current position, so the
    // trembling cannot drift away.
    const Vec2 home = &control == versus_ ? VERSUS.position() : Vec2{};
    control.position(home + Vec2{random_between(-reach, reach), random_between(-reach, reach)} * 2);
}

void BattleIntroView::reveal()
{
    // Lets the signal go out once, though both run() and skip() come here.
    if (revealed_)
        return;
    revealed_ = true;
    // Clears what the last flicker left behind, so that the fade starts from full strength.
    for (Control* red : {slash_, versus_})
        red->opacity(1).tint(WHITE).scale(1);
    revealed.emit();
}

void BattleIntroView::on_input(InputEvent& event)
{
    if (!event.is_press())
        return;
    event.take();
    skip();
}

void BattleIntroView::skip()
{
    if (finished_)
        return;
    // The routine has to stop first, or it could wake later and call end() a second time.
    stop_routines();
    reveal();
    end();
}

void BattleIntroView::end()
{
    // Set before the signal, so a listener that calls skip() in reply changes nothing. free()
    // stays last, as the view is not to be used after it.
    finished_ = true;
    finished.emit();
    free();
}

} // namespace ui
