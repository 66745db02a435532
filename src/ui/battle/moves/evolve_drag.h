#pragma once

#include "battle/state/command.h"
#include "kit/machine/sound.h"
#include "ui/battle/battle_room.h"

namespace ui {

/// The evolve button carried onto a unit. Resting on one that has not evolved yet makes it a super
/// evolution at once.
class EvolveDrag {
public:
    explicit EvolveDrag(BattleRoom& room) : room_(room) {}

    void refresh(); // the button
    void begin();
    void update(double seconds);
    void end(kit::DragEnd how); // of any drag
    void evolve_selected();     // a press without a drag
    void tell_why_not();        // a press on the disabled button

    /// What letting go there would do.
    std::optional<battle::BattleCommand> command_for(DropCell cell) const;
    std::string price_text(const battle::BattleUnit& unit, bool to_super = false) const;

private:
    enum Ready { NOT_READY, EVOLVES, SUPER_EVOLVES };

    /// The player's units that may evolve now, in their order.
    std::vector<battle::UnitId> candidates() const;
    std::string button_tip(const std::vector<battle::UnitId>& candidates) const;
    battle::UnitId aimed() const { return room_.targeting_state.aimed_unit; }
    const battle::BattleUnit* unit_under_pointer() const;
    void tell_why_not_here(); // under the pointer
    void hold(const battle::BattleUnit* unit, double seconds);
    void arm(bool on);
    void show_ready(SlotView* slot, Ready ready);

    BattleRoom& room_;
    double held_ = 0; // seconds over this unit
    SlotView* ready_slot_ = nullptr;
    Ready ready_ = NOT_READY;
    kit::Voice sound_;
};

} // namespace ui
