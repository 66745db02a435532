/*
 * Rebuilds the fan from the session's state and sets the battle's buttons and deck display from
 * the room. It keeps no cards of its own: the session gives the hand, and the room gives the
 * selected copy and the draws still pending, so refresh() has to run again after these change.
 */
#include "ui/battle/hand_keeper.h"

#include "ui/battle/battle_screen.h"
#include "ui/battle/deck_view.h"
#include "ui/battle/evolve_button.h"
#include "ui/battle/hand_fan.h"

namespace ui {

using namespace battle;

void HandKeeper::refresh()
{
    HandFan& fan = *room_.widgets.hand_fan;
    const BattleState& state = room_.session->get_state();
    fan.free_children();
    int selected = -1;
    for (int i = 0; i < state.hand.size(); ++i) {
        const CardCopy& copy = state.cards[state.hand[i]];
        CardInfo info = card_info(*copy.card, copy.abilities);
        // Takes the price from the session, which is asked about this very copy, in place of the
        // one card_info filled in.
        info.cost = room_.session->card_cost(*copy.card, state.hand[i]);
        const bool playable = room_.session->play_cost_error(i) == CommandError::NONE;
        // Set before the card is added, because its State compares selected with i. Stays -1 when
        // the selected copy is not in the hand.
        if (state.hand[i] == room_.hand_state.selected)
            selected = i;
        fan.add<CardView>(std::move(info), CardView::State{.index = i,
                                                           .playable = playable,
                                                           .usable = playable,
                                                           .selected = selected == i});
    }
    fan.rebuilt(selected);
}

void HandKeeper::refresh_buttons()
{
    const BattleWidgets& widgets = room_.widgets;
    // Covers a missing session too, and the restore button asks the session only when not locked,
    // so a null one is never reached.
    const bool locked = room_.playback.playing || !room_.session || room_.session->is_finished();
    widgets.end_turn_button->enabled(!locked);
    widgets.evolve_button->enabled(false);
    widgets.restore_button->enabled(!locked && room_.session->can_restore_turn());
    widgets.deck_view->show(room_.view.deck, room_.view.fatigue_next);
}

void HandKeeper::select(CardCopyId) {}

int HandKeeper::landed_cards() const
{
    // With five cards in the engine's hand and two draws pending, three have landed.
    return room_.session->get_state().hand.size() - room_.hand_state.pending_draws;
}

kit::Vec2 HandKeeper::card_center(int index) const
{
    return room_.widgets.hand_fan->resting_center(index);
}

} // namespace ui
