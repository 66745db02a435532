#pragma once

#include "ui/fx/fx_layer.h"

#include <initializer_list>

namespace ui {

/// Paints an effect around a card in shades of one colour. Lengths, speeds and places count in
/// halves of the card's height, from its middle; everything goes with the control it is made on.
class PlayBrush {
public:
    static constexpr float CARD_ASPECT = .72f; // width of a card to its height

    PlayBrush(const FxLayer& layer, float unit, const kit::Color& tint)
        : layer_(layer), unit_(unit), tint_(tint * tint)
    {
    }

    /// Deeper than it was asked for, as lights over lights whiten.
    const kit::Color& tint() const { return tint_; }
    /// The colour, closer to white, but not by all of `share`.
    kit::Color light(float share) const { return mix(tint_, kit::WHITE, .5f * share); }
    kit::Tween tween(kit::Control& control) const { return layer_.tween(control); }
    kit::Vec2 at(kit::Vec2 place) const { return place * unit_; }
    /// Paints on a part of its own, which can be moved and turned.
    PlayBrush part(kit::Vec2 place) const;
    kit::Control& control() const { return layer_.control(); }

    kit::Picture& sprite(const char* picture, kit::Vec2 place, const kit::Color& color,
                         kit::Vec2 size, float angle = 0) const;
    /// Swells or shrinks while it fades.
    struct Pop {
        const char* picture;
        kit::Color color;
        float from, to;
        double seconds;
        double delay = 0;
        float spin = 0;
    };
    void pop(const Pop& pop) const;
    /// Runs through the opacities, a step for each.
    void flicker(kit::Picture& sprite, double delay, std::initializer_list<float> opacities,
                 double step) const;

    struct Shower {
        const char* picture;
        int amount;
        float lifetime;
        float size;
        kit::Color color;
        kit::Range speed;
        double delay = 0;
        double until = 0;      // goes on till then; 0: all at once
        float burst = 1;       // share of those that are released at once
        float direction = -90; // degrees; up
        float spread = 180;
        kit::Vec2 gravity{};
        kit::Range damping{};
        kit::Range orbit{}; // turns a second
        kit::Range angle{};
        kit::Range spin{};
        kit::Emission from{};
        kit::Vec2 place{};
        kit::Ramp start_colors{};
    };
    void shower(const Shower& shower) const;

    /// Spread evenly along the card's edge, clockwise from the upper left corner.
    static std::vector<kit::Vec2> card_edge(int points);

private:
    FxLayer layer_;
    float unit_;
    kit::Color tint_;
};

} // namespace ui
