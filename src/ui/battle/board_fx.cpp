/*
 * Plays the passing effects of a battle: words, banners, refusals, flashes, rings, shakes and
 * their sounds. Texts are labels on the animation layer that free themselves when their tweens
 * end; other effects move or tint controls that already exist. The members remember what may still
 * be running, so that a new banner, refusal or shake ends the one before, and a new flash or
 * wobble first clears out finished ones. While the pace is hurried, rarity_burst() and
 * play_sound() do nothing.
 */
#include "ui/battle/board_fx.h"

#include "base/text.h"
#include "i18n/i18n.h"
#include "kit/drawing/painter.h"
#include "ui/app.h"
#include "ui/battle/battle_log.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/battle/header/player_side.h"
#include "ui/fx/effect_fx.h"
#include "ui/fx/rarity_fx.h"
#include "ui/fx/shake_vision_fx.h"
#include "ui/look/character_art.h"
#include "ui/look/hp_bar.h"
#include "ui/look/text_styles.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr float RISE = 46;
constexpr int MOST_LINES = 3; // of words at one place
constexpr Vec2 BANNER{880, 80};
constexpr Color REFUSAL_COLOR{1, .18f, .15f};
constexpr float WIDEST_REFUSAL = 560;
constexpr float AT_A_GLANCE = 320; // wider banners stay longer

} // namespace

void BoardFx::float_text(const std::string& text, const Color& color, Vec2 point)
{
    Control& layer = *room_.widgets.anim_layer;
    Label& label = layer.add<Label>(text);
    TextStyle style = title_style(30);
    style.color = color;
    label.style(style);
    // What happens on the board is told there, not across the panel beside it.
    const float border = room_.side_edge();
    const float room = (point.x < border ? border : layer.size().x) - label.needed_size().x;
    // The left margin is applied last: words too wide for the room run over on the right and still
    // begin where they can be read.
    label.position(
        {std::max(WORDS_MARGIN, std::min(point.x - 24, room - WORDS_MARGIN)), point.y - 20});
    label.size(label.needed_size());
    make_room_for(label);
    tween_words(label).y(label.position().y - RISE, .7).opacity(0, .4).delay(.3).free();
    // Only now, since make_room_for() walks over words_ and would find the label overlapping
    // itself.
    words_.push_back(label);
}

/// Earlier words that still stand there go up a line, and rise on from there. Long chains keep only
/// the newest.
void BoardFx::make_room_for(const Label& label)
{
    // The loop below dereferences each entry, so those already freed must go first.
    std::erase_if(words_, [](const Weak<Label>& words) { return !words; });
    Rect taken = label.rect();
    int lines = 1;
    for (auto words = words_.rbegin(); words != words_.rend(); ++words) {
        Label& earlier = **words;
        if (!taken.overlaps(earlier.rect()))
            continue;
        if (++lines > MOST_LINES) {
            earlier.free();
            continue;
        }
        taken = {earlier.position().x, taken.y - earlier.size().y, earlier.size().x,
                 earlier.size().y};
        earlier.position({taken.x, taken.y});
        tween_words(earlier).y(taken.y - RISE, .7).from(taken.y);
    }
}

void BoardFx::banner(const std::string& text, const Color& color, const std::string& detail)
{
    if (banner_)
        banner_->free();
    Label& label = room_.widgets.anim_layer->add<Label>(text);
    banner_ = label;
    TextStyle style = title_style(54);
    style.color = color;
    style.outline = 10;
    style.shadow = {BLACK.with_alpha(.8f), {}, 8, 18}; // the board is full of cards
    const Vec2 center = room_.slot(battle::ROW_ENEMY_FIELD, 2)->canvas_center();
    label.style(style).align(CENTER, CENTER).shrink_to(30);
    label.position(center - BANNER / 2).size(BANNER).opacity(0);
    // Measured in the translated text and at full size, even where the label shrinks to fit.
    const float width = text_width(tr(text), style);
    // Up to 320 wide it stays .25 s, at 820 it stays .75 s, and a detail adds .7 s.
    double reading = .25 + std::max(0.f, width - AT_A_GLANCE) / 1000;
    if (!detail.empty()) {
        // A child of the banner, so it goes when the banner is freed.
        Label& below = label.add<Label>(detail);
        below.style({.size = 24, .weight = 800, .outline = 8, .outline_color = BLACK});
        below.align(CENTER).position({0, BANNER.y}).size({BANNER.x, 34});
        reading += .7;
    }
    tween_words(label).opacity(1, .15).then().pause(reading).opacity(0, .2).free();
}

