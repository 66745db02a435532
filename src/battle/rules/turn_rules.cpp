/*
 * Runs the battle turn by turn and closes it. begin_turn opens a turn and leaves it in standby;
 * end_standby then runs the action phase and the turn end and begins the next turn, so one call
 * leads from standby to standby. Many steps can end the battle, which is why state.finished is
 * asked again and again and the rest skipped. finish builds the result and takes effect once.
 * OverkillScope puts off a pending win until the player's units have acted.
 */
#include "battle/rules/turn_rules.h"

#include "base/random_picks.h"
#include "battle/rules/advance_rules.h"
#include "battle/rules/attack_rules.h"
#include "battle/rules/board_rules.h"
#include "battle/rules/boss_rules.h"
#include "battle/rules/cell_rules.h"
#include "battle/rules/copy_rules.h"
#include "battle/rules/damage_rules.h"
#include "battle/rules/ender_rules.h"
#include "battle/rules/enemy_buff_rules.h"
#include "battle/rules/life_rules.h"
#include "battle/rules/pile_rules.h"
#include "battle/rules/spawn_rules.h"
#include "battle/rules/status_rules.h"
#include "battle/rules/trigger_rules.h"
#include "battle/state/result.h"

#include <algorithm>
#include <utility>

namespace battle {

namespace {

/// Who has refilled the deck does so again in the next battle, unless the data says how it wears
/// out.
bool is_used_up(const RelicDef& relic)
{
    // A relic without effects counts as used up too, as none_of is true for an empty list.
    return relic.limited() || !relic.spent_into.empty() ||
           std::none_of(relic.effects.begin(), relic.effects.end(), [](const Effect& effect) {
               return effect.action == Action::RECYCLE_DISCARD;
           });
}

} // namespace

void TurnRules::begin_turn()
{
    BattleState& state = core_.state;
    ++state.turn;
    state.evolved_this_turn = false;
    state.cards_played_turn = 0;
    state.kills_turn = 0;
    state.weapons_used_turn = 0;
    state.weapon_bonus_turn = 0;
    state.weapon_cost_turn = 0;
    state.next_weapon_bonus = 0;
    state.weapon_draw_turn = 0;
    state.weapon_draws_left = 0;
    state.turn_effects.clear();
    // Set when the enemy phase was skipped in the turn before. The exchange clears it, so one skip
    // makes one extra turn.
    state.is_extra_turn = std::exchange(state.extra_turn_pending, false);
    // Set to zero instead of emptied: each place belongs to one limited effect.
    std::fill(state.relic_uses_turn.begin(), state.relic_uses_turn.end(), uint16_t{0});
    state.battle_effects_used_turn.clear();
    state.mirror_summon_used_turn = false;

    core_.report(event::TurnStart{state.turn, state.is_extra_turn});
    // The guard lasts until the next turn starts, and its end is reported only if it was up.
    if (std::exchange(state.enemy_hero.break_guard, false))
        core_.report(event::BreakGuardEnd{state.enemy_hero.bars_left()});
    PileRules piles(core_);
    piles.set_ap_boost(core_.balance().ap_turn_boost_for(state.turn) + piles.item_ap_boost());
    set_phase(BattlePhase::STANDBY);
    // No cards are drawn here in the first turn.
    if (state.turn > 1)
        piles.draw_cards(core_.plan->setup->stats.draw_per_turn, DrawReason::TURN_START);

    BossRules(core_).battle_memory_turn_start();
    BossRules(core_).phase_shift_turn_start();
    SpawnRules(core_).announce_enemies();
    CopyRules(core_).tutorial_front_spawn();
    CopyRules(core_).duplicate_enemies();
    CopyRules(core_).standby_summon_turn_start();
    EnderRules(core_).turn_start();
    CellRules(core_).fire_burst_all();
    if (state.finished)
        return;

    CellRules(core_).thaw_check();
    TriggerRules triggers(core_);
    // These calls only queue effects. The end of the battle is asked for once, after all of them
    // and the awakening.
    triggers.fire_all(Trigger::ON_TURN_START);
    triggers.fire_relics(Trigger::ON_TURN_START);
    triggers.fire_battle_effects(Trigger::ON_TURN_START);
    piles.return_cards_turn_start();
    triggers.fire_graveyard_turn_start();
    StatusRules(core_).tick_awaken();
    if (DamageRules(core_).settle_and_check_end())
        return;

    BossRules(core_).skills_turn_start();
    // Asked before each step, since the one before may have ended the battle.
    if (!state.finished)
        EnemyBuffRules(core_).calamity_turn_start();
    if (!state.finished)
        EnemyBuffRules(core_).warlord_turn_start();
}

void TurnRules::end_standby()
{
    const BattleState& state = core_.state;
    TriggerRules(core_).fire_all(Trigger::ON_COMBAT_START);
    if (DamageRules(core_).settle_and_check_end())
        return;
    run_action_phase();
    // With stop_after_player_attack the turn stays open: no turn end and no next turn.
    if (state.finished || core_.work.stop_after_player_attack)
        return;
    run_turn_end();
    if (state.finished)
        return;
    // begin_turn has not raised the counter yet, hence the + 1: at the end of turn 4 the boost is
    // that of turn 5, the same that begin_turn then sets.
    const int boost = core_.balance().ap_turn_boost_for(state.turn + 1);
    PileRules(core_).change_ap(core_.plan->setup->stats.ap_gain_per_turn + boost,
                               ApReason::END_TURN);
    begin_turn();
}

void TurnRules::run_action_phase()
{
    set_phase(BattlePhase::ACTION);
    {
        // The braces matter: a win that waited is settled when the scope closes, so the check of
        // finished below already sees it.
        OverkillScope scope(core_);
        act_by_column(Side::PLAYER);
    }
    if (core_.state.finished || core_.work.stop_after_player_attack)
        return;

    // Skips everything the enemy would do, advancing included, and makes the next turn an extra
    // one. The flag is cleared for the turns after.
    if (std::exchange(core_.state.skip_enemy_phase, false)) {
        core_.state.extra_turn_pending = true;
        core_.report(event::EnemyTurnSkipped{core_.state.turn});
        return;
    }
    EnemyBuffRules(core_).enemy_turn();
    if (core_.state.finished)
        return;
    // Who advances now acts in this same phase.
    AdvanceRules(core_).advance_enemies();
    if (core_.state.finished)
        return;
    act_by_column(Side::ENEMY);
    if (core_.state.finished)
        return;
    for (const UnitId id : BoardRules(core_).rear_units()) {
        const BattleUnit& unit = core_.unit(id);
        // The list was made before the first of them acted. Whoever has died or left its place
        // since then is passed over.
        const bool stands = core_.state.enemy_standby[size_t(unit.column)] == id;
        // act stands last in the condition, so it runs only for those who passed the checks. Its
        // false means that the battle is over.
        if (unit.alive && unit.row == ROW_ENEMY_STANDBY && stands && !act(id))
            return;
    }
}

void TurnRules::act_by_column(Side side)
{
    UnitList acted; // units move between columns while others act
    for (int column = 0; column < core_.columns(); ++column) {
        // Looked up anew for each column, as the board changes while units act. A unit that acts
        // in column 1 and is moved to 2 is met again there and skipped thanks to acted.
        const BattleUnit* unit = BoardRules(core_).unit_at(side, column);
        if (!unit || acted.contains(unit->instance_id))
            continue;
        acted.push_back(unit->instance_id);
        if (!act(unit->instance_id))
            return;
    }
}

// Fire burns first, then comes the attack, then poison, each only while the battle goes on. False
// tells the loops above to stop.
bool TurnRules::act(UnitId unit)
{
    CellRules(core_).fire_tick(unit);
    if (!core_.state.finished)
        AttackRules(core_).attack(unit);
    if (!core_.state.finished)
        StatusRules(core_).tick_unit(unit);
    return !core_.state.finished;
}

void TurnRules::run_turn_end()
{
    const BattleState& state = core_.state;
    set_phase(BattlePhase::TURN_END);
    TriggerRules triggers(core_);
    triggers.fire_all(Trigger::ON_TURN_END);
    // In an extra turn these come on top of the normal turn end effects, not in their place.
    if (state.is_extra_turn)
        triggers.fire_all(Trigger::ON_EXTRA_TURN_END);
    triggers.fire_relics(Trigger::ON_TURN_END);
    triggers.fire_battle_effects(Trigger::ON_TURN_END);
    // Before settling, so that these deaths are part of the same check for the end.
    LifeRules(core_).destroy_pending();
    if (DamageRules(core_).settle_and_check_end())
        return;
    CellRules(core_).fire_burst_all();
    if (state.finished)
        return;
    StatusRules statuses(core_);
    statuses.tick_heroes();
    if (state.finished)
        return;
    BossRules(core_).break_skills_turn_end();
    if (state.finished)
        return;
    statuses.tick_countdowns();
    if (DamageRules(core_).check_end())
        return;
    cash_out();
    // Durations run down only after the turn end effects have been settled, so a buff of duration
    // 1 still counts for them.
    statuses.tick_buffs();
    statuses.tick_temp_keywords();
    statuses.tick_debuffs();
    CellRules(core_).tick_cataclysm();
    LifeRules(core_).revive_pending();
    if (state.finished)
        return;
    core_.report(event::TurnEnd{state.turn});
    // The last allowed turn is played in full: with a limit of 30, the player loses at the end of
    // turn 30.
    if (state.turn >= core_.balance().turn_limit)
        finish(Side::ENEMY, EndReason::TIME_UP);
}

void TurnRules::cash_out()
{
    int& gold = core_.state.gold;
    const int before = gold;
    // Buys until nothing is affordable. With 6 gold that is a legend for 4, then a silver for 2,
    // if there are such tools. The gold is reported once for the whole purchase, here as -6.
    while (const CardDef* tool = affordable_tool())
        PileRules(core_).add_to_hand(core_.add_card(*tool), DrawReason::CASH);
    if (gold != before)
        core_.report(event::GoldChanged{gold, gold - before, GoldReason::CASH_OUT, nullptr});
}

// Takes the price from the gold at once, so the caller must hand out the card it gets. Null means
// nothing was bought.
const CardDef* TurnRules::affordable_tool()
{
    struct Price {
        Rarity rarity;
        int gold;
    };
    constexpr Price PRICES[] = {
        {Rarity::LEGEND, 4}, {Rarity::GOLD, 3}, {Rarity::SILVER, 2}, {Rarity::BRONZE, 1}};
    // From dear to cheap. A rarity without tools costs nothing and the next cheaper one is tried.
    for (const Price& price : PRICES) {
        if (price.gold > core_.state.gold)
            continue;
        std::vector<const CardDef*> tools;
        for (const CardDef* card : core_.data().cards.cards())
            if (card->rarity == price.rarity && card->has_tag(TagId::TOOL) && card->is_obtainable())
                tools.push_back(card);
        if (tools.empty())
            continue;
        core_.state.gold -= price.gold;
        return base::one_of(tools, core_.state.rng);
    }
    return nullptr;
}

void TurnRules::finish(Side winner, EndReason reason)
{
    BattleState& state = core_.state;
    // The first end counts; later calls change nothing.
    if (state.finished)
        return;
    state.finished = true;
    state.phase = BattlePhase::FINISHED;
    const auto result = std::make_shared<BattleResult>();
    result->winner = winner;
    result->reason = reason;
    result->turns = state.turn;
    result->player_hp_after = state.player_hero.hp;
    result->special_gauge_after = state.special_gauge;

    if (winner == Side::PLAYER) {
        // Evaluated before the healing, so the rating sees the health the battle ended with.
        // player_hp_after is then read again.
        result->evaluation = evaluate(statistics(), core_.plan->evaluation);
        heal_after_win();
        result->player_hp_after = state.player_hero.hp;
        result->drop_money = state.money_dropped;
        // Contains the dropped money as well: 30 dropped and two kills at 10 each make 50.
        result->bonus_money =
            state.money_dropped + state.game_enders_killed * core_.balance().game_ender.kill_money;
        result->chests.assign(state.chests.begin(), state.chests.end());
    }
    core_.report(
        event::BattleEnd{winner, reason, state.turn, result->player_hp_after, result->bonus_money});

    // These are places in the plan's relic list, not ids.
    for (const int place : state.consumed_relics)
        if (const RelicDef& relic = *core_.plan->relics[size_t(place)]; is_used_up(relic))
            result->consumed_relics.push_back(relic.id);
    result->one_shot_used.assign(state.one_shot_used.begin(), state.one_shot_used.end());
    // Set after BattleEnd was reported, so the event brings its own numbers.
    core_.result = result;
    state.halted = winner == Side::ENEMY;
}

BattleStatistics TurnRules::statistics()
{
    BattleState& state = core_.state;
    const BattleHero& hero = state.player_hero;
    // lucky_roll draws from the battle's rng, so each call moves it on and gives another roll. The
    // ratio divides by at least 1: 45 of 60 health is 0.75.
    return {
        .turns = state.turn,
        .overkill = state.overkill_total,
        .legend_played = state.legend_played,
        .evolves = state.evolve_count,
        .super_evolves = state.super_evolve_count,
        .max_cards_turn = state.max_cards_played_turn,
        .hp_ratio = double(hero.hp) / std::max(1, hero.max_hp),
        .final_hp = hero.hp,
        .damage_taken = state.damage_taken_total,
        .monsters_played = state.monsters_played,
        .spells_played = state.spells_played,
        .weapons_played = state.weapons_played,
        .converts = state.converts_total,
        .max_hero_hit = state.max_hero_hit,
        .ally_deaths = state.ally_deaths,
        .lucky_roll = state.rng.real(),
        .enemy_tier = core_.plan->setup->enemy->reward_tier_text,
        .floor = core_.plan->setup->loot_floor,
        .shown_floor = core_.plan->setup->shown_floor,
        .game_enders_killed = state.game_enders_killed,
    };
}

// Heals directly instead of through the queue, as finish has already marked the battle as over.
void TurnRules::heal_after_win()
{
    for (const RelicDef* relic : core_.plan->relics)
        for (const Effect& effect : relic->effects)
            if (effect.trigger == Trigger::ON_BATTLE_WON && effect.action == Action::HEAL) {
                core_.report(event::RelicTriggered{relic, &effect, ModifierKind::NONE});
                LifeRules(core_).heal(Target::of_hero(Side::PLAYER), effect.value);
            }
}

void TurnRules::set_phase(BattlePhase phase)
{
    // The state changes first, so whoever hears the report finds the new phase. finish sets
    // FINISHED itself, without this report.
    core_.state.phase = phase;
    core_.report(event::PhaseChanged{phase});
}

// Scopes must not be nested: the inner one would lower the flag while the outer still runs.
OverkillScope::OverkillScope(BattleCore& core) : core_(core)
{
    core_.work.overkill_scope = true;
}

OverkillScope::~OverkillScope()
{
    // Lowered before check_end, so that the waiting win is checked outside the scope.
    core_.work.overkill_scope = false;
    if (std::exchange(core_.work.win_pending, false))
        DamageRules(core_).check_end();
}

} // namespace battle
