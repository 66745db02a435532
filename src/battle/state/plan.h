#pragma once

#include "battle/state/setup.h"
#include "battle/state/state.h"

namespace battle {

/// A set-up worked out once: ids looked up, effects compiled, everything added up that stays the
/// same for the whole battle. The battle, its clones and its replays share it.
struct BattlePlan {
    /// The plan that this one was changed from while the battle went on; what happened before still
    /// points into it.
    std::shared_ptr<const BattlePlan> original = nullptr;
    std::shared_ptr<const BattleSetup> setup;
    const BattleData& data;
    const Balance& balance; // these three may be the set-up's own
    const EvaluationConfig& evaluation;
    const LootChest& loot_chest;
    int columns = 5;

    std::vector<const RelicDef*> relics;        // in the set-up's order
    std::vector<const Effect*> limited_effects; // their places are those of the state's use counts
    TriggerMask relic_triggers = 0;
    int damage_reduction = 0; // sums of the relics' modifiers
    int damage_increase = 0;
    int cost_reduction = 0;
    bool ignores_enemy_buffs = false;

    std::vector<CardCopy> deck;         // the opening deck, the enemy's gifts to the player last
    std::vector<SpawnRecord> spawns;    // the enemy's schedule with what the alert level added
    std::vector<EnemyBuff> enemy_buffs; // none when a relic cancels them

    // What enemy buffs and contracts add up to.
    int enemy_atk = 0;
    int enemy_hp = 0;
    int enemy_reduce = 0;
    int enemy_hero_hp = 0;
    int enemy_hero_hp_percent = 0;
    int enemy_regen = 0;
    int enemy_haste = 0;
    KeywordMap contract_keywords;
    std::vector<const Contract*> contract_marks;
    double contract_special_rate = 1.0;
    int contract_ap = 0;
    int contract_draw = 0;
    int contract_restore_damage = 0;
    bool smart_ai = false;

    static std::shared_ptr<const BattlePlan> make(std::shared_ptr<const BattleSetup> setup);
};

} // namespace battle
