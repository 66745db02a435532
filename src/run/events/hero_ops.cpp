/*
 * Event operations that change the hero's own numbers: HP and maximum HP, the stats a battle
 * begins with, money and luck. An operation is a coroutine that applies its change through
 * RunRules, EventPlay or the run state and then gives true. Some have a check beside them, which
 * answers with the reason for a refusal, or with an empty string when nothing stands in the way.
 * The two HP checks add their cost to the EventBill before they compare, so what is already on the
 * bill counts as well.
 */
#include "run/events/event_play.h"

#include "base/format.h"
#include "base/number.h"
#include "i18n/i18n.h"
#include "run/rules/run_rules.h"

#include <cmath>

namespace run {

namespace {

// ---- HP

/// The small part keeps 10 % of 40 at 4.
int percent_of_max_hp(const EventPlay& play, const EventOpDef& op)
{
    // Both heal_percent and max_hp_percent count with this, so a heal and a raise of the same
    // percentage are rounded alike.
    return truncate_to_int(std::ceil(RunFigures(play.core).max_hp() * op.percent / 100 - 0.0001));
}

Flow<bool> heal_percent(EventPlay& play, const EventOpDef& op)
{
    RunRules rules(play.core);
    const int healed = rules.heal(percent_of_max_hp(play, op));
    play.say(Tone::GOOD, healed > 0 ? format(tr("体力が %d 回復した(HP %d / %d)"), healed,
                                             rules.current_hp(), rules.max_hp())
                                    : tr("体力はもう満タンだ"));
    co_return true;
}

Flow<bool> hp_loss(EventPlay& play, const EventOpDef& op)
{
    RunRules rules(play.core);
    const int lost = rules.hurt(op.amount);
    play.say(Tone::BAD,
             format_named(tr("体力が {lost} 減った(HP {hp} / {max})"),
                          {{"lost", lost}, {"hp", rules.current_hp()}, {"max", rules.max_hp()}}));
    co_return true;
}

std::string too_weak(const EventLogic& logic, const EventOpDef& op, EventBill& bill)
{
    // The loss goes on the bill first, so an earlier one counts too: with 10 HP, losses of 4 and 5
    // pass, but 4 and 6 are refused because at least 1 HP must be left. A negative amount does not
    // lower the bill.
    bill.hp += std::max(0, op.amount);
    return logic.figures().current_hp() <= bill.hp ? tr("体力が足りない") : std::string();
}

Flow<bool> max_hp(EventPlay& play, const EventOpDef& op)
{
    play.add_max_hp(op.amount);
    co_return true;
}

std::string too_frail(const EventLogic& logic, const EventOpDef& op, EventBill& bill)
{
    if (op.amount >= 0)
        return {};
    // The amount is negative here, so subtracting it raises the bill. With 30 maximum HP and a
    // loss of 5, a minimum of 25 still passes and one of 26 refuses.
    bill.max_hp -= op.amount;
    return logic.figures().max_hp() - bill.max_hp < op.min_max_hp ? tr("最大HPが少なすぎる")
                                                                  : std::string();
}

Flow<bool> max_hp_percent(EventPlay& play, const EventOpDef& op)
{
    play.add_max_hp(percent_of_max_hp(play, op));
    co_return true;
}

// ---- How battles begin

std::string stat_name(battle::Stat stat)
{
    return stat == battle::Stat::INITIAL_DRAW ? tr("初期ドロー枚数") : tr("初期AP");
}

Flow<bool> stat(EventPlay& play, const EventOpDef& op)
{
    if (!op.stat)
        co_return true;
    RunRules rules(play.core);
    rules.add_stat(std::string(battle::stat_key(*op.stat)), op.amount);
    play.say(op.amount < 0 ? Tone::BAD : Tone::GOOD,
             format(tr("%sが %d %s(いま %d)"), stat_name(*op.stat), std::abs(op.amount),
                    op.amount < 0 ? tr("減った") : tr("増えた"), rules.stats().value(*op.stat)));
    co_return true;
}

std::string stat_too_low(const EventLogic& logic, const EventOpDef& op, EventBill&)
{
    // Added in 64 bits so that the sum cannot overflow. Landing exactly on the configured minimum
    // is allowed: 3 with -1 passes for a minimum of 2.
    if (!op.stat || op.amount >= 0 ||
        int64_t(logic.figures().stats().value(*op.stat)) + op.amount >=
            logic.config().stat_min[*op.stat])
        return {};
    return format(tr("%sが少なすぎる"), stat_name(*op.stat));
}

// ---- Money and luck

Flow<bool> money(EventPlay& play, const EventOpDef& op)
{
    if (op.amount < 0)
        play.pay_money(-op.amount);
    else
        play.gain_money(op.amount);
    co_return true;
}

Flow<bool> money_dice(EventPlay& play, const EventOpDef& op)
{
    co_await play.roll_money_die(play.title(tr("サイコロ")), op.per);
    co_return true;
}

Flow<bool> luck(EventPlay& play, const EventOpDef& op)
{
    // A reference into the run state, so the assignment below is the change itself. The message
    // reads the luck afterwards and therefore shows the new value.
    int& bonus = play.core.state.luck_bonus;
    bonus = saturate(int64_t(bonus) + op.amount);
    play.say(
        op.amount < 0 ? Tone::BAD : Tone::GOOD,
        format(op.amount < 0 ? tr("運が %d 下がった(いま %d)") : tr("運が %d 上がった(いま %d)"),
               std::abs(op.amount), play.logic().figures().luck()));
    co_return true;
}

constexpr EventOp OPS[] = {
    {"heal_percent", heal_percent}, {"hp_loss", hp_loss, too_weak},
    {"max_hp", max_hp, too_frail},  {"max_hp_percent", max_hp_percent},
    {"stat", stat, stat_too_low},   {"money", money},
    {"money_dice", money_dice},     {"luck", luck},
};

} // namespace

std::span<const EventOp> hero_ops()
{
    return OPS;
}

} // namespace run
