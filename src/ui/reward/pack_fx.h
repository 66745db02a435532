#pragma once

#include "battle/data/ids.h"
#include "ui/fx/fx_layer.h"

namespace ui {

/// The light around packs that open. Everything but `sparkle` frees itself.
class PackFx {
public:
    static void appear(const FxLayer& layer, kit::Vec2 center, kit::Vec2 pack,
                       const kit::Color& color);
    static void slash(const FxLayer& layer, kit::Vec2 cut, float width);
    /// Something fine is inside.
    static void omen(const FxLayer& layer, kit::Vec2 at, bool rainbow);
    static constexpr double omen_seconds(bool rainbow) { return rainbow ? 1.4 : .9; }
    static void open(const FxLayer& layer, kit::Vec2 center, const kit::Color& color);
    /// A card shows its face; the rarer, the more. All but the sparks stays behind the card.
    static void reveal(const FxLayer& layer, const kit::Control& card, kit::Vec2 center,
                       battle::Rarity rarity, float scale);
    /// A glitter that stays, over a child of that size.
    static void sparkle(kit::Control& parent, const kit::Rect& area, const kit::Color& color);

    static kit::Ramp rainbow();
};

} // namespace ui
