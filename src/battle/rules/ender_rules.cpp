/*
 * Brings waves of extra enemies once a battle has lasted too long or the enemy's side has stood
 * empty for a while. turn_start drives it: it counts down, starts a wave when one is due and puts
 * waiting units on free standby cells. check_wave_cleared notes the turn in which a wave fell, and
 * a later turn_start reads that to start the next. The wave number, the units still waiting and
 * the kill count live in the battle state, and each kill makes later game enders stronger by a
 * keyword.
 */
#include "battle/rules/ender_rules.h"

#include "battle/rules/board_rules.h"
#include "battle/rules/boss_rules.h"
#include "battle/rules/spawn_rules.h"

#include <algorithm>
#include <cstdlib>

namespace battle {

bool EnderRules::enabled() const
{
    return core_.balance().game_ender.enabled && core_.plan->setup->enemy->game_enders;
}

int EnderRules::turns_left() const
{
    const BattleState& state = core_.state;
    if (!enabled() || state.ender_wave > 0)
        return -1;
    const GameEnderRules& rules = core_.balance().game_ender;
    const EnemyDef& enemy = *core_.plan->setup->enemy;
    // The due turn adds up three settings: 20, plus 2 for the tier, minus 1 for this enemy gives
    // 21, so turn 18 has 3 left.
    int due = rules.turn + rules.tier_turn_add[size_t(enemy.reward_tier)] + enemy.ender_turn_add;
    // An emptied side can only bring the waves forward. Cleared in turn 10 with 3 turns to wait
    // gives 13, and the smaller of 21 and 13 counts. A boss that will refill the board keeps the
    // later date.
    if (state.enemy_cleared_turn >= 0 && !BossRules(core_).will_refill())
        due = std::min(due,
                       state.enemy_cleared_turn + rules.after_clear + enemy.ender_after_clear_add);
    // A date that has already passed reads as 0, which turn_start takes as due now; -1 stays
    // reserved for no countdown.
    return std::max(0, due - state.turn);
}

void EnderRules::warn_after_clear()
{
    if (enabled() && core_.state.ender_wave == 0 && !BossRules(core_).will_refill())
        core_.report(event::GameEnderWarning{turns_left()});
}

void EnderRules::turn_start()
{
    if (!enabled())
        return;
    BattleState& state = core_.state;
    if (state.ender_wave == 0) {
        const int left = turns_left();
        if (left > 0) {
            if (left <= core_.balance().game_ender.warn_turns)
                core_.report(event::GameEnderWarning{left});
            return;
        }
        // The comparison above needs an earlier turn, so a wave that falls this turn is followed
        // next turn at the soonest.
        start_wave(1);
    } else if (state.ender_wave_cleared_turn >= 0 && state.ender_wave_cleared_turn < state.turn) {
        const int last = int(core_.balance().game_ender.waves.size());
        start_wave(std::min(state.ender_wave + 1, last)); // the last one comes again and again
    }

    ColumnList free = SpawnRules(core_).free_standby_columns();
    // A refill wave has no fixed size: each turn it asks for as many units as there are free
    // cells.
    if (wave().kind == EnderWave::Kind::REFILL)
        state.ender_waiting = free.size();
    const double centre = (core_.columns() - 1) / 2.0;
    // The middle fills first. With columns 0 to 4 all free and in that order, the units take 2, 1,
    // 3, 0, 4; the stable sort keeps the order of columns equally far out.
    std::stable_sort(free.begin(), free.end(),
                     [&](int a, int b) { return std::abs(a - centre) < std::abs(b - centre); });
    // Units that find no cell stay in ender_waiting and try again next turn, which also keeps the
    // wave from counting as cleared.
    for (int i = 0; i < free.size() && state.ender_waiting > 0; ++i, --state.ender_waiting)
        spawn(free[i]);
}

const EnderWave& EnderRules::wave() const
{
    const std::vector<EnderWave>& waves = core_.balance().game_ender.waves;
    const int last = int(waves.size()) - 1;
    // Wave numbers start at 1 and the list at 0. The clamp lets wave 0, before any has come, read
    // the first entry.
    return waves[size_t(std::clamp(core_.state.ender_wave - 1, 0, last))];
}

void EnderRules::start_wave(int number)
{
    BattleState& state = core_.state;
    state.ender_wave = number;
    state.ender_wave_cleared_turn = -1;
    const EnderWave& coming = wave();
    // At least 1 is asked for, even when standby is full. With 0, check_wave_cleared could take
    // the wave as beaten before anyone had appeared. A refill wave starts at 0 because turn_start
    // sets its number.
    state.ender_waiting = coming.kind == EnderWave::Kind::COUNT ? std::max(1, coming.count)
                          : coming.kind == EnderWave::Kind::FILL
                              ? std::max(1, SpawnRules(core_).free_standby_columns().size())
                              : 0;
    core_.report(event::GameEnderWave{number});
}

void EnderRules::spawn(int column)
{
    const GameEnderRules& rules = core_.balance().game_ender;
    const EnemyDef& enemy = *core_.plan->setup->enemy;
    const int step = core_.state.ender_wave - 1;
    BattleUnit& unit = BoardRules(core_).create_unit(*core_.data().cards.card(rules.card),
                                                     {.owner = Side::ENEMY,
                                                      .column = column,
                                                      .atk_mult = enemy.atk_mult,
                                                      .hp_mult = enemy.hp_mult});
    // The first wave adds nothing. With wave_atk 2, wave 3 adds 4, on top of the enemy's
    // multipliers.
    unit.current_atk = capped(unit.current_atk + int64_t{rules.wave_atk} * step);
    unit.max_hp = capped(unit.max_hp + int64_t{rules.wave_hp} * step);
    // Current HP follows only after the maximum has grown, so the unit arrives at full health.
    unit.current_hp = unit.max_hp;
    unit.game_ender = true;
    // The keywords are gathered in a copy and set in one go, before the unit is placed and
    // announced.
    KeywordMap keywords = unit.keywords();
    for (const KeywordMap::Entry& entry : rules.always_keywords)
        core_.data().keywords.add_to(keywords, entry.id, entry.value);
    draw_keywords(keywords);
    unit.set_keywords(keywords, core_.data());
    BoardRules(core_).place(unit, ROW_ENEMY_STANDBY, column);
    core_.report(event::EnemyAnnounced{core_.record(unit.instance_id), true});
    core_.report(event::GameEnderAppeared{core_.record(unit.instance_id), core_.state.ender_wave});
}

/// One more keyword for each game ender that has fallen.
void EnderRules::draw_keywords(KeywordMap& keywords)
{
    Random& random = core_.state.rng;
    // The pool is a copy because each drawn entry is erased, so one unit does not draw the same
    // entry twice.
    std::vector<EnderKeyword> pool = core_.balance().game_ender.keyword_pool;
    // The bound is inclusive: with none fallen there is one draw, with two fallen there are three.
    for (int i = 0; i <= core_.state.game_enders_killed; ++i) {
        int total = 0;
        for (const EnderKeyword& entry : pool)
            total += std::max(0, entry.weight);
        // Nothing is left that could be drawn: the pool is used up or holds only weights of 0 or
        // less.
        if (total <= 0)
            return;
        int draw = random.range(1, total);
        // The weights are taken off the draw until it reaches 0 or less. With weights 3 and 2, a
        // draw of 4 leaves 1 after the first entry and -1 after the second, so the second is
        // taken. The total above uses the same floor of 0, so an entry is always found.
        const auto drawn = std::find_if(pool.begin(), pool.end(), [&](const EnderKeyword& entry) {
            return (draw -= std::max(0, entry.weight)) <= 0;
        });
        const int value = drawn->draws_value ? random.range(drawn->value_low, drawn->value_high)
                                             : drawn->value_low;
        core_.data().keywords.add_to(keywords, drawn->keyword, value);
        pool.erase(drawn);
    }
}

void EnderRules::check_wave_cleared()
{
    BattleState& state = core_.state;
    // A wave is noted as cleared once at most, and not while units still wait for a cell. A refill
    // wave is never cleared, so no other follows it.
    if (state.ender_wave == 0 || state.ender_wave_cleared_turn >= 0 || state.ender_waiting > 0 ||
        wave().kind == EnderWave::Kind::REFILL)
        return;
    for (const UnitId id : BoardRules(core_).side_units(Side::ENEMY))
        if (core_.unit(id).game_ender)
            return;
    state.ender_wave_cleared_turn = state.turn;
}

void EnderRules::count_kill(const BattleUnit& dead)
{
    // The raised count is what draw_keywords reads for the next game ender.
    core_.report(
        event::GameEnderKilled{core_.record(dead.instance_id), ++core_.state.game_enders_killed});
}

} // namespace battle
