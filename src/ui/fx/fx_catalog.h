#pragma once

#include "battle/data/rarity.h"

#include <string>

namespace ui {

/// What data/fx_catalog.json tells about the named effects.
class FxCatalog {
public:
    /// The sound played with an effect that names none; empty: silent.
    static std::string default_sfx(const std::string& effect);
    /// That of a card's effect: `own` where it names one, else the usual one; without either the
    /// rarest cards are heard all the same.
    static std::string card_sfx(const std::string& effect, const std::string& own,
                                battle::Rarity rarity);
    /// A hero among its targets is struck by it, too.
    static bool hits_hero(const std::string& effect);
};

} // namespace ui
