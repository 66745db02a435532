/*
 * Turns battle events into what the player sees, passing much of the work to helpers for draws,
 * AP, blows and deaths. animate sends an event to the show overload for its type, while
 * animate_run plays a leading run of opening or revelation draws together. The helpers carry state
 * from one event to the next: blows_ is told which effect it stands under, and deaths_ looks ahead
 * and hears of hits before a death is played. Events therefore have to come in log order, with
 * room_.playback at the current one.
 */
#include "ui/battle/event_animator.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/effect_stage.h"
#include "ui/battle/end_turn_keeper.h"
#include "ui/battle/header_keeper.h"
#include "ui/battle/event_colors.h"
#include "ui/battle/slot_view.h"
#include "ui/battle/special_keeper.h"

namespace ui {

using namespace battle;
using kit::Color;
using kit::Task;
using kit::Vec2;

Task<> EventAnimator::animate(const Event& event)
{
    // The look ahead has to come before show, because the hits and deaths that follow from these
    // events are played later.
    if (event.is<event::UnitAct>() || event.is<event::CardPlayed>() || event.is<event::EffectTriggered>())
        deaths_.look_ahead();
    return event.visit([this](const auto& record) { return show(record); });
}

// Catches events without an overload of their own, since a non-template match wins over this one.
// Such events end at once.
template <class Other> Task<> EventAnimator::show(Other)
{
    co_return;
}

// ---- The course of the turn

Task<> EventAnimator::show(event::TurnStart event)
{
    if (!room_.pace.hurried())
        room_.effects->banner(event.extra ? "EXTRA TURN!" : format("TURN %d", event.turn), {.5f, .8f, 1});
    co_await room_.pace.wait(.75);
}

Task<> EventAnimator::show(event::EnemyBuffNotice)
{
    return room_.header->announce_buffs();
}

Task<> EventAnimator::show(event::CardPlayed event)
{
    if (event.column < 0) {
        room_.effects->banner(event.card->card_name, BUFF_COLOR);
        co_await room_.pace.wait(.35);
    }
}

Task<> EventAnimator::show(event::CardDrawn event)
{
    return draws_.draw(event);
}

Task<> EventAnimator::show(event::DeckTopRevealed event)
{
    return draws_.reveal_top(event);
}

Task<> EventAnimator::show(event::ApChanged event)
{
    ap_.change(event);
    co_return;
}

Task<> EventAnimator::show(event::ApBoostChanged event)
{
    return ap_.raise_boost(event);
}

// ---- Coming and going

Task<> EventAnimator::arrive(UnitRecord unit)
{
    // A unit without a slot on the screen skips the pop, but the pause is still kept.
    if (SlotView* slot = places_.slot(unit))
        room_.effects->pop(*slot);
    co_await room_.pace.wait(.22);
}

Task<> EventAnimator::show(event::UnitSummoned event)
{
    return arrive(event.unit);
}

Task<> EventAnimator::show(event::EnemyAnnounced event)
{
    return arrive(event.unit);
}

Task<> EventAnimator::show(event::EnemyAdvanced event)
{
    return arrive(event.unit);
}

Task<> EventAnimator::show(event::UnitDied event)
{
    // The fall has to wait for a special move that is still being presented; otherwise the unit
    // would die before the blow is seen.
    co_await room_.special->until_fall();
    co_await deaths_.die(event);
}

Task<> EventAnimator::show(event::UnitRemoved event)
{
    deaths_.taken_off(event.unit);
    co_return;
}

Task<> EventAnimator::show(event::Evolved event)
{
    SlotView* slot = places_.slot(event.unit);
    if (!slot)
        co_return;
    room_.effects->flash(*slot, {2.2f, 2.2f, 2.2f});
    room_.effects->impact(slot->canvas_center(), BUFF_COLOR);
    room_.effects->banner(event.kind == EvolveKind::SUPER_EVOLVE ? tr("超進化！") : tr("進化！"), BUFF_COLOR);
    co_await room_.pace.wait(.6);
}

// ---- Blows

/// Whom this attack strikes: the next attack damage that comes from the unit.
EventTarget EventAnimator::attack_target(int act) const
{
    const EventLog& log = room_.session->log();
    const UnitId attacker = log.unit(log[act].as<event::UnitAct>()->unit)->id;
    // With act 4 and an ATTACK hit by the same unit at 6, the target of 6 is returned. Another
    // UnitAct at 5 would end the search first, as later hits belong to that attack.
    for (int number = act + 1; number < room_.playback.batch.end; ++number) {
        const event::Damage* hit = log[number].as<event::Damage>();
        if (hit && hit->cause == DamageCause::ATTACK && hit->source_id == attacker)
            return hit->target;
        if (log[number].is<event::UnitAct>())
            break;
    }
    return {};
}

Task<> EventAnimator::show(event::UnitAct event)
{
    // An attack stands under no effect, so the one set by an earlier EffectTriggered is cleared
    // before the blow starts.
    blows_.under_effect(nullptr);
    return blows_.attack(*room_.session->log().unit(event.unit), attack_target(room_.playback.index));
}

Task<> EventAnimator::show(event::AdvanceBlocked event)
{
    return blows_.advance_blocked(event);
}

Task<> EventAnimator::show(event::Damage event)
{
    // This is no coroutine: both calls run as soon as show is called, and only the number's Task
    // is left to await.
    deaths_.struck(event);
    blows_.hit(event);
    return blows_.damage_number(event);
}

Task<> EventAnimator::show(event::Healed event)
{
    return blows_.heal_number(event);
}

Task<> EventAnimator::show(event::EffectTriggered event)
{
    blows_.under_effect(&event);
    if (event.effect && event.effect->action == Action::SKIP_ENEMY_TURN)
        co_await room_.end_turn->present_extra_turn(event.source_card, Side::PLAYER);
}

// ---- Special moves

Task<> EventAnimator::show(event::SpecialUsed event)
{
    return room_.special->present(*event.special);
}

Task<> EventAnimator::show(event::SpecialGaugeChanged)
{
    // The flag is read and cleared in one step, before the other conditions, so a gauge filled
    // while hurried is not announced later.
    const bool filled = std::exchange(room_.view.special_just_filled, false);
    // Started on the screen instead of awaited, so the next event need not wait for it.
    if (filled && !room_.pace.hurried() && !room_.session->is_finished())
        room_.screen.start(room_.special->present_full());
    co_return;
}

// ---- Groups

Task<int> EventAnimator::animate_run(int first, int end)
{
    const EventLog& log = room_.session->log();
    // Counts the draws with this reason from first on, stopping at another event or reason.
    // INITIAL draws at 10 to 12 and a TurnStart at 13 give 3, so deal_hand gets 10 and 13, the end
    // being exclusive.
    const auto run_of = [&](DrawReason reason) {
        int number = first;
        for (; number < end; ++number)
            if (const event::CardDrawn* drawn = log[number].as<event::CardDrawn>(); !drawn || drawn->reason != reason)
                break;
        return number - first;
    };
    if (const int dealt = run_of(DrawReason::INITIAL); dealt > 0) {
        co_await openings_.deal_hand(first, first + dealt);
        co_return dealt;
    }
    if (const int given = run_of(DrawReason::REVELATION); given > 0) {
        co_await openings_.give_revelations(first, first + given);
        co_return given;
    }
    co_return 0;
}

void EventAnimator::begin_group(int, int) {}
void EventAnimator::end_group() {}

bool EventAnimator::is_follower(int) const
{
    return false;
}

} // namespace ui
