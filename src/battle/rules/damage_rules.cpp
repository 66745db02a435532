/*
 * Applies hits to units and heroes and decides when the battle ends. A hit is first turned into a
 * Flow, which splits it into what gets through and what was prevented; then hp is lowered, the
 * event reported and the triggers fired. A hero's hit has extra exits: an enemy with bars left
 * moves on to the next bar, and a player at 0 hp is revived by a relic or defeated. An enemy hero
 * without bars stays at 0 until check_end, which callers must run to finish the battle. Causes
 * such as COST and FATIGUE skip parts of the defence and of the triggers.
 */
#include "battle/rules/damage_rules.h"

#include "battle/rules/attack_rules.h"
#include "battle/rules/board_rules.h"
#include "battle/rules/boss_rules.h"
#include "battle/rules/effect_queue.h"
#include "battle/rules/status_rules.h"
#include "battle/rules/trigger_rules.h"
#include "battle/rules/turn_rules.h"

#include <algorithm>

namespace battle {

// Returns what got through the defences, not the hp lost: a hit of 8 on a hero with 5 hp returns
// 8. A target that is neither unit nor hero takes nothing and gives 0.
int DamageRules::hit(Target target, const Hit& hit)
{
    if (target.is_unit())
        return hit_unit(core_.unit(target.unit), hit);
    if (target.is_hero())
        return hit_hero(BoardRules(core_).hero_of(target.side), hit);
    return 0;
}

int DamageRules::blessed_damage(int amount, Target target) const
{
    const Side side = target.is_unit() ? core_.unit(target.unit).owner : target.side;
    // Only positive damage against an enemy is multiplied; healing-like or zero amounts and hits
    // on the player's side pass unchanged.
    if (amount <= 0 || side != Side::ENEMY || target.kind == Target::Kind::NONE)
        return amount;
    return capped(int64_t{amount} * core_.state.blessing_damage_mult);
}

// ---- Units

int DamageRules::hit_unit(BattleUnit& unit, const Hit& hit)
{
    if (!unit.alive)
        return 0;
    const BattleUnit* source = hit.source == NO_UNIT ? nullptr : &core_.unit(hit.source);
    const Flow flow = flow_to_unit(unit, hit, source);
    // A unit's hp may go below zero here, and only the report shows it as 0. The unit is not
    // marked dead at this point, so the steps below can still refer to it.
    unit.current_hp = capped(int64_t{unit.current_hp} - flow.amount);
    BossRules(core_).check_part_break(flow.amount, hit.source, hit.cause);
    core_.report(event::Damage{
        .target = core_.record(Target::of_unit(unit.instance_id)),
        .amount = flow.amount,
        .remaining = std::max(0, unit.current_hp),
        .source_id = hit.source,
        .cause = hit.cause,
        .random = core_.work.random_targeting,
        .bonus = hit.bonus,
        .prevented = flow.prevented,
    });
    // A fully blocked hit still counts as contact and is passed on with false as its last
    // argument. A hit of 0 that nothing prevented does not count, nor does a cost.
    if (flow.amount + flow.prevented > 0 && hit.cause != DamageCause::COST)
        AttackRules(core_).hit_keywords(unit.instance_id, hit.source, flow.amount > 0);
    if (flow.amount > 0)
        fire_unit_hit(unit, hit, source);
    return flow.amount;
}

/// The order counts: a hit is made small or large first, then blocked, and a barrier is only spent
/// on what is still left.
DamageRules::Flow DamageRules::flow_to_unit(BattleUnit& unit, const Hit& hit,
                                            const BattleUnit* source)
{
    // Negative amounts become 0. As an example of the order, an attack for 10 on a VULNERABLE
    // enemy with BLOCKER 3 and an enemy_reduce of 5 goes 10, 20, 17, 12.
    Flow flow{std::clamp(hit.amount, 0, MAX_AMOUNT), 0};
    const bool cost = hit.cause == DamageCause::COST;
    const bool attack = hit.cause == DamageCause::ATTACK;
    const bool monster = unit.card->type == CardType::MONSTER;
    const bool from_other_side = source && source->owner != unit.owner;
    const KeywordMap& keywords = unit.all_keywords();

    if (source && !cost && monster && source->has_keyword(KeywordId::BLADE_FIST))
        flow.twice();
    // The cap comes before the later doublings, so a capped hit on a VULNERABLE unit deals 2. The
    // amount is set directly, so what is cut off does not show up as prevented.
    if (flow.amount > 1 && is_peace_capped(source))
        flow.amount = 1;
    if (keywords.has(KeywordId::VULNERABLE))
        flow.twice();
    if (core_.state.battle_memory_active && !cost && monster && unit.owner == Side::ENEMY)
        flow.twice();
    if (attack && from_other_side && keywords.has(KeywordId::WRAITH))
        flow.prevent_all();
    if (resists(keywords, hit.cause))
        flow.prevent_all();
    if (attack && from_other_side)
        flow.prevent(keywords.value(KeywordId::BLOCKER));
    // A cost stops here: the flat reduction and STONE_SKIN do not lessen it, and it spends no
    // barrier point.
    if (cost)
        return flow;

    // Taking at most amount - 1 leaves at least 1 damage: an enemy_reduce of 5 against a hit of 3
    // prevents 2.
    if (unit.owner == Side::ENEMY && flow.amount > 1)
        flow.prevent(std::min(core_.plan->enemy_reduce, flow.amount - 1));
    if (flow.amount > 1 && keywords.has(KeywordId::STONE_SKIN))
        flow.prevent(flow.amount - 1);
    // The amount must be tested first, because break_unit_barrier spends a point as a side effect.
    // A hit already brought to 0 leaves the barrier whole.
    if (flow.amount > 0 && break_unit_barrier(unit))
        flow.prevent_all();
    if (!attack && keywords.has(KeywordId::ATTACK_ONLY))
        flow.prevent_all();
    return flow;
}

void DamageRules::fire_unit_hit(BattleUnit& unit, const Hit& hit, const BattleUnit* source)
{
    const Target victim = Target::of_unit(unit.instance_id);
    TriggerRules triggers(core_);
    // The victim's trigger fires before the one of the unit that hit it. The latter needs a source
    // that is still alive and on the other side, so hurting one's own units does not set it off.
    triggers.fire(unit.instance_id, Trigger::ON_DAMAGED);
    if (source && source->alive && source->owner != unit.owner && hit.cause != DamageCause::COST)
        triggers.fire(hit.source, Trigger::ON_DEAL_DAMAGE, {.victim = victim});
    // Relics do not answer to poison, fire or costs. Damage without a source unit is credited to
    // the player's side.
    const bool quiet = hit.cause == DamageCause::POISON || hit.cause == DamageCause::FIRE ||
                       hit.cause == DamageCause::COST;
    if (unit.owner == Side::ENEMY && (!source || source->owner == Side::PLAYER) && !quiet)
        triggers.fire_relics(Trigger::ON_ENEMY_DAMAGED, {.victim = victim});
}

bool DamageRules::is_peace_capped(const BattleUnit* source)
{
    if (!source)
        return false;
    // Peace works from both ends: the source may carry it, or a standing unit opposite in the same
    // column may. The target does not matter, so a unit facing a peaceful one is capped whomever
    // it hits. Enemies on standby face nobody and are capped only by their own keyword.
    if (source->has_keyword(KeywordId::PEACE))
        return true;
    if (source->row == ROW_ENEMY_STANDBY)
        return false;
    const BattleUnit* facing = BoardRules(core_).unit_at(opponent(source->owner), source->column);
    return facing && facing->is_standing() && facing->has_keyword(KeywordId::PEACE);
}

bool DamageRules::resists(const KeywordMap& keywords, DamageCause cause) const
{
    // While explosion_hit is set, the resistance covers any cause, not just poison and fire.
    return (cause == DamageCause::POISON || cause == DamageCause::FIRE ||
            core_.work.explosion_hit) &&
           keywords.has(KeywordId::EFFECT_RESIST);
}

// ---- Heroes

int DamageRules::hit_hero(BattleHero& hero, const Hit& hit)
{
    if (core_.state.halted)
        return 0;
    const BattleUnit* source = hit.source == NO_UNIT ? nullptr : &core_.unit(hit.source);
    bool guarded = false;
    const Flow flow = flow_to_hero(hero, hit, source, guarded);
    // Kept because hp stops at 0, or at 1 for an unbeatable hero, so the loss can be smaller than
    // the amount. A hit of 8 at 5 hp loses 5 and overkills by 3.
    const int hp_before = hero.hp;
    hero.hp = std::max(hero.hp - flow.amount, hero.unbeatable ? 1 : 0);
    // Counted here because the report needs the overkill, and because a new bar or a revival would
    // replace the hp that the counting relies on.
    const int overkill = count_hero_hit(hero, hit, source, flow.amount, hp_before);
    core_.report(event::Damage{
        .target = core_.record(Target::of_hero(hero.owner)),
        .amount = flow.amount,
        .remaining = hero.hp,
        .source_id = hit.source,
        .cause = hit.cause,
        .guarded = guarded,
        .random = core_.work.random_targeting,
        .bonus = hit.bonus,
        .prevented = flow.prevented,
        .overkill = overkill,
    });

    if (hero.owner == Side::ENEMY && flow.amount > 0) {
        BossRules(core_).count_damage_summon();
        BossRules(core_).check_part_break(flow.amount, hit.source, hit.cause);
    }
    // The hit that empties a bar ends here without the hero-hit triggers. Once no bars are left,
    // hp stays at 0 and the hit goes on to its triggers as usual.
    if (hero.owner == Side::ENEMY && hero.hp <= 0 && !hero.bars.empty()) {
        break_bar(hero);
        return flow.amount;
    }
    // The revival is tried only at 0 hp, since a successful one uses up its relic.
    if (hero.owner == Side::PLAYER && hero.hp <= 0 && !try_revive()) {
        player_defeated(hit.cause);
        return flow.amount;
    }
    // After a revival the loss is measured against the restored hp. Revived from 10 to 50 it comes
    // out as -40, and the triggers for lost hp stay silent.
    fire_hero_hit(hero, hit, source, flow.amount, hp_before - hero.hp);
    return flow.amount;
}

namespace {

/// What the player pays or the empty deck takes: no armour stops it, nothing makes it worse.
bool is_direct(DamageCause cause)
{
    return cause == DamageCause::COST || cause == DamageCause::FATIGUE;
}

} // namespace

DamageRules::Flow DamageRules::flow_to_hero(BattleHero& hero, const Hit& hit,
                                            const BattleUnit* source, bool& guarded)
{
    Flow flow{std::clamp(hit.amount, 0, MAX_AMOUNT), 0};
    const bool direct = is_direct(hit.cause);
    const bool from_own_side = source && source->owner == hero.owner;
    const bool enemy = hero.owner == Side::ENEMY;

    // A hit without a source unit does not count as coming from the hero's own side, so
    // invulnerability stops it as well, even when it is direct.
    if (hero.invulnerable && !from_own_side)
        flow.prevent_all();
    if (!direct) {
        if (flow.amount > 1 && is_peace_capped(source))
            flow.amount = 1;
        if (hero.keywords.has(KeywordId::VULNERABLE))
            flow.twice();
        // The doublings are independent and stack: with VULNERABLE, a broken part and battle
        // memory all active, 10 becomes 80.
        if (enemy && core_.state.part_broken)
            flow.twice();
        if (enemy && core_.state.battle_memory_active)
            flow.twice();
        if (!enemy)
            player_flow(flow);
    }
    // As with units, the flat reduction always leaves at least 1. Fatigue is subject to it, a cost
    // is not.
    if (enemy && hit.cause != DamageCause::COST && !from_own_side && flow.amount > 1)
        flow.prevent(std::min(core_.plan->enemy_reduce, flow.amount - 1));
    if (resists(hero.keywords, hit.cause))
        flow.prevent_all();
    if (hit.cause == DamageCause::ATTACK && source && !from_own_side)
        flow.prevent(hero.keywords.value(KeywordId::BLOCKER));
    if (direct)
        return flow;
    // The guard brings the hit to 0 before the barrier is looked at, so no barrier point is lost
    // while it lasts. Direct damage has already returned above and ignores both.
    if (hero.break_guard) {
        guarded = true;
        flow.prevent_all();
    }
    if (flow.amount > 0 && break_hero_barrier(hero))
        flow.prevent_all();
    return flow;
}

void DamageRules::player_flow(Flow& flow)
{
    TriggerRules triggers(core_);
    // The increase is added before the reductions: 10 with an increase of 3 and a reduction of 2
    // comes to 11. Both are reported as modifiers, while the reduction from cards is taken
    // silently.
    if (core_.plan->damage_increase > 0) {
        flow.amount = capped(int64_t{flow.amount} + core_.plan->damage_increase);
        triggers.report_modifier(ModifierKind::DAMAGE_TAKEN_INCREASE);
    }
    if (core_.plan->damage_reduction > 0) {
        flow.prevent(core_.plan->damage_reduction);
        triggers.report_modifier(ModifierKind::DAMAGE_TAKEN_REDUCTION);
    }
    // A negative card reduction is treated as 0, so it cannot turn into extra damage.
    flow.prevent(std::max(0, core_.state.card_damage_reduction));
}

int DamageRules::count_hero_hit(const BattleHero& hero, const Hit& hit, const BattleUnit* source,
                                int amount, int hp_before)
{
    BattleState& state = core_.state;
    // Costs appear in no statistic. For the player only the hp really lost is added up.
    if (hit.cause == DamageCause::COST)
        return 0;
    if (hero.owner == Side::PLAYER) {
        state.damage_taken_total += hp_before - hero.hp;
        return 0;
    }
    // The enemy's damage to its own hero is left out; damage without a source unit counts as the
    // player's.
    if (source && source->owner == Side::ENEMY)
        return 0;
    // With 5 hp before and an amount of 12, overkill is 7, the largest hit is measured as 12, and
    // the damage dealt grows by 5.
    const int overkill = std::max(0, amount - std::max(0, hp_before));
    state.overkill_total = capped(int64_t{state.overkill_total} + overkill);
    state.max_hero_hit = std::max(state.max_hero_hit, amount);
    state.max_overkill_hit = std::max(state.max_overkill_hit, overkill);
    state.hero_damage_dealt = capped(int64_t{state.hero_damage_dealt} + hp_before - hero.hp);
    return overkill;
}

void DamageRules::fire_hero_hit(const BattleHero& hero, const Hit& hit, const BattleUnit* source,
                                int amount, int hp_lost)
{
    TriggerRules triggers(core_);
    if (hero.owner == Side::PLAYER && amount > 0 && !is_direct(hit.cause))
        triggers.fire_relics(Trigger::ON_PLAYER_DAMAGED, {.amount = amount});
    if (amount > 0 && source && source->alive && source->owner != hero.owner &&
        hit.cause != DamageCause::COST)
        triggers.fire(hit.source, Trigger::ON_HIT_HERO, {.amount = amount});
    // An amount above 0 need not cost hp, for example against an unbeatable hero already at 1. The
    // triggers above go by the amount, those below by the hp lost.
    if (hp_lost <= 0)
        return;
    for (const UnitId ally : BoardRules(core_).alive_units(hero.owner))
        triggers.fire(ally, Trigger::ON_HERO_HP_LOST, {.amount = hp_lost});
    // Everything but an attack counts here, costs and fatigue included.
    if (hero.owner == Side::PLAYER && hit.cause != DamageCause::ATTACK)
        triggers.fire_battle_effects(Trigger::ON_PLAYER_HP_LOST_NOT_ATTACK);
}

// ---- Barriers and bars

namespace {

/// Each point of a barrier takes one whole hit, whatever its size. Returns the points left, -1 when
/// there was none to spend.
int spend_barrier(KeywordMap& keywords)
{
    return keywords.has(KeywordId::BARRIER) ? keywords.lower(KeywordId::BARRIER) : -1;
}

} // namespace

bool DamageRules::break_hero_barrier(BattleHero& hero)
{
    const int left = spend_barrier(hero.keywords);
    if (left >= 0)
        core_.report(event::BarrierBroken{core_.record(Target::of_hero(hero.owner)), left});
    return left >= 0;
}

bool DamageRules::break_unit_barrier(BattleUnit& unit)
{
    // Asks about the unit's keywords as a whole. The barrier may come from its own keywords or
    // from an ability, and the steps below find out which.
    if (!unit.has_keyword(KeywordId::BARRIER))
        return false;
    const BattleData& data = core_.data();
    const Target target = Target::of_unit(unit.instance_id);
    // Own points are spent before those of abilities. The change is made on a copy and handed back
    // through set_keywords, as are the abilities below through set_abilities.
    KeywordMap own = unit.keywords();
    if (const int left = spend_barrier(own); left >= 0) {
        unit.set_keywords(own, data);
        core_.report(event::BarrierBroken{core_.record(target), left});
        return true;
    }
    MarkList marks = unit.abilities();
    for (int i = 0; i < marks.size(); ++i) {
        const int points = data.marks.keywords_of({marks[i]}).value(KeywordId::BARRIER);
        if (points <= 0)
            continue;
        // A mark whose barrier and value are both above 1 is lowered by one step; otherwise the
        // whole mark is removed. Returning right after the first mark means one hit spends one
        // mark's point, and the index is not used again after the removal.
        if (points > 1 && marks[i].value > 1)
            --marks[i].value;
        else
            marks.take_at(i);
        unit.set_abilities(marks, data);
        // Read after set_abilities, so the event carries the points the unit still has from all
        // its sources.
        core_.report(
            event::BarrierBroken{core_.record(target), unit.keyword_value(KeywordId::BARRIER)});
        return true;
    }
    return false;
}

void DamageRules::break_bar(BattleHero& hero)
{
    // Needs at least one bar left; hit_hero checks this. The next bar becomes the new maximum and
    // starts full, so damage beyond the old bar is not carried over: a hit of 30 at 10 hp leaves
    // the next bar untouched.
    hero.max_hp = hero.bars.take_at(0);
    hero.hp = hero.max_hp;
    hero.break_guard = true;
    core_.report(
        event::HeroBreak{hero.owner, hero.bars_left(), hero.bar_count, hero.hp, hero.max_hp});
    // The break skill is only noted as pending here. A counter keeps several breaks from merging
    // into one.
    ++core_.state.break_skill_pending;
    if (core_.plan->setup->enemy->break_stun)
        for (const UnitId unit : BoardRules(core_).side_units(Side::ENEMY))
            StatusRules(core_).apply_status(Target::of_unit(unit), Status::STUN, 1);
}

// ---- The end

bool DamageRules::try_revive()
{
    BattleHero& hero = core_.state.player_hero;
    const std::vector<const RelicDef*>& relics = core_.plan->relics;
    // Used relics are remembered by their place in the list, not by their definition, so two of
    // the same relic can each revive once.
    for (int place = 0; place < int(relics.size()); ++place) {
        const RelicDef& relic = *relics[size_t(place)];
        // The trigger mask rules out most relics without a look at their effects.
        if ((relic.triggers & bit(Trigger::ON_PLAYER_DEATH)) == 0 ||
            core_.state.consumed_relics.contains(place))
            continue;
        for (const Effect& effect : relic.effects) {
            if (effect.trigger != Trigger::ON_PLAYER_DEATH || effect.action != Action::REVIVE)
                continue;
            // Without a given percentage the hero returns with half: 40 of 80. The result is kept
            // between 1 and max_hp, so a maximum of 1, where half rounds down to 0, still revives
            // with 1.
            const int percent = effect.percent == NOT_GIVEN ? 50 : effect.percent;
            hero.hp = int(std::clamp<int64_t>(int64_t{hero.max_hp} * percent / 100, 1,
                                              std::max(1, hero.max_hp)));
            core_.state.consumed_relics.push_back(place);
            core_.report(event::RelicTriggered{&relic, &effect, ModifierKind::NONE});
            core_.report(event::HeroRevived{&relic, hero.hp, hero.max_hp});
            return true;
        }
    }
    return false;
}

void DamageRules::player_defeated(DamageCause cause)
{
    BattleState& state = core_.state;
    // The cause is kept in the state because check_end may have to name the reason later and is
    // not told what dealt the last hit.
    state.fatigue_defeat |= cause == DamageCause::FATIGUE;
    // Clearing the queue first keeps waiting effects from acting after the defeat.
    core_.work.clear_queue();
    TurnRules(core_).finish(Side::ENEMY, state.enemy_hero.hp <= 0 ? EndReason::BOTH_DEFEATED
                                         : cause == DamageCause::FATIGUE
                                             ? EndReason::FATIGUE
                                             : EndReason::HERO_DEFEATED);
}

bool DamageRules::settle_and_check_end()
{
    // Effects still in the queue may kill or heal, so they must run before the heroes' hp is
    // judged.
    EffectQueue(core_).settle();
    return check_end();
}

bool DamageRules::check_end()
{
    const BattleState& state = core_.state;
    // A battle that is already over returns early, so finish is not called a second time from here
    // and the first reason stands.
    if (state.finished)
        return true;
    const bool player_down = state.player_hero.hp <= 0;
    const bool enemy_down = state.enemy_hero.hp <= 0;
    TurnRules turns(core_);
    // When both heroes are down, the enemy wins. Inside an overkill scope a win is only marked as
    // pending and the result stays false, so further hits can still add to the overkill; whoever
    // opened the scope has to finish the battle.
    if (player_down && enemy_down)
        turns.finish(Side::ENEMY, EndReason::BOTH_DEFEATED);
    else if (player_down)
        turns.finish(Side::ENEMY,
                     state.fatigue_defeat ? EndReason::FATIGUE : EndReason::HERO_DEFEATED);
    else if (enemy_down && core_.work.overkill_scope)
        core_.work.win_pending = true;
    else if (enemy_down)
        turns.finish(Side::PLAYER, EndReason::HERO_DEFEATED);
    return state.finished;
}

} // namespace battle
