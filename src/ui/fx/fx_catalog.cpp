/*
 * Reads two lists of effect records, and answers questions about an effect by looking its id up in
 * the first. Sounds are settled from the most particular to the most general.
 */
#include "ui/fx/fx_catalog.h"

#include <nlohmann/json.hpp>

namespace ui {

FxCatalog FxCatalog::read(const Json& file)
{
    FxCatalog catalog;
    for (const auto& [key, list] :
         {std::pair{"effects", &catalog.effects_}, {"hits", &catalog.hits_}})
        for (const Json& record : get_list(file, key))
            list->push_back({get_text(record, "id"), get_text(record, "name"),
                             get_text(record, "summary"), get_text(record, "sfx"),
                             get_bool(record, "hits_hero")});
    return catalog;
}

// The first of equal ids wins. An unlisted id gets the blank entry: no sound, no hit on heroes.
const FxCatalog::Entry& FxCatalog::find(const std::string& id) const
{
    for (const Entry& entry : effects_)
        if (entry.id == id)
            return entry;
    return unknown_;
}

std::string FxCatalog::card_sfx(const std::string& effect, const std::string& own,
                                battle::Rarity rarity) const
{
    if (!own.empty())
        return own;
    if (const std::string& usual = default_sfx(effect); !usual.empty())
        return usual;
    // The effect "none" stays silent whatever the rarity.
    return battle::is_special(rarity) && effect != "none"
               ? "effect_" + std::string(battle::name_of(rarity))
               : "";
}

} // namespace ui
