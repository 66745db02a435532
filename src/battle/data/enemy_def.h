#pragma once

#include "battle/data/hardship.h"

#include <numeric>

namespace battle {

/// One enemy of the schedule. Each battle keeps its own list of those still to come.
struct SpawnRecord {
    CardId card = CardId::NONE;
    int announce_turn = 1;
    int column = 0;     // planned; below 0 where a random wave leaves it open
    bool front = false; // straight onto the front row when that cell is open
    bool alert = false; // added by an alert buff
    bool elite = false; // an alert buff has given it a keyword
    KeywordMap keywords;
};

/// What "afflict" puts on the player's units.
struct Affliction {
    Status status = Status::NONE;
    KeywordId keyword = KeywordId::NONE; // "vulnerable" or "weak" in place of a status
    int count = 1;
    int value = 1;
};

struct BossSkill {
    std::string id;
    std::string name;
    std::string text;
    BossSkillKind kind = BossSkillKind::NONE;
    int every = 1;
    CardId card = CardId::NONE; // SUMMON
    int count = 1;
    int heal = 0;             // REVITALIZE
    bool empty_cells = false; // CATACLYSM: every empty cell in place of `cells` random ones
    int cells = 1;
    int value = 3;
    int damage = 5;                      // THUNDER
    std::vector<Affliction> afflictions; // AFFLICT: used in turn, never empty
    int from_turn = 10;                  // BATTLE_MEMORY
    std::string bgm;
    int threshold = 10; // PART_BREAK: damage of one hit
};

/// Answers each bar that the player breaks.
struct BreakSkill {
    bool given = false;
    BreakSkillKind kind = BreakSkillKind::NONE;
    std::string name;
    std::string text;
    CardId card = CardId::NONE;
    int count = 1;
    int value = 1;
};

/// Replaces the schedule by that of a second phase.
struct PhaseShift {
    bool given = false;
    int after_turns = 0; // at the latest after this turn; 0 for no limit
    bool on_clear = true;
    std::vector<SpawnRecord> spawns; // announce_turn counts from the shift
    std::vector<std::vector<SpawnRecord>> random_waves;
    std::string name;
    std::string bgm;
    std::string image;
    std::string speaker;
    std::vector<std::string> lines;
};

/// A card that comes again and again once the hero is down to its from_bar-th bar.
struct RepeatedSummon {
    CardId card = CardId::NONE; // NONE: not for this enemy
    int count = 1;
    int from_bar = 1;
};

/// One enemy as a battle reads it. The road and its emergency quests alter a copy.
struct EnemyDef {
    std::string id;
    std::string name;
    std::string image;  // its picture's path
    std::string danger; // as written; see `danger_letter`
    RewardTier reward_tier = RewardTier::NORMAL;
    std::string reward_tier_text = "normal"; // as written; the evaluation knows further tiers
    std::string advice;                      // for whoever reads up on it before the fight
    std::string bgm;

    std::vector<int> hp_bars;   // never empty
    bool hero_hp_fixed = false; // it does not grow on the way up
    KeywordMap hero_keywords;
    bool hero_unbeatable = false;
    bool hero_status_immune = false;
    bool hero_invulnerable = false;

    double atk_mult = 1.0;
    double hp_mult = 1.0;
    KeywordMap unit_keywords;
    std::vector<SpawnRecord> spawns;
    bool swarm = false;
    bool fixed_columns = false;
    bool spawn_copies = false;
    RarityWeights copy_mark_weights;

    int duplicate_from_bar = 0;    // 0: never
    RepeatedSummon standby_summon; // each turn onto the back row
    RepeatedSummon damage_summon;  // for each hit on the hero
    int mirror_from_bar = 0;       // copies a played monster each turn; 0: never

    bool smart_ai = false;
    int drop_money = NOT_GIVEN; // in place of the usual money of the tier
    std::vector<CardId> player_bonus_cards;

    std::vector<BossSkill> boss_skills;
    std::vector<BossSkill> broken_boss_skills; // the same skills once a bar is broken
    BreakSkill break_skill;
    bool break_stun = false;
    PhaseShift phase_shift;

    std::vector<EnemyBuff> extra_buffs; // joined to those of the run when a battle is set up

    bool game_enders = true;
    int ender_turn_add = 0;
    int ender_after_clear_add = 0;

    std::string emergency; // the quest that made it harder for this one battle

    int64_t total_hp() const { return std::accumulate(hp_bars.begin(), hp_bars.end(), int64_t{0}); }
    /// Shown before the fight: "C" to "S", or "神".
    std::string danger_letter() const;
};

} // namespace battle
