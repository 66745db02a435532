/*
 * Finds units and heroes on the board, lists units by row, and builds new ones with their starting
 * values. The rows hold only ids and the units live in state.units, so a lookup goes from the cell
 * to the id to the unit. A new unit is built first and gets its cell later through place; until
 * then no lookup by column finds it. place and move keep the unit's own row and column in step
 * with the cell that holds its id.
 */
#include "battle/rules/board_rules.h"

#include "battle/rules/enemy_buff_rules.h"
#include "battle/rules/trigger_rules.h"

#include <algorithm>
#include <cmath>

namespace battle {

BattleUnit* BoardRules::unit_at(Side side, int column)
{
    // Callers may ask for a column beside the board and get null, like for an empty cell.
    if (column < 0 || column >= core_.columns())
        return nullptr;
    const UnitRow& row = side == Side::PLAYER ? core_.state.player_field : core_.state.enemy_field;
    const UnitId id = row[size_t(column)];
    return id == NO_UNIT ? nullptr : &core_.unit(id);
}

BattleUnit* BoardRules::standby_at(int column)
{
    if (column < 0 || column >= core_.columns())
        return nullptr;
    const UnitId id = core_.state.enemy_standby[size_t(column)];
    return id == NO_UNIT ? nullptr : &core_.unit(id);
}

BattleHero& BoardRules::hero_of(Side side)
{
    return side == Side::PLAYER ? core_.state.player_hero : core_.state.enemy_hero;
}

namespace {

// Goes through the row by column, which gives the lists their order. They hold ids, so a caller
// can go on through its list while the board changes.
template <class Accept>
void collect(const BattleCore& core, const UnitRow& row, UnitList& list, Accept accept)
{
    for (int column = 0; column < core.columns(); ++column)
        if (const UnitId id = row[size_t(column)]; id != NO_UNIT && accept(core.unit(id)))
            list.push_back(id);
}

bool any_unit(const BattleUnit&)
{
    return true;
}

bool is_alive(const BattleUnit& unit)
{
    return unit.alive;
}

} // namespace

UnitList BoardRules::all_units()
{
    UnitList units = field_units();
    collect(core_, core_.state.enemy_standby, units, any_unit);
    return units;
}

UnitList BoardRules::field_units()
{
    UnitList units;
    collect(core_, core_.state.player_field, units, any_unit);
    collect(core_, core_.state.enemy_field, units, any_unit);
    return units;
}

UnitList BoardRules::alive_units(Side side)
{
    UnitList units;
    collect(core_, side == Side::PLAYER ? core_.state.player_field : core_.state.enemy_field, units,
            is_alive);
    return units;
}

UnitList BoardRules::side_units(Side side)
{
    UnitList units = alive_units(side);
    // The back row comes after the front row, so a search that keeps the first match prefers the
    // front.
    if (side == Side::ENEMY)
        collect(core_, core_.state.enemy_standby, units, is_alive);
    return units;
}

UnitList BoardRules::rear_units()
{
    UnitList units;
    collect(core_, core_.state.enemy_standby, units,
            [this](const BattleUnit& unit) { return fights_from_rear(unit); });
    return units;
}

bool BoardRules::fights_from_rear(const BattleUnit& unit) const
{
    return unit.has_keyword(KeywordId::REAR) || unit.has_keyword(KeywordId::SKIRMISH);
}

BattleUnit& BoardRules::create_unit(const CardDef& card, const NewUnit& made)
{
    const BattleData& data = core_.data();
    const BattlePlan& plan = *core_.plan;
    BattleUnit& unit = core_.state.units.add();
    // The id is the unit's index in state.units, so it must be taken right after the unit is
    // added.
    unit.instance_id = core_.state.units.size() - 1;
    unit.card = &card;
    unit.owner = made.owner;
    unit.row = made.owner == Side::PLAYER ? ROW_PLAYER_FIELD : ROW_ENEMY_FIELD;
    unit.column = int8_t(made.column);
    // Rounded down after the multiplier, but at least 1: 5 HP times 1.5 gives 7. Attack may go
    // down to 0.
    unit.max_hp = std::max(1, capped(int64_t(std::floor(card.hp * made.hp_mult))));
    unit.current_atk = std::max(0, capped(int64_t(std::floor(card.atk * made.atk_mult))));
    unit.extra_effects = made.extra_effects;

    KeywordMap keywords = card.keywords;
    if (made.owner == Side::PLAYER) {
        unit.max_hp += TriggerRules(core_).relic_tag_sum(ModifierKind::TAG_HP_BONUS, card.tag_mask);
        // A bomb that an effect brought still leaves a card behind when it dies.
        if (card.has_tag(TagId::BOMB))
            unit.source = core_.add_card(card);
    } else if (card.type == CardType::MONSTER) {
        // Flat bonuses come after the multiplier and are not scaled by it. Enemy objects get none
        // of them.
        unit.max_hp += plan.enemy_hp;
        unit.current_atk += plan.enemy_atk;
        if (plan.enemy_regen > 0)
            data.keywords.add_to(keywords, KeywordId::REGEN, plan.enemy_regen);
    }
    unit.set_keywords(keywords, data);
    if (made.owner == Side::ENEMY && card.type == CardType::MONSTER) {
        EnemyBuffRules(core_).apply_contracts(unit);
        // Doubled last, so the plan's bonus counts twice as well: before any contracts, 3 from the
        // card and 2 from the plan make 10.
        if (core_.state.battle_memory_active)
            unit.current_atk *= 2;
    }
    // Set after the bonuses to max_hp, so the unit starts at full health.
    unit.current_hp = unit.max_hp;
    return unit;
}

BattleUnit& BoardRules::create_from_copy(CardCopyId id, int column)
{
    const BattleData& data = core_.data();
    const CardCopy& copy = core_.card(id);
    BattleUnit& unit =
        create_unit(*copy.card, {.column = column, .extra_effects = copy.extra_effects});
    // The keywords are built again from the card and the copy, and replace the ones create_unit
    // set.
    KeywordMap keywords = copy.card->keywords;
    data.keywords.merge(keywords, copy.keywords);
    unit.set_abilities(copy.abilities, data);
    unit.set_keywords(keywords, data);
    // Replaces the source that create_unit gives to a bomb, so the unit points to the copy it was
    // made from.
    unit.source = id;
    unit.max_hp = data.marks.hp_with(unit.max_hp, copy.abilities);
    unit.current_hp = unit.max_hp;
    // The copy's own bonus is added after the marks and is not changed by them.
    unit.current_atk = data.marks.atk_with(unit.current_atk, copy.abilities) + copy.bonus_atk;
    // Comes last, so the blessing multiplies marks and bonuses too.
    bless_unit(unit);
    return unit;
}

void BoardRules::bless_unit(BattleUnit& unit)
{
    if (unit.owner != Side::PLAYER)
        return;
    // Held in 64 bits, so the product is capped before it goes back into an int.
    const int64_t mult = core_.state.blessing_unit_mult;
    if (mult > 1)
        for (int* stat : {&unit.max_hp, &unit.current_hp, &unit.current_atk})
            *stat = capped(*stat * mult);
    if (core_.state.blessing_unit_barrier > 0) {
        // Works on a copy of the keywords and hands it back through set_keywords.
        KeywordMap keywords = unit.keywords();
        core_.data().keywords.add_to(keywords, KeywordId::BARRIER,
                                     core_.state.blessing_unit_barrier);
        unit.set_keywords(keywords, core_.data());
    }
}

// Writes the new cell only. For a unit that already stands somewhere this would leave its id in
// the old cell, which is what move is for.
void BoardRules::place(BattleUnit& unit, int row, int column)
{
    unit.row = int8_t(row);
    unit.column = int8_t(column);
    core_.state.row(row)[size_t(column)] = unit.instance_id;
}

void BoardRules::move(BattleUnit& unit, int row, int column)
{
    // The old cell is cleared first, while the unit still knows its place. This order also makes a
    // move into the same cell work.
    core_.state.row(unit.row)[size_t(unit.column)] = NO_UNIT;
    place(unit, row, column);
}

} // namespace battle
