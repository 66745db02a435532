#pragma once

#include "ui/fx/fx_layer.h"

namespace ui {

/// The lights around a unit that evolves.
class EvolveFx {
public:
    /// Gold for the first step, violet for the second.
    static kit::Color star_color(bool is_super);

    /// A magic circle opens and stars stream in, for as long as the card turns.
    static void charge(const FxLayer& layer, kit::Vec2 at, const kit::Color& color, double seconds);
    /// A card comes down from its second step.
    static void land(const FxLayer& layer, kit::Vec2 at, const kit::Color& color);
    /// Flat rings on the ground, below a card's foot.
    static void ground_ripple(const FxLayer& layer, kit::Vec2 foot, const kit::Color& color,
                              int count);

    /// Light is drawn onto something of that radius.
    static void gather(const FxLayer& layer, kit::Vec2 at, float radius, const kit::Color& color,
                       double seconds);
    static void big_bang(const FxLayer& layer, kit::Vec2 at, const kit::Color& color);
    /// Bolts run along the screen's edges.
    static void edge_lightning(const FxLayer& layer, const kit::Color& color, double delay,
                               double seconds);
    /// Hundreds of stars fly in from far outside. All have arrived when the time is up.
    static void gather_stars(const FxLayer& layer, kit::Vec2 at, float distance,
                             const kit::Color& color, double seconds);
};

} // namespace ui
