#pragma once

#include "battle/data/ability_defs.h"
#include "battle/data/balance.h"
#include "battle/data/card_database.h"
#include "battle/data/card_tags.h"
#include "battle/data/evaluation_config.h"
#include "battle/data/hardship.h"
#include "battle/data/keywords.h"
#include "battle/data/loot_chest.h"

namespace battle {

/// Everything that battles, runs and screens read about cards and fights. It is loaded once, in the
/// player's language, and never changes; a change of language loads a new one, while whoever still
/// plays with the old one keeps it.
struct BattleData {
    BattleData() : marks(keywords) {}
    BattleData(const BattleData&) = delete;
    BattleData& operator=(const BattleData&) = delete;

    /// Reads the files of a folder. Whatever is wrong with a record is logged; the rest is there.
    static std::shared_ptr<const BattleData> load(const std::string& folder = "data");
    /// What `from_json` takes, for whoever wants to change something first.
    static Json read_files(const std::string& folder = "data");
    /// The same from records in hand: {"cards": [...], "keywords": {...}}, each under its file's
    /// name.
    static std::shared_ptr<const BattleData> from_json(const Json& files);

    CardTags tags;
    Keywords keywords;
    AbilityDefs marks;
    CardDatabase cards;
    Balance balance;
    EvaluationConfig evaluation;
    LootChest loot_chest;
};

// What a run and a battle's set-up bring along as records. `where` names the record in the log.

EffectList read_effects(const Json& list, const BattleData& data, std::string_view where,
                        EffectOrigin origin = EffectOrigin::EXTRA);
std::shared_ptr<const EnemyDef> read_enemy(const Json& record, const BattleData& data);
std::shared_ptr<const RelicDef> read_relic(const Json& record, const BattleData& data);
EnemyBuff read_enemy_buff(const Json& record, const BattleData& data);
EnemyBuff read_enemy_buff(const Json& record, const Json& params, const BattleData& data);
Contract read_contract(const Json& record, const BattleData& data);

} // namespace battle
