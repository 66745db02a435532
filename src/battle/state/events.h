/*
 * Gives each thing that can happen in a battle a small tagged value that can be copied as raw
 * bytes and kept in a log. One macro list turns the plain records into an enumeration, a table of
 * names and a compile-time mapping from record to type. An Event copies a record into fixed room
 * and later hands it back by type, through a checked pointer or a visitor. Units and lists of
 * varying length are not held in a record: it carries indices, which must be read with the log
 * that recorded the event.
 */
#pragma once

#include "battle/data/ids.h"

#include <cstdint>
#include <cstring>
#include <string_view>
#include <type_traits>

namespace battle {

// Names alone are enough, since the records only point to definitions. The pointers own nothing,
// so whatever holds the definitions must outlive the events.
struct CardDef;
struct Effect;
struct SpecialMove;
struct BossSkill;
struct BreakSkill;
struct PhaseShift;
struct EnemyBuff;
struct Contract;
struct RelicDef;

/// A unit as it was when the event happened: an index into the unit records of the log.
enum class UnitRecord : int32_t { NONE = -1 };

/// Some entries of one of the log's lists.
template <class T> struct Entries {
    // The range runs from first up to first + count, without that end. Appending 3 items to a list
    // that holds 5 gives {5, 3}, which reads back places 5, 6 and 7. T decides which of the log's
    // lists is meant.
    int32_t first = 0;
    int32_t count = 0;
};

struct Cell {
    int8_t row = -1;
    int8_t column = -1;

