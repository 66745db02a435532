#pragma once

#include <cstdint>

namespace kit {

/// How a motion spreads over its time. IN starts slowly, OUT ends slowly.
enum class Ease : uint8_t {
    LINEAR,
    SINE_IN,
    SINE_OUT,
    SINE_IN_OUT,
    QUAD_IN,
    QUAD_OUT,
    QUAD_IN_OUT,
    CUBIC_IN,
    CUBIC_OUT,
    CUBIC_IN_OUT,
    QUART_IN,
    QUART_OUT,
    QUART_IN_OUT,
    EXPO_IN,
    EXPO_OUT,
    EXPO_IN_OUT,
    BACK_IN,
    BACK_OUT,
    BACK_IN_OUT,
    BOUNCE_IN,
    BOUNCE_OUT,
    BOUNCE_IN_OUT,
};
using enum Ease;

/// Progress from 0 to 1 in, eased progress out; BACK leaves that range on its way.
float eased(Ease ease, float progress);

} // namespace kit
