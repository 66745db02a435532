#pragma once

#include "ui/fx/fx_layer.h"

namespace ui {

/// Rings and bits in all colours, as large as `size`.
void rainbow_burst(const FxLayer& layer, kit::Vec2 at, float size);

} // namespace ui
