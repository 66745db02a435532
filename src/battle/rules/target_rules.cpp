/*
 * Works out which units and heroes an effect acts on. TargetRules::resolve makes a Finder for a
 * single call, and Finder::find sends the target mode down one of three ways: around the acting
 * unit, around what the player chose, or through its own switch. All of them append to the list
 * that resolve returns. needs_source and needs_choice pick the way, so they must list the same
 * modes as the switches behind them. Random modes draw from the battle's rng, and the random ally
 * is also written back to the caller's context.
 */
#include "battle/rules/target_rules.h"

#include "base/random_picks.h"
#include "battle/data/battle_data.h"
#include "battle/rules/advance_rules.h"
#include "battle/rules/board_rules.h"

namespace battle {

namespace {

/// Gathers the targets of one effect, nobody twice.
class Finder {
public:
    // NO_UNIT gives a null source_. No unit's address equals null, so without a source the "other"
    // modes leave nobody out.
    Finder(BattleCore& core, UnitId source, Side owner, EffectContext& context)
        : core_(core), board_(core), context_(context), owner_(owner), foe_(opponent(owner)),
          source_(source == NO_UNIT ? nullptr : &core.unit(source))
    {
    }

    TargetList found;

    void find(const Effect& effect);

private:
    // One more target each, where there is one.
    void add_hero(Side side) { found.push_back(Target::of_hero(side)); }
    // Takes null, so that a board lookup can be passed on unchecked.
    void add_living(const BattleUnit* unit)
    {
        if (unit && unit->alive && !found.contains(Target::of_unit(unit->instance_id)))
            found.push_back(Target::of_unit(unit->instance_id));
    }
    // The row decides which lookup is asked. Any other row finds nobody, so callers may pass rows
    // beyond the board.
    void add_cell(Cell cell)
    {
        add_living(cell.row == ROW_ENEMY_STANDBY  ? board_.standby_at(cell.column)
                   : cell.row == ROW_ENEMY_FIELD  ? board_.unit_at(Side::ENEMY, cell.column)
                   : cell.row == ROW_PLAYER_FIELD ? board_.unit_at(Side::PLAYER, cell.column)
                                                  : nullptr);
    }

    // Bounds are inclusive and not clipped: around column 0 the callers ask for -1 to 1, and the
    // lookup has to answer for columns off the board.
    void add_columns(Side side, int first, int last)
    {
        for (int column = first; column <= last; ++column)
            add_living(board_.unit_at(side, column));
    }
    // Only the enemy has a standby row. For the player's side this adds nothing, so modes that
    // include standby shrink to their field part.
    void add_standby_columns(Side side, int first, int last)
    {
        if (side == Side::ENEMY)
            for (int column = first; column <= last; ++column)
                add_living(board_.standby_at(column));
    }

    // Takes the list as it comes, without the checks for life and duplicates that add_living
    // makes. Who needs the living only must say so in fits.
    template <class Fits> void add_units(const UnitList& units, Fits fits)
    {
        for (const UnitId id : units)
            if (fits(core_.unit(id)))
                found.push_back(Target::of_unit(id));
    }
    void add_units(const UnitList& units)
    {
        add_units(units, [](const BattleUnit&) { return true; });
    }

    // With no candidates nothing is drawn, and the rng stays where it was.
    void pick(const TargetList& candidates)
    {
        if (!candidates.empty())
            found.push_back(base::one_of(candidates, core_.state.rng));
    }
    // The hero is one entry like each unit: three units make four candidates. The list is never
    // empty, so pick always finds someone.
    TargetList units_and_hero(Side side)
    {
        TargetList candidates;
        for (const UnitId id : board_.side_units(side))
            candidates.push_back(Target::of_unit(id));
        candidates.push_back(Target::of_hero(side));
        return candidates;
    }

    // Null for a chosen hero, for no choice and for a unit that has died since.
    const BattleUnit* living_chosen() const
    {
        if (!context_.chosen.is_unit())
            return nullptr;
        const BattleUnit& unit = core_.unit(context_.chosen.unit);
        return unit.alive ? &unit : nullptr;
    }
    bool is_other_monster(const BattleUnit& unit) const
    {
        return is_monster(unit) && &unit != source_;
    }
    static bool is_monster(const BattleUnit& unit) { return unit.card->type == CardType::MONSTER; }

    void find_around_source(TargetMode mode);
    void find_around_chosen(TargetMode mode);
    void find_random_enemy();
    void find_random_ally();
    void find_marked(const Effect& effect);

