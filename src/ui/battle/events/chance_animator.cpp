/*
 * Shows dice and coins whose result the event already holds; nothing is decided here. Both methods
 * turn the event into a description, lay a view over the whole screen, await its show and free it.
 * When the pace is hurried, neither adds a view.
 */
#include "ui/battle/events/chance_animator.h"

#include "i18n/i18n.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/events/coin_flip.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/end_turn_button.h"
#include "ui/chance/dice_view.h"

namespace ui {

using namespace battle;

namespace {

constexpr int DEPTH = 50; // over the board and all effects

} // namespace

kit::Task<> ChanceAnimator::roll(event::DiceRolled event)
{
    DiceView::Roll roll{.face = event.face,
                        .title = event.source_card ? event.source_card->card_name : "",
                        .subtitle = tr("サイコロを振って、出た目の効果を受ける"),
                        .by_itself = true,
                        .place = room_.floor_picture()};
    for (const Chance& face : event.effect->details->chances)
        roll.outcomes.push_back(
            {face.kind == "bad" ? DiceView::Kind::BAD : DiceView::Kind::GOOD, face.label});
    // Faces count from 1: with four outcomes, 4 is shown while 0 and 5 are skipped. This must be
    // checked before roll is moved into the view.
    if (room_.pace.hurried() || roll.face < 1 || roll.face > int(roll.outcomes.size()) ||
        roll.outcomes.size() > 6)
        co_return; // nobody watches, or no die has such a face
    DiceView& view = room_.screen.add<DiceView>(std::move(roll));
    view.fill().depth(DEPTH);
    co_await view.play();
    view.free();
    // A last press meant for the die could otherwise hit the button and end the turn. The area is
    // grown a little to include a pointer just beside it.
    const kit::Rect end_turn = room_.widgets.actions->end_turn().canvas_rect();
    if (end_turn.grown(kit::SAME_PLACE).contains(kit::tree().pointer())) // it lay behind the die
        kit::tree().ignore_stray_presses();
}

kit::Task<> ChanceAnimator::toss(event::CoinTossed event)
{
    if (room_.pace.hurried())
        co_return;
    const std::vector<Chance>& sides = event.effect->details->chances;
    CoinFlip::Side up{.heads = event.heads};
    // Heads is the first chance and tails the second. With fewer than two the label stays empty,
    // and the coin then shows just its side.
    if (sides.size() >= 2) {
        const Chance& side = sides[event.heads ? 0 : 1];
        up.label = side.label;
        up.bad = side.kind == "bad";
    }
    const UnitInfo* source = room_.session->log().unit(event.source);
    // The coin lands on the cell of the unit that caused it, or in the middle of the screen if
    // there is no such unit or slot.
    const SlotView* slot = source ? room_.slot(source->row, source->column) : nullptr;
    const kit::Vec2 place = slot ? slot->canvas_center() : room_.screen.canvas_center();
    CoinFlip& coin = room_.screen.add<CoinFlip>(std::move(up));
    coin.fill().depth(DEPTH);
    co_await coin.toss(place);
    coin.free();
}

} // namespace ui
