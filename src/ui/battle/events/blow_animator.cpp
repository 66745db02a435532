/*
 * Plays attacks and hits: the lunge or shot, the effect and sound of the blow, the shaking, a
 * short standstill, and the numbers that pop up. attack() ends when the blow lands, so that hit()
 * and damage_number() can follow for the same event. under_effect() and quiet() set state that
 * later hits read for their look and sound, so they have to be called before them. The numbers
 * keep weak references to the latest number and to the label of the running total, because
 * controls in the animation layer can be freed while this object lives on.
 */
#include "ui/battle/events/blow_animator.h"

#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/event_colors.h"
#include "ui/battle/header/player_side.h"
#include "ui/fx/effect_fx.h"
#include "ui/fx/hit_fx.h"
#include "ui/look/hp_bar.h"
#include "ui/look/text_styles.h"
#include "ui/settings/game_settings.h"
#include "ui/show_data.h"

#include <algorithm>

namespace ui {

using namespace battle;
using namespace kit;

namespace {

constexpr float LUNGE_DISTANCE = 70, SHOOT_RECOIL = 14, HIT_WOBBLE = 9;
constexpr float HERO_SHAKE = 5, LIGHT_SHAKE = 8, HEAVY_SHAKE = 18;
constexpr int LIGHT_SHAKE_FROM = 5, HEAVY_SHAKE_FROM = 10;
constexpr int HIT_STOP_FROM = 3;
constexpr int SWING_FROM = 10; // damage to the enemy, from which the whole picture swings
constexpr double HIT_STOP_SEC = .01, KILL_STOP_SEC = .01;

constexpr Color DAMAGE_NUMBER{.92f, .08f, .1f}, HEAL_NUMBER{.1f, .72f, .25f};
constexpr Color COMBO_COLOR{1, .82f, .2f}, COMBO_OUTLINE{.25f, .1f, 0};
constexpr float COMBO_SIZE = 46;
constexpr double COMBO_GAP_SEC = 1.5, COMBO_HOLD_SEC = 1;
constexpr int NUMBER_DEPTH = 16;

/// What stands beside a number that did not come from a blow.
struct DamageTag {
    DamageCause cause;
    const char* text;
    Color color;
};
// Causes that are not listed here show their number without a tag, in DAMAGE_COLOR.
constexpr DamageTag DAMAGE_TAGS[] = {
    {DamageCause::POISON, "毒", POISON_COLOR},         {DamageCause::FIRE, "炎", FIRE_COLOR},
    {DamageCause::FATIGUE, "疲労", FATIGUE_COLOR},     {DamageCause::DRAIN, "吸収", DRAIN_COLOR},
    {DamageCause::RESTORE_TURN, "戻す", DAMAGE_COLOR},
};

float damage_shake(int amount)
{
    // 4 damage gives 0, 5 to 9 give 8, and 10 or more give 18.
    return amount >= HEAVY_SHAKE_FROM ? HEAVY_SHAKE : amount >= LIGHT_SHAKE_FROM ? LIGHT_SHAKE : 0;
}

Task<> end_hit_stop(TimeFactor& time, double seconds)
{
    // Has to wait in real time: game time stands at 0 here, and a wait measured by it would never
    // end. The factor is held by reference; in the class it is declared before the routine and so
    // outlives it.
    co_await wait_real(seconds);
    time = 1;
}

} // namespace

// ---- Attacks

/// A copy of the card that can leave its cell, which stays behind, pale.
Picture& BlowAnimator::lift_off(SlotView& slot)
{
    const Rect rect = slot.canvas_rect();
    // The snapshot is taken before the slot turns pale, so the copy has full strength. Whoever
    // calls this must free the copy and set the slot's opacity back to 1.
    Picture& ghost = room_.widgets.anim_layer->add<Picture>(slot.snapshot(), Stretch::FILL);
    ghost.position({rect.x, rect.y}).size({rect.w, rect.h});
    slot.opacity(.3f);
    return ghost;
}

Task<> BlowAnimator::attack(UnitInfo attacker, EventTarget target)
{
    SlotView* slot = room_.slot(attacker.row, attacker.column);
    if (!slot)
        co_return;
    const std::string style = HitFx::style_for(attacker.card);
    const std::optional<Vec2> aim = places_.center(target);
    // A projectile needs a point to fly to. Without one, or in a hurry, the card lunges like any
    // other.
    if (EffectFx::is_projectile(style) && aim && !room_.pace.hurried()) {
        co_await shoot(*slot, attacker, style, *aim);
        co_return;
    }
    Picture& ghost = lift_off(*slot);
    const Vec2 home = ghost.position();
    // The player's units strike up the screen, towards negative y, the enemy's down.
    const Vec2 forward{0, attacker.owner == Side::PLAYER ? -LUNGE_DISTANCE : LUNGE_DISTANCE};
    // Draws back by 10 first: the factor cuts the lunge of 70 down to that.
    co_await room_.pace.tween(ghost).position(home - forward * (10 / LUNGE_DISTANCE), .06);
    co_await room_.pace.tween(ghost).position(home + forward, .1, QUAD_OUT);
    room_.effects->play_sound(attack_sound(attacker, target), attacker.card, attacker.owner);
    // Not awaited, so the hit plays while the card is still on its way home. Only then does the
    // copy go and the slot come back.
    room_.pace.tween(ghost).position(home, .14).then().call([&ghost, slot] {
        ghost.free();
        slot->opacity(1);
    });
}

/// What strikes with an effect sounds like it.
std::string BlowAnimator::attack_sound(const UnitInfo& attacker, const EventTarget& target) const
{
    // The keyword goes before the style of the card, as it does in hit_style().
    const std::string style =
        attacker.keywords.has(KeywordId::KAMAITACHI) ? "rend" : HitFx::style_for(attacker.card);
    // Styles that HitFx draws itself have no sound of their own here and fall through to the plain
    // attack sounds.
    if (const std::string sound =
            HitFx::draws(style) ? "" : app().shows->effects.default_sfx(style);
        !sound.empty())
        return sound;
    return target.kind == EventTarget::Kind::HERO ? "attack_hero" : "attack";
}

Task<> BlowAnimator::shoot(SlotView& slot, UnitInfo attacker, std::string style, Vec2 aim)
{
    const Vec2 source = slot.canvas_center();
    CardFace& face = slot.face();
    const Vec2 home = face.position();
    // The face recoils away from the target and returns while the shot is already in the air. Here
    // the card itself moves, without a copy.
    room_.pace.tween(face)
        .position(home + (source - aim).normalized() * SHOOT_RECOIL, .06)
        .then()
        .position(home, .12);
    const std::string sound = app().shows->effects.default_sfx(style);
    room_.effects->play_sound(sound.empty() ? "attack" : sound, attacker.card, attacker.owner);
    EffectFx::play(
        room_.effects->blow_layer(), style,
        {.source = source, .targets = {aim}, .board_center = room_.effects->board_center()});
    // Only the flight is awaited, so the caller goes on as the shot arrives.
    co_await room_.pace.wait(EffectFx::ARROW_FLY_SEC);
}

Task<> BlowAnimator::advance_blocked(event::AdvanceBlocked event)
{
    SlotView* slot = places_.slot(event.unit);
    if (!slot) {
        // Waits although there is nothing to show, so that the event still takes its time in the
        // sequence.
        co_await room_.pace.wait(.2);
        co_return;
    }
    room_.effects->float_text(format(tr("進めない! %d/%d"), event.fails, event.need),
                              keyword_color(KeywordId::REAR_PREP), slot->canvas_center());
    Picture& ghost = lift_off(*slot);
    const Vec2 home = ghost.position();
    // Runs 42 down the screen, bounces back to 14 and 17.5 with a jolt of 4 to each side, and
    // settles at home after .32 s in all. Unlike attack(), this is awaited to the end, so the copy
    // can be freed right after.
    co_await room_.pace.tween(ghost)
        .position(home + Vec2{0, LUNGE_DISTANCE * .6f}, .1, QUAD_IN)
        .then()
        .position(home + Vec2{-4, LUNGE_DISTANCE * .2f}, .05)
        .then()
        .position(home + Vec2{4, LUNGE_DISTANCE * .25f}, .05)
        .then()
        .position(home, .12, BACK_OUT);
    ghost.free();
    slot->opacity(1);
    co_await room_.pace.wait(.1);
}

// ---- Hits

const CardDef* BlowAnimator::source_card(int id) const
{
    // Looks in the current view, so the result is null once the unit is no longer there.
    const ViewUnit* unit = room_.view.unit(UnitId(id));
    return unit ? unit->card : nullptr;
}

void BlowAnimator::under_effect(const event::EffectTriggered* event)
{
    // Keeps a copy of the event, so the caller's own may go; what the copy points to must still
    // last until the effect is replaced or cleared.
    effect_ = event ? std::optional(*event) : std::nullopt;
}

std::string BlowAnimator::hit_style(const event::Damage& event) const
{
    // The card gives the style unless a wish overrides it.
    const CardDef* card = source_card(event.source_id);
    std::string wish;
    switch (event.cause) {
    case DamageCause::ATTACK:
        if (const ViewUnit* unit = room_.view.unit(UnitId(event.source_id));
            unit && unit->keywords.has(KeywordId::KAMAITACHI))
            wish = "rend";
        break;
    case DamageCause::COUNTER:
        break;
    case DamageCause::EFFECT:
        if (effect_) {
            // The order counts: a hit_fx of the effect wins. Without one, an fx other than "pulse"
            // means the effect draws the hit itself, and nothing is added. With neither, or with
            // "pulse", the card the effect came from decides.
            wish = effect_->effect->details->hit_fx;
            const std::string& drawn = effect_->effect->details->fx;
            if (wish.empty() && !drawn.empty() && drawn != "pulse")
                return {}; // what the effect draws is the hit
            card = effect_->source_card;
        }
        break;
    case DamageCause::HADO:
    case DamageCause::SHOCKWAVE:
        wish = "impact";
        break;
    case DamageCause::FIRE:
        // Fire looks the same whichever card it came from.
        return "burn";
    default:
        // Poison, fatigue and the other causes left over show only their number.
        return {};
    }
    const std::string style = HitFx::style_for(card, wish);
    // "none" is a style a card can ask for; callers know only the empty string for it.
    return style == "none" ? "" : style;
}

void BlowAnimator::hit(const event::Damage& event)
{
    if (room_.pace.hurried() || event.amount <= 0 || event.target.kind == EventTarget::Kind::NONE)
        return;
    const bool on_hero = event.target.kind == EventTarget::Kind::HERO;
    const UnitInfo* unit = room_.session->log().unit(event.target);
    // A hero's side stands in the target, a unit's in its record in the log.
    const Side struck = on_hero ? event.target.owner : unit->owner;
    const std::string style = hit_style(event);
    hit_sound(event, style, opponent(struck));

    // The strongest reason to shake wins, they do not add up: 2 damage to a hero shakes by 5, 7
    // damage by 8. The style of the hit may raise it further below.
    float shake = std::max(damage_shake(event.amount), on_hero ? HERO_SHAKE : 0);
    if (const std::optional<Vec2> point = places_.center(event.target)) {
        if (on_hero && struck == Side::PLAYER)
            room_.effects->character_hit();
        else if (!on_hero)
            squash(places_.slot(event.target.unit)->face());
        shake = std::max(shake, show_hit_style(event, style, *point));
    }
    const bool swings = on_hero && struck == Side::ENEMY && event.amount >= SWING_FROM;
    // With flashy effects off, even a blow of 12 to the enemy hero shakes by 5 instead of 18.
    if (on_hero && struck == Side::ENEMY && !game_settings().flashy_fx_on())
        shake = std::min(shake, HERO_SHAKE);
    // The swing takes the place of the shake. It grows with the damage above the threshold: 13
    // damage swings by 3.
    if (swings && game_settings().flashy_fx_on())
        room_.effects->swing(event.amount - SWING_FROM);
    else if (shake > 0)
        room_.effects->shake(shake);

    const bool lethal = event.remaining <= 0;
    // A lethal hit stops time even below 3 damage, and for twice as long: .02 s instead of .01.
    if (event.amount >= HIT_STOP_FROM || lethal)
        hit_stop(HIT_STOP_SEC + (lethal ? KILL_STOP_SEC : 0));
}

/// Gives way to the blow, then stands again.
void BlowAnimator::squash(CardFace& face)
{
    room_.effects->wobble(face, HIT_WOBBLE);
    face.scale({1.08f, .92f});
    // Stays squashed for .12 s, then springs back.
    room_.pace.tween(face).pause(.12).scale(1, .1, BACK_OUT);
}

/// An attack was already heard when it set off.
void BlowAnimator::hit_sound(const event::Damage& event, const std::string& style,
                             Side striker) const
{
    if (event.cause == DamageCause::ATTACK || quiet_)
        return;
    const std::string sound = HitFx::draws(style) ? "" : app().shows->effects.default_sfx(style);
    if (sound.empty())
        room_.effects->play_sound("damage", nullptr, striker);
    else
        room_.effects->play_sound(sound,
                                  event.cause == DamageCause::EFFECT && effect_
                                      ? effect_->source_card
                                      : source_card(event.source_id),
                                  striker);
}

float BlowAnimator::show_hit_style(const event::Damage& event, const std::string& style,
                                   Vec2 point) const
{
    const FxLayer layer = room_.effects->blow_layer();
    // Also the way for a style that EffectFx does not know. Such a hit adds no shake of its own,
    // and the one from the damage stays.
    if (HitFx::draws(style) || !EffectFx::has_fx(style)) {
        const HitSize size = HitFx::size_for(event.amount);
        HitFx::play(layer, style, size, point);
        return HitFx::draws(style) ? HitFx::shake(size) : 0;
    }
    // Only an attack has sent its shot ahead, in shoot(). A counter with the same style has not,
    // and is drawn here.
    const bool flown = EffectFx::is_projectile(style) && event.cause == DamageCause::ATTACK;
    if (!flown) { // otherwise the shot has drawn it
        // Effects have no flight from a unit here; they start and end at the point struck. So does
        // a hit whose source has no slot.
        const SlotView* source =
            event.cause == DamageCause::EFFECT ? nullptr : room_.slot_of(UnitId(event.source_id));
        EffectFx::play(layer, style,
                       {.source = source ? source->canvas_center() : point,
                        .targets = {point},
                        .board_center = room_.effects->board_center()});
    }
    return EffectFx::shake(style);
}

/// All game time stands still for a moment, on the player's clock.
void BlowAnimator::hit_stop(double seconds)
{
    // The end of an earlier stop has to go first, or it would set time running in the middle of
    // this one.
    hit_stop_end_.stop();
    time_ = 0;
    // A faster pace shortens the stop: at speed 2, .02 s become .01. A speed below 1 does not
    // lengthen it.
    hit_stop_end_ =
        room_.screen.start(end_hit_stop(time_, seconds / std::max(1.f, room_.pace.speed())));
}

// ---- Numbers

int BlowAnimator::number_size(int amount)
{
    // 1 damage gives 64, 5 give 96, and from 9 on it stays at 128.
    return std::min(64 + std::max(0, amount - 1) * 8, 128);
}

Task<> BlowAnimator::damage_number(event::Damage event)
{
    Color color = DAMAGE_COLOR;
    std::string tag;
    for (const DamageTag& entry : DAMAGE_TAGS)
        if (entry.cause == event.cause) {
            color = entry.color;
            tag = tr(entry.text);
        }
    // Without a tag the text would begin with a space, which trimmed() takes away.
    if (event.bonus > 0)
        tag = trimmed(format(tr("%s 武器+%d"), tag, event.bonus));

    if (event.target.kind == EventTarget::Kind::HERO) {
        const Side hero = event.target.owner;
        // For the player's hero the whole window flashes, for the enemy's only the bar.
        room_.effects->flash(
            hero == Side::PLAYER ? room_.widgets.side->window() : places_.bar(hero), color);
        const Vec2 place = hero_number_place(hero);
        show_number({event.amount, DAMAGE_NUMBER, place, tag, color});
        count_combo(event.target, event.amount, place);
    } else if (SlotView* slot = places_.slot(event.target.unit)) {
        room_.effects->flash(*slot, color);
        show_number({event.amount, DAMAGE_NUMBER, slot->canvas_center(), tag, color});
        count_combo(event.target, event.amount, slot->canvas_center());
    }
    // The wait is the same when the target has no place on the board, so the pace of events does
    // not change.
    co_await room_.pace.wait(.4);
}

Task<> BlowAnimator::heal_number(event::Healed event)
{
    if (Control* control = places_.control(event.target)) {
        room_.effects->flash(*control, HEAL_COLOR);
        const bool on_hero = event.target.kind == EventTarget::Kind::HERO;
        // Healing takes no part in the running total.
        show_number({event.amount, HEAL_NUMBER,
                     on_hero ? hero_number_place(event.target.owner) : control->canvas_center(), "",
                     HEAL_COLOR});
    }
    co_await room_.pace.wait(.3);
}

Vec2 BlowAnimator::hero_number_place(Side hero) const
{
    const Rect bar = places_.bar(hero).canvas_rect();
    // The player's number stands 110 below the middle of the bar, the enemy's right on it.
    return hero == Side::PLAYER ? Vec2{bar.x + bar.w / 2, bar.y + bar.h / 2 + 110} : bar.center();
}

void BlowAnimator::show_number(const Number& number)
{
    const float size = float(number_size(number.amount));
    const Vec2 room = room_.widgets.anim_layer->size();
    // Room to keep free at the edges, so that large numbers and their tags are not cut off. For 1
    // damage it is 51 at the sides and 38 above, or 78 with a tag.
    const float side = size * .8f, above = size * .6f + (number.tag.empty() ? 0 : 40);
    // The holder has no size and marks the middle; the labels are laid out around it, so that they
    // grow and fade as one.
    Control& holder = room_.widgets.anim_layer->add<Control>();
    holder.position({std::clamp(number.at.x, side, room.x - side),
                     std::clamp(number.at.y, above, room.y - above)});
    holder.depth(NUMBER_DEPTH);

    TextStyle style{.size = size, .font = Font::NUMBER, .color = number.color};
    // Grows with the digits but is never thinner than 10: size 64 gives 10, size 128 gives 21.
    style.outline = std::max(10.f, std::floor(size / 6));
    style.outline_color = WHITE;
    const Vec2 box{size * 4, size * 1.4f};
    holder.add<Label>(std::to_string(number.amount))
        .style(style)
        .align(CENTER, CENTER)
        .size(box)
        .position(-box / 2);
    if (!number.tag.empty()) {
        TextStyle tag = title_style(26);
        tag.color = number.tag_color;
        holder.add<Label>()
            .as_typed(number.tag)
            .style(tag)
            .align(CENTER, CENTER)
            .size({300, 36})
            .position({-150, -size / 2 - 40});
    }

    holder.scale(1.35f);
    room_.pace.tween(holder).scale(1, .12, BACK_OUT);
    // Holds for .35 s, fades for .45, then frees itself, so nobody has to clean up.
    room_.effects->tween_words(holder).pause(.35).opacity(0, .45).free();
    // In a quick row of hits each number makes room for the next.
    if (number_ && (number_->position() - holder.position()).length() < size / 2)
        number_->free();
    number_ = holder;
}

void BlowAnimator::count_combo(const EventTarget& target, int amount, Vec2 number_place)
{
    if (room_.pace.hurried())
        return;
    const UnitInfo* unit = room_.session->log().unit(target);
    // Both heroes come out as NO_UNIT, which is why the side is compared too when there is no
    // unit.
    const UnitId id = unit ? unit->id : NO_UNIT;
    // Real time, so that hit stops do not stretch the gap allowed between two hits.
    const double now = tree().real_time();
    const bool goes_on = combo_.turn == room_.view.turn && combo_.unit == id &&
                         (unit || combo_.hero == target.owner) &&
                         now - combo_.last_hit <= COMBO_GAP_SEC / std::max(1.f, room_.pace.speed());
    if (!goes_on)
        combo_ = {.turn = room_.view.turn, .hero = target.owner, .unit = id};
    combo_.total += amount;
    combo_.last_hit = now;
    // The first hit only counts. After hits of 3 and 4 the second one shows a total of 7.
    if (++combo_.hits < 2)
        return;

    // Made once and kept: the label fades to nothing after each row of hits instead of being
    // freed.
    if (!combo_label_) {
        Label& made = room_.widgets.anim_layer->add<Label>();
        made.style({.size = COMBO_SIZE,
                    .font = Font::NUMBER,
                    .color = COMBO_COLOR,
                    .outline = 12,
                    .outline_color = COMBO_OUTLINE});
        made.align(CENTER, CENTER).size({360, COMBO_SIZE * 1.4f}).depth(NUMBER_DEPTH);
        combo_label_ = made;
    }
    Label& label = *combo_label_;
    // Clears the lower half of the number, which grows with the damage: 1 damage puts the total
    // about 60 below its middle. The line after next keeps it above the bottom edge.
    const float below = float(number_size(amount)) * .5f + COMBO_SIZE * .6f;
    const float lowest = room_.widgets.anim_layer->size().y - COMBO_SIZE;
    const Vec2 center{number_place.x, std::min(number_place.y + below, lowest)};
    label.as_typed(format(tr("合計 %d!"), combo_.total))
        .position(center - label.size() / 2)
        .opacity(1)
        .scale(1.4f);
    // The old motion may be fading the label already and would go on hiding the new total.
    if (combo_motion_)
        combo_motion_->stop();
    combo_motion_ = room_.pace.tween(label);
    combo_motion_->scale(1, .15, BACK_OUT).then().pause(COMBO_HOLD_SEC).opacity(0, .35);
}

} // namespace ui
