#pragma once

#include "kit/drawing/material.h"

namespace ui {

/// Ink that shines. Texts set in it have a white fill and a dark outline.
class FoilInk {
public:
    enum Mode { FOIL, RAINBOW };

    /// Equal inks share one material.
    static kit::MaterialRef material(const kit::Color& color, Mode mode = FOIL,
                                     float text_size = 13);
};

} // namespace ui
