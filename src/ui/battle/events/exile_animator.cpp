/*
 * Shows cards and units leaving the game: swallowed by black holes, bitten by jaws or fading at
 * their pile. For a unit the work is split, as keep_picture() must store its look before the cell
 * changes and exile_unit() later uses that picture up. For cards, exile_card() first asks
 * was_shown() whether an earlier event has already shown this one, then picks a way by where the
 * card came from. Cards of the hand that go in a row are handled together by the first event.
 */
#include "ui/battle/events/exile_animator.h"

#include "i18n/i18n.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/moves/hand_drag.h"
#include "ui/fx/black_hole_fx.h"
#include "ui/fx/jaw_fx.h"

#include <algorithm>

namespace ui {

using namespace battle;
using namespace kit;

namespace {

constexpr float CRUNCH_SCALE = 1.35f * FlyingCard::HAND_SCALE, CRUNCH_RISE = 150;
constexpr double CRUNCH_RISE_SEC = .12, CRUNCH_END_SEC = .14;
constexpr Color FAILED{1, .45f, .4f};

// Eaten cards do not count, because crunch() shows each of them by itself and they must not join a
// common swallowing.
const event::CardExiled* hand_exile(const Event& event)
{
    const event::CardExiled* exiled = event.as<event::CardExiled>();
    return exiled && exiled->from == Pile::HAND && !exiled->eaten ? exiled : nullptr;
}

/// What the teeth do to a card. It frees itself.
void squash(const Pace& pace, Control& prey, const Color& color)
{
    // The prey is flattened to about an eighth of its height while it fades, and is freed after
    // that. The caller must not use it again.
    pace.tween(prey)
        .scale(prey.scale() * Vec2{1.12f, .12f}, .12, QUAD_OUT)
        .tint(color.with_alpha(0), .16)
        .free();
}

} // namespace

void ExileAnimator::keep_picture(const Event& event)
{
    const event::UnitRemoved* removed = event.as<event::UnitRemoved>();
    if (!removed || removed->reason != RemoveReason::EXILED || room_.pace.hurried())
        return;
    // Kept under the unit's record, by which exile_unit() finds it again. The cell must still show
    // the unit at this moment.
    if (SlotView* slot = places_.slot(removed->unit))
        pictures_[removed->unit] = slot->snapshot();
}

// ---- Cards

/// Several cards of the hand go together with the first. Units, and the deck's uppermost card, were
/// seen going already.
bool ExileAnimator::was_shown(const event::CardExiled& event) const
{
    const int number = room_.playback_state.index;
    // The first event of a batch has none before it in the batch that could have shown it.
    if (number == room_.playback_state.batch.first)
        return false;
    const Event& before = room_.event(number - 1);
    if (event.from == Pile::FIELD) {
        const event::UnitRemoved* removed = before.as<event::UnitRemoved>();
        return removed && removed->reason == RemoveReason::EXILED;
    }
    if (event.from == Pile::DECK) {
        const event::DeckTopRevealed* revealed = before.as<event::DeckTopRevealed>();
        return revealed && revealed->result == RevealResult::EXILE;
    }
    // Of three hand cards exiled in a row the first finds no such event before it and shows all
    // three; the second and third find one and are passed over.
    return hand_exile(room_.event(number)) && hand_exile(before);
}

Task<> ExileAnimator::exile_card(event::CardExiled event)
{
    if (was_shown(event))
        co_return;
    // A hand card is swallowed only while hand_state.destroyed still lists cards. Otherwise it
    // fades at the graveyard, as fade_at_pile() knows just that place and the deck.
    if (event.eaten)
        co_await crunch(*event.card);
    else if (event.from == Pile::HAND && !room_.hand_state.destroyed.empty())
        co_await swallow_from_hand();
    else
        co_await fade_at_pile(*event.card, event.from);
}

Task<> ExileAnimator::fade_at_pile(const CardDef& card, Pile from)
{
    const bool from_deck = from == Pile::DECK;
    const double seconds = from_deck ? .12 : .3;
    const Vec2 at = from_deck ? flights_.deck() : flights_.graveyard();
    FlyingCard& ghost = flights_.launch(card, at, FlyingCard::HAND_SCALE);
    ghost.tint({1, .7f, 1});
    flights_.exile_text(at);
    co_await room_.pace.tween(ghost)
        .y(at.y - 60, seconds)
        .scale(1.25f * FlyingCard::HAND_SCALE, seconds)
        .tint({.8f, .4f, 1, 0}, seconds);
    ghost.free();
}

Task<> ExileAnimator::crunch(const CardDef& card)
{
    const Vec2 hand = room_.widgets.hand->fan().canvas_center(), spot = hand - Vec2{0, CRUNCH_RISE};
    const Vec2 size = FlyingCard::SIZE * CRUNCH_SCALE;
    FlyingCard& ghost = flights_.launch(card, hand, FlyingCard::HAND_SCALE);
    co_await room_.pace.tween(ghost)
        .position(spot, CRUNCH_RISE_SEC, BACK_OUT)
        .scale(CRUNCH_SCALE, CRUNCH_RISE_SEC);
    // When hurried only the teeth are left out. The sound, the text and the squashing still come,
    // so the card is freed in the same way.
    if (!room_.pace.hurried())
        JawFx::crunch(room_.effects->layer(), spot, size);
    co_await room_.pace.wait(JawFx::CRUNCH_HIT_SEC);
    room_.effects->play_sound("crunch", &card);
    room_.effects->shake_with("crunch");
    flights_.exile_text(spot - Vec2{0, size.y / 2});
    squash(room_.pace, ghost, {1.6f, .9f, 2});
    // squash() is not awaited. Its fading takes .16 seconds, and the rest is a short pause after
    // the card is gone.
    co_await room_.pace.wait(.16 + CRUNCH_END_SEC);
}

/// All cards of the hand that go in a row, each into a hole of its own.
Task<> ExileAnimator::swallow_from_hand()
{
    const std::vector<const CardDef*>& gone = room_.hand_state.destroyed;
    int count = 0;
    // Counts the unbroken run of hand exiles from this event on. It is then limited to the cards
    // listed, so that three events with two entries give 2.
    for (int number = room_.playback_state.index;
         number < room_.playback_state.batch.end && hand_exile(room_.event(number)); ++number)
        ++count;
    count = std::min(count, int(gone.size()));

    HandFan& fan = room_.widgets.hand->fan();
    if (!room_.pace.hurried()) {
        for (int place = 0; place < std::min(count, fan.card_count()); ++place) {
            CardView& view = fan.card(place);
            // Entry and place go together: the first card listed is launched from the first card
            // in the fan, and so on.
            FlyingCard& ghost =
                flights_.launch(*gone[size_t(place)], view.canvas_center(), FlyingCard::HAND_SCALE);
            ghost.rotation(view.rotation());
            // The flying copy lies exactly over the card, turned the same way, so the card itself
            // has to vanish or it would stay behind.
            view.opacity(0);
            flights_.swallow(ghost);
        }
        co_await flights_.swallowed(fan.canvas_center() - Vec2{0, CardView::SIZE.y / 2});
    }
    // This happens when hurried too, as the list must lose these cards in any case. It comes after
    // the flights because they read the same list through a reference.
    room_.hand->forget_destroyed(count);
    co_await room_.pace.wait(BlackHoleFx::CLOSE_SEC / 2);
}

// ---- Units

Task<> ExileAnimator::exile_unit(UnitRecord unit)
{
    const auto kept = pictures_.find(unit);
    const SlotView* slot = places_.slot(unit);
    // No picture was kept if playback was hurried at the removal, and then there is nothing to
    // show.
    if (kept == pictures_.end() || !slot)
        co_return;
    // The picture is moved out first, since erasing the entry would destroy it.
    const Texture picture = std::move(kept->second);
    pictures_.erase(kept);
    const Rect rect = slot->canvas_rect();
    BlackHoleFx::play(room_.effects->layer(), rect.center(), rect.size(), picture);
    co_await flights_.swallowed(rect.center() - Vec2{0, rect.h / 2});
    co_await room_.pace.wait(BlackHoleFx::CLOSE_SEC / 2);
}

/// The jaws that hung over the prey during the drag bite, else new ones.
Task<> ExileAnimator::devour(UnitRecord unit)
{
    // The jaws are taken over before anything else, so that they are sent away even when there is
    // no bite to show.
    JawFx* jaw = room_.hand_drag->take_jaw();
    SlotView* slot = places_.slot(unit);
    if (room_.pace.hurried() || !slot) {
        if (jaw)
            jaw->retreat();
        co_return;
    }
    const Rect rect = slot->canvas_rect();
    const FxLayer layer = room_.effects->layer();
    // The picture has to be taken before the cell is made invisible below. It is what the teeth
    // squash, while the cell stays in place.
    Picture& prey = layer.control().add<Picture>(slot->snapshot(), Stretch::FILL);
    prey.position(rect.position()).size(rect.size());
    room_.effects->stop_flash(*slot);
    slot->opacity(0);
    if (!jaw)
        jaw = &layer.control().add<JawFx>(rect.size());
    jaw->position(rect.center()).to_front();
    jaw->bite(layer, {.85f, .8f, .9f});
    co_await room_.pace.wait(JawFx::BITE_HIT_SEC);
    room_.effects->play_sound("crunch");
    room_.effects->shake_with("crunch");
    squash(room_.pace, prey, {2, 2, 2});
    co_await room_.pace.wait(JawFx::BITE_FADE_SEC / 2);
}

Task<> ExileAnimator::fail_to_devour(int column)
{
    if (JawFx* jaw = room_.hand_drag->take_jaw())
        jaw->retreat();
    const SlotView* slot = room_.slot(ROW_PLAYER_FIELD, column);
    // The words stand 35% of the cell's height above its centre, 42 for a height of 120. Without a
    // cell they go to the middle of the board.
    const Vec2 at = slot ? slot->canvas_center() - Vec2{0, .35f * slot->size().y}
                         : room_.effects->board_center();
    room_.effects->float_text(tr("捕食失敗!"), FAILED, at);
    co_await room_.pace.wait(.5);
}

} // namespace ui
