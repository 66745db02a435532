#pragma once

#include "kit/sound.h"
#include "ui/battle/battle_room.h"

namespace ui {

/// The hero's special move: its gauge, and firing it by holding down the deck.
class SpecialKeeper {
public:
    explicit SpecialKeeper(BattleRoom& room) : room_(room) {}

    void refresh();
    /// While the full gauge is being shown off, the move is not offered yet.
    void hold_back(bool on);
    /// What the move does, at a point of the canvas.
    void explain(kit::Vec2 point);

    void begin_hold();
    void cancel_hold();
    void fire();

private:
    std::string title() const;

    BattleRoom& room_;
    bool held_back_ = false;
    kit::Voice hold_sound_;
};

} // namespace ui
