/*
 * Creates units on the board for effects and takes living units off it without a death. The
 * summoning methods work out candidate columns, test or draw from them, build and place the unit,
 * report it and then fire its arrival trigger. The exits go through take_off, after which the
 * unit's card may move to exile, deck or hand by way of PileRules or directly. Columns and random
 * picks come from the shared battle state, so the order of the picks affects the later ones.
 */
#include "battle/rules/placement_rules.h"

#include "base/random_picks.h"
#include "battle/data/battle_data.h"
#include "battle/rules/board_rules.h"
#include "battle/rules/cell_rules.h"
#include "battle/rules/life_rules.h"
#include "battle/rules/pile_rules.h"
#include "battle/rules/spawn_rules.h"
#include "battle/rules/status_rules.h"
#include "battle/rules/trigger_rules.h"

namespace battle {

namespace {

int field_row(Side side)
{
    return side == Side::PLAYER ? ROW_PLAYER_FIELD : ROW_ENEMY_FIELD;
}

} // namespace

/// Brings a new unit of the card into the cell. Its arrival effects are the caller's.
BattleUnit& PlacementRules::put(const CardDef& card, const BoardRules::NewUnit& made, int hp)
{
    BoardRules board(core_);
    BattleUnit& unit = board.create_unit(card, made);
    // Given hit points replace both maximum and current before the blessing and the placing, so
    // those steps start from the replaced values. NOT_GIVEN keeps what create_unit set.
    if (hp != NOT_GIVEN)
        unit.max_hp = unit.current_hp = hp;
    board.bless_unit(unit);
    board.place(unit, field_row(made.owner), made.column);
    core_.report(event::UnitSummoned{core_.record(unit.instance_id)});
    return unit;
}

// ---- Summons

ColumnList PlacementRules::summon_columns(const BattleUnit* source, SummonSlot slot, Side side,
                                          int count)
{
    // The slots that depend on a source read it without a check, so the caller must rule out null
    // for them. Neighbouring columns are returned untested and can lie off the board: a source in
    // column 0 gives -1 for LEFT.
    ColumnList columns;
    switch (slot) {
    case SummonSlot::ALL_EMPTY:
        return CellRules(core_).open_columns(side);
    case SummonSlot::RANDOM_EMPTY:
        columns = CellRules(core_).open_columns(side);
        // Only this slot uses the count; the others return all the columns they name.
        keep_random(columns, count, core_.state.rng);
        return columns;
    case SummonSlot::FRONT:
        // A unit waiting in the enemy standby row has the field cell of its own column in front of
        // it. From another row there is no front, and nothing is summoned.
        if (source->row == ROW_ENEMY_STANDBY)
            columns.push_back(source->column);
        return columns;
    case SummonSlot::LEFT:
    case SummonSlot::RIGHT:
    case SummonSlot::BOTH_SIDES:
        // BOTH_SIDES passes both tests, left first: a source in column 2 gives 1 and then 3.
        if (slot != SummonSlot::RIGHT)
            columns.push_back(source->column - 1);
        if (slot != SummonSlot::LEFT)
            columns.push_back(source->column + 1);
        return columns;
    default:
        return columns;
    }
}

void PlacementRules::summon_adjacent(UnitId source_id, SummonSlot slot, Side side,
                                     const Summon& summon)
{
    if (!summon.card)
        return;
    // Standby exists for the enemy alone here, so a request for the player's side ends without a
    // summon.
    if (slot == SummonSlot::STANDBY_RANDOM_EMPTY) {
        if (side == Side::ENEMY)
            summon_to_standby(summon);
        return;
    }
    const BattleUnit* const source = source_id == NO_UNIT ? nullptr : &core_.unit(source_id);
    // Only the two slots that look at the whole row can do without a source unit.
    if (!source && slot != SummonSlot::ALL_EMPTY && slot != SummonSlot::RANDOM_EMPTY)
        return;

    BoardRules::NewUnit made{.owner = side};
    // Enemy summons take the attack and hit point multipliers of the enemy in the setup; the
    // player's keep the defaults of NewUnit.
    if (side == Side::ENEMY) {
        made.atk_mult = core_.plan->setup->enemy->atk_mult;
        made.hp_mult = core_.plan->setup->enemy->hp_mult;
    }
    for (const int column : summon_columns(source, slot, side, summon.count)) {
        // Tested again for each column, because the triggers of a unit summoned earlier in this
        // loop may have changed the board, and the columns beside a source were not tested at all.
        if (!CellRules(core_).cell_open(side, column))
            continue;
        made.column = column;
        const UnitId unit = put(*summon.card, made).instance_id;
        // Nullifying comes before the status and also cancels the ON_SUMMON below, so such a unit
        // arrives without its summon effects.
        if (summon.nullify)
            LifeRules(core_).nullify(unit, source_id);
        if (summon.status != Status::NONE)
            StatusRules(core_).apply_status(Target::of_unit(unit), summon.status, 1);
        if (!summon.nullify)
            TriggerRules(core_).fire(unit, Trigger::ON_SUMMON);
    }
}

void PlacementRules::summon_to_standby(const Summon& summon)
{
    if (!summon.card)
        return;
    // All free columns are collected first and then cut down at random to the count, so fewer free
    // columns simply mean fewer units.
    ColumnList columns = SpawnRules(core_).free_standby_columns();
    keep_random(columns, summon.count, core_.state.rng);
    for (const int column : columns) {
        BattleUnit& unit = SpawnRules(core_).create_enemy_unit(*summon.card, column);
        BoardRules(core_).place(unit, ROW_ENEMY_STANDBY, column);
        core_.report(event::UnitSummoned{core_.record(unit.instance_id)});
        if (summon.status != Status::NONE)
            StatusRules(core_).apply_status(Target::of_unit(unit.instance_id), summon.status, 1);
        // Units that arrive in standby answer to ON_STANDBY; ON_SUMMON is not fired on this path.
        TriggerRules(core_).fire(unit.instance_id, Trigger::ON_STANDBY);
    }
}

/// Right of the preferred column, left of it, then wherever there is room.
int PlacementRules::first_open_column(Side side, int preferred)
{
    CellRules cells(core_);
    // A preference of 2 tries 3, then 1, then scans from 0. A negative one goes straight to the
    // scan, as otherwise -1 would be taken for a wish to stand in column 0.
    if (preferred >= 0)
        for (const int column : {preferred + 1, preferred - 1})
            if (cells.cell_open(side, column))
                return column;
    for (int column = 0; column < core_.columns(); ++column)
        if (cells.cell_open(side, column))
            return column;
    return -1;
}

UnitId PlacementRules::summon_to_empty(Side side, const CardDef* card, int preferred_column)
{
    // A null card becomes column -1 too, so a single test covers both a missing card and a full
    // row.
    const int column = card ? first_open_column(side, preferred_column) : -1;
    if (column < 0)
        return NO_UNIT;
    const UnitId unit = put(*card, {.owner = side, .column = column}).instance_id;
    TriggerRules(core_).report_tag_modifier(ModifierKind::TAG_HP_BONUS, card->tag_mask);
    TriggerRules(core_).fire(unit, Trigger::ON_SUMMON);
    return unit;
}

// Gives candidates only: a chosen or neighbouring column is passed on untested, and place_object
// skips those that are not open. An empty list means that nothing is placed.
ColumnList PlacementRules::object_columns(const Effect& effect, const EffectContext& context,
                                          UnitId source)
{
    switch (effect.place_column) {
    case PlaceColumn::CHOSEN:
        return {context.column};
    case PlaceColumn::ALL_EMPTY:
        return CellRules(core_).open_columns(effect.place_side);
    case PlaceColumn::RANDOM: {
        const ColumnList open = CellRules(core_).open_columns(effect.place_side);
        // one_of needs at least one element to choose from.
        if (open.empty())
            return {};
        return {base::one_of(open, core_.state.rng)};
    }
    case PlaceColumn::SIDE_ADJACENT:
        if (source == NO_UNIT)
            return {};
        return {core_.unit(source).column - 1, core_.unit(source).column + 1};
    case PlaceColumn::NONE:
        break;
    }
    return {};
}

void PlacementRules::place_object(const Effect& effect, EffectContext& context, UnitId source)
{
    const CardDef* const card = core_.data().cards.card(effect.card);
    if (!card)
        return;
    for (const int column : object_columns(effect, context, source)) {
        // Besides unsuitable candidates, this catches cells taken by what an earlier object of the
        // same effect set off.
        if (!CellRules(core_).cell_open(effect.place_side, column))
            continue;
        const BattleUnit& unit =
            put(*card, {.owner = effect.place_side, .column = column}, effect.hp);
        TriggerRules(core_).fire(unit.instance_id, Trigger::ON_SUMMON);
    }
}

// ---- The player's cards onto the field

void PlacementRules::put_copy(CardCopyId copy, int column, SummonReason reason)
{
    // The callers take the copy out of its pile beforehand; nothing here does it, and the copy
    // would otherwise be on the field and in the pile at once.
    BattleUnit& unit = BoardRules(core_).create_from_copy(copy, column);
    BoardRules(core_).place(unit, ROW_PLAYER_FIELD, column);
    core_.report(event::UnitSummoned{core_.record(unit.instance_id), reason});
    TriggerRules(core_).fire(unit.instance_id, Trigger::ON_SUMMON);
}

void PlacementRules::place_from_graveyard(TagId tag)
{
    CardList& graveyard = core_.state.discard_pile;
    // Goes on until the open columns or the fitting cards run out. TagId::NONE accepts any card
    // that is not a spell.
    for (const int column : CellRules(core_).open_columns(Side::PLAYER)) {
        // The pool is built anew for each column, since the last pick has left the graveyard and
        // its arrival may have changed the pile.
        CardList pool;
        for (const CardCopyId copy : graveyard) {
            const CardDef& card = *core_.card(copy).card;
            if (card.type != CardType::SPELL && (tag == TagId::NONE || card.has_tag(tag)))
                pool.push_back(copy);
        }
        if (pool.empty())
            return;
        const CardCopyId copy = base::one_of(pool, core_.state.rng);
        graveyard.remove(copy);
        put_copy(copy, column, SummonReason::GRAVEYARD);
    }
}

void PlacementRules::reveal_deck_top_summon()
{
    CardList& deck = core_.state.deck;
    if (deck.empty())
        return;
    // Only looked at for now, because a monster with no open column stays on top of the deck.
    const CardCopyId copy = deck.front();
    const CardDef* const card = core_.card(copy).card;
    if (card->type != CardType::MONSTER) {
        core_.report(event::DeckTopRevealed{card, RevealResult::EXILE});
        // Taken out first, as exile_card merely appends to the exile pile.
        deck.take_at(0);
        PileRules(core_).exile_card(copy, Pile::DECK);
        return;
    }
    const ColumnList open = CellRules(core_).open_columns(Side::PLAYER);
    if (open.empty()) {
        core_.report(event::DeckTopRevealed{card, RevealResult::STAY});
        return;
    }
    // The column is drawn before the event so that the event can name it.
    const int column = base::one_of(open, core_.state.rng);
    core_.report(event::DeckTopRevealed{card, RevealResult::SUMMON, column});
    deck.take_at(0);
    put_copy(copy, column, SummonReason::DECK);
}

// ---- Off the board

void PlacementRules::clear_slot(BattleUnit& unit)
{
    // The cell is emptied only if it still holds this unit, so a unit that has since taken the
    // place is not wiped out.
    UnitId& cell = core_.state.row(unit.row)[size_t(unit.column)];
    if (cell == unit.instance_id)
        cell = NO_UNIT;
}

/// Takes a unit off the board alive: nothing that answers to deaths hears of it.
bool PlacementRules::take_off(BattleUnit& unit, RemoveReason reason)
{
    // False tells the caller that the unit was gone already, which keeps its card from being moved
    // twice.
    if (!unit.alive)
        return false;
    unit.alive = false;
    clear_slot(unit);
    core_.report(event::UnitRemoved{core_.record(unit.instance_id), unit.zombie, reason});
    return true;
}

// The player's unit with a card copy sends that copy to exile. Zombies, enemies and units without
// a copy have no card to send, so only the battle-wide trigger fires; exile_card fires it itself,
// and so it comes once either way.
void PlacementRules::exile_unit(UnitId id)
{
    BattleUnit& unit = core_.unit(id);
    if (!take_off(unit, RemoveReason::EXILED))
        return;
    if (unit.owner == Side::PLAYER && unit.source != NO_CARD && !unit.zombie)
        PileRules(core_).exile_card(unit.source, Pile::FIELD);
    else
        TriggerRules(core_).fire_battle_effects(Trigger::ON_ANY_EXILED);
}

void PlacementRules::return_unit_to_deck(UnitId id)
{
    BattleUnit& unit = core_.unit(id);
    // take_off stands first so that a zombie still leaves the board, though no card goes into the
    // deck for it.
    if (!take_off(unit, RemoveReason::RETURNED) || unit.zombie)
        return;
    CardList& deck = core_.state.deck;
    // A unit that came from no card copy gets a fresh one, so it too can be drawn later.
    deck.push_back(unit.source != NO_CARD ? unit.source : core_.add_card(*unit.card));
    shuffle(deck, core_.state.rng);
    core_.report(event::CardReturned{unit.card, Pile::FIELD});
    core_.report(event::DeckShuffled{});
}

void PlacementRules::steal_to_hand(UnitId id)
{
    BattleUnit& unit = core_.unit(id);
    // A new copy is made in any case, and with a full hand add_to_hand sends it to the graveyard.
    if (take_off(unit, RemoveReason::STOLEN) && !unit.zombie)
        PileRules(core_).add_to_hand(core_.add_card(*unit.card), DrawReason::STEAL);
}

void PlacementRules::set_atk(BattleUnit& unit, int atk)
{
    if (!unit.alive)
        return;
    // Measured against the present attack, buffs and auras included: from 5 to 2 reports -3.
    const int change = atk - unit.current_atk;
    // Old buffs are dropped so that their expiry can't later be subtracted from the new value.
    unit.buffs.clear();
    unit.aura_atk = 0; // auras come on top again once the board settles
    unit.current_atk = atk;
    if (change != 0)
        core_.report(
            event::BuffApplied{core_.record(Target::of_unit(unit.instance_id)), change, -1});
}

} // namespace battle
