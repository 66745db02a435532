#pragma once

#include "ui/fx/effect_fx.h"

/// How each effect of the catalogue is drawn.
namespace ui::recipes {

using Recipe = void(const FxLayer& layer, const EffectAim& aim);

Recipe slash, cut, cleave, row_slash, rend, smash, bind;   // blades and blows
Recipe thunder, heaven_strike;                             // lightning
Recipe flame_breath, flame_slash, burn;                    // fire
Recipe pulse, explosion, big_explosion, column_blast;      // blasts
Recipe explosion_small, explosion_medium, explosion_large; // by damage
Recipe life_drain, drain_slash, blood_river, blood_slash;  // blood
Recipe arrow, paw, crunch, black_hole;                     // and others

void cut_at(const FxLayer& layer, kit::Vec2 at, float side);
void rend_scar(const FxLayer& layer, kit::Vec2 at);
void strike(const FxLayer& layer, kit::Vec2 at);
void explode(const FxLayer& layer, kit::Vec2 at, float size = 1);
/// Cracks in the ground, that far around.
void break_ground(const FxLayer& layer, kit::Vec2 at, float span);

/// Light would be lost on a light mat: there a shadow lies below it.
void shade_light_mat(const FxLayer& layer, kit::Vec2 at, float width, double seconds);

/// Pale yellow, orange, dark red, soot.
extern const kit::Ramp FIRE_RAMP;
/// Flames differ in brightness; alike ones melt into one yellow lump.
extern const kit::Ramp FIRE_HUES;

} // namespace ui::recipes
