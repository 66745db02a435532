/*
 * Shows the player's victory: the portrait grows into a large animated figure on the right, the
 * enemy's picture slides in on the left and bursts once the figure moves, and the enemy's bar
 * shatters separately. The shows run as coroutines on the screen, so flags keep them from starting
 * twice and are looked at again after a delay, in case the battle was cleared meanwhile. A caller
 * that wants to wait uses seen, which starts the show if needed. Before the next battle clear must
 * run, as it resets the flags and brings back the bar and the portrait.
 */
#include "ui/battle/events/victory_animator.h"

#include "kit/drawing/canvas.h"
#include "kit/tree/tree.h"
#include "ui/app.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/events/turn_parts.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/battle/header/enemy_portrait.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/moves/cut_scene.h"
#include "ui/cutin/boss_cutin_view.h"
#include "ui/fx/death_fx.h"
#include "ui/look/hp_bar.h"
#include "ui/look/palette.h"
#include "ui/sound/music_player.h"

#include <algorithm>

namespace ui {

using namespace battle;
using namespace kit;

namespace {

constexpr double START_AFTER_SEC = 1, ZOOM_SEC = .3, SWAP_SEC = .1, BAR_DELAY_SEC = .35;
constexpr double LONGEST_WAIT_SEC = 3.5, AFTER_BURST_SEC = .9;
constexpr float FASTEST = 1.5f; // whoever falls is seen once more, however fast the battle was
constexpr float WIDTH = .5f, ENEMY_HEIGHT = .85f, ENEMY_SLIDE = .08f;
// A picture of exactly this size is treated as art for a whole screen, any other as a card with a
// frame.
constexpr Vec2 DRAWN_FRAME{1280, 720};
constexpr float BOSS_SHARE = .62f; // of such a frame, from its left edge
constexpr float CARD_MARGIN = 26, CARD_RADIUS = 30;

/// Takes the enemy's last HP.
bool kills_enemy(const Event& event)
{
    const event::Damage* hit = event.as<event::Damage>();
    // Damage to units, guarded hits and hits that leave HP do not count.
    return hit && !hit->guarded && hit->target.kind == EventTarget::Kind::HERO &&
           hit->target.owner == Side::ENEMY && hit->remaining <= 0;
}

} // namespace

bool VictoryAnimator::won() const
{
    // The result is read only after the battle is known to be finished.
    return room_.session->is_finished() && room_.session->result()->winner == Side::PLAYER;
}

bool VictoryAnimator::act_wins(int act) const
{
    if (!won())
        return false;
    // Looks from the act to the next turn part or the end of the batch. For an act at 10, a
    // killing blow at 12 counts if the next unit acts at 14, but not if it acts at 11.
    for (int number = act + 1; number < room_.playback_state.batch.end; ++number) {
        const Event& next = room_.event(number);
        if (kills_enemy(next))
            return true;
        if (begins_turn_part(next))
            return false;
    }
    return false;
}

void VictoryAnimator::begin(bool at_once)
{
    // The flag is set before the start, so further calls do nothing until make_room or clear
    // resets it, even if present ends early.
    if (!std::exchange(begun_, true))
        room_.screen.start(present(at_once));
}

/// Lessons and practice go on in their own.
void VictoryAnimator::play_music()
{
    const Track* track = app().music.scene(MusicLibrary::Scene::VICTORY);
    if (track && room_.screen.stage().run)
        room_.music->play(track, {.fade_out = 3, .crossfade = true, .start_after = 1});
}

Task<> VictoryAnimator::present(bool at_once)
{
    const std::string& id = room_.screen.stage().character_id;
    if (room_.pace.hurried() || !CharacterArt::has_frames(id, CharacterAnim::VICTORY))
        co_return;
    if (!at_once)
        co_await wait(START_AFTER_SEC);
    if (!begun_ || hero_)
        co_return; // another battle has begun meanwhile

    Control& layer = *room_.widgets.anim_layer;
    CharacterArt& portrait = room_.widgets.side->character();
    const Vec2 room = layer.size();
    const Rect home{room.x * (1 - WIDTH), 0, room.x * WIDTH, room.y},
        frame = portrait.canvas_rect();
    CharacterArt& hero = layer.add<CharacterArt>();
    hero.place(home).opacity(0).to_back();
    hero_ = hero;
    // A still copy of the portrait starts exactly on its frame and flies to the figure's place,
    // while the portrait itself is hidden.
    Picture& zoom = layer.add<Picture>(portrait.texture()).place(frame);
    portrait.opacity(0);
    show_enemy();
    const Character* const who = room_.character();
    hero.play(id, who ? who->art : nullptr, CharacterAnim::VICTORY);
    hero.speed_scale(0); // holds its pose until it stands there
    // Both signals lead to the burst and the first one wins. As the figure stands still during the
    // zoom, the enemy does not burst before it has arrived.
    hero.frame_changed.connect(&hero, [this](CharacterAnim, int) { burst_enemy(); });
    hero.finished.connect(&hero, [this](CharacterAnim) { burst_enemy(); });

    const Pace& pace = room_.pace;
    // make_room may free the figure while the zoom is running.
    const Weak<CharacterArt> held = hero;
    // One after the other, or she would be seen through.
    pace.tween(hero).pause(ZOOM_SEC - SWAP_SEC).opacity(1, SWAP_SEC / 2);
    // The figure appears from .2 to .25 seconds, and only then does the copy fade, until .3.
    pace.tween(zoom).pause(ZOOM_SEC - SWAP_SEC / 2).opacity(0, SWAP_SEC / 2);
    co_await pace.tween(zoom)
        .position(home.position(), ZOOM_SEC, CUBIC_OUT)
        .size(home.size(), ZOOM_SEC, CUBIC_OUT);
    zoom.free();
    if (held)
        held->speed_scale(std::min(pace.speed(), FASTEST));
}

// ---- The enemy

void VictoryAnimator::show_enemy()
{
    const std::string boss = BossCutinView::boss_path(room_.session->setup().enemy->id);
    const Texture picture =
        Texture::exists(boss) ? Texture::load(boss) : room_.widgets.enemy_portrait->picture();
    // Without a picture there is no burst either, so seen then ends by a press or its longest
    // wait.
    if (!picture)
        return;
    Control& layer = *room_.widgets.anim_layer;
    const Vec2 room = layer.size(), pixels = picture.size();
    Control& holder = layer.add<Control>().fill();
    // Sent to the back after the figure was, so it lies behind it, even where a wide picture
    // reaches into the right half.
    holder.to_back();
    enemy_ = holder;

    const Rect box =
        Rect{0, room.y * (1 - ENEMY_HEIGHT), room.x * (1 - WIDTH), room.y * ENEMY_HEIGHT}.shrunk(
            CARD_MARGIN);
    Rect place = fitted(pixels, box);
    // Stands on the lower edge of its box, however flat the picture is.
    place.y = box.bottom() - place.h;
    const bool drawn_frame = pixels == DRAWN_FRAME;
    // Fills the whole height: a layer 900 high gives 1600 x 900.
    if (drawn_frame) // drawn for a whole screen, the boss in its left half
        place = Rect{0, 0, room.y * pixels.x / pixels.y, room.y};
    Picture& sprite = holder.add<Picture>(picture, Stretch::FILL).place(place);
    picture_ = sprite;
    if (!drawn_frame) {
        sprite.radius(CARD_RADIUS);
        Box frame;
        frame.border = 7;
        frame.border_color = GOLD;
        // The frame reaches 4 beyond the picture, so its corners need a radius larger by as much
        // to stay parallel.
        frame.radius = CARD_RADIUS + 4;
        frame.shadow = {BLACK.with_alpha(.6f), {0, 10}, 26};
        sprite.add<Panel>(frame).fill(-4).behind_parent().pointer(Pointer::IGNORE);
    }
    // Slides in from the left by .3 of its width, but by no more than .08 of the layer's.
    sprite.position(place.position() - Vec2{std::min(.3f * place.w, ENEMY_SLIDE * room.x), 0});
    room_.pace.tween(sprite)
        .position(place.position(), ZOOM_SEC, CUBIC_OUT)
        .opacity(1, .18)
        .from(0);
}

void VictoryAnimator::burst_enemy()
{
    // The flag is exchanged last, so a call without a picture does not count as a burst.
    if (!picture_ || !enemy_ || std::exchange(enemy_burst_, true))
        return;
    const FxLayer layer(*enemy_, std::min(room_.pace.speed(), FASTEST));
    const Rect place = picture_->rect();
    const float reach = enemy_->size().y;
    const float share = picture_->texture().size() == DRAWN_FRAME ? BOSS_SHARE : 1;
    DeathFx::shatter(layer, picture_->texture(), place,
                     {6, 8, {.2f * reach, .55f * reach}, .18f * reach, .8, share});
    // The middle of the part that holds the enemy: .31 of the width for a whole-screen picture,
    // otherwise .5.
    const Vec2 at = place.position() + place.size() * Vec2{share / 2, .5f};
    // Only hidden, because its holder also carries the effect and has to stay until make_room.
    picture_->hide();
    layer.burst({"star_08", at, WHITE.with_alpha(.7f), .2f * place.h, 1.1f * place.h, .35, .6f});
    layer.burst({"circle_03", at, WHITE.with_alpha(.6f), .3f * place.h, 1.4f * place.h, .45});
}

// ---- The bar

void VictoryAnimator::shatter_bar()
{
    if (!std::exchange(bar_broken_, true))
        room_.screen.start(break_bar());
}

Task<> VictoryAnimator::break_bar()
{
    co_await room_.pace.wait(BAR_DELAY_SEC);
    // clear may have come during the delay; the bar of the new battle must then stay visible.
    if (!bar_broken_)
        co_return;
    HpBar& bar = room_.widgets.enemy->bar();
    // Taken before the bar turns clear, as the pieces are cut from it. In a hurry it stays empty,
    // and the bar just vanishes with its sound.
    const Texture picture = room_.pace.hurried() ? Texture() : bar.snapshot();
    bar.opacity(0);
    room_.effects->play_sound("hp_bar_shatter");
    if (!picture)
        co_return;
    const FxLayer layer = room_.effects->layer();
    const Rect place = bar.canvas_rect();
    const float reach = layer.control().size().y;
    DeathFx::shatter(layer, picture, place, {14, 2, {.05f * reach, .3f * reach}, .35f * reach, .9});
    layer.burst(
        {"star_08", place.center(), WHITE.with_alpha(.8f), 2 * place.h, .6f * place.w, .3, .6f});
    layer.burst({"circle_03", place.center(), {1, .6f, .5f, .6f}, 2 * place.h, .8f * place.w, .4});
    room_.effects->shake(5);
}

// ---- Its end

Task<> VictoryAnimator::seen()
{
    begin();
    // The same conditions under which present shows nothing; without them this would wait for a
    // burst that does not come.
    if (room_.pace.hurried() ||
        !CharacterArt::has_frames(room_.screen.stage().character_id, CharacterAnim::VICTORY))
        co_return;
    CutScene& watcher = room_.screen.add<CutScene>(1); // hears a press
    // Whatever comes first: .9 seconds after the burst, 3.5 seconds in all, or a press.
    co_await first_of(until_burst(), wait(LONGEST_WAIT_SEC), watcher.pressed);
    watcher.free();
}

Task<> VictoryAnimator::until_burst()
{
    while (!enemy_burst_)
        co_await next_frame();
    co_await wait(AFTER_BURST_SEC);
}

// Takes the figures away but leaves the bar broken and the burst marked, so neither is shown again
// before clear.
void VictoryAnimator::make_room()
{
    begun_ = false; // whoever has not come yet stays away
    if (enemy_)
        enemy_->free();
    if (hero_)
        hero_->free();
    room_.widgets.side->character().opacity(0); // one of her at a time
}

void VictoryAnimator::clear()
{
    begun_ = bar_broken_ = enemy_burst_ = false;
    room_.widgets.enemy->bar().opacity(1);
    make_room();
    // Must come after make_room, which hides the portrait.
    room_.widgets.side->character().opacity(1);
}

} // namespace ui
