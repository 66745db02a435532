#pragma once

#include "base/json.h"
#include "battle/data/rarity.h"

#include <string>
#include <vector>

namespace ui {

/// data/fx_catalog.json: the named effects.
class FxCatalog {
public:
    struct Entry {
        std::string id;
        std::string name, summary; // for the makers, who choose one
        std::string sfx;
        bool hits_hero = false; // a hero among its targets is struck by it, too
    };

    static FxCatalog read(const Json& file);

    const std::vector<Entry>& effects() const { return effects_; }
    const std::vector<Entry>& hits() const { return hits_; } // drawn by `HitFx`

    /// The sound played with an effect that names none; empty: silent.
    const std::string& default_sfx(const std::string& effect) const { return find(effect).sfx; }
    /// That of a card's effect: `own` where it names one, else the usual one; without either the
    /// rarest cards are heard all the same.
    std::string card_sfx(const std::string& effect, const std::string& own,
                         battle::Rarity rarity) const;
    bool hits_hero(const std::string& effect) const { return find(effect).hits_hero; }

private:
    const Entry& find(const std::string& id) const;

    std::vector<Entry> effects_, hits_;
    Entry unknown_;
};

} // namespace ui
