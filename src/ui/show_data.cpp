/*
 * Gathers the tables on how things look into one shared, read-only object. load() reads five files
 * through read_table() and copies each result into its field.
 */
#include "ui/show_data.h"

#include "i18n/read_table.h"

namespace ui {

namespace {

// Gives read_table() a type to read the file into; only the map inside is kept.
struct Cutins {
    std::map<std::string, CardCutin> by_card;

    static Cutins read(const Json& file)
    {
        Cutins cutins;
        for (const auto& [card, record] : base::entries(get_object(file, "cards")))
            cutins.by_card[card] = CardCutin::read(record);
        return cutins;
    }
};

} // namespace

std::shared_ptr<const ShowData> ShowData::load(const battle::BattleData& data)
{
    using i18n::read_table;
    const auto shows = std::make_shared<ShowData>();
    shows->effects = *read_table<FxCatalog>("fx_catalog.json");
    // Hit styles are read with the tags of the battle data, which therefore has to be loaded
    // before.
    shows->hits = *read_table<HitStyles>("hit_fx.json", data.tags);
    shows->cutins = read_table<Cutins>("card_cutin.json")->by_card;
    shows->coin = *read_table<CoinData>("coin.json");
    shows->dice = *read_table<DiceData>("dice.json");
    return shows;
}

} // namespace ui
