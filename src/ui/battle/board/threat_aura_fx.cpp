#include "ui/battle/board/threat_aura_fx.h"

namespace ui {

using namespace kit;

namespace {

struct Mist {
    Color color;
    Blend blend;
    float size;
    float speed;
    int amount;
};
constexpr Mist MISTS[] = {
    {},
    {{.92f, .96f, 1, .2f}, Blend::ADDITIVE, .6f, .12f, 9},
    {{1, .16f, .1f, .45f}, Blend::ADDITIVE, .8f, .35f, 11},
    {{.07f, 0, .1f, .6f}, Blend::NORMAL, .9f, .5f, 12}, // smoke that darkens
};

} // namespace

EdgeAura::Look ThreatAuraFx::look_of(Level level)
{
    const Mist& mist = MISTS[level];
    return {
        .pictures = {"smoke_04", "circle_05"},
        .recipe = {.amount = mist.amount,
                   .lifetime = .9f,
                   .prerun = .9f,
                   .spread = 25,
                   .speed = {10 * mist.speed, 30 * mist.speed},
                   .gravity = {0, -40 * mist.speed},
                   .angle = {0, 360},
                   .spin = {-60, 60},
                   .size = {.72f * mist.size, 1.08f * mist.size},
                   .size_over_life = {.6f, 1.15f},
                   .color = mist.color,
                   .color_over_life = {{0, CLEAR}, {.3f, WHITE}, {1, CLEAR}},
                   .blend = mist.blend},
        .outward = true,
    };
}

} // namespace ui