void BoardFx::tell_refusal(const std::string& text, const Rect& about)
{
    if (Label* old = refusal_.get())
        old->free();
    Control& layer = *room_.widgets.anim_layer;
    Label& notice = layer.add<Label>(text);
    notice.name("Refusal");
    notice.style(
        {.size = 26, .weight = 800, .color = REFUSAL_COLOR, .outline = 8, .outline_color = WHITE});
    // Measured unwrapped first; only a text wider than the limit is wrapped, and then its height
    // is measured again.
    Vec2 size = notice.needed_size();
    if (size.x > WIDEST_REFUSAL) {
        notice.wrap(Wrap::PHRASES).align(CENTER).size({WIDEST_REFUSAL, size.y});
        size = {WIDEST_REFUSAL, notice.needed_size().y};
    }
    // Never below 4, since std::clamp needs its upper bound to be no less than the lower one, even
    // when the notice is as wide as the layer.
    const float right = std::max(4.f, layer.size().x - size.x - 4);
    const Vec2 at{std::clamp(about.center().x - size.x / 2, 4.f, right),
                  std::max(4.f, about.y - size.y)};
    notice.place({at.x, at.y, size.x, size.y}).scale(.6f);
    // Stands .08 s for each character, but at least .55 s: 5 characters get .55 s, 20 get 1.6 s.
    tween(notice)
        .scale(1, .15, BACK_OUT)
        .then()
        .pause(std::max(.55, .08 * double(base::text_length(text))))
        .then()
        .opacity(0, .3)
        .y(at.y - 10, .3)
        .free();
    refusal_ = notice;
}

void BoardFx::stop_flash(Control& control)
{
    // Also drops entries whose control is gone or whose fade has ended, so the list does not grow.
    std::erase_if(flashes_, [&](auto& flash) {
        if (flash.first == &control)
            flash.second.stop();
        return !flash.first || flash.first == &control || !flash.second.running();
    });
}

void BoardFx::flash(Control& control, const Color& color)
{
    // An older fade would go on pulling the tint towards white against the new one.
    stop_flash(control);
    control.tint(color);
    Tween fade = room_.pace.tween(control);
    fade.tint(WHITE, .3);
    flashes_.emplace_back(Weak<Control>(control), fade);
}

void BoardFx::pop(Control& control)
{
    // Small and unseen at once, so that it does not stand there in full before the tween begins.
    control.pivot(MIDDLE).scale(.6f).opacity(0);
    room_.pace.tween(control).scale(1, .2, BACK_OUT).opacity(1, .15);
}

void BoardFx::ripple(Vec2 center, float radius, const Color& color, double delay, double seconds,
                     float width)
{
    // Captures by value because it is still called after ripple() has returned. The ring shoots
    // out and then slows: with a radius of 220 it is at 194 halfway through, while its line thins
    // evenly down to 2.
    const auto ring = [=](Painter& painter, float progress) {
        const float rest = 1 - progress;
        painter.ring({}, 12 + (radius - 12) * (1 - rest * rest * rest), 2 + (width - 2) * rest,
                     color.faded(rest));
    };
    layer().draw(center, seconds, ring, delay, 1, Blend::NORMAL);
}

void BoardFx::impact(Vec2 center, const Color& color)
{
    ripple(center, 60, WHITE, 0, .2, 40);
    ripple(center, 220, WHITE, 0, .45, 9);
    // Starts .08 s after the white ring of the same size and so trails behind it.
    ripple(center, 220, color, .08, .45, 9);
}

void BoardFx::wobble(Control& control, float strength)
{
    Vec2 home = control.position();
    std::erase_if(wobbles_, [&](Wobble& wobble) {
        if (wobble.control == &control && wobble.motion.running()) {
            wobble.motion.stop();
            home = wobble.home; // where it will come to rest, not where it is
        }
        return !wobble.control || wobble.control == &control || !wobble.motion.running();
    });
    Tween motion = room_.pace.tween(control);
    for (int step = 0; step < 5; ++step) {
        // Swings to alternate sides and dies down: a strength of 10 gives 10, -8, 6, -4, 2, and
        // then home.
        const float swing = strength * (1 - float(step) / 5) * (step % 2 == 0 ? 1 : -1);
        motion.position(home + Vec2{swing, 0}, .035).then();
    }
    motion.position(home, .035);
    wobbles_.push_back({control, home, motion});
}

