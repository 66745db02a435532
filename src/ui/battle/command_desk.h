#pragma once

#include "ui/battle/battle_room.h"

namespace ui {

/// Hands the player's commands to the engine. While events still play, cards may already be played and
/// converted: the engine runs them at once, and their events wait their turn.
class CommandDesk {
public:
    explicit CommandDesk(BattleRoom& room) : room_(room) {}

    /// Ends when everything that the command caused has been shown, or at once when it was refused or queued.
    kit::Task<> submit(battle::BattleCommand command);
    /// The same for those who do not wait.
    void send(const battle::BattleCommand& command);

    /// The cards played ahead, waiting beside the board for their events.
    void pop_queue_card();
    void clear_queue_cards();

private:
    bool may_come_early(const battle::BattleCommand& command) const;
    void count_cards(EventBatch batch, bool early);

    BattleRoom& room_;
};

} // namespace ui