    bool operator==(const Cell&) const = default;
};

/// Whom an event speaks of: a unit, a hero or nobody.
struct EventTarget {
    enum class Kind : uint8_t { NONE, UNIT, HERO };
    // Read this before the other fields: owner is PLAYER by default, even when the target is
    // nobody. EventLog::unit looks at `unit` alone, so a target that keeps NONE there gives null
    // whatever its kind.
    Kind kind = Kind::NONE;
    Side owner = Side::PLAYER;
    UnitRecord unit = UnitRecord::NONE;
};

enum class ApReason : uint8_t {
    INITIAL,
    END_TURN,
    PLAY_CARD,
    EVOLVE,
    SUPER_EVOLVE,
    ENERGY,
    EFFECT,
    RELIC,
    DEBUG
};
// There is no NONE here, so a reason left out of a braced initialiser would read as INITIAL, the
// enumerator with value 0.
enum class DrawReason : uint8_t {
    INITIAL,
    REVELATION,
    TURN_START,
    EFFECT,
    CINDER_LORD,
    RETURN,
    NECRO,
    CHAIN,
    STEAL,
    GHOST,
    SEARCH,
    ADD,
    CASH,
    CHANGE,
    SELF_RETURN,
    DEBUG
};
enum class DiscardReason : uint8_t {
    USED_SPELL,
    EVOLVE_COST,
    ENERGY,
    HAND_FULL,
    DIED,
    EFFECT,
    DESTROYED
};
enum class GoldReason : uint8_t { CASH, CASH_OUT };
enum class WeaponCounter : uint8_t { TURN, BATTLE, COST, NEXT, FREE, DISCOUNT, DRAW };
enum class BoostPlace : uint8_t { SAME_ID, SELF, HAND, DECK, GRAVEYARD, PILE, DECK_MONSTERS };
enum class RevealResult : uint8_t { EXILE, STAY, SUMMON };
enum class SummonReason : uint8_t {
    NONE,
    SPAWN,
    DUPLICATE,
    MIRROR,
    BREAK_SKILL,
    BOSS_SKILL,
    DAMAGE_SUMMON,
    TUTORIAL,
    REVIVE,
    GRAVEYARD,
    DECK,
    RISE_AGAIN,
    NECROMANCE,
    DEBUG
};
enum class RemoveReason : uint8_t { DIED, EXILED, RETURNED, STOLEN, CHANGE };
enum class GainReason : uint8_t {
    PREDATOR_EVOLVE,
    CHANGE,
    KILL_DEVOUR,
    LAST_WILL,
    BUFF_HP,
    PREDATOR
};
enum class StatusReason : uint8_t { APPLY, TICK, EXPIRE, THAW, FIRE };
enum class ResistReason : uint8_t { EFFECT_RESIST, FIRE, IMMUNE };
enum class SkipReason : uint8_t { FIRST_STRIKE, CONDITION };
enum class BattlePhase : uint8_t { SETUP, STANDBY, ACTION, TURN_END, FINISHED };
enum class EndReason : uint8_t { NONE, HERO_DEFEATED, BOTH_DEFEATED, FATIGUE, TIME_UP };
enum class EvolveKind : uint8_t { EVOLVE, SUPER_EVOLVE };
enum class ShiftReason : uint8_t { CLEAR, TURN };

// clang-format off

/// What can happen in a battle. Events hold plain values only; definitions (cards, effects, skills)
/// never change and may be pointed to.
namespace event {

// ---- Turn and battle
struct BattleStart { uint32_t seed; int player_hp, player_max_hp, enemy_hp, enemy_bars, enemy_remaining; };
struct TurnStart { int turn; bool extra; };
struct PhaseChanged { BattlePhase phase; };
struct TurnEnd { int turn; };
struct EnemyTurnSkipped { int turn; };
struct BattleEnd { Side winner; EndReason reason; int turns, player_hp_after, bonus_money; };
struct BattleCountChanged { ValueKey key; int value; };

// ---- The player's resources
struct ApChanged { int delta; ApReason reason; int ap; };
struct ApBoostChanged { int boost, previous; };
struct SpecialGaugeChanged { int value, max, delta; };
struct SpecialUsed { const SpecialMove* special; };
struct GoldChanged { int gold, delta; GoldReason reason; const CardDef* card; };
struct Fatigue { int count, damage; bool reflected; };
struct WeaponBonusChanged { WeaponCounter kind; int value; };

// ---- Cards and piles
struct CardDrawn { const CardDef* card; DrawReason reason; Pile from = Pile::NONE; int hand_index = -1; };
struct CardDiscarded { const CardDef* card; DiscardReason reason; Pile from = Pile::NONE; };
/// A spell names its target (-2: the enemy hero) and mode (-1: none), any other card its column.
struct CardPlayed { const CardDef* card; int target_unit_id = -1; int mode = -1; int column = -1; };
struct CardConverted { const CardDef* card; int hand_index, ap, gold; };
struct CardCostChanged { const CardDef* card; int bonus_cost, value; };
struct CardBoosted { BoostPlace where; const CardDef* card; int bonus_damage, value; int hand_index = -1; int count = 0; };
struct CardExiled { const CardDef* card; Pile from; bool eaten; };
struct CardReturned { const CardDef* card; Pile from; }; // always to the deck
struct CardAdded { const CardDef* card; };               // always to the deck
struct CardMilled { const CardDef* card; };
// An event without values still needs a record, because the record's type is what picks the
// event's type.
struct DeckShuffled {};
struct DeckRecycled { const RelicDef* relic; int count; };
struct DeckTopRevealed { const CardDef* card; RevealResult result; int column = -1; };
struct DeckTopTransformed { const CardDef* from; const CardDef* card; };
struct BattleEffectGranted { const CardDef* card; const Effect* effect; int count; };
struct TurnEffectGranted { const CardDef* card; const Effect* effect; int count; };

// ---- Units on the board
struct UnitSummoned { UnitRecord unit; SummonReason reason = SummonReason::NONE; int source_id = -1; };
// Give the unit in each record that has no default for it. Left out of a braced initialiser it
// would become 0, which is the log's first unit record and not UnitRecord::NONE.
struct EnemyAnnounced { UnitRecord unit; bool game_ender = false; };
// The tied columns stand in the log's list of ints: add them to the log first, then put the
// Entries it returns here.
struct EnemyAdvanced { UnitRecord unit; int from_column; Entries<int> tied_columns; };
struct AdvanceBlocked { UnitRecord unit; int fails, need; };
struct RearShifted { UnitRecord unit; };
struct UnitAct { UnitRecord unit; int repeat = 0; };
struct UnitSkipped { UnitRecord unit; Status status; };
struct SlowCharging { UnitRecord unit; };
struct MadDogMoved { UnitRecord unit; int from; KeywordId keyword; };
struct GuardMoved { UnitRecord unit; int from; bool from_rear; KeywordId keyword; };
struct Pierced { UnitRecord unit; int amount; };
// attacker_id is an int and not a UnitRecord: it does not index the log's unit records, and
// EventLog::unit won't take it without a cast.
struct Countered { UnitRecord unit; int attacker_id; bool full = false; };
struct Hado { UnitRecord unit; int amount; };
struct Shockwave { UnitRecord unit; int amount; };
struct Evolved { UnitRecord unit; EvolveKind kind; bool direct; };
struct EvolveAbility { UnitRecord unit; const CardDef* card; EvolveKind kind; };
struct StatsGained { EventTarget target; int atk, hp; GainReason reason; };
struct DevourFailed { const CardDef* card; int column; UnitRecord unit; };
struct DestroyPrevented { UnitRecord unit; KeywordId keyword; };
struct UnitDied { UnitRecord unit; bool devoured = false; };
struct UnitRemoved { UnitRecord unit; bool zombie; RemoveReason reason = RemoveReason::DIED; };
struct UnitNullified { EventTarget target; int source_id; };
// Both ranges lie in the log's one list of ints. Adding 2 marks and then 3 keywords to an empty
// list gives {0, 2} and {2, 3}; only the field that holds a range tells which it is.
struct MarksDestroyed { EventTarget target; Entries<int> marks, keywords; };
struct CataclysmMoved { UnitRecord unit; int from; };
struct CataclysmCrushed { UnitRecord unit; };
struct KillCombo { UnitRecord unit; int count, step, money_percent, chest_percent; };

// ---- Damage, healing, statuses, keywords
struct Damage {
    EventTarget target;
    int amount, remaining, source_id;
    DamageCause cause;
    bool guarded = false; // stopped by the break guard
    bool random = false;  // from an effect with a random target
    int bonus = 0, prevented = 0, overkill = 0;
};
struct BarrierBroken { EventTarget target; int value; };
struct Healed { EventTarget target; int amount, remaining; KeywordId keyword; };
struct HeroBreak { Side owner; int bars_left, bar_count, hp, max_hp; };
struct BreakGuardEnd { int bars_left; };
struct HeroRevived { const RelicDef* relic; int hp, max_hp; };
struct HeavenStrike { const RelicDef* relic; EventTarget target; };
struct StatusChanged { EventTarget target; Status status; int value, delta; StatusReason reason; };
struct StatusResisted { EventTarget target; Status status; ResistReason reason; };
struct KeywordGranted { EventTarget target; KeywordId keyword; int value; int duration = -1; };
struct HandKeywordGranted { int hand_index; const CardDef* card; KeywordId keyword; int value; };
struct KeywordExpired { EventTarget target; KeywordId keyword; int value; };
struct KeywordDecayed { EventTarget target; KeywordId keyword; int value; };
struct BuffApplied { EventTarget target; int amount, duration; bool aura = false; };
struct BuffExpired { EventTarget target; int amount; };
struct AwakenTick { EventTarget target; int value; };
struct CountdownTick { EventTarget target; int value; };
struct FieldStatusChanged { Cell cell; Status status; int value, delta; };

// ---- Effects, relics and chance
struct EffectTriggered {
    const Effect* effect; // action, fx, sfx, hit_fx, keyword
    const CardDef* source_card;
    int source_id;
    Trigger trigger;
    bool special, evolve_ability;
    int16_t repeat_index, repeat_total;
    int value;
    Entries<EventTarget> targets;
    Entries<Cell> cells;
};
struct EffectSkipped { const CardDef* source_card; int source_id; Trigger trigger; SkipReason reason; };
struct ChainLimitReached { int source_id; };
struct ReplayTriggered { const CardDef* card; int unit_id; };
/// A relic's effect ran, or one of its modifiers counted (then `effect` is null).
struct RelicTriggered { const RelicDef* relic; const Effect* effect; ModifierKind modifier; };
struct DiceRolled { const CardDef* source_card; const Effect* effect; int face; Entries<EventTarget> targets; };
struct CoinTossed { const CardDef* source_card; const Effect* effect; UnitRecord source; bool heads; };

// ---- The enemy's side and the encounter
struct EnemyRemainingChanged { int remaining, delta; };
struct EnemyCleared { int turn; };
struct EnemyBuffNotice { int count; }; // the set-up's enemy buffs are in force
// Only the buff's address is kept, so a vector that holds the buffs must not grow or be rebuilt
// while the event may still be read.
struct EnemyBuffTriggered { const EnemyBuff* buff; int index; };
struct ContractTriggered { const Contract* contract; };
struct CalamityWarning { const EnemyBuff* buff; int turns_left; };
struct CalamityTriggered { const EnemyBuff* buff; };
struct WarlordWarning { const EnemyBuff* buff; int index; };
struct BossSkillWarning { const BossSkill* skill; int turns_left; };
// With ranges in the record, two of these can be compared only through their logs: equal ranges
// may name different entries, and different ranges the same ones.
struct BossSkillTriggered { const BossSkill* skill; Status status; KeywordId keyword; Entries<Cell> cells; Entries<EventTarget> targets; };
struct BossBreakSkill { const BreakSkill* skill; Entries<EventTarget> targets; };
struct BossPhaseShift { const PhaseShift* shift; int phase; ShiftReason reason; };
struct GameEnderWarning { int turns_left; };
struct GameEnderWave { int wave; };
struct GameEnderAppeared { UnitRecord unit; int wave; };
struct GameEnderKilled { UnitRecord unit; int total; };
struct MoneyDropped { UnitRecord unit; int amount, total; };
struct ChestDropped { UnitRecord unit; Rarity rarity; int total; };

} // namespace event

// The one list of event types: enumerator, record and dispatch all come from it.
#define BATTLE_EVENTS(X) \
    X(BattleStart) X(TurnStart) X(PhaseChanged) X(TurnEnd) X(EnemyTurnSkipped) X(BattleEnd) \
    X(BattleCountChanged) X(ApChanged) X(ApBoostChanged) X(SpecialGaugeChanged) X(SpecialUsed) \
    X(GoldChanged) X(Fatigue) X(WeaponBonusChanged) X(CardDrawn) X(CardDiscarded) X(CardPlayed) \
    X(CardConverted) X(CardCostChanged) X(CardBoosted) X(CardExiled) X(CardReturned) X(CardAdded) \
    X(CardMilled) X(DeckShuffled) X(DeckRecycled) X(DeckTopRevealed) X(DeckTopTransformed) \
    X(BattleEffectGranted) X(TurnEffectGranted) X(UnitSummoned) X(EnemyAnnounced) \
    X(EnemyAdvanced) X(AdvanceBlocked) X(RearShifted) X(UnitAct) X(UnitSkipped) X(SlowCharging) \
    X(MadDogMoved) X(GuardMoved) X(Pierced) X(Countered) X(Hado) X(Shockwave) X(Evolved) \
    X(EvolveAbility) X(StatsGained) X(DevourFailed) X(DestroyPrevented) X(UnitDied) \
    X(UnitRemoved) X(UnitNullified) X(MarksDestroyed) X(CataclysmMoved) X(CataclysmCrushed) \
    X(KillCombo) X(Damage) X(BarrierBroken) X(Healed) X(HeroBreak) X(BreakGuardEnd) \
    X(HeroRevived) X(HeavenStrike) X(StatusChanged) X(StatusResisted) X(KeywordGranted) \
    X(HandKeywordGranted) X(KeywordExpired) X(KeywordDecayed) X(BuffApplied) X(BuffExpired) \
    X(AwakenTick) X(CountdownTick) X(FieldStatusChanged) X(EffectTriggered) X(EffectSkipped) \
    X(ChainLimitReached) X(ReplayTriggered) X(RelicTriggered) X(DiceRolled) X(CoinTossed) \
    X(EnemyRemainingChanged) X(EnemyCleared) X(EnemyBuffNotice) X(EnemyBuffTriggered) \
    X(ContractTriggered) X(CalamityWarning) X(CalamityTriggered) X(WarlordWarning) \
    X(BossSkillWarning) X(BossSkillTriggered) X(BossBreakSkill) X(BossPhaseShift) \
    X(GameEnderWarning) X(GameEnderWave) X(GameEnderAppeared) X(GameEnderKilled) X(MoneyDropped) \
    X(ChestDropped)

// clang-format on

// Named like the records, so that a `case` reads as the event does.
#define X(name) name,
enum class EventType : uint8_t { BATTLE_EVENTS(X) };
#undef X

#define X(name) #name,
// Built from the same list in the same order as the enumeration, so an enumerator's value is the
// index of its name. TurnStart is second in the list, has value 1 and finds its name at place 1.
constexpr std::string_view EVENT_NAMES[] = {BATTLE_EVENTS(X)};
#undef X

// Maps a record to its enumerator at compile time. The general template gives value 0, the same as
// BattleStart, so a record must be in BATTLE_EVENTS to get a type of its own.
template <class Record> constexpr EventType EVENT_TYPE = EventType{};
#define X(name) template <> inline constexpr EventType EVENT_TYPE<event::name> = EventType::name;
BATTLE_EVENTS(X)
#undef X

/// One thing that happened: a type and the record of that type.
class Event {
public:
    // Bytes that a record must fit into. The type takes one byte and alignment pads it to 8, so an
    // Event has 64 bytes in all; raising this makes each event in the log bigger.
    static constexpr size_t ROOM = 56;

