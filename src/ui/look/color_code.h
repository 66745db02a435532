#pragma once

#include "base/color_code.h"
#include "kit/drawing/color.h"

#include <algorithm>
#include <array>

namespace ui {

/// As the files of data/ write it: red, green and blue.
inline kit::Color color_of(const std::array<float, 3>& parts)
{
    return {parts[0], parts[1], parts[2]};
}

using base::color_code;
inline std::string color_code(const kit::Color& color)
{
    const auto part = [](float light) { return uint32_t(std::clamp(light, 0.f, 1.f) * 255 + .5f); };
    return color_code(part(color.r) << 16 | part(color.g) << 8 | part(color.b));
}

} // namespace ui
