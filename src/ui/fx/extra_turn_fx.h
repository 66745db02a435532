#pragma once

#include "ui/fx/fx_layer.h"

namespace ui {

/// Blades of light cross over the end-turn button: the enemy will lose its turn.
class ExtraTurnFx {
public:
    static constexpr double SECONDS = .97;

    static void play(const FxLayer& layer, kit::Vec2 at);
};

} // namespace ui
