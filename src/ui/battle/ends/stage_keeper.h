#pragma once

#include "run/rewards/battle_scenes.h"
#include "ui/battle/battle_room.h"
#include "ui/look/character_art.h"

namespace ui {

class GreatScene;

/// Begins a battle and brings it to its end.
class StageKeeper {
public:
    explicit StageKeeper(BattleRoom& room) : room_(room) {}

    /// Starts the battle of the set-up. Ends when the player may act, or the battle is over
    /// already.
    kit::Task<> start_stage(std::shared_ptr<const battle::BattleSetup> setup);
    /// The battle is over. Who has lost one of a run falls, then the owner hears of it.
    kit::Task<> show_end();
    kit::Task<> celebrate(run::BattleSettled settled);
    /// The player's character falls, then the owner hears that the run was given up.
    kit::Task<> give_up();
    /// An introduction or a result lies over the board.
    bool presents() const { return intro_ || result_; }

private:
    /// How the player's character moves.
    CharacterArt::Settings character_art() const;
    kit::Task<> fall();
    /// Brings an interrupted battle back to where it was. False: it begins anew.
    bool resume(const std::shared_ptr<const battle::BattleSetup>& setup);
    /// The battle's music begins in there, when its moment comes.
    kit::Task<> introduce();
    GreatScene* open_great_scene();
    void clear_board();
    kit::Task<> play_opening(bool resumed);
    void show_portraits();
    void play_music();
    void show_relics();

    BattleRoom& room_;
    kit::Weak<kit::Control> intro_;
    kit::Weak<kit::Control> result_; // what shows how it ended
};

} // namespace ui
