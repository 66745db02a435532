/*
 * Takes batches of battle events one after another, applies each event to the view and has the
 * animator show it, until no batch is queued. Before an event is shown, its speed is set and the
 * input blocked or freed. Some events go as a group: the animator may take a whole run, and like
 * hits, deaths or cell changes start in the same moment and are awaited through a shared counter.
 * The batch and index in the shared playback state must be current before the animators are
 * called, because they look at neighbouring events through them.
 */
#include "ui/battle/events/playback.h"

#include "base/contains.h"
#include "base/log.h"
#include "kit/machine/load_ahead.h"
#include "ui/battle/battle_log.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/event_lines.h"
#include "ui/battle/events/event_animator.h"
#include "ui/battle/events/turn_parts.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/hand/unlock_reveals.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/battle/moves/special_keeper.h"
#include "ui/card/card_face.h"
#include "ui/fx/effect_fx.h"

#include <algorithm>
#include <map>
#include <set>
#include <tuple>

namespace ui {

using namespace battle;

namespace {

// A longer chain gains .6 in top speed for each event beyond the second, up to 6, which is reached
// from eleven events on.
constexpr int BURST_FREE_HITS = 2; // like events that play at normal speed
constexpr float BURST_PER_HIT = .6f;
constexpr float BURST_MAX = 6;
constexpr float BURST_RAMP_HITS = 2;
constexpr int SMASH_FROM = 2; // enemies that fall at once

/// The n-th of several like events. Long chains speed up instead of taking all evening.
float burst_speed(int index, int total)
{
    if (total <= BURST_FREE_HITS)
        return 1;
    // Of five like events the top speed is 1 + 3 * .6 = 2.8. The first plays at 1, the second at
    // 1.9, the rest at 2.8, so the player can still read how the chain begins.
    const float top = std::min(BURST_MAX, 1 + float(total - BURST_FREE_HITS) * BURST_PER_HIT);
    return 1 + (top - 1) * std::min(1.f, float(index) / BURST_RAMP_HITS);
}

/// Events of one kind, about one card, that do the same.
using Likeness = std::tuple<EventType, const CardDef*, Action>;

Likeness likeness(const Event& event)
{
    return event.visit([&](const auto& record) -> Likeness {
        const CardDef* card = nullptr;
        Action action = Action::NONE;
        // Chosen at compile time by the fields a record type has. The source card wins over the
        // card itself; records with neither share a null card and differ only by type and action.
        if constexpr (requires { record.source_card; })
            card = record.source_card;
        else if constexpr (requires(const CardDef* any) { any = record.card; })
            card = record.card;
        if constexpr (requires { record.effect; })
            action = record.effect ? record.effect->action : Action::NONE;
        return {event.type, card, action};
    });
}

/// A special move has one picture for all that it does.
bool draws_nothing(const event::EffectTriggered& effect)
{
    // The effect is read only for special moves, and there it must be set.
    return effect.special && !EffectFx::has_fx(effect.effect->details->fx);
}

/// Pictures of all that these events will show, while the first of them still play.
void load_cards_ahead(const EventLog& log, EventBatch batch)
{
    // The set asks for each picture only once, however often its card turns up.
    std::set<const CardDef*> cards;
    for (int number = batch.first; number < batch.end; ++number)
        log[number].visit([&](const auto& record) {
            if constexpr (requires { log.unit(record.unit)->card; }) {
                if (const UnitInfo* unit = log.unit(record.unit))
                    cards.insert(unit->card);
            } else if constexpr (requires(const CardDef* any) { any = record.card; })
                cards.insert(record.card);
        });
    // Records may carry a null card, which has no id to load by.
    cards.erase(nullptr);
    for (const CardDef* card : cards)
        kit::load_ahead(CardFace::art_texture(card->id));
}

} // namespace

kit::Task<> Playback::play(EventBatch batch)
{
    PlaybackState& state = room_.playback_state;
    state.playing = true;
    room_.pace.skipping(false);
    room_.changed();
    while (true) {
        co_await play_batch(batch);
        block_input(false);
        // The queue is asked again after each wait, because the player can give commands during
        // it. A batch that came in meanwhile skips the remaining waits and is played next.
        if (state.queued_batches.empty())
            co_await wait_for_animations();
        if (state.queued_batches.empty())
            co_await UnlockReveals(room_).play(); // cards may be played meanwhile
        if (state.queued_batches.empty())
            break;
        batch = state.queued_batches.front();
        state.queued_batches.pop_front();
        // One waiting card goes with each batch taken from the queue, so the two stay in step.
        room_.commands->pop_queue_card();
    }
    room_.commands->clear_queue_cards();
    // After a loss the battle reports nothing any more, though its last moment still runs to the
    // end.
    if (const std::string difference = room_.view.difference_to(*room_.session);
        !difference.empty() && !room_.session->state().halted)
        log_warning("BattleScreen: 演出の表示状態が実際の状態とずれました: %s", difference);
    // Only now is everything about the finished playback reset. Leftover draw counts or destroyed
    // cards would otherwise be carried into the next command.
    state.playing = false;
    room_.animator->end_playback();
    room_.hand_state.pending_draws = 0;
    room_.hand_state.opened_draws = 0;
    room_.hand_state.destroyed.clear();
    room_.pace.skipping(false);
}

kit::Task<> Playback::play_batch(EventBatch batch)
{
    PlaybackState& state = room_.playback_state;
    // Stored before anything is shown: the search for early returns and the count of trigger names
    // both read the batch from here.
    state.batch = batch;
    load_cards_ahead(room_.session->log(), batch);
    bursts_ = burst_speeds(batch);
    for (int number = batch.first; number < batch.end;) {
        // Has to precede update_block, which asks was_early about this index.
        state.index = number;
        update_block(room_.event(number));
        room_.pace.speed(base_speed() * bursts_[size_t(number - batch.first)]);
        // Opening hands and mills are shown as one picture.
        if (const int shown = co_await room_.animator->animate_run(number, batch.end); shown > 0) {
            // The run has already applied its events, so they are passed over without another
            // apply.
            number += shown;
            continue;
        }
        if (room_.event(number).is<event::UnitDied>())
            co_await room_.special->until_fall();
        // An end equal to number means that there is no group, and the event goes on alone.
        if (const int end = together_end(number, batch.end); end > number) {
            co_await play_together(number, end);
            number = end;
            continue;
        }
        // The view moves first, so the animation finds the state after the event.
        apply(number);
        co_await room_.animator->animate(room_.event(number));
        ++number;
    }
    // The burst speed of the last event must not leak into what follows the batch.
    room_.pace.speed(base_speed());
    enemy_effect_ = false;
}

void Playback::apply(int number)
{
    const Event& shown = room_.event(number);
    room_.widgets.log->write(event_line(*room_.session, shown));
    // The animator gets the event while the view still holds the state before it; after the next
    // line that state is gone.
    room_.animator->remember(shown);
    room_.view.apply(room_.session->log(), shown);
    if (const event::CardBoosted* boosted = shown.as<event::CardBoosted>();
        boosted && boosted->where == BoostPlace::HAND)
        room_.hand->show_boost();
    room_.show_changes(); // the presentation moves what stands there now
}

kit::Task<> Playback::wait_for_animations()
{
    // A newly queued batch ends the wait early, and flights still in the air then overlap with it.
    while (room_.playback_state.async_anims > 0 && room_.playback_state.queued_batches.empty())
        co_await kit::next_frame();
}

// ---- Several at once

kit::Task<> Playback::play_together(int first, int end)
{
    const Fallen fallen = count_fallen(first, end);
    room_.playback_state.smash = fallen.enemies >= SMASH_FROM;
    // The full count is set before the first animation starts, as each one takes off one when it
    // finishes. The smash over all of them counts as one more.
    together_left_ = end - first;
    if (room_.playback_state.smash) {
        ++together_left_;
        room_.effects->play_sound("mass_break");
        room_.screen.start(smash_counted(fallen.money));
    }
    for (int number = first; number < end; ++number) {
        room_.playback_state.index = number;
        apply(number);
        room_.screen.start(animate_counted(number));
        // Quiet begins only after the first hit that does damage has been started, so that one is
        // still told in full. Hits for 0 before it do not silence the rest.
        if (const event::Damage* hit = room_.event(number).as<event::Damage>();
            hit && hit->amount > 0)
            room_.animator->quiet(true); // the first has told them all
    }
    room_.animator->quiet(false);
    // The next event must wait for the slowest of the group, the smash included.
    while (together_left_ > 0)
        co_await kit::next_frame();
    room_.playback_state.smash = false;
}

kit::Task<> Playback::smash_counted(int money)
{
    co_await room_.animator->smash(money);
    --together_left_;
}

Playback::Fallen Playback::count_fallen(int first, int end) const
{
    Fallen fallen;
    for (int number = first; number < end; ++number) {
        const Event& next = room_.event(number);
        // The comparison adds 1 for an enemy and 0 for a unit of the player, so two enemies and
        // one own unit make 2: enough for a smash.
        if (const event::UnitDied* died = next.as<event::UnitDied>())
            fallen.enemies += room_.session->log().unit(died->unit)->owner == Side::ENEMY;
        else if (const event::MoneyDropped* money = next.as<event::MoneyDropped>())
            fallen.money += money->amount;
        else if (next.is<event::GameEnderKilled>())
            fallen.money += room_.session->plan().balance.game_ender.kill_money;
    }
    return fallen;
}

kit::Task<> Playback::animate_counted(int number)
{
    co_await room_.animator->animate(room_.event(number));
    --together_left_;
}

// Gives the number after the last event of the group, or first itself when the event stands alone.
// Only three kinds of event can lead a group.
int Playback::together_end(int first, int end) const
{
    const Event& leader = room_.event(first);
    if (leader.is<event::Damage>())
        return damage_group_end(first, end);
    if (leader.is<event::UnitDied>())
        return death_group_end(first, end);
    if (leader.is<event::FieldStatusChanged>())
        return cell_group_end(first, end);
    return first;
}

/// One effect that hits several units: all are hit in the same moment.
int Playback::damage_group_end(int first, int end) const
{
    const EventLog& log = room_.session->log();
    // Attacks, guarded hits and hits on anything but a unit keep a moment of their own.
    const auto joins = [](const event::Damage& hit) {
        return hit.target.kind == EventTarget::Kind::UNIT && !hit.guarded &&
               hit.cause != DamageCause::ATTACK;
    };
    const event::Damage& leader = *room_.event(first).as<event::Damage>();
    if (!joins(leader))
        return first;
    std::vector<UnitId> hit_units{log.unit(leader.target)->id};
    int group_end = first + 1;
    for (int number = first + 1; number < end; ++number) {
        const event::EffectTriggered* effect = room_.event(number).as<event::EffectTriggered>();
        // A trigger between two hits is bridged only if a hit follows directly and the trigger has
        // nothing of its own to show. The end does not move here, so a trigger whose hit fails to
        // join stays outside the group.
        if (effect && number + 1 < end && room_.event(number + 1).is<event::Damage>() &&
            (room_.animator->is_follower(number) || draws_nothing(*effect)))
            continue;
        const event::Damage* hit = room_.event(number).as<event::Damage>();
        if (!hit || !joins(*hit) || hit->cause != leader.cause ||
            hit->source_id != leader.source_id)
            break;
        const UnitId unit = log.unit(hit->target)->id;
        // A second hit on the same unit starts anew, or its two numbers would show at once. Hits
        // on units 3, 5 and 3 give a group of two, then a single hit.
        if (base::contains(hit_units, unit))
            break;
        hit_units.push_back(unit);
        group_end = number + 1;
    }
    return hit_units.size() > 1 ? group_end : first;
}

int Playback::death_group_end(int first, int end) const
{
    int deaths = 0;
    int group_end = first;
    for (int number = first; number < end; ++number) {
        const Event& next = room_.event(number);
        // Counters between the deaths do not break the group, but belong to it only if a death or
        // its loot follows. Trailing ones are played singly.
        if (next.is<event::BattleCountChanged>() || next.is<event::SpecialGaugeChanged>())
            continue;
        const bool died = next.is<event::UnitDied>();
        if (!died && !next.is<event::MoneyDropped>() && !next.is<event::GameEnderKilled>() &&
            !next.is<event::ChestDropped>() && !next.is<event::KillCombo>())
            break;
        deaths += died;
        group_end = number + 1;
    }
    // Loot alone does not make a group: one death with its money is played event by event.
    return deaths > 1 ? group_end : first;
}

int Playback::cell_group_end(int first, int end) const
{
    const event::FieldStatusChanged& leader = *room_.event(first).as<event::FieldStatusChanged>();
    int number = first + 1;
    for (; number < end; ++number) {
        const event::FieldStatusChanged* next = room_.event(number).as<event::FieldStatusChanged>();
        const auto players = [](const event::FieldStatusChanged& change) {
            return change.cell.row == ROW_PLAYER_FIELD;
        };
        // The same status must spread on the same side. The player's row and all other rows never
        // share a group.
        if (!next || next->status != leader.status || players(*next) != players(leader))
            break;
    }
    return number > first + 1 ? number : first;
}

// ---- Speed

float Playback::base_speed() const
{
    return 1.1f * room_.screen.speed_factor();
}

std::vector<float> Playback::burst_speeds(EventBatch batch) const
{
    std::vector<float> speeds(size_t(batch.end - batch.first), 1.f);
    std::map<Likeness, std::vector<size_t>> alike;
    // Speeds depend on how many like events there are, which is known only when the turn part is
    // over. So places are collected first and rated here.
    const auto settle = [&] {
        for (const auto& [key, places] : alike)
            for (size_t i = 0; i < places.size(); ++i)
                speeds[places[i]] = burst_speed(int(i), int(places.size()));
        alike.clear();
    };
    for (size_t place = 0; place < speeds.size(); ++place) {
        const Event& next = room_.event(batch.first + int(place));
        // The event that begins a turn part, and every card draw, keep speed 1. Like events need
        // not be neighbours: others between them do not restart the chain.
        if (begins_turn_part(next)) // like events are only counted within one
            settle();
        else if (!next.is<event::CardDrawn>())
            alike[likeness(next)].push_back(place);
    }
    // The last turn part has no successor to close it.
    settle();
    return speeds;
}

// ---- Shutting the screen off

void Playback::update_block(const Event& next)
{
    if (const event::EffectTriggered* effect = next.as<event::EffectTriggered>()) {
        // The flag outlives this event, so the damage and deaths that follow an enemy's effect
        // stay blocked too, until another trigger or turn part decides anew. A source no longer in
        // the view counts as not an enemy.
        const ViewUnit* source = room_.view.unit(effect->source_id);
        enemy_effect_ = !effect->special && source && source->owner == Side::ENEMY;
    } else if (next.is<event::EnemyBuffTriggered>() || next.is<event::ContractTriggered>()) {
        enemy_effect_ = true;
    } else if (begins_turn_part(next) || next.is<event::RelicTriggered>()) {
        enemy_effect_ = false;
    }
    const event::CardDrawn* drawn = next.as<event::CardDrawn>();
    // A shuffle after an early return does not block, since its picture is already over.
    block_input(enemy_effect_ ||
                (next.is<event::DeckShuffled>() &&
                 !room_.animator->was_early(room_.playback_state.index)) ||
                (drawn && drawn->reason == DrawReason::INITIAL));
}

void Playback::block_input(bool on)
{
    kit::Control* blocker = room_.widgets.input_blocker;
    if (!blocker || blocker->visible() == on)
        return;
    blocker->visible(on);
    // The fan gets no more pointer movement beneath the blocker, so a card raised by hovering
    // would stay up.
    if (on)
        room_.widgets.hand->fan().set_hovered(-1);
    // A tap hurries only the blocked stretch it was made in; normal speed returns together with
    // the input.
    if (!on && hurried_by_tap_) {
        hurried_by_tap_ = false;
        room_.pace.skipping(false);
    }
}

void Playback::hurry()
{
    // If skipping is already on, the tap does not claim it, and the end of the block will not
    // switch it off.
    if (room_.pace.skipping())
        return;
    hurried_by_tap_ = true;
    room_.pace.skipping(true);
}

} // namespace ui
