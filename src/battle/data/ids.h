#pragma once

#include <cstddef>
#include <cstdint>
#include <optional>
#include <span>
#include <string_view>

/// The small numbers that stand for the names of the data files. Data is read by name once, when
/// it loads; a battle compares numbers only.
namespace battle {

enum class Side : uint8_t { PLAYER = 0, ENEMY = 1 };

constexpr Side opponent(Side side)
{
    return side == Side::PLAYER ? Side::ENEMY : Side::PLAYER;
}

/// Index of a card's definition in the loaded data.
enum class CardId : uint16_t {
    SELF = 0xFFFE, // in an effect: the card behind the effect
    NONE = 0xFFFF,
};

/// The kinds by which keywords and marks choose their carriers.
enum class CardKind : uint8_t { MONSTER, OBJECT, WEAPON, SPELL, HERO };

// Every list below holds one row for each name: its enumerator and the text that stands for it in
// the data and in events. NONE is an absent name, UNKNOWN one that no rule knows.
// clang-format off

#define BATTLE_CARD_TYPES(X) \
    X(MONSTER, "monster") X(SPELL, "spell") X(OBJECT, "object")

#define BATTLE_RARITIES(X) \
    X(BRONZE, "bronze") X(SILVER, "silver") X(GOLD, "gold") X(LEGEND, "legend") \
    X(BALANCE_BREAKER, "balance_breaker")

#define BATTLE_TRIGGERS(X) \
    /* units */ \
    X(ON_SUMMON, "on_summon") X(ON_STANDBY, "on_standby") X(ON_TURN_START, "on_turn_start") \
    X(ON_COMBAT_START, "on_combat_start") X(ON_TURN_END, "on_turn_end") \
    X(ON_EXTRA_TURN_END, "on_extra_turn_end") X(ON_BEFORE_ATTACK, "on_before_attack") \
    X(ON_ATTACK, "on_attack") X(ON_ATTACK_END, "on_attack_end") X(ON_ATTACK_KILL, "on_attack_kill") \
    X(ON_DAMAGED, "on_damaged") X(ON_DEAL_DAMAGE, "on_deal_damage") X(ON_HIT_HERO, "on_hit_hero") \
    X(ON_HERO_HP_LOST, "on_hero_hp_lost") X(ON_DEATH, "on_death") X(ON_WEAPON_USED, "on_weapon_used") \
    X(ON_OPPONENT_SUMMON, "on_opponent_summon") X(ON_REVIVED, "on_revived") \
    X(ON_COUNTDOWN, "on_countdown") X(ON_ALLY_EVOLVED, "on_ally_evolved") X(ON_PLAY, "on_play") \
    /* cards off the board, the special move */ \
    X(ON_CAST, "on_cast") X(ON_DRAWN, "on_drawn") X(ON_CONVERT, "on_convert") \
    X(ON_EXILED, "on_exiled") X(ON_TURN_START_GRAVEYARD, "on_turn_start_graveyard") \
    X(ON_SPECIAL, "on_special") \
    /* relics */ \
    X(ON_BATTLE_START, "on_battle_start") X(ON_CARD_PLAYED, "on_card_played") \
    X(ON_PLAYER_DAMAGED, "on_player_damaged") X(ON_DRAW_EMPTY, "on_draw_empty") \
    X(ON_ENEMY_KILLED, "on_enemy_killed") X(ON_ENEMY_DAMAGED, "on_enemy_damaged") \
    X(ON_BATTLE_WON, "on_battle_won") X(ON_ALLY_DEATH, "on_ally_death") \
    X(ON_PLAYER_DEATH, "on_player_death") \
    /* effects granted for a battle or a turn */ \
    X(ON_ANY_EXILED, "on_any_exiled") X(ON_CARD_HIT, "on_card_hit") \
    X(ON_PLAYER_HP_LOST_NOT_ATTACK, "on_player_hp_lost_not_attack")

#define BATTLE_ACTIONS(X) \
    /* on units, heroes and the battle */ \
    X(DAMAGE, "damage") X(FX, "fx") X(HEAL, "heal") X(BUFF_ATK, "buff_atk") X(BUFF_HP, "buff_hp") \
    X(BUFF_HIGHER_STAT, "buff_higher_stat") X(SET_ATK, "set_atk") X(DRAW, "draw") \
    X(GAIN_AP, "gain_ap") X(SPEND_ALL_AP, "spend_all_ap") X(SUMMON, "summon") \
    X(SUMMON_COPY, "summon_copy") X(PLACE_OBJECT, "place_object") \
    X(PLACE_FROM_GRAVEYARD, "place_from_graveyard") \
    X(REVEAL_DECK_TOP_SUMMON, "reveal_deck_top_summon") X(DESTROY, "destroy") \
    X(DRAIN_HP, "drain_hp") X(DESTROY_HAND, "destroy_hand") X(EXILE_HAND, "exile_hand") \
    X(SKIP_ENEMY_TURN, "skip_enemy_turn") X(TRANSFORM_DECK_TOP, "transform_deck_top") \
    X(CATACLYSM, "cataclysm") X(DESTROY_AT_TURN_END, "destroy_at_turn_end") \
    X(REVIVE_AT_TURN_END, "revive_at_turn_end") X(APPLY_STATUS, "apply_status") \
    X(NULLIFY, "nullify") X(FILL_SPECIAL, "fill_special") X(DESTROY_MARKS, "destroy_marks") \
    X(IGNITE, "ignite") X(GRANT_KEYWORD, "grant_keyword") \
    X(GRANT_RANDOM_KEYWORD, "grant_random_keyword") X(GRANT_KEYWORD_HAND, "grant_keyword_hand") \
    X(EVOLVE, "evolve") X(CHAIN_COPY, "chain_copy") X(DEVOUR_ALLIES, "devour_allies") \
    X(EXILE_UNIT, "exile_unit") X(RETURN_UNIT_TO_DECK, "return_unit_to_deck") \
    X(STEAL_TO_HAND, "steal_to_hand") X(REDUCE_DAMAGE_TAKEN, "reduce_damage_taken") \
    X(SMITE, "smite") X(DICE_ROLL, "dice_roll") X(COIN_TOSS, "coin_toss") \
    /* on the player's cards; is_card_action() counts on this order */ \
    X(WEAPON_BONUS_TURN, "weapon_bonus_turn") X(WEAPON_BONUS_BATTLE, "weapon_bonus_battle") \
    X(WEAPON_COST_TURN, "weapon_cost_turn") X(NEXT_WEAPON_BONUS, "next_weapon_bonus") \
    X(NEXT_CARD_FREE, "next_card_free") X(NEXT_CARD_DISCOUNT, "next_card_discount") \
    X(WEAPON_DRAW_TURN, "weapon_draw_turn") X(GROW_DAMAGE, "grow_damage") X(GROW_COST, "grow_cost") \
    X(BOOST_HAND_WEAPONS, "boost_hand_weapons") X(BOOST_DECK_WEAPONS, "boost_deck_weapons") \
    X(BOOST_GRAVEYARD_WEAPONS, "boost_graveyard_weapons") X(BOOST_ALL_WEAPONS, "boost_all_weapons") \
    X(BOOST_DECK_MONSTERS, "boost_deck_monsters") X(RETURN_TO_DECK, "return_to_deck") \
    X(EXILE_SELF, "exile_self") X(RETURN_TO_HAND, "return_to_hand") \
    X(RETURN_NEXT_TURN, "return_next_turn") X(EXILE_GRAVEYARD_WEAPONS, "exile_graveyard_weapons") \
    X(EXILE_HAND_WEAPONS, "exile_hand_weapons") X(EXILE_HAND_RANDOM, "exile_hand_random") \
    X(EXILE_DECK, "exile_deck") X(DISCARD_HAND_WEAPON, "discard_hand_weapon") \
    X(DISCARD_BLAST, "discard_blast") X(MILL, "mill") X(SEARCH_DECK, "search_deck") \
    X(RETURN_GRAVEYARD_WEAPONS, "return_graveyard_weapons") \
    X(RETURN_GRAVEYARD_TO_DECK, "return_graveyard_to_deck") X(RECALL_GHOST, "recall_ghost") \
    X(ADD_CARD, "add_card") X(GRANT_BATTLE_EFFECT, "grant_battle_effect") \
    X(GRANT_TURN_EFFECT, "grant_turn_effect") X(GOD_BLESSING, "god_blessing") \
    /* of relics only: read by the rule they change, never run */ \
    X(RECYCLE_DISCARD, "recycle_discard") X(REVIVE, "revive") X(REVIVE_UNIT, "revive_unit")

#define BATTLE_TARGETS(X) \
    X(SELF, "self") X(CHOSEN, "chosen") X(CHOSEN_OR_HERO, "chosen_or_hero") \
    X(PLAYED_UNIT, "played_unit") X(ATTACK_TARGET, "attack_target") X(VICTIM, "victim") \
    X(ROW_ALLIES, "row_allies") X(FRONT_ENEMY, "front_enemy") X(CHOSEN_FRONT, "chosen_front") \
    X(CHOSEN_FRONT_3, "chosen_front_3") X(CHOSEN_CELL_3, "chosen_cell_3") \
    X(CHOSEN_BEHIND, "chosen_behind") \
    /* by chance; rules count on them standing together */ \
    X(RANDOM_ENEMY, "random_enemy") \
    X(RANDOM_ENEMY_ANY, "random_enemy_any") X(RANDOM_ALLY, "random_ally") \
    X(RANDOM_ALLY_OR_HERO, "random_ally_or_hero") X(RANDOM_ENEMY_OR_HERO, "random_enemy_or_hero") \
    X(ALL_ALLIES, "all_allies") X(OTHER_ALLIES, "other_allies") X(ALLY_MONSTERS, "ally_monsters") \
    X(OTHER_ALLY_MONSTERS, "other_ally_monsters") X(ALL_ENEMIES, "all_enemies") \
    X(ENEMY_FRONT, "enemy_front") X(ALL_FIELD, "all_field") X(ALL_OTHERS, "all_others") \
    X(ALL_OTHERS_FIELD, "all_others_field") X(SELF_HERO, "self_hero") X(ENEMY_HERO, "enemy_hero") \
    X(FRONT_3, "front_3") X(FRONT_3_STANDBY, "front_3_standby") X(BLAST, "blast") \
    X(FRONT_COLUMN_STANDBY, "front_column_standby") X(ENEMY_STANDBY, "enemy_standby") \
    X(AREA_3X3, "area_3x3") X(SIDE_ADJACENT, "side_adjacent") X(SIDE_3_STANDBY, "side_3_standby") \
    /* selectors: "tag:bomb@ally", "keyword:barrier" */ \
    X(TAG, "tag:") X(KEYWORD, "keyword:")

/// What the player aims at when playing a card.
#define BATTLE_AIMS(X) \
    X(ENEMY_ANY, "enemy_any") X(ENEMY_CELL, "enemy_cell") X(ENEMY_SLOT, "enemy_slot") \
    X(ALLY_UNIT, "ally_unit") X(ALLY_MONSTER, "ally_monster") X(ALLY_BOMB, "ally_bomb") \
    X(ENEMY_UNIT, "enemy_unit") X(ENEMY_MONSTER, "enemy_monster") X(ANY_UNIT, "any_unit")

/// Counts that a battle keeps from its first turn on. They stand first among the value keys.
#define BATTLE_COUNTS(X) \
    X(LINK, "link") X(DRAW_SWORD, "draw_sword") X(SHATTER, "shatter") \
    X(SPELLS_PLAYED, "spells_played") X(ENEMY_KILLS, "enemy_kills") X(ALLY_DEATHS, "ally_deaths") \
    X(CARDS_DRAWN, "cards_drawn") X(EVOLVES, "evolves") X(CONVERTS, "converts") \
    X(HEALED_TOTAL, "healed_total") X(HERO_DAMAGE_DEALT, "hero_damage_dealt") \
    X(DAMAGE_TAKEN, "damage_taken") X(CARDS_PLAYED_BATTLE, "cards_played_battle")

#define BATTLE_VALUE_KEYS(X) \
    BATTLE_COUNTS(X) \
    X(WEAPONS_USED_TURN, "weapons_used_turn") X(WEAPONS_PLAYED, "weapons_played") \
    X(CARDS_PLAYED_TURN, "cards_played_turn") X(GRAVEYARD_WEAPONS, "graveyard_weapons") \
    X(GRAVEYARD_SIZE, "graveyard_size") X(GRAVEYARD_BOMBS, "graveyard_bombs") \
    X(HAND_WEAPONS, "hand_weapons") X(HAND_SIZE, "hand_size") X(DECK_WEAPONS, "deck_weapons") \
    X(DECK_SIZE, "deck_size") X(EXILE_SIZE, "exile_size") X(ALLY_UNITS, "ally_units") \
    X(ENEMY_UNITS, "enemy_units") X(INSTANCE_X, "instance_x") X(INSTANCE_COST, "instance_cost") \
    X(AP_SPENT, "ap_spent") X(SELF_ATK, "self_atk") X(CHOSEN_ATK, "chosen_atk") X(DICE, "dice") \
    X(EXILED, "exiled") X(EATEN_COST, "eaten_cost") X(SENT, "sent") X(DESTROYED, "destroyed") \
    X(DESTROYED_HP, "destroyed_hp") X(DESTROYED_ATK, "destroyed_atk") X(DRAINED, "drained")

#define BATTLE_CONDITIONS(X) \
    X(IS_EXTRA_TURN, "is_extra_turn") X(CHOSEN_STANDBY, "chosen_standby") \
    X(WEAPONS_USED_TURN_MIN, "weapons_used_turn_min") X(WEAPONS_USED_TURN_MAX, "weapons_used_turn_max") \
    X(GRAVEYARD_WEAPONS_MIN, "graveyard_weapons_min") X(GRAVEYARD_BOMBS_MIN, "graveyard_bombs_min") \
    X(HAND_WEAPONS_MIN, "hand_weapons_min") X(HAND_SIZE_MIN, "hand_size_min") \
    X(HAND_SIZE_MAX, "hand_size_max") X(CARDS_PLAYED_TURN_MIN, "cards_played_turn_min") \
    X(HERO_HP_MAX, "hero_hp_max") X(HERO_HP_PERCENT_MAX, "hero_hp_percent_max") \
    X(SELF_ATK_MIN, "self_atk_min") X(SELF_EVOLVED_MIN, "self_evolved_min") \
    X(ENEMY_UNITS_MIN, "enemy_units_min") X(ALLY_UNITS_MIN, "ally_units_min") \
    X(EXILED_FROM, "exiled_from") X(EXILED_MIN, "exiled_min") X(EXILE_SIZE_MIN, "exile_size_min") \
    X(EXILED_WEAPONS_MIN, "exiled_weapons_min") X(EXILED_TAG_MIN, "exiled_tag_min") \
    X(SENT_MIN, "sent_min") X(RETURNED_MIN, "returned_min") X(DRAINED_MIN, "drained_min") \
    X(DESTROYED_MIN, "destroyed_min")

#define BATTLE_STATUSES(X) \
    X(POISON, "poison") X(FREEZE, "freeze") X(STUN, "stun") \
    /* of cells */ \
    X(FIRE, "fire") X(CATACLYSM, "cataclysm")

/// UNKNOWN is a cause that an effect names itself; it hits like EFFECT, but is never an explosion.
#define BATTLE_DAMAGE_CAUSES(X) \
    X(ATTACK, "attack") X(COUNTER, "counter") X(HADO, "hado") X(SHOCKWAVE, "shockwave") \
    X(EFFECT, "effect") X(POISON, "poison") X(FIRE, "fire") X(COST, "cost") X(FATIGUE, "fatigue") \
    X(RESTORE_TURN, "restore_turn") X(DRAIN, "drain") X(SMITE, "smite")

/// Where a card lies or comes from.
#define BATTLE_PILES(X) \
    X(DECK, "deck") X(HAND, "hand") X(GRAVEYARD, "graveyard") X(EXILE, "exile") X(FIELD, "field")

/// Keywords with rules of their own. Those that only the data defines get the numbers after them.
#define BATTLE_KEYWORDS(X) \
    X(FIRST_STRIKE, "first_strike") X(EXPLODE, "explode") X(SLOW, "slow") X(MAD_DOG, "mad_dog") \
    X(CONQUEST, "conquest") X(DOUBLE, "double") X(KAMAITACHI, "kamaitachi") \
    X(MONSTER_ONLY, "monster_only") X(PIERCE, "pierce") X(WEAK, "weak") X(WRAITH, "wraith") \
    X(GUARDIAN, "guardian") X(RUSH_GUARD, "rush_guard") X(FULL_COUNTER, "full_counter") \
    X(COUNTER, "counter") X(BARRIER, "barrier") X(LIFESTEAL, "lifesteal") X(HADO, "hado") \
    X(SHOCKWAVE, "shockwave") X(VENOM, "venom") X(SLAYER, "slayer") X(WAR_GOD, "war_god") \
    X(NULLIFY, "nullify") X(SMASH, "smash") X(VULNERABLE, "vulnerable") X(BLADE_FIST, "blade_fist") \
    X(PEACE, "peace") X(EFFECT_RESIST, "effect_resist") X(BLOCKER, "blocker") \
    X(STONE_SKIN, "stone_skin") X(ATTACK_ONLY, "attack_only") X(INSPIRE, "inspire") \
    X(BACK_SUPPORT, "back_support") X(COUNTDOWN, "countdown") X(AWAKEN, "awaken") \
    X(STURDY, "sturdy") X(NECROMANCE, "necromance") X(REVIVE, "revive") X(REVELATION, "revelation") \
    X(REGEN, "regen") X(REAR, "rear") X(SKIRMISH, "skirmish") X(ASSAULT, "assault") \
    X(REAR_PREP, "rear_prep") X(STRIVING, "striving") X(TRAINING, "training") X(CHAIN, "chain") \
    X(PREDATOR, "predator") X(RALLY_WEAPON, "rally_weapon") X(RECOVER_WEAPON, "recover_weapon") \
    X(HEAVEN_LUCK, "heaven_luck") X(BARRIER_DEPLOY, "barrier_deploy") X(SUPPLY, "supply") \
    X(SWIFT, "swift") X(PREDATOR_EVOLVE, "predator_evolve") X(CHANGE, "change") \
    X(TRANSCEND, "transcend") X(RETURN, "return") X(CHAIN_EVOLVE, "chain_evolve") \
    X(KILL_DEVOUR, "kill_devour") X(LAST_WILL, "last_will") X(NECRO, "necro") X(CASH, "cash") \
    X(CINDER_LORD, "cinder_lord") X(FIREWOOD, "firewood") \
    /* battle counts that cards explain like keywords */ \
    X(LINK, "link") X(DRAW_SWORD, "draw_sword") X(SHATTER, "shatter")

/// Tags with rules of their own; the data's other tags follow.
#define BATTLE_TAGS(X) \
    X(WEAPON, "weapon") X(TOOL, "tool") X(BOMB, "bomb") X(ANIMAL, "animal")

/// What a relic changes for good, without an effect that fires.
#define BATTLE_MODIFIERS(X) \
    X(DAMAGE_TAKEN_REDUCTION, "damage_taken_reduction") \
    X(DAMAGE_TAKEN_INCREASE, "damage_taken_increase") X(CARD_COST_REDUCTION, "card_cost_reduction") \
    X(MONEY_GAIN_PERCENT, "money_gain_percent") X(TAG_DAMAGE_BONUS, "tag_damage_bonus") \
    X(TAG_HP_BONUS, "tag_hp_bonus") X(TAG_UNIT_DAMAGE_PERCENT, "tag_unit_damage_percent") \
    X(TYPE_COST_REDUCTION, "type_cost_reduction") X(FORBID_CARD_TYPE, "forbid_card_type") \
    X(EVENT_RARE_CHANCE, "event_rare_chance") X(MAP_REST_CHANCE, "map_rest_chance") \
    X(DICE_FIXED_FACE, "dice_fixed_face") X(LUCK, "luck") \
    X(RELIC_PACK_GUARANTEED, "relic_pack_guaranteed") X(SHOP_DISCOUNT_PERCENT, "shop_discount_percent") \
    X(KILL_MONEY_BONUS, "kill_money_bonus") X(IGNORE_ENEMY_BUFFS, "ignore_enemy_buffs") \
    X(FATIGUE_TO_ENEMY, "fatigue_to_enemy") X(KILL_SPECIAL_PERCENT, "kill_special_percent") \
    X(EVENT_ENTER_MONEY, "event_enter_money") X(SHOP_ENTER_MONEY, "shop_enter_money") \
    X(MAP_REROLL_FREE, "map_reroll_free")

#define BATTLE_REWARD_TIERS(X) \
    X(NORMAL, "normal") X(ELITE, "elite") X(BOSS, "boss")

/// Dangers that the player signs up for, as far as they act in battles.
#define BATTLE_CONTRACTS(X) \
    X(ENEMY_ATK, "enemy_atk") X(ENEMY_KEYWORD, "enemy_keyword") X(ENEMY_MARK, "enemy_mark") \
    X(HERO_KEYWORD, "hero_keyword") X(SPECIAL_RATE, "special_rate") X(START_PENALTY, "start_penalty") \
    X(ENEMY_AI, "enemy_ai") X(RESTORE_COST, "restore_cost") X(SPAWN_START, "spawn_start") \
    X(PLAYER_FIRE, "player_fire")

#define BATTLE_ENEMY_BUFFS(X) \
    X(EXTRA_SPAWN, "extra_spawn") X(ELITE, "elite") X(REINFORCE, "reinforce") \
    X(STRENGTHEN, "strengthen") X(BLOAT, "bloat") X(HEATWAVE, "heatwave") X(WARLORD, "warlord") \
    X(LIGHTWALL, "lightwall") X(FORTIFY, "fortify") X(BLESSING, "blessing") X(CALAMITY, "calamity") \
    X(HASTE, "haste") X(HERO_HP_PERCENT, "hero_hp_percent")

#define BATTLE_CALAMITIES(X) X(METEOR, "meteor") X(POISON_RAIN, "poison_rain")

#define BATTLE_BOSS_SKILLS(X) \
    X(SUMMON, "summon") X(REVITALIZE, "revitalize") X(CATACLYSM, "cataclysm") X(THUNDER, "thunder") \
    X(AFFLICT, "afflict") X(BATTLE_MEMORY, "battle_memory") X(PART_BREAK, "part_break")

/// What answers a broken bar.
#define BATTLE_BREAK_SKILLS(X) \
    X(SUMMON, "summon") X(COPY_FIELD, "copy_field") X(FIRE, "fire") X(THUNDER, "thunder")

// clang-format on

#define BATTLE_ENUMERATOR(id, text) id,
#define BATTLE_NAME(id, text) text,
#define BATTLE_IDS(Id, LIST)                                                                       \
    enum class Id : uint8_t { NONE, UNKNOWN, LIST(BATTLE_ENUMERATOR) COUNT };                      \
    inline constexpr std::string_view Id##_names[] = {"", "unknown", LIST(BATTLE_NAME)};           \
    constexpr std::span<const std::string_view> names_of(Id)                                       \
    {                                                                                              \
        return Id##_names;                                                                         \
    }

BATTLE_IDS(CardType, BATTLE_CARD_TYPES)
BATTLE_IDS(Trigger, BATTLE_TRIGGERS)
BATTLE_IDS(Action, BATTLE_ACTIONS)
BATTLE_IDS(TargetMode, BATTLE_TARGETS)
BATTLE_IDS(AimMode, BATTLE_AIMS)
BATTLE_IDS(ValueKey, BATTLE_VALUE_KEYS)
BATTLE_IDS(ConditionKey, BATTLE_CONDITIONS)
BATTLE_IDS(Status, BATTLE_STATUSES)
BATTLE_IDS(DamageCause, BATTLE_DAMAGE_CAUSES)
BATTLE_IDS(Pile, BATTLE_PILES)
BATTLE_IDS(KeywordId, BATTLE_KEYWORDS)
BATTLE_IDS(TagId, BATTLE_TAGS)
BATTLE_IDS(ModifierKind, BATTLE_MODIFIERS)
BATTLE_IDS(RewardTier, BATTLE_REWARD_TIERS)
BATTLE_IDS(ContractKind, BATTLE_CONTRACTS)
BATTLE_IDS(EnemyBuffKind, BATTLE_ENEMY_BUFFS)
BATTLE_IDS(CalamityType, BATTLE_CALAMITIES)
BATTLE_IDS(BossSkillKind, BATTLE_BOSS_SKILLS)
BATTLE_IDS(BreakSkillKind, BATTLE_BREAK_SKILLS)

/// Ordered: a higher rarity is a larger number.
enum class Rarity : uint8_t { BATTLE_RARITIES(BATTLE_ENUMERATOR) COUNT };
inline constexpr std::string_view Rarity_names[] = {BATTLE_RARITIES(BATTLE_NAME)};
constexpr std::span<const std::string_view> names_of(Rarity)
{
    return Rarity_names;
}

#undef BATTLE_IDS
#undef BATTLE_NAME
#undef BATTLE_ENUMERATOR

/// The text that stands for an id. Names of keywords and tags beyond the built-in ones are kept by
/// their tables.
template <class Id> constexpr std::string_view name_of(Id id)
{
    const std::span<const std::string_view> names = names_of(Id{});
    return size_t(id) < names.size() ? names[size_t(id)] : std::string_view{};
}

/// For loading only: NONE for an empty text, UNKNOWN for a name outside the list.
template <class Id> constexpr Id find_id(std::string_view text)
{
    if (text.empty())
        return Id::NONE;
    const std::span<const std::string_view> names = names_of(Id{});
    for (size_t i = size_t(Id::UNKNOWN) + 1; i < names.size(); ++i)
        if (names[i] == text)
            return Id(i);
    return Id::UNKNOWN;
}

/// The same, and nothing in place of NONE and UNKNOWN.
template <class Id> constexpr std::optional<Id> known_id(std::string_view text)
{
    const Id id = find_id<Id>(text);
    return id == Id::NONE || id == Id::UNKNOWN ? std::nullopt : std::optional<Id>(id);
}

inline constexpr int MAX_KEYWORDS = 128;
inline constexpr int MAX_TAGS = 64;

/// Actions on the player's piles and hand; they do nothing for an enemy.
constexpr bool is_card_action(Action action)
{
    return action >= Action::WEAPON_BONUS_TURN && action < Action::RECYCLE_DISCARD;
}

/// One bit for each trigger, tag or kind, to answer "any of these?" at once.
using TriggerMask = uint64_t;
using TagMask = uint64_t;
using KindMask = uint8_t;

template <class Id> constexpr uint64_t bit(Id id)
{
    return uint64_t(1) << int(id);
}

static_assert(int(Trigger::COUNT) <= 64);
static_assert(int(KeywordId::COUNT) <= MAX_KEYWORDS && int(TagId::COUNT) <= MAX_TAGS);

} // namespace battle
