#pragma once

#include "kit/texture.h"

#include <string>

namespace ui {

/// A treasure chest: "bronze", "silver", "gold" or "legend". Where the first or the last has no
/// picture, its neighbour stands for it.
kit::Texture chest_picture(const std::string& kind, bool open);

} // namespace ui
