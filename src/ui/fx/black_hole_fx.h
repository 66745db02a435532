#pragma once

#include "ui/fx/fx_layer.h"

namespace ui {

/// Opens over a card, pulls it in and closes with a flash.
class BlackHoleFx {
public:
    static constexpr double OPEN_SEC = .2, PULL_SEC = .5, HIT_SEC = OPEN_SEC + PULL_SEC,
                            CLOSE_SEC = .3;

    /// Without a picture only the hole shows.
    static void play(const FxLayer& layer, kit::Vec2 at, kit::Vec2 size,
                     const kit::Texture& card = {});
};

} // namespace ui
