#pragma once

#include "battle/data/effect.h"
#include "battle/data/rarity.h"

namespace battle {

/// The move that a full special gauge pays for, at the level the player owns.
struct SpecialMove {
    std::string id; // empty: the run has none
    std::string name;
    int level = 1;
    int max_level = 1;
    std::string text;
    EffectList effects;
    std::string fx;
    std::string sfx;
    std::vector<std::string> fx_rows; // "standby" for the enemy's back row, else the front row

    // Its plate, before a run.
    std::string summary;
    ColorCode color = 0xfa4a5c;
    std::string icon;
    std::string icon_text; // in place of the icon
};

} // namespace battle
