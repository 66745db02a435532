/*
 * Animates cards from being played to standing on the board. play() flies a spell to its goal
 * through cast(), but for a unit it merely notes the card in coming_ and returns. The arrive()
 * that follows compares the new unit with coming_: a match drops onto its cell through drop() and
 * land(), while others just pop up. So play() has to run before arrive(), and coming_ lasts for
 * one arrival. Waits and most tweens go through the room's pace, and the larger shows are left out
 * when it is hurried.
 */
#include "ui/battle/events/cast_animator.h"

#include "ui/app.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/event_colors.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/battle/moves/drop_rules.h"
#include "ui/fx/play_fx.h"
#include "ui/fx/rarity_fx.h"
#include "ui/look/hp_bar.h"
#include "ui/look/palette.h"
#include "ui/sound/music_player.h"

namespace ui {

using namespace battle;
using namespace kit;

namespace {

constexpr double RISE_SEC = .14, LOOK_SEC = .1, FLY_SEC = .13; // of a spell's card
constexpr double FALL_SEC = .13, SETTLE_SEC = .22;
constexpr float BOARD_SCALE = .6f; // of a rarity's lights around a cell

/// Thuds on the table get heavier with the card.
constexpr float LANDING_SHAKES[] = {2, 3, 4, 6, 9};

/// Dust leaves the card's lower edge to both sides.
void raise_dust(const FxLayer& layer, Vec2 at, Vec2 size, float weight)
{
    // The two directions, -14 and -166, mirror each other across the vertical, so the clouds part
    // evenly. Weight adds to amount, width and speed: a weight of 3 gives 8 puffs on each side.
    for (const float side : {-1.f, 1.f})
        layer.spray(at + Vec2{side * size.x * .3f, size.y * .46f},
                    {.picture = "smoke_04",
                     .amount = 5 + int(weight),
                     .lifetime = .5f,
                     .widths = {44 + 4 * weight, 84 + 8 * weight},
                     .from = {.shape = Emission::RECT, .extents = {size.x * .2f, 3}},
                     .direction = side > 0 ? -14.f : -166.f,
                     .spread = 24,
                     .speed = {70, 170 + 14 * weight},
                     .gravity = {0, -40},
                     .damping = {160, 260},
                     .spin = {-60, 60},
                     .sizes = {.5f, 1, 1.25f},
                     .colors = {{0, {1, .92f, .8f, .95f}},
                                {.35f, {.9f, .8f, .72f, .6f}},
                                {1, {.6f, .5f, .5f, 0}}},
                     .glows = false});
}

/// What a flying card leaves in the air. It catches up with the card and fades.
void draw_trail(const FxLayer& layer, Vec2 from, Vec2 to, const Color& color, double seconds)
{
    // The drawing lives 2.2 times as long as the flight, so the streak can catch up after the card
    // has landed. For a flight of .13 s that is about .29 s.
    layer.draw(from, seconds * 2.2, [=](Painter& painter, float progress) {
        // The head reaches 1 when the card lands, at progress 1 / 2.2, and is squared below to
        // match the card's QUAD_IN flight. The tail starts slower: at progress .2 the head is at
        // .19 of the way and the tail at .02. Both are at the goal when progress is 1.
        const float head = std::min(1.f, progress * 2.2f), tail = progress * progress;
        const Vec2 line[] = {(to - from) * (tail * head), (to - from) * (head * head)};
        const Color colors[] = {color.with_alpha(0), color.lightened(.4f).faded(1 - progress)};
        painter.polyline(line,
                         {.width = 26 * (1 - progress) + 4, .round_ends = true, .colors = colors});
    });
}

} // namespace

// ---- Spells

Task<> CastAnimator::play(event::CardPlayed event, bool introduced)
{
    // A negative column means that the card takes no cell. A spell also clears coming_, so a unit
    // it summons is not mistaken for a card played earlier.
    const bool spell = event.column < 0;
    coming_ = spell ? nullptr : event.card;
    if (!spell)
        co_return;
    // Asked before the check for haste, so take_spell_spot() is called for a spell even when its
    // flight is skipped. aim() fills in when it has no spot to give.
    const Vec2 goal = room_.drops->take_spell_spot(*event.card).value_or(aim(event));
    if (!room_.pace.hurried())
        co_await cast(event.card, goal, introduced);
}

void CastAnimator::change_music(const CardDef& card) const
{
    // The value "none" keeps the present music even for a game changer. An empty name, an unknown
    // track or a missing sound file all lead to the shared piece instead.
    const std::string& own = card.bgm;
    if (!is_game_changer(card.rarity) || own == "none")
        return;
    const Track* track = own.empty() ? nullptr : app().music.track(own);
    if (!track || !Sound::exists(track->file))
        track = app().music.scene(MusicLibrary::Scene::GAME_CHANGER);
    if (track)
        room_.music->play(track, {.fade_out = 1.2});
}

Vec2 CastAnimator::aim(const event::CardPlayed& event) const
{
    // The hero is tested before the slots because it has a health bar and no cell. A target
    // without a slot gets the middle of the board.
    if (event.target_unit_id == int(ENEMY_HERO))
        return room_.widgets.enemy->bar().canvas_center();
    const SlotView* slot = room_.slot_of(UnitId(event.target_unit_id));
    return slot ? slot->canvas_center() : room_.effects->board_center();
}

Task<> CastAnimator::cast(const CardDef* card, Vec2 goal, bool introduced)
{
    const Color color = rarity_tint(card->rarity);
    const FxLayer layer = room_.effects->layer();
    const Vec2 half = CardView::SIZE / 2;
    const Vec2 hand = room_.widgets.hand->fan().canvas_center();
    const Vec2 row = room_.slot(ROW_PLAYER_FIELD, 2)->canvas_center();
    // The card stops 35% of the way from the hand to the goal: from x 600 towards 1000 it is held
    // up at 740. These points are centers, so half a card is taken off wherever the face is
    // positioned.
    const Vec2 shown{mix(hand.x, goal.x, .35f), row.y}; // below the enemies

    room_.effects->play_sound("play_" + std::string(name_of(card->rarity)), card);
    CardFace& face = layer.control().add<CardFace>(card_info(*card), CardView::TEXT_SCALE);
    face.position(hand - half).size(CardView::SIZE).scale(.7f).opacity(0);
    // The face may be gone after any co_await below, for instance with its layer. The weak handle
    // is therefore tested before the face is touched again.
    const Weak<CardFace> held = face;
    co_await room_.pace.tween(face)
        .position(shown - half, RISE_SEC, QUAD_OUT)
        .scale(1.12f, RISE_SEC, BACK_OUT)
        .opacity(1, RISE_SEC / 2);
    if (is_special(card->rarity)) {
        // The scene that introduced the card has told its name already, so the banner would repeat
        // it.
        if (!introduced)
            room_.effects->banner(card->card_name, color);
        RarityFx::burst(layer, shown, card->rarity, .8f, held.get(), false);
    }
    // Rarer cards are held up longer, by .8 s for each unit of the hold bonus.
    co_await room_.pace.wait(LOOK_SEC + .8 * RarityFx::hold_bonus(card->rarity));
    if (!held)
        co_return;
    // Trail and card get the same duration, otherwise the head of the streak would part from the
    // card.
    draw_trail(layer, shown, goal, color, FLY_SEC);
    // The tilt grows with the sideways distance and leans towards the goal: 450 to the right gives
    // half a radian.
    co_await room_.pace.tween(face)
        .position(goal - half, FLY_SEC, QUAD_IN)
        .scale(.25f, FLY_SEC, QUAD_IN)
        .rotation((goal.x - shown.x) / 900, FLY_SEC);
    if (held)
        face.free();
    // The card's own effect replaces the common flares and the shake.
    if (play_own_fx(*card, goal, 1))
        co_return;
    layer.burst({"flare_01", goal, color.lightened(.3f), 60, 260, .3});
    layer.burst({"circle_02", goal, color, 30, 190, .32});
    if (const float shake = RarityFx::shake_amount(card->rarity); shake > 0)
        room_.effects->shake(shake);
}

bool CastAnimator::play_own_fx(const CardDef& card, Vec2 at, float scale)
{
    // False tells the caller to show its usual effect instead. That covers haste, a card without a
    // look, a look without an effect and an effect that PlayFx does not start; the sound waits
    // until it has started.
    const auto look = app().looks.find(card.id);
    if (room_.pace.hurried() || look == app().looks.end() || !look->second.play_fx)
        return false;
    const CardPlayFx& fx = *look->second.play_fx;
    if (!PlayFx::play(room_.effects->layer(), at, fx.id, fx.color, scale))
        return false;
    room_.effects->play_sound(PlayFx::sfx_key(fx.id), &card);
    return true;
}

// ---- Units

Task<> CastAnimator::announce(UnitRecord unit)
{
    // A unit without a slot is not popped, but the pause still follows.
    if (SlotView* slot = places_.slot(unit))
        room_.effects->pop(*slot);
    co_await room_.pace.wait(SETTLE_SEC);
}

Task<> CastAnimator::arrive(UnitRecord record, std::string words, Color color)
{
    // A copy, so that the data stays valid while this coroutine is suspended, whatever happens to
    // the log.
    const UnitInfo unit = *room_.session->log().unit(record);
    const bool played = unit.owner == Side::PLAYER && coming_ && unit.card->id == coming_->id;
    // Cleared whether or not it matched. If the played unit brings along a second one of the same
    // card, that one pops up and does not drop as if played too.
    coming_ = nullptr;
    SlotView* slot = places_.slot(record);
    if (slot && !words.empty())
        room_.effects->float_text(words, color, slot->canvas_center());
    if (slot && played && !room_.pace.hurried()) {
        // drop() makes its own sounds through land(), so "place" is played here just for the other
        // ways of arriving.
        co_await drop(slot, unit);
    } else {
        if (slot)
            room_.effects->pop(*slot);
        room_.effects->play_sound("place", unit.card, unit.owner);
    }
    if (slot && is_special(unit.card->rarity)) {
        celebrate(*unit.card, unit.owner, slot->canvas_center(), BOARD_SCALE);
        // celebrate() does not wait for its lights; this pause gives them time, and more of it to
        // rarer cards.
        co_await room_.pace.wait(.12 + .8 * RarityFx::hold_bonus(unit.card->rarity));
    }
    co_await room_.pace.wait(SETTLE_SEC);
}

Task<> CastAnimator::drop(SlotView* slot, UnitInfo unit)
{
    CardFace& face = slot->face();
    const Vec2 home = face.position();
    // The face starts 70 above its home, enlarged and unseen, and is raised in depth so that it
    // falls over its neighbors. Only the face moves; the slot itself stays where it is.
    face.depth(2).position(home - Vec2{0, 70}).scale(1.7f).opacity(0);
    co_await room_.pace.tween(face)
        .position(home, FALL_SEC, QUAD_IN)
        .scale(1, FALL_SEC, QUAD_IN)
        .opacity(1, FALL_SEC / 2);
    // Set outright so that the face ends exactly at home and back at its usual depth, even if the
    // tween was cut short.
    face.depth(0).position(home).scale(1).opacity(1);
    land(*unit.card, slot->canvas_center(), slot->size());
    // The cell is squashed by the impact and springs back. This is not awaited: the .2 s fit into
    // the SETTLE_SEC with which arrive() ends.
    slot->scale({1.06f, .9f});
    room_.pace.tween(*slot).scale(1, .2, BACK_OUT);
}

/// The card hits the table.
void CastAnimator::land(const CardDef& card, Vec2 at, Vec2 size)
{
    const int rank = int(card.rarity);
    // A card of rank 2 raises dust of weight 3 and shakes by 4. The rank is clamped for the shake
    // because the table has five entries.
    raise_dust(room_.effects->layer(), at, size, float(rank) * 1.5f);
    room_.effects->shake(LANDING_SHAKES[std::clamp(rank, 0, 4)]);
    // The effect is sized for a cell 120 high, so a cell of 180 gets it at 1.5.
    if (play_own_fx(card, at, size.y / 120))
        return;
    room_.effects->play_sound("place", &card);
    // Special cards are left out because arrive() calls celebrate() right after the drop, which
    // plays this same sound.
    if (!is_special(card.rarity))
        room_.effects->play_sound("play_" + std::string(name_of(card.rarity)), &card);
}

void CastAnimator::celebrate(const CardDef& card, Side side, Vec2 at, float scale)
{
    if (room_.pace.hurried())
        return;
    room_.effects->play_sound("play_" + std::string(name_of(card.rarity)), &card, side);
    room_.effects->rarity_burst(card.rarity, at, scale);
}

} // namespace ui