void BoardFx::character_hit()
{
    CharacterArt& character = room_.widgets.side->character();
    character.speed_scale(room_.pace.speed());
    character.play_hit();
}

void BoardFx::rarity_burst(battle::Rarity rarity, Vec2 at, float scale, const Control* behind)
{
    if (room_.pace.hurried())
        return;
    RarityFx::burst(layer(), at, rarity, scale, behind);
    if (const float strength = RarityFx::shake_amount(rarity) * scale; strength > 0)
        shake(strength);
}

void BoardFx::shake(float strength)
{
    // shake() and shake_big() share this tween, so that two shakes never pull at the board
    // together.
    if (shake_)
        shake_->stop();
    shake_ = jolt(room_.pace.tween(*room_.widgets.shake_target), {}, {strength, strength});
}

void BoardFx::swing(int excess)
{
    // Made at the first swing and used again as long as it exists.
    if (!vision_) {
        ShakeVisionFx& vision = room_.screen.add<ShakeVisionFx>();
        vision.to_before(*room_.widgets.log);
        vision_ = vision;
    }
    const float speed = room_.pace.speed();
    // An excess of 4 gives 1.2; from 8 on it stays at 1.4.
    const float power = std::clamp(1 + float(excess) / 20, 1.f, 1.4f);
    vision_->play(power, room_.widgets.enemy->bar().canvas_center() + Vec2{0, 90}, speed);
    swing_sound_.stop();
    swing_sound_ = play_sound("shake_vision");
    // At double speed a second counts as half of one, so the sound fades after 1.5 s. A pace below
    // 1 does not stretch it.
    room_.screen.start(end_swing_sound(swing_sound_, 1 / std::max(1.f, speed)));
}

// Takes the voice by value: it runs on after swing() has returned, and must fade its own sound
// even when a later swing has replaced swing_sound_.
Task<> BoardFx::end_swing_sound(Voice sound, double second)
{
    co_await wait(3 * second);
    sound.fade_out(float(.5 * second));
}

void BoardFx::shake_big(float strength)
{
    constexpr int STEPS = 5;
    if (shake_)
        shake_->stop();
    Control& board = *room_.widgets.shake_target;
    shake_ = room_.pace.tween(board);
    for (int step = 0; step < STEPS; ++step) {
        // Falls quickly: a strength of 10 gives about 10, 7, 4.4, 2.3 and .8.
        const float power = strength * std::pow(1 - float(step) / STEPS, 1.6f);
        const Vec2 offset{power * random_between(.7f, 1) * (step % 2 == 0 ? 1 : -1),
                          power * random_between(-.6f, .6f)};
        // Jumps there in no time and stands still for .135 s, which makes jerks instead of a
        // smooth sway.
        shake_->position(offset, 0).then().pause(.135);
    }
    // Offsets count from the origin, where the board rests, so a shake cut short by another leaves
    // no lasting shift.
    shake_->position({}, 0);
    board.pivot(MIDDLE).scale(1.2f);
    room_.pace.tween(board).scale(1, .35, QUART_OUT);
}

void BoardFx::shake_with(const std::string& fx)
{
    const float strength = EffectFx::shake(fx);
    // Takes the big shake whatever its strength; for other effects 0 means none.
    if (fx == "big_explosion")
        shake_big(strength);
    else if (strength > 0)
        shake(strength);
}

Vec2 BoardFx::board_center() const
{
    const SlotView& middle = *room_.slot(battle::ROW_ENEMY_FIELD, 2);
    // The point 3 below the lower edge of that slot, in the middle of its width.
    return middle.canvas_center() + Vec2{0, middle.size().y / 2 + 3};
}

kit::Voice BoardFx::play_sound(const std::string& key, const battle::CardDef* card,
                               battle::Side side)
{
    // In a hurry the voice is an empty one, which swing() stops and fades like any other.
    return room_.pace.hurried() ? kit::Voice() : app().sfx.play(key, card, side);
}

} // namespace ui
