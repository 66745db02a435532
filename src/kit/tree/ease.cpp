/*
 * Turns even progress into eased progress: `eased` splits the enum value into a curve and a form,
 * and `rising` computes the IN form that the other forms mirror.
 */
#include "kit/tree/ease.h"

#include "kit/drawing/geometry.h"

namespace kit {

namespace {

constexpr float OVERSHOOT = 1.70158f;

float bounce_out(float t)
{
    constexpr float steepness = 7.5625f;
    constexpr float width = 2.75f;
    const auto arc = [&](float lowest, float height) {
        const float x = t - lowest / width;
        return steepness * x * x + height;
    };
    if (t < 1 / width)
        return arc(0, 0);
    if (t < 2 / width)
        return arc(1.5f, .75f);
    if (t < 2.5f / width)
        return arc(2.25f, .9375f);
    return arc(2.625f, .984375f);
}

/// The IN form of each curve; the others are the same one turned round.
float rising(int curve, float t)
{
    switch (curve) {
    case 0:
        return 1 - std::cos(t * PI / 2);
    case 1:
        return t * t;
    case 2:
        return t * t * t;
    case 3:
        return t * t * t * t;
    case 4:
        // At 0 the power would give about .001, so the start is pinned to 0.
        return t <= 0 ? 0 : std::pow(2.f, 10 * (t - 1));
    case 5:
        return t * t * ((OVERSHOOT + 1) * t - OVERSHOOT);
    default:
        return 1 - bounce_out(1 - t);
    }
}

} // namespace

float eased(Ease ease, float t)
{
    if (ease == LINEAR)
        return t;
    // Curves sit in threes after LINEAR: CUBIC_OUT is 8, so place 7 gives curve 2 and form 1.
    const int place = int(ease) - 1;
    const int curve = place / 3;
    switch (place % 3) {
    case 0:
        return rising(curve, t);
    case 1:
        return 1 - rising(curve, 1 - t);
    default:
        // QUAD_IN_OUT gives .125 at .25 and .875 at .75.
        return t < .5f ? rising(curve, t * 2) / 2 : 1 - rising(curve, 2 - t * 2) / 2;
    }
}

} // namespace kit
