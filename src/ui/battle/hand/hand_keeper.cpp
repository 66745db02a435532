/*
 * Keeps the fan of cards in step with what the player has been shown, while the session's hand is
 * already further on. expect turns a batch of events into shared hand state: draws in flight, lost
 * cards still on view and boosts not yet shown. open_slots, land, forget_destroyed and show_boost
 * then work these off; all but land rebuild the fan through refresh. The selection is held as a
 * card copy, because indices shift, and a place in the fan is the hand index plus the destroyed
 * cards before it. Quick repeated taps start an animation with copies of the cards.
 */
#include "ui/battle/hand/hand_keeper.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/tree/tree.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/hand/shaka_pachi_fx.h"
#include "ui/settings/game_settings.h"

#include <algorithm>

namespace ui {

using namespace battle;

namespace {

constexpr int FIDDLE_TAPS = 5;
constexpr double FIDDLE_GAP_SEC = .6;
constexpr float FIDDLE_HEIGHT = .6f; // on the screen

} // namespace

// ---- The cards

void HandKeeper::refresh()
{
    HandFan& fan = room_.widgets.hand->fan();
    HandState& hand = room_.hand_state;
    const CardList& cards = room_.session->state().hand;
    // The selected copy has left the hand. It is dropped before the new views are built from it.
    if (selected_index() < 0)
        hand.selected = NO_CARD;

    // Must be read before clear frees the views. In a hurry the map stays empty, so nothing
    // slides.
    const auto before = room_.pace.hurried() ? std::map<int, HandFan::Place>{} : fan.places();
    fan.clear();
    // These go in first, since place_of counts them in front of the hand.
    for (const CardDef* card : hand.destroyed)
        add_destroyed(*card);
    // Cards in flight are the last of the hand. With 7 cards, 3 pending and 1 opened, 5 views are
    // made: 0 to 3 are visible, 4 is a transparent gap for the card to land in, and 5 and 6 have
    // no view yet.
    const int flying = std::clamp(hand.pending_draws, 0, cards.size());
    const int shown = cards.size() - std::max(0, flying - hand.opened_draws);
    for (int index = 0; index < shown; ++index)
        add_card(index);
    for (int index = cards.size() - flying; index < shown; ++index)
        card_view(index)->opacity(0);
    fan.rebuilt(place_of(selected_index()), before);
    // The views are new and carry no marks.
    mark_exiles();
    room_.changed();
}

namespace {

/// What the mist around the enemies takes from the card's strongest blow: never its last point.
int swallowed_damage(const BattlePlan& plan, const CardDef& card, int bonus)
{
    // A value that is worked out from something else is not known here. It counts as MAX_AMOUNT,
    // so that the reduction is normally taken in full.
    int strongest = 0;
    const auto look_at = [&](const EffectList& effects) {
        for (const Effect& effect : effects)
            if (effect.trigger == Trigger::ON_CAST && effect.action == Action::DAMAGE &&
                effect.cause != DamageCause::COST)
                strongest = std::max(strongest, effect.value_from == ValueKey::NONE ? effect.value
                                                                                    : MAX_AMOUNT);
    };
    look_at(card.effects);
    for (const CardMode& mode : card.modes)
        look_at(mode.effects);
    // A blow of 3 with a bonus of 1 loses 2 to a reduction of 2, but only 3 to a reduction of 5,
    // so 1 is left. A card that deals no damage on cast loses nothing.
    return strongest > 0 ? std::clamp(strongest + bonus - 1, 0, plan.enemy_reduce) : 0;
}

} // namespace

CardInfo HandKeeper::card_info_of(CardCopyId id) const
{
    const BattleSession& session = *room_.session;
    const CardCopy& copy = session.state().cards[id];
    const CardDef& card = *copy.card;
    CardInfo info = card_info(card, copy.abilities);
    info.cost = session.card_cost(card, id);
    if (card.type == CardType::MONSTER)
        info.atk += copy.bonus_atk;
    else if (card.takes_weapon_bonus()) {
        info.damage_bonus = session.weapon_damage_bonus(id) + session.state().next_weapon_bonus;
        // The session already includes boosts whose animation is still to come. They are taken off
        // here, and the number rises when show_boost removes them from the list.
        for (const auto& [boosted, value] : room_.hand_state.boosts)
            info.damage_bonus -= boosted == id ? value : 0;
    }
    // Comes last, as it depends on the finished bonus. The result can be negative: damage 5
    // without a bonus against a reduction of 2 shows a bonus of -2.
    info.damage_bonus -= swallowed_damage(session.plan(), card, info.damage_bonus);
    const bool has_own_keywords = !copy.keywords.empty() && copy.abilities.empty();
    info.name = format("%s%s%s", copy.ghost ? tr("【霊】") : "", has_own_keywords ? "◆" : "",
                       tr(card.card_name));
    return info;
}

void HandKeeper::add_card(int index)
{
    const CardCopyId id = copy_at(index);
    const bool playable = room_.session->play_cost_error(index) == CommandError::NONE;
    CardView& view = room_.widgets.hand->fan().add_card(
        card_info_of(id), CardView::State{.index = index,
                                          .copy = id,
                                          .playable = playable,
                                          .spirit = room_.session->state().cards[id].ghost,
                                          .selected = id == room_.hand_state.selected});
    view.clicked.connect(&view, [this](int clicked) { toggle(clicked); });
    view.zoom_requested.connect(&view, [this](int at) { zoom_wanted.emit(at); });
    view.drag_started.connect(&view, [this](int at) { drag_started.emit(copy_at(at)); });
    view.rejected.connect(&view, [this](int at) { refused.emit(at); });
}

/// They lie before the hand and are only looked at.
void HandKeeper::add_destroyed(const CardDef& card)
{
    room_.widgets.hand->fan().add_card(card_info(card), CardView::State{});
}

// ---- What the card in the air takes along

void HandKeeper::mark_exiles()
{
    const CardCopyId dragged = room_.hand_state.dragged;
    // With nothing dragged the list is empty, and the loop below clears every mark.
    const CardList exiled = dragged == NO_CARD ? CardList() : room_.session->would_exile(dragged);
    const CardList& hand = room_.session->state().hand;
    // Ends at the first index without a view. The index is checked against the hand too, because
    // the views may date from before the hand changed.
    for (int index = 0; CardView* view = card_view(index); ++index)
        view->exile_mark(index < hand.size() && exiled.contains(hand[index]));
}

// ---- Selection

void HandKeeper::toggle(int index)
{
    const CardCopyId card = copy_at(index);
    select(card == room_.hand_state.selected ? NO_CARD : card);
    // Comes after the selection, because the last tap may start fiddle, which clears it again.
    count_tap();
}

void HandKeeper::select(CardCopyId card)
{
    // Stored first because selected_index looks it up from there. A copy that is not in the hand
    // ends as NO_CARD.
    room_.hand_state.selected = card;
    const int index = selected_index();
    if (index < 0)
        room_.hand_state.selected = NO_CARD;
    HandFan& fan = room_.widgets.hand->fan();
    // Without the check of index, having no selection (-1) could match views that have a negative
    // index themselves.
    for (int place = 0; place < fan.card_count(); ++place)
        fan.card(place).selected(index >= 0 && fan.card(place).index() == index);
    fan.set_selected(place_of(index));
    if (index >= 0)
        pointed.emit(index);
    room_.changed();
}

void HandKeeper::hover(int place)
{
    HandFan& fan = room_.widgets.hand->fan();
    // The fan reports a place, which counts destroyed cards, while the rest of the code works with
    // hand indices.
    room_.hand_state.hovered = place < 0 ? -1 : fan.card(place).index();
    // A selected card keeps the attention: hovering is announced only when there is none.
    if (copy_at(room_.hand_state.hovered) != NO_CARD && selected_index() < 0)
        pointed.emit(room_.hand_state.hovered);
    room_.changed();
}

CardCopyId HandKeeper::copy_at(int index) const
{
    const CardList& hand = room_.session->state().hand;
    return index >= 0 && index < hand.size() ? hand[index] : NO_CARD;
}

int HandKeeper::index_of(CardCopyId card) const
{
    if (!room_.session || card == NO_CARD)
        return -1;
    const CardList& hand = room_.session->state().hand;
    const auto found = std::find(hand.begin(), hand.end(), card);
    return found == hand.end() ? -1 : int(found - hand.begin());
}

int HandKeeper::selected_index() const
{
    return index_of(room_.hand_state.selected);
}

int HandKeeper::considered_price() const
{
    // The selected card goes before the hovered one; with neither the price is 0.
    const int selected = selected_index();
    const CardCopyId id = copy_at(selected >= 0 ? selected : room_.hand_state.hovered);
    return id == NO_CARD ? 0 : room_.session->card_cost(*room_.session->state().cards[id].card, id);
}

// ---- Playing with the cards while thinking

void HandKeeper::count_tap()
{
    const double now = kit::tree().real_time();
    // Five taps count when no gap between them exceeds 0.6 s. A longer gap makes the tap the first
    // of a new row.
    taps_ = now - last_tap_ > FIDDLE_GAP_SEC ? 1 : taps_ + 1;
    last_tap_ = now;
    if (taps_ < FIDDLE_TAPS)
        return;
    // Reset even if the conditions below refuse, so that it takes five more taps to try again.
    taps_ = 0;
    if (game_settings().shakapachi_on() && !fiddling() && !room_.pace.hurried() &&
        !room_.hand_blocked())
        fiddle();
}

void HandKeeper::fiddle()
{
    HandFan& fan = room_.widgets.hand->fan();
    std::vector<ShakaPachiFx::Card> cards;
    // The animation gets views of its own, with the place, lean and scale the cards have now. The
    // originals stay in the fan, hidden until it finishes.
    for (int place = 0; place < fan.card_count(); ++place) {
        const CardView& card = fan.card(place);
        if (card.pickable())
            cards.push_back(
                {std::make_unique<CardView>(card_info_of(copy_at(card.index())),
                                            CardView::State{.playable = card.state().playable}),
                 card.canvas_center(), card.rotation(), card.scale().x});
    }
    // Checked before anything is changed, so a hand with too few cards stays as it is.
    if (cards.size() < 2)
        return;
    select(NO_CARD);
    fan.set_hovered(-1);
    fan.hide();
    const kit::Vec2 middle{room_.side_edge() / 2, room_.screen.size().y * FIDDLE_HEIGHT};
    ShakaPachiFx& fiddle = room_.widgets.anim_layer->add<ShakaPachiFx>(std::move(cards), middle);
    fiddle.snapped.connect(&fan, [this] { room_.effects->play_sound("finger_snap"); });
    fiddle.finished.connect(&fan, [&fan] { fan.show(); });
    fiddle_ = fiddle;
}

// ---- Places

int HandKeeper::place_of(int index) const
{
    return index < 0 ? -1 : index + int(room_.hand_state.destroyed.size());
}

CardView* HandKeeper::card_view(int index) const
{
    const HandFan& fan = room_.widgets.hand->fan();
    const int place = place_of(index);
    return place >= 0 && place < fan.card_count() ? &fan.card(place) : nullptr;
}

int HandKeeper::landed_cards() const
{
    // More draws can be pending than the hand holds, hence the lower limit of 0.
    return std::max(0, room_.session->state().hand.size() - room_.hand_state.pending_draws);
}

kit::Vec2 HandKeeper::card_center(int index) const
{
    return room_.widgets.hand->fan().resting_center(place_of(index));
}

float HandKeeper::card_lean(int index) const
{
    return room_.widgets.hand->fan().resting_rotation(place_of(index));
}

void HandKeeper::expect(EventBatch batch, bool early)
{
    HandState& hand = room_.hand_state;
    // An early batch adds to what is still awaited; any other starts from nothing.
    if (!early) {
        hand.pending_draws = 0;
        hand.boosts.clear();
        hand.destroyed.clear();
    }
    // A draw adds 1 unless its reason is SELF_RETURN. Lost cards stay on view when they were
    // discarded as DESTROYED or by EFFECT, or exiled from the hand without being eaten. A boost is
    // kept by copy, looked up in the hand as it stands now, so later shifts of the index do not
    // matter.
    for (const Event& event : room_.session->log().from(batch.first)) {
        if (const event::CardDrawn* drawn = event.as<event::CardDrawn>())
            hand.pending_draws += drawn->reason != DrawReason::SELF_RETURN;
        else if (const event::CardDiscarded* discarded = event.as<event::CardDiscarded>();
                 discarded && (discarded->reason == DiscardReason::DESTROYED ||
                               discarded->reason == DiscardReason::EFFECT))
            hand.destroyed.push_back(discarded->card);
        else if (const event::CardExiled* exiled = event.as<event::CardExiled>();
                 exiled && exiled->from == Pile::HAND && !exiled->eaten)
            hand.destroyed.push_back(exiled->card);
        else if (const event::CardBoosted* boosted = event.as<event::CardBoosted>();
                 boosted && boosted->where == BoostPlace::HAND)
            hand.boosts.emplace_back(copy_at(boosted->hand_index), boosted->value);
    }
    refresh();
}

void HandKeeper::open_slots(int count)
{
    HandState& hand = room_.hand_state;
    // No more gaps than cards on their way: with 3 pending and 2 opened, opening 2 more gives 3.
    hand.opened_draws = std::min(hand.pending_draws, hand.opened_draws + count);
    refresh();
}

void HandKeeper::land(int count)
{
    HandState& hand = room_.hand_state;
    hand.pending_draws = std::max(0, hand.pending_draws - count);
    // Uses the pending count just lowered as its limit. From 3 pending and 2 opened, landing 1
    // leaves 2 and 1.
    hand.opened_draws = std::clamp(hand.opened_draws - count, 0, hand.pending_draws);
    // The views already lie in their gaps, so making them opaque is enough and the fan is not
    // rebuilt.
    for (int index = 0; index < landed_cards(); ++index)
        if (CardView* view = card_view(index))
            view->opacity(1);
    room_.changed();
}

void HandKeeper::forget_destroyed(int count)
{
    std::vector<const CardDef*>& cards = room_.hand_state.destroyed;
    // The oldest go first. The limit keeps erase within the list when count is larger.
    cards.erase(cards.begin(), cards.begin() + std::min(count, int(cards.size())));
    refresh();
}

void HandKeeper::show_boost()
{
    if (room_.hand_state.boosts.empty())
        return;
    // Once the oldest boost is off the list, card_info_of no longer subtracts it, and refresh
    // shows the higher number.
    room_.hand_state.boosts.pop_front();
    refresh();
}

} // namespace ui
