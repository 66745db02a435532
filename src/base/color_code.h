#pragma once

#include <cstdint>
#include <cstdio>
#include <string>

namespace base {

/// "#ffd966", as markup wants it.
inline std::string color_code(uint32_t color)
{
    char code[8];
    std::snprintf(code, sizeof code, "#%06x", color & 0xffffff);
    return code;
}

} // namespace base
