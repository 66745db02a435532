/*
 * Turns the JSON settings of coins and dice into plain structs, with a default for each number
 * that the file leaves out. Both readers hold times, counts and ratios within bounds, while sizes,
 * heights and volumes pass through as the file has them.
 */
#include "ui/chance/throw_data.h"

#include "kit/drawing/geometry.h"

#include <algorithm>

namespace ui {

using kit::radians;

CoinData CoinData::read(const Json& file)
{
    const auto number = [&](const char* key, float usual) {
        return float(get_real(file, key, usual));
    };
    // A design called "gold" is looked up as assets/coin/gold/coin.png. At least one spin and a
    // tenth of a second per flip remain whatever the file says, and int() drops fractions, so 2.9
    // spins become 2.
    return {
        .art = "assets/coin/" + get_text(file, "design", "default") + "/coin.png",
        .toss_sound = get_text(file, "toss_sound"),
        .land_sound = get_text(file, "land_sound"),
        .toss_volume = number("toss_volume_db", 0),
        .land_volume = number("land_volume_db", 0),
        .radius = number("radius", .55f),
        .thickness = number("thickness", .07f),
        .flip_seconds = std::max(.1f, number("flip_seconds", .45f)),
        .hold_seconds = std::max(0.f, number("hold_seconds", .3f)),
        .height = number("toss_height", 3.2f),
        .spins = std::max(1, int(number("spins", 4))),
    };
}

DiceData DiceData::read(const Json& file)
{
    const auto number = [&](const char* key, float usual) {
        return float(get_real(file, key, usual));
    };
    // Keys that end in _degrees are stored as radians, so 90 becomes about 1.57. fall_ratio stays
    // off both 0 and 1, while hop_decay may reach 1 but not 0.
    return {
        .art = "assets/dice/" + get_text(file, "design", "default") + "/dice.png",
        .sound = get_text(file, "sound"),
        .volume = number("sound_volume_db", 0),
        .roll_seconds = std::max(.2f, number("roll_seconds", 1.1f)),
        .fall_ratio = std::clamp(number("fall_ratio", .4f), .05f, .9f),
        .drop_height = number("drop_height", 5),
        .fall_drift = number("fall_drift", 1.2f),
        .fall_turn = radians(number("fall_turn_degrees", 60)),
        .drift = number("drift", 1.4f),
        .hop_height = number("hop_height", 1),
        .hop_turn = radians(number("hop_turn_degrees", 90)),
        .hop_decay = std::clamp(number("hop_decay", .5f), .05f, 1.f),
        .hops = std::max(1, int(number("hops", 1))),
        .wobble_seconds = std::max(.01f, number("wobble_seconds", .45f)),
        .wobble = radians(number("wobble_degrees", 9)),
        .wobble_count = std::max(.5f, number("wobble_count", 2)),
        .hold_seconds = std::max(0.f, number("hold_seconds", .9f)),
    };
}

} // namespace ui
