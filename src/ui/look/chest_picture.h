#pragma once

#include "kit/drawing/texture.h"

#include <string>

namespace ui {

/// A treasure chest: "bronze", "silver", "gold" or "legend".
kit::Texture chest_picture(const std::string& kind, bool open);

} // namespace ui
