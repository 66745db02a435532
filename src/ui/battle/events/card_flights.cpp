/*
 * Puts flying card pictures on the animation layer and gives their flights shared start and
 * landing points, the draw sound, the light of a rarity and the black hole. An exile takes two
 * calls: swallow() starts the hole and the card's fall and returns at once, while swallowed() is
 * awaited for the sound, the shake and the words. Nothing is stored here but the room, so calls do
 * not depend on each other's state.
 */
#include "ui/battle/events/card_flights.h"

#include "i18n/i18n.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/hand/deck_view.h"
#include "ui/battle/hand/grave_view.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/action_row.h"
#include "ui/fx/black_hole_fx.h"
#include "ui/fx/rarity_fx.h"

namespace ui {

using namespace kit;

FlyingCard& CardFlights::launch(const CardInfo& info, Vec2 at, float scale, bool face_up) const
{
    return room_.widgets.anim_layer->add<FlyingCard>(info, face_up).position(at).scale(scale);
}

CardInfo CardFlights::info_in_hand(const battle::CardDef& card, int hand_index) const
{
    // The copy in that place counts only if it still is this very card, compared by address;
    // otherwise the plain card is shown. NO_CARD is ruled out first because it must not be used as
    // an index.
    const battle::CardCopyId copy = room_.hand->copy_at(hand_index);
    const bool is_it = copy != battle::NO_CARD && room_.session->state().cards[copy].card == &card;
    return is_it ? room_.hand->card_info_of(copy) : card_info(card);
}

Vec2 CardFlights::deck() const
{
    return room_.widgets.hand->deck().pile_rect().center();
}

Vec2 CardFlights::graveyard() const
{
    return room_.widgets.actions->grave().canvas_center();
}

Vec2 CardFlights::pile(battle::Pile pile) const
{
    return pile == battle::Pile::GRAVEYARD ? graveyard() : deck();
}

Vec2 CardFlights::middle() const
{
    return {room_.side_edge() / 2, room_.screen.size().y / 2};
}

void CardFlights::play_draw_sound(const battle::CardDef& card) const
{
    const std::string_view rarity = battle::name_of(card.rarity);
    room_.effects->play_sound(
        RarityFx::has_fx(card.rarity) ? "draw_" + std::string(rarity) : "draw", &card);
}

void CardFlights::burst(const FlyingCard& card, battle::Rarity rarity, float scale) const
{
    room_.effects->rarity_burst(rarity, card.position(), scale, &card);
}

void CardFlights::swallow(FlyingCard& card) const
{
    // Hole and shrinking both follow the size at which the card flew: at scale .66 it ends at
    // .033.
    const float scale = card.scale().x;
    BlackHoleFx::play(room_.effects->layer(), card.position(), FlyingCard::SIZE * scale);
    card.to_front();
    // The card makes one and a half turns (3 * PI) from its present angle and fades to alpha 0.
    // The tween then frees it, so a caller must not use the reference after that.
    room_.pace.tween(card)
        .pause(BlackHoleFx::OPEN_SEC)
        .rotation(card.rotation() + 3 * PI, BlackHoleFx::PULL_SEC, QUAD_IN)
        .scale(.05f * scale, BlackHoleFx::PULL_SEC, QUAD_IN)
        .tint({.6f, .3f, 1, 0}, BlackHoleFx::PULL_SEC)
        .free();
}

Task<> CardFlights::swallowed(Vec2 at) const
{
    // No card is passed in, so one call can serve several holes opened together.
    room_.effects->play_sound("black_hole");
    co_await room_.pace.wait(BlackHoleFx::HIT_SEC);
    room_.effects->shake_with("black_hole");
    exile_text(at);
}

void CardFlights::exile_text(Vec2 at) const
{
    room_.effects->float_text(tr("消滅"), EXILE_COLOR, at);
}

} // namespace ui
