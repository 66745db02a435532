#pragma once

#include "battle/state/command.h"
#include "ui/battle/battle_room.h"

namespace ui {

class CardView;
class JawFx;

/// A hand card carried over the screen: where it may fall, what shows of that beforehand, and its
/// way down into AP. The selected card also goes where the player taps.
class HandDrag {
public:
    explicit HandDrag(BattleRoom& room) : room_(room) {}

    void begin(battle::CardCopyId card);
    /// Each frame while something is carried.
    void update();
    void end(kit::DragEnd how); // of any drag
    /// Every pointer event, before the controls get it.
    void hear(kit::InputEvent& event);
    /// The card was dragged, but cannot be played.
    void refuse(int hand_index);
    void drop_on_energy_zone(battle::CardCopyId card);
    /// The teeth that already wait over the unit that is eaten now; null when there are none.
    JawFx* take_jaw();

private:
    void tap(kit::InputEvent& event);
    bool play_selected_at(kit::Vec2 point);
    /// The cell under the point, or the nearest one where the point lies between cells or just
    /// beside the board.
    DropCell cell_near(kit::Vec2 point) const;
    DropCell aimed_cell(battle::CardCopyId card, kit::Vec2 point) const;
    bool plays_anywhere(battle::CardCopyId card) const;
    bool aims_at_card(const battle::BattleCommand& command) const;
    bool in_free_area(kit::Vec2 point) const;
    float convert_line() const;
    void check_convert(float y);
    void let_go(battle::CardCopyId card, kit::Vec2 at);
    void arm(bool on);
    void show_large_card();
    void show_ghost(SlotView* slot);
    void show_jaw(SlotView* slot);

    BattleRoom& room_;
    /// In the air. Its place in the hand moves while cards that were played earlier land.
    battle::CardCopyId card_ = battle::NO_CARD;
    float pressed_y_ = 0;
    bool convertible_ = false;
    bool armed_ = false; // letting go converts it
    kit::Weak<kit::Control> large_card_;
    SlotView* ghost_slot_ = nullptr;
    SlotView* jaw_slot_ = nullptr;
    kit::Weak<JawFx> jaw_; // may outlive the drag, to bite
};

} // namespace ui
