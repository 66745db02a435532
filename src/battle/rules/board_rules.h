#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// Reaches the board and makes the units that come onto it.
class BoardRules {
public:
    explicit BoardRules(BattleCore& core) : core_(core) {}

    BattleUnit* unit_at(Side side,
                        int column);    // the side's field cell; null when empty or off the board
    BattleUnit* standby_at(int column); // the enemy's back row
    BattleHero& hero_of(Side side);
    /// Every unit on the board: the player's field, the enemy's front row, its back row, by column.
    /// Units at 0 HP and units just marked dead stand there until the board settles.
    UnitList all_units();
    UnitList field_units();          // the same without the back row
    UnitList alive_units(Side side); // of the side's field row
    UnitList side_units(Side side);  // and, for the enemy, the living of its back row
    UnitList rear_units();           // back-row units that fight from there, alive or not
    bool fights_from_rear(const BattleUnit& unit) const;

    struct NewUnit {
        Side owner = Side::PLAYER;
        int column = 0;
        double atk_mult = 1.0;
        double hp_mult = 1.0;
        base::SmallList<const Effect*, 2> extra_effects = {};
    };
    /// Makes a unit that stands nowhere yet. Who places it sets its row, its cell and reports it.
    BattleUnit& create_unit(const CardDef& card, const NewUnit& made);
    /// Makes the unit of a card copy, as a monster played from the hand is made: with the copy's
    /// effects, marks and keywords, and the copy as its source.
    BattleUnit& create_from_copy(CardCopyId copy, int column);
    /// The god's blessing of the player's new units. Does nothing to others.
    void bless_unit(BattleUnit& unit);
    /// Puts the unit into a cell. Reports and triggers are the caller's.
    void place(BattleUnit& unit, int row, int column);
    /// The same for a unit that leaves another cell.
    void move(BattleUnit& unit, int row, int column);

private:
    BattleCore& core_;
};

} // namespace battle
