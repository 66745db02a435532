#pragma once

#include "ui/battle/battle_room.h"
#include "ui/card/card_face.h"

#include <functional>

namespace ui {

class QueueCard;

/// Hands the player's commands to the engine. While events still play, cards may already be played
/// and converted: the engine runs them at once, and their events wait their turn.
class CommandDesk {
public:
    explicit CommandDesk(BattleRoom& room) : room_(room) {}

    /// Ends when everything that the command caused has been shown, or at once when it was refused
    /// or queued. `accepted` is called before any of it shows.
    kit::Task<> submit(battle::BattleCommand command, std::function<void()> accepted = {});
    /// The same for those who do not wait.
    void send(const battle::BattleCommand& command);

    /// The cards played ahead, waiting beside the board for their events.
    void pop_queue_card();
    void clear_queue_cards();

private:
    bool may_come_early(const battle::BattleCommand& command) const;
    void push_queue_card(CardInfo info, bool converted);
    kit::Vec2 queue_place(size_t index) const;
    void lay_out_queue();

    BattleRoom& room_;
    std::vector<QueueCard*> queue_cards_; // oldest first
    bool awaits_start_ = false;           // a card was played before the opening was over
};

} // namespace ui
