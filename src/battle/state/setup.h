#pragma once

#include "battle/data/battle_data.h"
#include "battle/data/ids.h"

#include <memory>
#include <string>
#include <vector>

namespace battle {

/// A card of the player's deck as the run keeps it.
struct DeckEntry {
    std::string card_id;
    EffectList extra_effects;
    MarkList abilities;
};

/// An enemy that a lesson puts onto the front row.
struct TutorialFrontSpawn {
    std::string card_id; // empty: none
    int from_turn = 2;
    bool once = false;
    bool all_columns = false;
};

/// Everything that one battle is built from. It never changes afterwards: clones, replays and a
/// turn taken back all start from the same set-up.
struct BattleSetup {
    std::shared_ptr<const BattleData> data;

    std::vector<DeckEntry> player_deck;
    int player_hp = -1; // 0 or less: full HP
    PlayerStats stats = PlayerStats::defaults();
    std::vector<std::string> relic_ids;
    std::vector<std::shared_ptr<const RelicDef>> run_relics; // made for this run; looked up first
    int player_barrier = 0;

    std::shared_ptr<const EnemyDef> enemy;
    std::vector<EnemyBuff> enemy_buffs;
    std::vector<Contract> contracts;

    uint32_t rng_seed = 0;
    std::vector<std::string> initial_hand; // in place of a drawn one
    bool initial_hand_from_deck = false;
    std::vector<std::string> deck_top; // the first listed ends on top
    int initial_ap_override = -1;
    TutorialFrontSpawn tutorial_front_spawn;

    SpecialMove special; // without an id there is none
    int special_gauge = 0;

    /// In place of the data's: lessons have rules of their own.
    std::shared_ptr<const Balance> balance;
    std::shared_ptr<const EvaluationConfig> evaluation;
    std::shared_ptr<const LootChest> loot_chest;

    int loot_floor = 1;
    int shown_floor = 1; // the god's lies above all that have loot
    int loot_luck = 0;

    static std::vector<DeckEntry> deck_from_ids(const std::vector<std::string>& card_ids);
};

} // namespace battle
