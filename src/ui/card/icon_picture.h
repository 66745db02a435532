#pragma once

#include "kit/drawing/texture.h"

#include <string>

namespace ui {

/// What an icon consists of: "relics/r_0001", "abilities/atk_1", and "rarity_frame/gold" around it.
/// There are finer pictures for icons that are shown large.
inline kit::Texture icon_picture(const std::string& name, float width,
                                 const std::string& folder = "assets/")
{
    constexpr float LARGE = 120;
    const std::string file = name + ".png", fine = "assets/large/" + file;
    return kit::Texture::load(width > LARGE && kit::Texture::exists(fine) ? fine : folder + file);
}

} // namespace ui
