#pragma once

#include "ui/battle/battle_room.h"

namespace ui {

/// Begins a battle and brings it to its end.
class StageKeeper {
public:
    explicit StageKeeper(BattleRoom& room) : room_(room) {}

    /// Starts the battle of the set-up. Ends when the player may act, or the battle is over already.
    kit::Task<> start_stage(std::shared_ptr<const battle::BattleSetup> setup);
    /// The battle is over: victory or defeat, then what comes after it.
    kit::Task<> show_result();

private:
    /// Brings an interrupted battle back to where it was. False: it begins anew.
    bool resume(const std::shared_ptr<const battle::BattleSetup>& setup);
    kit::Task<> play_opening();
    void show_portraits();
    void play_music();
    void show_relics();

    BattleRoom& room_;
};

} // namespace ui
