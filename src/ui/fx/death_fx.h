#pragma once

#include "ui/fx/fx_layer.h"

#include <string>

namespace ui {

enum class DeathStyle { FLY, SPLIT, SHRED, SHATTER, BURN };

/// Breaks the picture of something into pieces that drop, turn and fade.
class DeathFx {
public:
    /// By the blow that killed, else by the effect that did.
    static DeathStyle style_for(const std::string& hit_style, const std::string& effect);
    /// `rect` is where the picture stood. What flies goes up or down.
    static void play(const FxLayer& layer, const kit::Texture& picture, const kit::Rect& rect,
                     DeathStyle style, bool up);

    struct Shatter {
        int columns, rows;
        kit::Range distance; // outward
        float fall;          // and down
        double seconds;
        float width = 1; // only this share of the picture, from its left edge
    };
    static void shatter(const FxLayer& layer, const kit::Texture& picture, const kit::Rect& rect,
                        const Shatter& shatter);
};

} // namespace ui
