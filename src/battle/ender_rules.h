#pragma once

#include "battle/battle_core.h"

namespace battle {

/// The waves of game enders that end a battle drawn out too long.
class EnderRules {
public:
    explicit EnderRules(BattleCore& core) : core_(core) {}

    int turns_left() const; // -1: none come
    void turn_start();
    void check_wave_cleared();
    /// The enemy's side is empty: tells when the game enders come.
    void warn_after_clear();
    void count_kill(const BattleUnit& dead);

private:
    BattleCore& core_;
};

} // namespace battle