    template <class Record> explicit Event(const Record& record) : type(EVENT_TYPE<Record>)
    {
        // A record that is too big, too strictly aligned or not trivially copyable fails to
        // compile. This keeps strings and vectors out: the bytes are copied raw and no destructor
        // runs for them.
        static_assert(sizeof(Record) <= ROOM && alignof(Record) <= 8 &&
                      std::is_trivially_copyable_v<Record>);
        // Only the record's own bytes are written; the rest of the room is left unset, and padding
        // inside a record has no reliable value. Compare events field by field, not by the bytes
        // of the room.
        std::memcpy(room_, &record, sizeof(Record));
    }

    template <class Record> bool is() const { return type == EVENT_TYPE<Record>; }

    /// The record, when the event is of that type, else null.
    template <class Record> const Record* as() const
    {
        // The pointer leads into this event's own room and is good only while the event stays
        // where it is. For an event in the log's vector, adding another may move them all.
        return is<Record>() ? reinterpret_cast<const Record*>(room_) : nullptr;
    }

    /// Calls `visitor` with the record. Overloads and a generic lambda make a readable table:
    /// `event.visit(base::Overloaded{[&](const event::Damage& hit) { … }, [](const auto&) {}});`
    template <class Visitor> decltype(auto) visit(Visitor&& visitor) const
    {
        // Each case returns the visitor's result, and with decltype(auto) they must all have one
        // type: a visitor that gives a bool for Damage has to give a bool for the other records
        // too.
        switch (type) {
#define X(name)                                                                                    \
    case EventType::name:                                                                          \
        return visitor(*reinterpret_cast<const event::name*>(room_));
            BATTLE_EVENTS(X)
#undef X
        }
        // Each enumerator has its case from the list, so only a value outside the enumeration
        // could come here, and then the behaviour is undefined.
        __builtin_unreachable();
    }

    std::string_view name() const
    {
        return EVENT_NAMES[int(type)];
    }

    // Open to reading, for switches outside the class. It must stay as the constructor set it,
    // since as() and visit() rely on it to know which record lies in the room.
    EventType type;

private:
    // The alignment lets records that hold pointers be read in place, and it matches the limit
    // that the constructor checks.
    alignas(8) unsigned char room_[ROOM];
};

} // namespace battle
