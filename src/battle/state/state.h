#pragma once

#include "base/random.h"
#include "battle/state/events.h"
#include "battle/state/pool.h"
#include "battle/state/unit.h"

#include <array>
#include <vector>

namespace battle {

struct SpawnRecord;

constexpr int MAX_COLUMNS = 8;

using CardList = base::SmallList<CardCopyId, 40>;
using UnitRow = std::array<UnitId, MAX_COLUMNS>;
using CellValues = std::array<int16_t, MAX_COLUMNS>;

/// An enemy that the schedule still holds back.
struct PendingSpawn {
    const SpawnRecord* spawn = nullptr;
    int announce_turn = 0;
    int column = 0; // planned

    bool operator==(const PendingSpawn&) const = default;
};

/// A unit that rises again at a turn's end.
struct PendingRevive {
    const CardDef* card = nullptr;
    Side owner = Side::PLAYER;
    int8_t row = 0;
    int8_t column = 0;
    int turn = -1; // of a delayed one: it comes at this turn's end or, its cell taken, later
};

struct CardDamageBonus {
    CardId card = CardId::NONE;
    int damage = 0;
};

/// The battle's state without its units and cards; copied as it stands.
struct BattleValues {
    // ---- The course of the battle
    int turn = 0;
    BattlePhase phase = BattlePhase::SETUP;
    bool finished = false;
    bool halted = false; // after a loss: no events, no effects, no damage to heroes
    bool is_extra_turn = false;
    bool extra_turn_pending = false;
    bool skip_enemy_phase = false;
    base::Random rng;
    base::Random loot_rng;

    // ---- The board, by column; NO_UNIT in an empty cell
    UnitRow player_field{};
    UnitRow enemy_field{};
    UnitRow enemy_standby{};
    CellValues player_fire{};
    CellValues enemy_fire{};
    CellValues enemy_standby_fire{};
    CellValues player_cataclysm{}; // turns left
    CellValues enemy_cataclysm{};
    BattleHero player_hero;
    BattleHero enemy_hero;

    // ---- The player's cards, by copy
    CardList deck; // the top first
    CardList hand;
    CardList discard_pile;
    CardList exile_pile;
    CardList return_next_turn;

    // ---- The player's resources
    int ap = 0;
    int ap_boost = 0;
    int last_ap_spent = 0; // by the latest effect that took all of it
    int gold = 0;
    int special_gauge = 0;
    int special_max = 0; // 0: no special move
    const SpecialMove* special = nullptr;

    // ---- Bonuses that cards gave
    int weapon_bonus_turn = 0;
    int weapon_bonus_battle = 0;
    int weapon_cost_turn = 0;
    int weapon_draw_turn = 0;
    int weapon_draws_left = 0;
    int next_weapon_bonus = 0;
    int next_card_free = 0;     // plays that cost nothing
    int next_card_discount = 0; // AP off the next play
    int card_damage_reduction = 0;
    base::SmallList<CardDamageBonus, 4> card_id_damage_bonus;
    base::SmallList<const Effect*, 4> battle_effects;
    base::SmallList<const Effect*, 4> turn_effects;
    bool god_blessing_used = false;
    int blessing_unit_mult = 1;
    int blessing_unit_barrier = 0;
    int blessing_damage_mult = 1;

    // ---- Use counts of limited effects
    base::SmallList<uint16_t, 16> relic_uses_battle; // by the number that the plan gave the effect
    base::SmallList<uint16_t, 16> relic_uses_turn;
    base::SmallList<int, 4> battle_effects_used_turn;
    base::SmallList<int, 4> consumed_relics; // places in the plan's relic list
    base::SmallList<int, 4> one_shot_used;   // deck indices

    // ---- The enemy's side
    base::SmallList<PendingSpawn, 24> pending_spawns;
    base::SmallList<PendingRevive, 2> pending_revives;
    base::SmallList<UnitId, 4> pending_destroys;
    int enemy_remaining_last = -1;
    int enemy_cleared_turn = -1;
    int boss_phase = 0;
    bool part_broken = false;
    bool battle_memory_active = false;
    bool mirror_summon_used_turn = false;
    int break_skill_pending = 0;
    int damage_summon_pending = 0;
    base::SmallList<int, 4> warlord_done; // places in the list of enemy buffs
    int ender_wave = 0;
    int ender_waiting = 0;
    int ender_wave_cleared_turn = -1;
    int game_enders_killed = 0;
    int money_dropped = 0;
    base::SmallList<Rarity, 8> chests;

    // ---- Counted for the score and for cards that count
    bool evolved_this_turn = false;
    int weapons_used_turn = 0;
    int cards_played_turn = 0;
    int max_cards_played_turn = 0;
    int kills_turn = 0;
    int max_kills_turn = 0;
    int legend_played = 0;
    int evolve_count = 0;
    int super_evolve_count = 0;
    int damage_taken_total = 0;
    int monsters_played = 0;
    int spells_played = 0;
    int weapons_played = 0;
    int converts_total = 0;
    int link_count = 0;
    int shatter_count = 0;
    int enemy_kills = 0;
    int ally_deaths = 0;
    int cards_drawn = 0;
    int healed_total = 0;
    int hero_damage_dealt = 0;
    int overkill_total = 0;
    int max_hero_hit = 0;
    int max_overkill_hit = 0;
    int fatigue_count = 0;
    bool fatigue_defeat = false;

    const UnitRow& row(int row) const
    {
        return row == ROW_PLAYER_FIELD  ? player_field
               : row == ROW_ENEMY_FIELD ? enemy_field
                                        : enemy_standby;
    }
    UnitRow& row(int row) { return const_cast<UnitRow&>(std::as_const(*this).row(row)); }
};

/// Everything about a battle that changes while it goes on, as one value: a preview copies it,
/// plays on in the copy and throws it away. Screens read it; only the rules write.
struct BattleState : BattleValues {
    BattleState();
    BattleState(const BattleState& other) : BattleState() { *this = other; }
    /// Copies all cards, but only the units on the board: the numbers of those that have left it
    /// stay taken, and nothing that lasts may ask for them.
    BattleState& operator=(const BattleState& other);

    Pool<BattleUnit> units; // by instance id, from 1
    Pool<CardCopy, 32> cards;
};

/// A number for everything in a state that rules read again.
uint64_t digest(const BattleState& state);

} // namespace battle
