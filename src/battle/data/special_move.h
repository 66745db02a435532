#pragma once

#include "battle/data/effect.h"

namespace battle {

/// The move that a full special gauge pays for, at the level the player owns.
struct SpecialMove {
    std::string id; ///< empty: the run has none
    std::string name;
    int level = 1;
    int max_level = 1;
    std::string text;
    EffectList effects;
    std::string fx;
    std::string sfx;
    std::vector<std::string> fx_rows; ///< "standby" for the enemy's back row, else the front row
};

} // namespace battle
