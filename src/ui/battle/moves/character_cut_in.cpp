/*
 * Plays the hero's big moment over the battle, in one of two ways. move() enlarges the portrait
 * from the side panel to half the screen and runs its animation there; throw_up() flings a still
 * picture in and pulls it back. evolve() prefers the animation and leap() the picture, each with
 * the other as fallback, and both end without showing anything if neither exists. The scene stands
 * in for the portrait meanwhile, and its tweens and waits go through the scene's pace, so they
 * follow the battle's speed.
 */
#include "ui/battle/moves/character_cut_in.h"

#include "kit/drawing/material.h"
#include "ui/app.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/moves/cut_scene.h"
#include "ui/fx/evolve_fx.h"
#include "ui/fx/rainbow_burst.h"
#include "ui/look/character_art.h"

namespace ui {

using namespace kit;

namespace {

constexpr float SCREEN_SHARE = .5f;
constexpr int MOVING_DEPTH = 3, STILL_DEPTH = 1;
constexpr double ZOOM_SEC = .3, SWAP_SEC = .1, RETURN_SEC = .3;
constexpr float VEIL = .45f, STILL_VEIL = .5f;

// 1.2 seconds in steps of .06 make 20 small shakes before the cry.
constexpr double CRY_AFTER = 1.2, RUMBLE_STEP = .06;
constexpr float RUMBLE = 4, CRY_SHAKE = 40;
constexpr float STARS_FROM = .75f; // of the screen's diagonal

constexpr float STILL_HEIGHT = 1.15f; // taller than the screen
constexpr double THROW_SEC = .24, DRIFT_SEC = .8, PULL_SEC = .2;

MaterialRef white_shape()
{
    // Keeps the picture's alpha and turns its colour white, which leaves a silhouette. Made once
    // and shared by later calls.
    static const MaterialRef white = std::make_shared<Material>(
        "vec4 shade(Pixel pixel) { return vec4(1.0, 1.0, 1.0, pixel.color.a); }");
    return white;
}

ColorRect& add_veil(CutScene& scene, float opacity, double seconds)
{
    ColorRect& veil = scene.ground().add<ColorRect>(BLACK).fill().opacity(0);
    // Not awaited: the veil darkens while the caller goes on with the picture.
    scene.pace().tween(veil).opacity(opacity, seconds);
    return veil;
}

} // namespace

Task<> CharacterCutIn::evolve(CutScene& scene, SlotView& slot, bool is_super)
{
    // Only the animated way makes use of the slot and of is_super.
    if (CharacterArt::has_frames(room_.screen.stage().character_id, CharacterAnim::EVOLVE))
        return move(scene, &slot, is_super);
    return throw_up(scene, still_picture());
}

Task<> CharacterCutIn::leap(CutScene& scene)
{
    if (Texture picture = still_picture())
        return throw_up(scene, std::move(picture));
    // Without a slot there is no cry and there are no stars, just the animation.
    return move(scene, nullptr, false);
}

// ---- One that moves

Task<> CharacterCutIn::move(CutScene& scene, SlotView* slot, bool is_super)
{
    const battle::Character* who = room_.character();
    if (!who || !CharacterArt::has_frames(who->id, CharacterAnim::EVOLVE))
        co_return;
    const Pace& pace = scene.pace();
    CharacterArt& portrait = room_.widgets.side->character();
    const Rect frame = portrait.canvas_rect();
    const Vec2 screen = room_.widgets.anim_layer->size();
    // The right part of the screen at full height: on a width of 1280 it starts at 640.
    const Rect home{screen.x * (1 - SCREEN_SHARE), 0, screen.x * SCREEN_SHARE, screen.y};
    const Vec2 center{home.x + home.w / 2, home.h / 2};

    ColorRect& veil = add_veil(scene, VEIL, ZOOM_SEC);
    CharacterArt& character = scene.add<CharacterArt>().place(home).opacity(0);
    character.depth(MOVING_DEPTH);
    character.play(who->id, who->art, CharacterAnim::EVOLVE);
    character.speed_scale(0); // holds its first picture until it has arrived
    // A copy of the portrait's current picture makes the journey, starting exactly over the
    // portrait.
    Picture& zoom =
        scene.add<Picture>(portrait.texture()).position(frame.position()).size(frame.size());
    zoom.depth(MOVING_DEPTH);
    scene.stand_in_for(portrait);
    // The animated figure fades in during the last .1 of the .3 seconds, just as the travelling
    // copy fades out, so the swap is hidden in the movement.
    pace.tween(character).opacity(1, SWAP_SEC).delay(ZOOM_SEC - SWAP_SEC);
    co_await pace.tween(zoom)
        .position(home.position(), ZOOM_SEC, CUBIC_OUT)
        .size(home.size(), ZOOM_SEC, CUBIC_OUT)
        .opacity(0, SWAP_SEC)
        .delay(ZOOM_SEC - SWAP_SEC);
    zoom.free();

    character.speed_scale(pace.speed());
    if (slot) {
        // The stars are given CRY_AFTER to gather, the same time cry_out() rumbles, so they arrive
        // with the cry.
        EvolveFx::gather_stars({scene.front(), pace.speed()}, center, screen.length() * STARS_FROM,
                               EvolveFx::star_color(is_super), CRY_AFTER);
        // Runs beside the animation; the wait below is for the animation, not for the cry.
        character.start(cry_out(scene, *slot, center));
    }
    co_await character.finished;

    pace.tween(portrait).opacity(1, RETURN_SEC);
    pace.tween(veil).opacity(0, RETURN_SEC);
    // The three tweens last equally long, so waiting for this one covers the veil and the portrait
    // too. Only then may the character be freed.
    co_await pace.tween(character)
        .position(frame.position(), RETURN_SEC, CUBIC_IN_OUT)
        .size(frame.size(), RETURN_SEC, CUBIC_IN_OUT)
        .opacity(0, RETURN_SEC);
    character.free();
}

Task<> CharacterCutIn::cry_out(CutScene& scene, SlotView& slot, Vec2 center)
{
    const Pace& pace = scene.pace();
    // Stops at half a step instead of at 0, so that rounding errors from the repeated subtraction
    // cannot add a 21st shake.
    for (double rest = CRY_AFTER; rest > RUMBLE_STEP / 2; rest -= RUMBLE_STEP) {
        room_.effects->shake(RUMBLE);
        co_await pace.wait(RUMBLE_STEP);
    }
    const battle::Character& who = *room_.character();
    app().sfx.play_character("evolve_cut_in", who.id, who.class_id);
    room_.effects->shake_big(CRY_SHAKE);
    co_await pace.wait(.1);
    // The bursts go on the scene's ground, the layer of the veil, and so stay behind the figure.
    const FxLayer behind{scene.ground(), pace.speed()};
    rainbow_burst(behind, center, room_.widgets.anim_layer->size().y);
    rainbow_burst(behind, slot.canvas_center(), 2.5f * slot.size().y);
}

// ---- One still picture

Texture CharacterCutIn::still_picture() const
{
    return Texture::load("assets/characters/" + room_.screen.stage().character_id + "/cut_in.png");
}

Task<> CharacterCutIn::throw_up(CutScene& scene, Texture picture)
{
    // Also guards the division by the picture's height below.
    if (!picture)
        co_return;
    const Pace& pace = scene.pace();
    CharacterArt& portrait = room_.widgets.side->character();
    const Vec2 screen = room_.widgets.anim_layer->size();
    const float aspect = picture.size().x / picture.size().y;

    // From where it stands in the panel, feet on the lower edge.
    const Rect area = room_.widgets.side->window().canvas_rect();
    // Fits the whole picture into the window: with an area of 300 by 400, an aspect of 1 gives 300
    // by 300, standing 100 below the top, and an aspect of .5 gives 200 by 400, centred with 50 on
    // each side.
    const float height = std::min(area.h, area.w / aspect);
    const Vec2 small{height * aspect, height};
    const Vec2 from{area.x + (area.w - small.x) / 2, area.y + area.h - small.y};
    const Vec2 large = Vec2{aspect, 1} * (screen.y * STILL_HEIGHT);
    // 3% of the picture's width hangs over the right edge. It starts 2% of the screen above the
    // top and, being 1.15 screens tall, is cut off below.
    const Vec2 to{screen.x - .97f * large.x, -.02f * screen.y};

    ColorRect& veil = add_veil(scene, STILL_VEIL, THROW_SEC);
    Picture& thrown = scene.add<Picture>(picture).position(from).size(small);
    thrown.depth(STILL_DEPTH);
    scene.stand_in_for(portrait);
    co_await pace.tween(thrown).position(to, THROW_SEC, BACK_OUT).size(large, THROW_SEC, BACK_OUT);

    room_.effects->shake(6);
    Picture& echo =
        scene.add<Picture>(picture).position(to).size(large).opacity(.7f).material(white_shape());
    echo.depth(STILL_DEPTH);
    // At equal depth the order decides, so the white echo grows out from behind the picture.
    echo.to_before(thrown);
    // Not awaited; it frees itself after .35 seconds, well within the drift of .8.
    pace.tween(echo).scale(1.18f, .35, QUAD_OUT).opacity(0, .35).free();
    co_await pace.tween(thrown).x(to.x - .015f * screen.x, DRIFT_SEC);

    pace.tween(veil).opacity(0, PULL_SEC);
    co_await pace.tween(thrown).position(from, PULL_SEC, QUAD_IN).size(small, PULL_SEC, QUAD_IN);
    // The portrait comes back before the thrown picture goes, so there is no moment without the
    // hero.
    scene.give_back(portrait);
    thrown.free();
}

} // namespace ui
