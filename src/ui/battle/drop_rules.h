#pragma once

#include "battle/command.h"
#include "ui/battle/battle_room.h"

namespace ui {

/// Which command a drop means, the zone that turns cards into AP, and taking the turn back.
class DropRules {
public:
    explicit DropRules(BattleRoom& room) : room_(room) {}

    /// Nothing when the card or the evolve button cannot be dropped there.
    std::optional<battle::BattleCommand> command_for(int hand_index, DropCell cell) const;
    bool accepts(const kit::DragData& data, DropCell cell) const;
    void drop(const kit::DragData& data, DropCell cell);
    void convert(int hand_index);
    void restore_turn();
    void open_grave();
    void open_deck();
    /// Lets the player choose one of a card's modes; -1: changed their mind.
    kit::Task<int> ask_mode(const battle::CardDef& card);

private:
    BattleRoom& room_;
};

} // namespace ui
