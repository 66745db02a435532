#pragma once

#include "ui/fx/fx_layer.h"

#include <string>

namespace ui {

/// A new turn: large words drop in between two bars, before a short glimpse of the stars.
class TurnBannerFx {
public:
    static void play(const FxLayer& layer, const std::string& text, kit::Vec2 at,
                     const kit::Color& color);
};

} // namespace ui
