#pragma once

#include "ui/battle/battle_room.h"
#include "ui/card/card_face.h"

namespace ui {

class CardView;
class ShakaPachiFx;

/// Fills the fan from the engine's hand, and keeps the selection.
class HandKeeper {
public:
    // Of cards by their places in the hand.
    kit::Signal<int> pointed; // at, or selected
    kit::Signal<int> zoom_wanted;
    kit::Signal<int> refused; // dragged, but it cannot be played
    kit::Signal<battle::CardCopyId> drag_started;

    explicit HandKeeper(BattleRoom& room) : room_(room) {}

    /// Makes all cards anew.
    void refresh();

    /// Where a played card goes is then one tap away. NO_CARD: none.
    void select(battle::CardCopyId card);
    int selected_index() const; // -1: none
    void hover(int place);      // in the fan; -1: none
    /// The price of the selected card, else of the one under the pointer; 0: none.
    int considered_price() const;
    /// What the hand shows of a card.
    CardInfo card_info_of(battle::CardCopyId card) const;
    battle::CardCopyId copy_at(int index) const; // NO_CARD outside the hand
    int index_of(battle::CardCopyId card) const; // -1: not in the hand

    /// How many of the engine's cards already lie in the hand, for flights that land there.
    int landed_cards() const;
    kit::Vec2 card_center(int index) const; // on the canvas
    float card_lean(int index) const;       // radians
    /// The engine's hand is ahead of the shown one: drawn cards are still to fly in, destroyed ones
    /// are still to go. Early: other events still play.
    void expect(EventBatch batch, bool early = false);
    /// Makes room for drawn cards, which stay invisible until they land.
    void open_slots(int count);
    void land(int count);
    /// The first of the cards that were still shown, though the engine has taken them away, go.
    void forget_destroyed(int count);
    /// The next of the boosts that the engine has given already.
    void show_boost();
    /// Null when it does not show.
    CardView* card_view(int index) const;

    /// Marks what the card in the air would exile.
    void mark_exiles();
    /// The player fiddles with the cards.
    bool fiddling() const { return bool(fiddle_); }

private:
    void add_card(int index);
    void add_destroyed(const battle::CardDef& card);
    void toggle(int index);
    void count_tap();
    void fiddle();
    int place_of(int index) const;

    BattleRoom& room_;
    int taps_ = 0; // quick ones, one after the other
    double last_tap_ = 0;
    kit::Weak<ShakaPachiFx> fiddle_;
};

} // namespace ui
