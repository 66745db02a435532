/*
 * Declares how effects bring units onto the board and remove them alive. The private put and
 * put_copy build units from a card definition or from an existing card copy, and the private
 * column helpers supply places for them. An object keeps only a reference to the core, so it can
 * be made on the spot but must not outlive it.
 */
#pragma once

#include "battle/rules/board_rules.h"

namespace battle {

/// Brings units onto the board by effects, and takes them off it again.
class PlacementRules {
public:
    explicit PlacementRules(BattleCore& core) : core_(core) {}

    // A null card summons nothing. The count limits only the random slots, and the status is
    // applied to each unit once it is placed.
    struct Summon {
        const CardDef* card = nullptr;
        int count = 1;
        Status status = Status::NONE;
        bool nullify = false;
    };
    void summon_adjacent(UnitId source, SummonSlot slot, Side side, const Summon& summon);
    void summon_to_standby(const Summon& summon);
    UnitId summon_to_empty(Side side, const CardDef* card, int preferred_column = -1);
    void place_object(const Effect& effect, EffectContext& context, UnitId source);
    void place_from_graveyard(TagId tag);
    void reveal_deck_top_summon();

    void clear_slot(BattleUnit& unit);
    // False if the unit was no longer alive, in which case nothing changes.
    bool take_off(BattleUnit& unit, RemoveReason reason);
    void exile_unit(UnitId unit);
    void return_unit_to_deck(UnitId unit);
    void steal_to_hand(UnitId unit);
    void set_atk(BattleUnit& unit, int atk);

private:
    int first_open_column(Side side, int preferred);
    ColumnList summon_columns(const BattleUnit* source, SummonSlot slot, Side side, int count);
    ColumnList object_columns(const Effect& effect, const EffectContext& context, UnitId source);
    BattleUnit& put(const CardDef& card, const BoardRules::NewUnit& made, int hp = NOT_GIVEN);
    void put_copy(CardCopyId copy, int column, SummonReason reason);

    BattleCore& core_;
};

} // namespace battle
