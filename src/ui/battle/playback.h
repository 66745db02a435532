#pragma once

#include "ui/battle/battle_room.h"

namespace ui {

/// Walks through the events of each command: applies them to the view, has them shown, and sets how
/// fast. Checks in the end that view and engine agree.
class Playback {
public:
    explicit Playback(BattleRoom& room) : room_(room) {}

    kit::Task<> play(EventBatch batch);
    double base_speed() const;
    /// Nothing may be done with the hand now: a pop-up is open, or the enemy's effects are being shown.
    bool hand_input_blocked() const;
    void block_input(bool on);
    void toggle_speed();
    void update_speed();

private:
    BattleRoom& room_;
};

} // namespace ui
