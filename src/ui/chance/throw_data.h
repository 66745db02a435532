#pragma once

#include "base/json.h"

#include <string>

namespace ui {

/// data/coin.json: how a coin flies.
struct CoinData {
    std::string art, toss_sound, land_sound;
    float toss_volume, land_volume;
    float radius, thickness;
    double flip_seconds, hold_seconds;
    float height;
    int spins;

    static CoinData read(const Json& file);
};

/// data/dice.json: how a die falls, hops and comes to rest.
struct DiceData {
    std::string art, sound;
    float volume;
    float roll_seconds, fall_ratio;
    float drop_height, fall_drift, fall_turn;
    float drift, hop_height, hop_turn, hop_decay;
    int hops;
    float wobble_seconds, wobble, wobble_count;
    float hold_seconds;

    static DiceData read(const Json& file);
};

} // namespace ui
