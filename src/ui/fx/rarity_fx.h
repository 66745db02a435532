#pragma once

#include "battle/data/ids.h"
#include "ui/fx/fx_layer.h"

namespace ui {

/// How much is made of something when it comes into view: the rarer, the more light. Bronze earns
/// none.
class RarityFx {
public:
    static bool has_fx(battle::Rarity rarity) { return rarity != battle::Rarity::BRONZE; }
    /// Rays, rings and sparks around a point. Rays and rings stay below `behind`, a child of the
    /// layer.
    static void burst(const FxLayer& layer, kit::Vec2 center, battle::Rarity rarity,
                      float scale = 1, const kit::Control* behind = nullptr,
                      bool with_flash = true);
    /// How hard the screen shakes with a burst of scale 1.
    static float shake_amount(battle::Rarity rarity);
    /// How much longer it deserves to be looked at, in seconds.
    static double hold_bonus(battle::Rarity rarity);
};

} // namespace ui
