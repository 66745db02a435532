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
    /// Shows what belongs together as one, such as the cards of the opening hand, and applies each event
    /// itself. Returns how many events that were, 0 when the event stands for itself.
    kit::Task<int> animate_run(int first, int end);
    /// The events of a group that starts now run side by side: deaths of one moment, one effect's hits.
    void begin_group(int first, int end);
    void end_group();
    /// An effect that only goes on with the one before it and is not shown again.
    bool is_follower(int number) const;
    /// The event's line for the battle log; empty for most.
    std::string describe(const battle::Event& event) const;
    void log(const std::string& line);
    /// Why a command was refused, in words.
    std::string error_text(battle::CommandError error) const;

private:
    BattleRoom& room_;
};

} // namespace ui
