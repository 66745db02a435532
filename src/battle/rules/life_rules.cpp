/*
 * Restores HP, brings units down to zero HP and puts the dead back on the board. destroy lowers HP
 * but leaves the alive flag set; the death itself is not handled here. Destroys and revives that
 * must wait are kept in core_.state and worked through by destroy_pending and revive_pending.
 * Whoever comes back does so as a new unit with its own id, and only if the cell is free.
 * rise_again fires triggers and settles, while revive_ally and raise_zombie just place and report.
 */
#include "battle/rules/life_rules.h"

#include "battle/rules/board_rules.h"
#include "battle/rules/cell_rules.h"
#include "battle/rules/damage_rules.h"
#include "battle/rules/effect_queue.h"
#include "battle/rules/spawn_rules.h"
#include "battle/rules/trigger_rules.h"

#include <algorithm>
#include <utility>

namespace battle {

void LifeRules::heal(Target target, int amount, KeywordId keyword)
{
    const bool is_unit = target.is_unit();
    if (target.kind == Target::Kind::NONE || (is_unit && !core_.unit(target.unit).alive))
        return;
    BattleHero& hero = BoardRules(core_).hero_of(target.side);
    // A reference, so the addition below changes the unit or the hero directly.
    int& hp = is_unit ? core_.unit(target.unit).current_hp : hero.hp;
    const int max_hp = is_unit ? core_.unit(target.unit).max_hp : hero.max_hp;
    const Side side = is_unit ? core_.unit(target.unit).owner : target.side;

    // What is missing sets the limit: 8 of 10 HP healed by 5 gives 2. Full HP or a negative amount
    // ends below without a report. The difference is taken in 64 bits, as HP far below zero could
    // overflow an int.
    const int healed = int(std::min<int64_t>(amount, int64_t{max_hp} - hp));
    if (healed <= 0)
        return;
    hp += healed;
    // Goes by the owner, so healing the player's units counts as well as healing the hero.
    if (side == Side::PLAYER)
        core_.state.healed_total = capped(int64_t{core_.state.healed_total} + healed);
    core_.report(event::Healed{core_.record(target), healed, hp, keyword});
}

void LifeRules::destroy(UnitId id)
{
    BattleUnit& unit = core_.unit(id);
    if (!unit.alive)
        return;
    // STURDY stops the destruction and HP stays as it was. Otherwise min keeps HP that is already
    // negative: -3 stays -3 and is not lifted to 0.
    if (unit.has_keyword(KeywordId::STURDY))
        core_.report(event::DestroyPrevented{core_.record(id), KeywordId::STURDY});
    else
        unit.current_hp = std::min(unit.current_hp, 0);
}

void LifeRules::destroy_pending()
{
    // The list is emptied first, so a destroy added from now on waits for the next call.
    const auto due = std::exchange(core_.state.pending_destroys, {});
    if (due.empty())
        return;
    // Goes in the order of the board rather than of the list, and an id listed twice has no
    // further effect.
    for (const UnitId id : BoardRules(core_).all_units())
        if (due.contains(id))
            destroy(id);
}

void LifeRules::revive_pending()
{
    // Taken out first because entries that must wait are put back into the same list below.
    const auto due = std::exchange(core_.state.pending_revives, {});
    for (const PendingRevive& revive : due) {
        const bool delayed = revive.turn >= 0;
        const bool free = revive.row == ROW_ENEMY_STANDBY
                              ? !BoardRules(core_).standby_at(revive.column)
                              : CellRules(core_).cell_open(revive.owner, revive.column);
        // With a turn of 0 or more the revive waits until that turn has come and the cell is free,
        // and tries again at each call. A negative turn means now or not at all: a taken cell
        // loses it.
        if (delayed && (revive.turn > core_.state.turn || !free)) {
            core_.state.pending_revives.push_back(revive);
            continue;
        }
        if (!free)
            continue;
        rise_again(revive);
        // When the battle is over, the entries not yet reached are let go.
        if (DamageRules(core_).check_end())
            return;
    }
}

void LifeRules::rise_again(const PendingRevive& revive)
{
    BoardRules board(core_);
    BattleUnit& unit = revive.owner == Side::ENEMY
                           ? SpawnRules(core_).create_enemy_unit(*revive.card, revive.column)
                           : board.create_unit(*revive.card, {.column = revive.column});
    board.bless_unit(unit);
    board.place(unit, revive.row, revive.column);
    core_.report(event::UnitSummoned{core_.record(unit.instance_id), SummonReason::RISE_AGAIN});
    TriggerRules(core_).fire(unit.instance_id, Trigger::ON_REVIVED);
    // Arriving in the back row is no summon yet, so there ON_REVIVED fires alone.
    if (revive.row != ROW_ENEMY_STANDBY)
        TriggerRules(core_).fire(unit.instance_id, Trigger::ON_SUMMON);
    // Settled for each unit, so the next entry's cell is tested on the board as it is after these
    // effects.
    EffectQueue(core_).settle();
}

bool LifeRules::try_revive_ally(const BattleUnit& dead)
{
    if (!CellRules(core_).cell_open(Side::PLAYER, dead.column))
        return false;
    const EffectContext context{.card_type = dead.card->type,
                                .card_rarity = int(dead.card->rarity)};
    for (const RelicDef* relic : core_.plan->relics) {
        if ((relic->triggers & bit(Trigger::ON_ALLY_DEATH)) == 0)
            continue;
        // The first effect that matches and may be used brings the unit back and ends the search,
        // so one death gives one revive at most. use_relic_effect comes last in the condition and
        // is not asked about effects of another kind.
        for (const Effect& effect : relic->effects)
            if (effect.trigger == Trigger::ON_ALLY_DEATH && effect.action == Action::REVIVE_UNIT &&
                TriggerRules(core_).use_relic_effect(effect, context)) {
                core_.report(event::RelicTriggered{relic, &effect, ModifierKind::NONE});
                revive_ally(dead, effect);
                return true;
            }
    }
    return false;
}

void LifeRules::revive_ally(const BattleUnit& dead, const Effect& effect)
{
    const BattleData& data = core_.data();
    BoardRules board(core_);
    BattleUnit& unit =
        board.create_unit(*dead.card, {.column = dead.column, .extra_effects = dead.extra_effects});
    unit.source = dead.source;
    if (effect.nullify) {
        unit.nullified = true;
        unit.set_keywords({}, data);
        unit.extra_effects.clear();
    } else {
        // A unit that came from a card copy takes its keywords from that copy, so what the copy
        // has gained is kept.
        if (dead.source != NO_CARD)
            unit.set_keywords(data.marks.of_card(*dead.card, {}, core_.card(dead.source).keywords),
                              data);
        unit.set_abilities(dead.abilities(), data);
        // The marks are applied to the new unit's own values. Other gains of attack or HP that the
        // dead unit had are not carried over.
        unit.max_hp = data.marks.hp_with(unit.max_hp, dead.abilities());
        unit.current_atk = data.marks.atk_with(unit.current_atk, dead.abilities());
    }
    // Has to follow the marks, as max_hp is the upper bound. With a maximum of 3, a given 5
    // becomes 3 and a given 0 becomes 1.
    unit.current_hp = std::clamp(effect.hp == NOT_GIVEN ? 1 : effect.hp, 1, unit.max_hp);
    board.bless_unit(unit);
    board.place(unit, ROW_PLAYER_FIELD, dead.column);
    core_.report(event::UnitSummoned{core_.record(unit.instance_id), SummonReason::REVIVE});
}

void LifeRules::raise_zombie(const BattleUnit& dead)
{
    const bool in_back = dead.row == ROW_ENEMY_STANDBY;
    const bool free = in_back ? !BoardRules(core_).standby_at(dead.column)
                              : CellRules(core_).cell_open(dead.owner, dead.column);
    if (!free)
        return;
    BattleUnit& zombie = core_.state.units.add();
    // A unit's id is its position in the list, so it must be read before another unit is added.
    zombie.instance_id = core_.state.units.size() - 1;
    zombie.card = dead.card;
    zombie.owner = dead.owner;
    zombie.make_zombie();
    // Half, rounded up: 5 becomes 2 + 1 = 3. Adding the remainder avoids the overflow that (n + 1)
    // / 2 has at the largest int. Attack is halved alike, from zero if it was negative.
    zombie.max_hp = std::max(1, dead.max_hp / 2 + dead.max_hp % 2);
    zombie.current_hp = zombie.max_hp;
    const int atk = std::max(0, dead.current_atk);
    zombie.current_atk = atk / 2 + atk % 2;
    BoardRules(core_).place(zombie, dead.row, dead.column);
    core_.report(event::UnitSummoned{core_.record(zombie.instance_id), SummonReason::NECROMANCE});
}

void LifeRules::nullify(UnitId id, UnitId source)
{
    BattleUnit& unit = core_.unit(id);
    if (!unit.alive || unit.zombie)
        return;
    unit.nullified = true;
    unit.set_keywords({}, core_.data());
    unit.set_abilities({}, core_.data());
    // Temporary keywords have a list of their own, which set_keywords is not given here.
    unit.temp_keywords.clear();
    unit.extra_effects.clear();
    core_.report(event::UnitNullified{core_.record(Target::of_unit(id)), source});
}

} // namespace battle
