#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// The waves of game enders that end a battle drawn out too long.
class EnderRules {
public:
    explicit EnderRules(BattleCore& core) : core_(core) {}

    int turns_left() const; // -1: none come, or the first wave is here
    void turn_start();
    void check_wave_cleared();
    /// The enemy's side is empty: tells when the game enders come.
    void warn_after_clear();
    void count_kill(const BattleUnit& dead);

private:
    bool enabled() const;
    const EnderWave& wave() const;
    void start_wave(int number);
    void spawn(int column);
    void draw_keywords(KeywordMap& keywords);

    BattleCore& core_;
};

} // namespace battle
