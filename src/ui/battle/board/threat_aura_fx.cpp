/*
 * Turns a threat level into the look of an edge aura. look_of() takes the row for the level from
 * one of two tables, depending on whether the playmat is light, and fills a particle recipe with
 * it. The mat is asked once, when the aura is built.
 */
#include "ui/battle/board/threat_aura_fx.h"

#include "ui/app.h"

namespace ui {

using namespace kit;

namespace {

// Size and speed are factors: a speed of .5 makes particles start at 5 to 15.
struct Mist {
    Color color;
    Blend blend;
    float size;
    float speed;
    int amount;
};
// The level is the index, so the rows of both tables keep the order of ThreatAuraFx::Level, with
// an empty one for NONE.
constexpr Mist MISTS[] = {
    {},
    {{.92f, .96f, 1, .42f}, Blend::ADDITIVE, .7f, .12f, 9},
    {{1, .16f, .1f, .45f}, Blend::ADDITIVE, .8f, .35f, 11},
    {{.6f, .2f, 1, .6f}, Blend::ADDITIVE, .9f, .5f, 12},
};
/// Light is lost on a light mat: there the same mists are smoke that darkens.
constexpr Mist SMOKES[] = {
    {},
    {{.34f, .4f, .56f, .5f}, Blend::NORMAL, .7f, .12f, 9},
    {{.78f, .05f, .02f, .5f}, Blend::NORMAL, .8f, .35f, 11},
    {{.07f, 0, .1f, .6f}, Blend::NORMAL, .9f, .5f, 12},
};

} // namespace

EdgeAura::Look ThreatAuraFx::look_of(Level level)
{
    const Mist& mist = app().playmat.is_light() ? SMOKES[level] : MISTS[level];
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
