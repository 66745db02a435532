#include "ui/fx/fx_catalog.h"

#include "i18n/data_loader.h"

#include <nlohmann/json.hpp>

#include <unordered_map>

namespace ui {

namespace {

struct Entry {
    std::string sfx;
    bool hits_hero = false;
};

const Entry& entry(const std::string& effect)
{
    static const auto entries = [] {
        std::unordered_map<std::string, Entry> all;
        if (const std::optional<Json> file =
                i18n::DataLoader::read_json_raw("data/fx_catalog.json"))
            for (const Json& record : get_list(*file, "effects"))
                all[get_text(record, "id")] = {get_text(record, "sfx"),
                                               get_bool(record, "hits_hero")};
        return all;
    }();
    static const Entry unknown;
    const auto found = entries.find(effect);
    return found == entries.end() ? unknown : found->second;
}

} // namespace

std::string FxCatalog::default_sfx(const std::string& effect)
{
    return entry(effect).sfx;
}

std::string FxCatalog::card_sfx(const std::string& effect, const std::string& own,
                                battle::Rarity rarity)
{
    if (!own.empty())
        return own;
    if (const std::string& usual = entry(effect).sfx; !usual.empty())
        return usual;
    return battle::is_special(rarity) && effect != "none"
               ? "effect_" + std::string(battle::name_of(rarity))
               : "";
}

bool FxCatalog::hits_hero(const std::string& effect)
{
    return entry(effect).hits_hero;
}

} // namespace ui
