#pragma once

#include "ui/battle/battle_room.h"
#include "ui/look/character_art.h"

namespace ui {

/// The last blow has its moment: the hero comes large into the picture and cheers, the enemy slides
/// in and bursts, and her bar is shattered. The music of victory begins with it.
class VictoryAnimator {
public:
    explicit VictoryAnimator(BattleRoom& room) : room_(room) {}

    /// The battle is over, and won.
    bool won() const;
    /// The attack of this unit is the one that ends it.
    bool act_wins(int act) const;

    /// Once a battle, whoever calls. Not `at_once`, it begins a moment after the blow.
    void begin(bool at_once = false);
    void shatter_bar();
    /// At the last blow, and again for those who come back to a won battle.
    void play_music();
    /// Until it has been seen, for those who would cover it. A press ends the wait.
    kit::Task<> seen();
    /// The result shows the hero itself.
    void make_room();
    /// For a new battle.
    void clear();

private:
    kit::Task<> present(bool at_once);
    void show_enemy();
    void burst_enemy();
    kit::Task<> break_bar();
    kit::Task<> until_burst();

    BattleRoom& room_;
    bool begun_ = false;
    bool bar_broken_ = false;
    bool enemy_burst_ = false;
    kit::Weak<CharacterArt> hero_;
    kit::Weak<kit::Control> enemy_;
    kit::Weak<kit::Picture> picture_; // of the enemy
};

} // namespace ui
