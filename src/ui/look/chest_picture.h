#pragma once

#include "battle/data/rarity.h"
#include "kit/drawing/texture.h"

#include <string>

namespace ui {

/// A treasure chest: "bronze", "silver", "gold" or "legend".
kit::Texture chest_picture(const std::string& kind, bool open);
kit::Texture chest_picture(battle::Rarity rarity, bool open);

} // namespace ui
