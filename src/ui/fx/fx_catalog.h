#pragma once

#include <string>

namespace ui {

/// What data/fx_catalog.json tells about the named effects.
class FxCatalog {
public:
    /// The sound played with an effect that names none; empty: silent.
    static std::string default_sfx(const std::string& effect);
    /// A hero among its targets is struck by it, too.
    static bool hits_hero(const std::string& effect);
};

} // namespace ui
