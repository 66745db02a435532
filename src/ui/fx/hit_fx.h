#pragma once

#include "ui/fx/fx_layer.h"
#include "ui/fx/hit_styles.h"

#include <string>

namespace ui {

/// What a blow looks like where it lands: a slash, claw marks, rings of magic or of the impact.
/// Styles may also name an effect of the catalogue, which is drawn by `EffectFx`, or "none".
class HitFx {
public:
    /// The caller's wish first, then the card's own style, then that of its tags, then the usual
    /// one.
    static std::string style_for(const battle::CardDef* card, const std::string& wish = {});
    static HitSize size_for(int damage);
    /// How much the board shakes with it.
    static float shake(HitSize size);

    static bool draws(const std::string& style);
    /// Each hit strikes from the other side than the one before.
    static void play(const FxLayer& layer, const std::string& style, HitSize size,
                     kit::Vec2 center);
};

} // namespace ui
