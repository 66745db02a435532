#pragma once

#include "ui/battle/battle_room.h"

namespace ui {

class CardView;

/// A card that has grown since the player last saw it burns off its old name and shows the new one,
/// once in a run.
class UnlockReveals {
public:
    explicit UnlockReveals(BattleRoom& room) : room_(room) {}

    /// For all such cards in the hand, one after the other.
    kit::Task<> play();

private:
    struct Reveal {
        battle::CardCopyId copy;
        int before, now;
    };

    std::vector<Reveal> take_new();
    CardView* find(battle::CardCopyId copy) const;
    kit::Task<> show(Reveal reveal);

    BattleRoom& room_;
};

} // namespace ui
