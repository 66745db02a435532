#pragma once

#include "kit/color.h"

#include <algorithm>
#include <cstdio>
#include <string>

namespace ui {

/// "#ffd966", as markup wants it.
inline std::string color_code(uint32_t hex)
{
    char code[8];
    std::snprintf(code, sizeof code, "#%06x", hex & 0xffffff);
    return code;
}
inline std::string color_code(const kit::Color& color)
{
    const auto part = [](float light) { return uint32_t(std::clamp(light, 0.f, 1.f) * 255 + .5f); };
    return color_code(part(color.r) << 16 | part(color.g) << 8 | part(color.b));
}

} // namespace ui
