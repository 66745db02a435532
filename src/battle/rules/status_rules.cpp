/*
 * Applies, counts down and removes what clings to units, heroes and hand cards: statuses, attack
 * buffs, auras, keywords and marks. Attack changes go straight into current_atk, while buffs and
 * aura_atk remember the amount to take back; temp_keywords does the same for keywords with a
 * duration. A unit's keywords are changed in a copied map and handed back through set_keywords,
 * whereas heroes and hand cards are edited in place. The tick methods lower counters and report
 * each change, and those that deal damage or fire triggers also settle the results.
 */
#include "battle/rules/status_rules.h"

#include "battle/rules/board_rules.h"
#include "battle/rules/cell_rules.h"
#include "battle/rules/damage_rules.h"
#include "battle/rules/effect_queue.h"
#include "battle/rules/evolve_rules.h"
#include "battle/rules/trigger_rules.h"

#include <algorithm>

namespace battle {

namespace {

// The keywords that tick_debuffs wears down on units and heroes; a keyword added here starts to
// decay on both.
constexpr KeywordId DECAYING_KEYWORDS[] = {KeywordId::VULNERABLE, KeywordId::WEAK};

} // namespace

// ---- Statuses

void StatusRules::apply_status(Target target, Status status, int value)
{
    if (!Statuses::holds(status))
        return;
    if (target.is_hero()) {
        apply_to_hero(BoardRules(core_).hero_of(target.side), status, value);
        return;
    }
    if (!target.is_unit() || !core_.unit(target.unit).alive)
        return;
    BattleUnit& unit = core_.unit(target.unit);
    // EFFECT_RESIST turns away every status that gets this far, and the refusal is reported so it
    // can be shown.
    if (unit.has_keyword(KeywordId::EFFECT_RESIST)) {
        core_.report(
            event::StatusResisted{core_.record(target), status, ResistReason::EFFECT_RESIST});
        return;
    }
    // A unit on a burning cell cannot be frozen; the fire is given as the reason.
    if (status == Status::FREEZE && CellRules(core_).fire_at(cell_of(unit)) > 0) {
        core_.report(event::StatusResisted{core_.record(target), status, ResistReason::FIRE});
        return;
    }
    const int before = unit.statuses[status];
    const bool stacks = core_.data().keywords.status_def(status).stack;
    // A stacking status grows by at least 1, so 3 with a value of 0 becomes 4. Others are just on
    // or off at 1, and applying them again changes and reports nothing.
    const int after = stacks ? capped(int64_t{before} + std::max(1, value)) : 1;
    if (after == before)
        return;
    unit.statuses[status] = after;
    core_.report(event::StatusChanged{core_.record(target), status, after, after - before,
                                      StatusReason::APPLY});
}

/// Heroes only take poison.
void StatusRules::apply_to_hero(BattleHero& hero, Status status, int value)
{
    if (status != Status::POISON || hero.hp <= 0)
        return;
    const EventTarget target = core_.record(Target::of_hero(hero.owner));
    if (hero.status_immune || hero.keywords.has(KeywordId::EFFECT_RESIST)) {
        // When a hero has both protections, immunity is the reason reported.
        core_.report(event::StatusResisted{target, status,
                                           hero.status_immune ? ResistReason::IMMUNE
                                                              : ResistReason::EFFECT_RESIST});
        return;
    }
    const int added = std::max(1, value);
    int& poison = hero.statuses[Status::POISON];
    poison = capped(int64_t{poison} + added);
    core_.report(event::StatusChanged{target, status, poison, added, StatusReason::APPLY});
}

void StatusRules::remove_status(BattleUnit& unit, Status status, StatusReason reason)
{
    if (unit.statuses[status] == 0)
        return;
    // Clears the whole stack at once, however high it was; a unit without the status returned
    // above without an event.
    unit.statuses[status] = 0;
    core_.report(event::StatusChanged{core_.record(Target::of_unit(unit.instance_id)), status, 0, 0,
                                      reason});
}

void StatusRules::tick_unit(UnitId id)
{
    BattleUnit& unit = core_.unit(id);
    const int poison = unit.statuses[Status::POISON];
    // Units waiting on the standby row suffer poison only if they fight from there.
    const bool fights = unit.row != ROW_ENEMY_STANDBY || BoardRules(core_).fights_from_rear(unit);
    // The unit must still occupy the cell it names; one that has left the board or been replaced
    // there takes no damage.
    const bool stands = core_.state.row(unit.row)[size_t(unit.column)] == id;
    if (poison <= 0 || !unit.is_standing() || !fights || !stands)
        return;
    const Target target = Target::of_unit(id);
    // Damage comes before the decrease, so poison 3 deals 3 and drops to 2, and the last point
    // still deals 1 before it expires.
    DamageRules(core_).hit(target, {.amount = poison, .cause = DamageCause::POISON});
    if (poison == 1) {
        remove_status(unit, Status::POISON, StatusReason::EXPIRE);
    } else {
        unit.statuses[Status::POISON] = poison - 1;
        core_.report(event::StatusChanged{core_.record(target), Status::POISON, poison - 1, -1,
                                          StatusReason::TICK});
    }
    // Settled for each unit, so a death by poison is dealt with before the caller moves on to the
    // next id.
    DamageRules(core_).settle_and_check_end();
}

void StatusRules::tick_heroes()
{
    // The player's hero goes first and the end is checked after each hero, so a battle decided by
    // the player's poison leaves the enemy hero's poison unticked.
    for (const Side side : {Side::PLAYER, Side::ENEMY}) {
        BattleHero& hero = BoardRules(core_).hero_of(side);
        const int poison = hero.statuses[Status::POISON];
        if (poison <= 0)
            continue;
        DamageRules(core_).hit(Target::of_hero(side),
                               {.amount = poison, .cause = DamageCause::POISON});
        if (core_.state.finished)
            return;
        hero.statuses[Status::POISON] = poison - 1;
        core_.report(event::StatusChanged{core_.record(Target::of_hero(side)), Status::POISON,
                                          poison - 1, -1,
                                          poison == 1 ? StatusReason::EXPIRE : StatusReason::TICK});
        if (DamageRules(core_).check_end())
            return;
    }
}

// ---- Attack

void StatusRules::buff_atk(BattleUnit& unit, int amount, int duration)
{
    if (!unit.alive)
        return;
    unit.current_atk = capped(int64_t{unit.current_atk} + amount);
    // The amount is stored so that tick_buffs can subtract it again. A negative duration marks a
    // buff that does not run out.
    unit.buffs.push_back({amount, duration});
    core_.report(
        event::BuffApplied{core_.record(Target::of_unit(unit.instance_id)), amount, duration});
}

void StatusRules::tick_buffs()
{
    for (const UnitId id : BoardRules(core_).field_units()) {
        BattleUnit& unit = core_.unit(id);
        for (int i = 0; i < unit.buffs.size();) {
            AtkBuff& buff = unit.buffs[i];
            // Negative durations are left untouched. A duration of 2 drops to 1 and stays on the
            // first tick, then reaches 0 and expires on the second.
            if (buff.remaining < 0 || --buff.remaining > 0) {
                ++i;
                continue;
            }
            // The amount is read from the removed entry, since the buff reference no longer stands
            // for it afterwards. The index stays put because another buff may now be in this
            // place.
            const int amount = unit.buffs.take_at(i).amount;
            unit.current_atk = capped(int64_t{unit.current_atk} - amount);
            core_.report(event::BuffExpired{core_.record(Target::of_unit(id)), amount});
        }
    }
}

/// Whether anybody gives an aura or still has one.
bool StatusRules::has_auras() const
{
    const BattleState& state = core_.state;
    for (const UnitRow* row : {&state.player_field, &state.enemy_field, &state.enemy_standby})
        for (const UnitId id : *row)
            if (id != NO_UNIT && (core_.unit(id).gives_aura || core_.unit(id).aura_atk != 0))
                return true;
    return false;
}

void StatusRules::refresh_auras()
{
    if (!has_auras())
        return;
    // The auras each cell should have are summed from scratch first and applied in a second pass.
    // Only differences are applied, so a repeated call on an unchanged board does nothing.
    std::array<std::array<int, MAX_COLUMNS>, 3> wanted{};
    const auto add = [&](int row, int column, int value) {
        // Givers at the edge reach past the board; the test drops those shares instead of writing
        // outside the array.
        if (column >= 0 && column < core_.columns())
            wanted[size_t(row)][size_t(column)] += value;
    };
    const UnitList units = BoardRules(core_).all_units();
    for (const UnitId id : units) {
        const BattleUnit& unit = core_.unit(id);
        if (!unit.alive || unit.all_keywords().empty())
            continue;
        // Inspires both neighbours in the same row, and several givers add up: a unit between
        // INSPIRE 2 and INSPIRE 1 should have 3.
        if (const int inspire = unit.keyword_value(KeywordId::INSPIRE); inspire > 0) {
            add(unit.row, unit.column - 1, inspire);
            add(unit.row, unit.column + 1, inspire);
        }
        // Support goes from a field unit to the standby cell in the same column, not the other way
        // round.
        if (unit.row == ROW_ENEMY_FIELD)
            add(ROW_ENEMY_STANDBY, unit.column,
                std::max(0, unit.keyword_value(KeywordId::BACK_SUPPORT)));
    }
    for (const UnitId id : units) {
        BattleUnit& unit = core_.unit(id);
        if (!unit.alive)
            continue;
        // Only monsters receive auras; for other card types the target is 0, which also removes
        // any aura they still hold.
        const int aura = unit.card->type == CardType::MONSTER
                             ? wanted[size_t(unit.row)][size_t(unit.column)]
                             : 0;
        // aura_atk is the share already inside current_atk. If it is 3 and the cell now offers 1,
        // attack changes by -2.
        const int change = aura - unit.aura_atk;
        if (change == 0)
            continue;
        unit.current_atk = capped(int64_t{unit.current_atk} + change);
        unit.aura_atk = aura;
        core_.report(event::BuffApplied{core_.record(Target::of_unit(id)), change, -1, true});
    }
}

// ---- Keywords

void StatusRules::grant_keyword(Target target, KeywordId keyword, int value, int duration)
{
    const Keywords& catalogue = core_.data().keywords;
    // Heroes keep no record of temporary keywords, so the duration is ignored for them and the
    // keyword is simply added.
    if (target.is_hero()) {
        if (!catalogue.can_apply(keyword, target.side, CardKind::HERO))
            return;
        BattleHero& hero = BoardRules(core_).hero_of(target.side);
        catalogue.add_to(hero.keywords, keyword, value);
        core_.report(
            event::KeywordGranted{core_.record(target), keyword, hero.keywords.value(keyword)});
        return;
    }
    if (!target.is_unit())
        return;
    BattleUnit& unit = core_.unit(target.unit);
    if (!unit.alive || unit.zombie || !catalogue.can_apply(keyword, unit.owner, unit.card->kind))
        return;
    KeywordMap keywords = unit.keywords();
    const int before = keywords.value(keyword);
    catalogue.add_to(keywords, keyword, value);
    const int after = keywords.value(keyword);
    unit.set_keywords(keywords, core_.data());
    // Only the real increase is recorded. Raising a keyword from 2 to 5 stores 3, so expiry brings
    // it back to 2 and leaves the unit's earlier value alone.
    if (duration > 0 && after != before)
        unit.temp_keywords.push_back({keyword, after - before, duration});
    core_.report(event::KeywordGranted{core_.record(target), keyword, after, duration});
}

void StatusRules::grant_keyword_hand(const Effect& effect, int value)
{
    const BattleData& data = core_.data();
    const CardList& hand = core_.state.hand;
    for (int i = 0; i < hand.size(); ++i) {
        CardCopy& copy = core_.card(hand[i]);
        // An effect without a tag reaches the whole hand; cards whose kind cannot carry the
        // keyword are passed over.
        if ((effect.tag != TagId::NONE && !copy.card->has_tag(effect.tag)) ||
            !data.keywords.can_apply(effect.granted_keyword, Side::PLAYER, copy.card->kind))
            continue;
        data.keywords.add_to(copy.keywords, effect.granted_keyword, value);
        // The grant goes to this copy's own keywords, but the event shows the total together with
        // those from the card and its abilities.
        const KeywordMap all = data.marks.of_card(*copy.card, copy.abilities, copy.keywords);
        core_.report(event::HandKeywordGranted{i, copy.card, effect.granted_keyword,
                                               all.value(effect.granted_keyword)});
    }
}

/// Lowers one of a unit's own keywords, and takes it away at 0. Returns what is left.
int StatusRules::lower_keyword(BattleUnit& unit, KeywordId keyword, int by)
{
    KeywordMap keywords = unit.keywords();
    const int left = keywords.lower(keyword, by);
    unit.set_keywords(keywords, core_.data());
    return left;
}

void StatusRules::tick_temp_keywords()
{
    for (const UnitId id : BoardRules(core_).field_units()) {
        BattleUnit& unit = core_.unit(id);
        for (int i = 0; i < unit.temp_keywords.size();) {
            // No test for endless durations is needed, unlike in tick_buffs, because grant_keyword
            // records only durations above 0.
            if (--unit.temp_keywords[i].remaining > 0) {
                ++i;
                continue;
            }
            // Taken out by value, as the record is gone from the list by the time its keyword and
            // amount are used. The index stays for whichever record fills the gap.
            const TempKeyword over = unit.temp_keywords.take_at(i);
            const int left = lower_keyword(unit, over.keyword, over.value);
            core_.report(
                event::KeywordExpired{core_.record(Target::of_unit(id)), over.keyword, left});
        }
    }
}

void StatusRules::tick_debuffs()
{
    const auto report = [this](Target target, KeywordId keyword, int left) {
        // A debuff with points left is reported as decayed, and one that reached 0 as expired.
        if (left > 0)
            core_.report(event::KeywordDecayed{core_.record(target), keyword, left});
        else
            core_.report(event::KeywordExpired{core_.record(target), keyword, 0});
    };
    for (const UnitId id : BoardRules(core_).all_units()) {
        BattleUnit& unit = core_.unit(id);
        for (const KeywordId keyword : DECAYING_KEYWORDS)
            if (unit.alive && unit.keywords().has(keyword))
                report(Target::of_unit(id), keyword, lower_keyword(unit, keyword, 1));
    }
    for (const Side side : {Side::PLAYER, Side::ENEMY}) {
        KeywordMap& keywords = BoardRules(core_).hero_of(side).keywords;
        for (const KeywordId keyword : DECAYING_KEYWORDS)
            if (keywords.has(keyword))
                report(Target::of_hero(side), keyword, keywords.lower(keyword));
    }
}

// Collects the ids up front, so triggers or evolutions during a caller's loop cannot disturb the
// iteration. Standby units count down only if they fight from the rear.
UnitList StatusRules::counting_units(KeywordId keyword)
{
    UnitList units;
    for (const UnitId id : BoardRules(core_).all_units()) {
        const BattleUnit& unit = core_.unit(id);
        if (unit.alive && unit.keywords().has(keyword) &&
            (unit.row != ROW_ENEMY_STANDBY || BoardRules(core_).fights_from_rear(unit)))
            units.push_back(id);
    }
    return units;
}

void StatusRules::tick_countdowns()
{
    bool fired = false;
    for (const UnitId id : counting_units(KeywordId::COUNTDOWN)) {
        // A COUNTDOWN of 1 reaches 0 here and fires in the same tick; higher values only report
        // what is left.
        const int left = lower_keyword(core_.unit(id), KeywordId::COUNTDOWN, 1);
        core_.report(event::CountdownTick{core_.record(Target::of_unit(id)), left});
        if (left > 0)
            continue;
        TriggerRules(core_).fire(id, Trigger::ON_COUNTDOWN);
        fired = true;
    }
    // The queue is settled once after the loop instead of after each unit that fires.
    if (fired)
        EffectQueue(core_).settle();
}

void StatusRules::tick_awaken()
{
    for (const UnitId id : counting_units(KeywordId::AWAKEN)) {
        BattleUnit& unit = core_.unit(id);
        // A unit with no HP left may still be marked alive, and it must not evolve in that state.
        if (unit.current_hp <= 0)
            continue;
        const int left = lower_keyword(unit, KeywordId::AWAKEN, 1);
        core_.report(event::AwakenTick{core_.record(Target::of_unit(id)), left});
        // A unit that has not evolved yet takes the direct evolution; one that already has goes on
        // to the super form.
        if (left == 0)
            EvolveRules(core_).evolve_unit(id, unit.evolved == 0 ? EvolveMode::DIRECT
                                                                 : EvolveMode::SUPER);
    }
}

// ---- Taking marks and cards away

void StatusRules::destroy_marks(BattleUnit& unit)
{
    if (!unit.alive)
        return;
    const BattleData& data = core_.data();
    KeywordMap kept;
    base::SmallList<int, 8> lost;
    // Debuffs survive, so losing its marks does not free a unit from what weakens it; the other
    // keywords are noted for the event.
    for (const KeywordMap::Entry& entry : unit.keywords())
        if (data.keywords.is_debuff(entry.id))
            kept.set(entry.id, entry.value);
        else
            lost.push_back(int(entry.id));
    // Kept before set_abilities clears them, because their HP and attack totals and their ids are
    // needed below.
    const MarkList marks = unit.abilities();
    if (marks.empty() && lost.empty())
        return;
    unit.set_keywords(kept, data);
    unit.set_abilities({}, data);
    // Timers of lost keywords go too; left in place, they would later lower the same keyword if it
    // had been granted anew.
    for (int i = 0; i < unit.temp_keywords.size();)
        if (data.keywords.is_debuff(unit.temp_keywords[i].keyword))
            ++i;
        else
            unit.temp_keywords.take_at(i);

    // The marks' HP leaves the maximum, and current HP is only cut to fit. With 8 of 10 HP and
    // marks worth 4, the unit ends at 6 of 6; with 3 HP it keeps 3. A unit at 0 HP is not lifted
    // back to 1.
    unit.max_hp = std::max(1, unit.max_hp - data.marks.total(marks, MarkStat::HP));
    if (unit.current_hp > 0)
        unit.current_hp = std::clamp(unit.current_hp, 1, unit.max_hp);
    // Attack loses what the marks gave but does not fall below 0.
    unit.current_atk = std::max(0, unit.current_atk - data.marks.total(marks, MarkStat::ATK));

    base::SmallList<int, 4> mark_ids;
    for (const Mark& mark : marks)
        mark_ids.push_back(int(mark.id));
    core_.report(
        event::MarksDestroyed{core_.record(Target::of_unit(unit.instance_id)),
                              core_.log.add(std::span<const int>(mark_ids.begin(), mark_ids.end())),
                              core_.log.add(std::span<const int>(lost.begin(), lost.end()))});
}

void StatusRules::destroy_hand()
{
    // The hand is copied and emptied before the loop, so it is already empty when the discard
    // events are reported.
    const CardList hand = core_.state.hand;
    core_.state.hand.clear();
    for (const CardCopyId id : hand) {
        core_.state.discard_pile.push_back(id);
        core_.report(event::CardDiscarded{core_.card(id).card, DiscardReason::DESTROYED});
    }
}

} // namespace battle
