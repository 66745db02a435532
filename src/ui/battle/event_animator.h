#pragma once

#include "ui/battle/battle_room.h"
#include "battle/command.h"

namespace ui {

/// The presentation of each event: what moves, flashes, sounds and is written into the log.
class EventAnimator {
public:
    explicit EventAnimator(BattleRoom& room) : room_(room) {}

    /// Ends where the next event may begin; some of it goes on.
    kit::Task<> animate(const battle::Event& event);
    /// The event's line for the battle log; empty for most.
    std::string describe(const battle::Event& event) const;
    void log(const std::string& line);
    /// Why a command was refused, in words.
    std::string error_text(battle::CommandError error) const;

private:
    BattleRoom& room_;
};

} // namespace ui