    BattleCore& core_;
    BoardRules board_;
    EffectContext& context_;
    const Side owner_;
    const Side foe_;
    const BattleUnit* const source_;
};

// Exactly one way is taken per effect, so lists from different modes never mix.
void Finder::find(const Effect& effect)
{
    const auto is_other = [&](const BattleUnit& unit) { return &unit != source_; };
    if (needs_source(effect.target)) {
        // Returns even without a source: such a mode then finds nobody instead of reaching the
        // switch below.
        if (source_)
            find_around_source(effect.target);
        return;
    }
    if (needs_choice(effect.target)) {
        find_around_chosen(effect.target);
        return;
    }
    switch (effect.target) {
    case TargetMode::CHOSEN_OR_HERO:
        // A chosen unit that no longer stands is replaced by a hero: the chosen one if a hero was
        // chosen, otherwise the opposing one.
        if (const BattleUnit* const chosen = living_chosen(); chosen && chosen->is_standing())
            add_living(chosen);
        else
            add_hero(context_.chosen.is_hero() ? context_.chosen.side : foe_);
        break;
    case TargetMode::PLAYED_UNIT:
        if (context_.played_unit != NO_UNIT)
            add_living(&core_.unit(context_.played_unit));
        break;
    // Attack target and victim are passed on as recorded, dead or alive, unlike the played unit,
    // which must still live.
    case TargetMode::ATTACK_TARGET:
        if (context_.attack_target.kind != Target::Kind::NONE)
            found.push_back(context_.attack_target);
        break;
    case TargetMode::VICTIM:
        if (context_.victim.kind != Target::Kind::NONE)
            found.push_back(context_.victim);
        break;
    case TargetMode::RANDOM_ENEMY:
    case TargetMode::RANDOM_ENEMY_ANY:
        find_random_enemy();
        break;
    case TargetMode::RANDOM_ALLY:
        find_random_ally();
        break;
    case TargetMode::RANDOM_ALLY_OR_HERO:
        pick(units_and_hero(owner_));
        break;
    case TargetMode::RANDOM_ENEMY_OR_HERO:
        pick(units_and_hero(foe_));
        break;
    case TargetMode::ALL_ALLIES:
        add_units(board_.side_units(owner_));
        break;
    case TargetMode::OTHER_ALLIES:
        add_units(board_.side_units(owner_), is_other);
        break;
    case TargetMode::ALLY_MONSTERS:
        add_units(board_.side_units(owner_), is_monster);
        break;
    case TargetMode::OTHER_ALLY_MONSTERS:
        add_units(board_.side_units(owner_),
                  [&](const BattleUnit& unit) { return is_other_monster(unit); });
        break;
    case TargetMode::ALL_ENEMIES:
        add_units(board_.side_units(foe_));
        break;
    case TargetMode::ENEMY_FRONT:
        add_units(board_.alive_units(foe_));
        break;
    case TargetMode::ALL_FIELD:
        add_units(board_.all_units());
        break;
    case TargetMode::ALL_OTHERS:
    case TargetMode::ALL_OTHERS_FIELD:
        add_units(board_.all_units(), is_other);
        break;
    case TargetMode::SELF_HERO:
        add_hero(owner_);
        break;
    case TargetMode::ENEMY_HERO:
        add_hero(foe_);
        break;
    // If the enemy owns the effect, foe_ is the player, who has no standby row, and nobody is
    // found.
    case TargetMode::ENEMY_STANDBY:
        add_standby_columns(foe_, 0, core_.columns() - 1);
        break;
    case TargetMode::TAG:
    case TargetMode::KEYWORD:
        find_marked(effect);
        break;
    default:
        break;
    }
}

// Needs a source_ that is not null; find has checked that.
void Finder::find_around_source(TargetMode mode)
{
    const int column = source_->column;
    switch (mode) {
    case TargetMode::SELF:
        found.push_back(Target::of_unit(source_->instance_id)); // the dying act on themselves, too
        break;
    case TargetMode::ROW_ALLIES:
        // Empty places in the row hold NO_UNIT and must be skipped before core_.unit is asked.
        for (const UnitId id : core_.state.row(source_->row))
            if (id != NO_UNIT && is_other_monster(core_.unit(id)))
                add_living(&core_.unit(id));
        break;
    case TargetMode::FRONT_ENEMY:
        add_columns(foe_, column, column);
        break;
    case TargetMode::FRONT_3:
        add_columns(foe_, column - 1, column + 1);
        break;
    case TargetMode::FRONT_3_STANDBY:
        add_columns(foe_, column - 1, column + 1);
        add_standby_columns(foe_, column - 1, column + 1);
        break;
    case TargetMode::FRONT_COLUMN_STANDBY:
        add_columns(foe_, column, column);
        add_standby_columns(foe_, column, column);
        break;
    case TargetMode::BLAST:
        for (const Cell& cell : AdvanceRules(core_).blast_cells(source_->instance_id))
            add_cell(cell);
        break;
    // The eight cells around the source, its own left out. Sides are not looked at, so neighbours
    // of the source's own side are hit as well.
    case TargetMode::AREA_3X3:
        for (int row = source_->row - 1; row <= source_->row + 1; ++row)
            for (int other = column - 1; other <= column + 1; ++other)
                if (row != source_->row || other != column)
                    add_cell({int8_t(row), int8_t(other)});
        break;
    case TargetMode::SIDE_3_STANDBY:
    case TargetMode::SIDE_ADJACENT:
        // Two calls of one column each leave out the source's own column. Standby takes all three:
        // from column 2 that is 1 and 3 on the field, 1 to 3 behind.
        add_columns(owner_, column - 1, column - 1);
        add_columns(owner_, column + 1, column + 1);
        if (mode == TargetMode::SIDE_3_STANDBY)
            add_standby_columns(owner_, column - 1, column + 1);
        break;
    default:
        break;
    }
}

// A chosen hero counts for CHOSEN alone; the front modes need a living unit to measure from.
void Finder::find_around_chosen(TargetMode mode)
{
    const BattleUnit* const living = living_chosen();
    switch (mode) {
    case TargetMode::CHOSEN:
        if (context_.chosen.is_hero())
            found.push_back(context_.chosen);
        add_living(living);
        break;
    case TargetMode::CHOSEN_FRONT:
        // Opposite means opposite the chosen unit, whoever owns the effect: choosing an own unit
        // finds the enemy in front of it.
        if (living)
            add_columns(opponent(living->owner), living->column, living->column);
        break;
    case TargetMode::CHOSEN_FRONT_3:
        if (living)
            add_columns(opponent(living->owner), living->column - 1, living->column + 1);
        break;
    case TargetMode::CHOSEN_CELL_3:
        for (const Cell& cell : AdvanceRules(core_).chosen_cell_3(context_))
            add_cell(cell);
        break;
    case TargetMode::CHOSEN_BEHIND: // also where the dead stood
        // Reads row and column from the unit itself instead of living, which is null for the dead.
        // The place behind them can still be hit.
        if (context_.chosen.is_unit() && core_.unit(context_.chosen.unit).row == ROW_ENEMY_FIELD)
            add_living(board_.standby_at(core_.unit(context_.chosen.unit).column));
        break;
    default:
        break;
    }
}

void Finder::find_random_enemy()
{
    TargetList candidates;
    // Units without health left are dropped before the draw, so that the pick isn't spent on them.
    for (const UnitId id : board_.side_units(foe_))
        if (core_.unit(id).current_hp > 0)
            candidates.push_back(Target::of_unit(id));
    pick(candidates);
}

/// All effects of one firing keep to the same ally while it lives.
void Finder::find_random_ally()
{
    // A reference into the caller's context: the ally drawn here is what the next effect with the
    // same context finds. If the first effect draws unit 7, the second gets 7 too, and a new draw
    // comes only once 7 is dead.
    UnitId& ally = context_.random_ally;
    if (ally == NO_UNIT || !core_.unit(ally).alive) {
        const UnitList allies = board_.side_units(owner_);
        if (allies.empty())
            return;
        ally = base::one_of(allies, core_.state.rng);
    }
    add_living(&core_.unit(ally));
}

void Finder::find_marked(const Effect& effect)
{
    add_units(board_.all_units(), [&](const BattleUnit& unit) {
        // Sides are meant from the owner's view. The two comparisons must agree: ALLY wants units
        // of owner_, the other setting wants those that are not.
        if (effect.target_side != SelectorSide::BOTH &&
            (effect.target_side == SelectorSide::ALLY) != (unit.owner == owner_))
            return false;
        // add_units does not check for life, so it is done here.
        return unit.alive &&
               (effect.target == TargetMode::TAG ? unit.card->has_tag(effect.target_tag)
                                                 : unit.has_keyword(effect.target_keyword));
    });
}

} // namespace

// Must name the same modes as find_around_source. One missing here would end in the default of
// find's switch and find nobody.
bool needs_source(TargetMode mode)
{
    switch (mode) {
    case TargetMode::SELF:
    case TargetMode::ROW_ALLIES:
    case TargetMode::FRONT_ENEMY:
    case TargetMode::FRONT_3:
    case TargetMode::FRONT_3_STANDBY:
    case TargetMode::FRONT_COLUMN_STANDBY:
    case TargetMode::BLAST:
    case TargetMode::AREA_3X3:
    case TargetMode::SIDE_3_STANDBY:
    case TargetMode::SIDE_ADJACENT:
        return true;
    default:
        return false;
    }
}

// The counterpart for find_around_chosen, to be kept in step with it in the same way.
bool needs_choice(TargetMode mode)
{
    switch (mode) {
    case TargetMode::CHOSEN:
    case TargetMode::CHOSEN_FRONT:
    case TargetMode::CHOSEN_FRONT_3:
    case TargetMode::CHOSEN_BEHIND:
    case TargetMode::CHOSEN_CELL_3:
        return true;
    default:
        return false;
    }
}

// The context is not const because a random ally is stored in it. Pass the same one for all
// effects of a firing, or each draws its own ally.
TargetList TargetRules::resolve(const Effect& effect, UnitId source, Side owner,
                                EffectContext& context)
{
    Finder finder(core_, source, owner, context);
    finder.find(effect);
    return finder.found;
}

} // namespace battle
