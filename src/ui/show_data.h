#pragma once

#include "battle/data/battle_data.h"
#include "ui/chance/throw_data.h"
#include "ui/cutin/card_cutin.h"
#include "ui/fx/fx_catalog.h"
#include "ui/fx/hit_styles.h"

#include <map>
#include <memory>

namespace ui {

/// The files of data/ that say how things look, each read once and in the player's language.
struct ShowData {
    FxCatalog effects;
    HitStyles hits;
    std::map<std::string, CardCutin> cutins; // by card
    CoinData coin;
    DiceData dice;

    static std::shared_ptr<const ShowData> load(const battle::BattleData& data);
};

} // namespace ui
