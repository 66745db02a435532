/*
 * Shows units breaking apart when they die, using a picture of the card from before the blow.
 * look_ahead() takes the pictures, struck() picks the style, die() plays the break and hides the
 * cell, and taken_off() makes the cell visible again. shots_ carries picture and style between
 * these calls by unit id. cut_down() goes another way: it breaks the card at once and marks the
 * unit in cut_down_, so that die() has nothing left to show.
 */
#include "ui/battle/events/death_animator.h"

#include "ui/battle/board/slot_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/event_colors.h"
#include "ui/battle/events/blow_animator.h"
#include "ui/fx/effect_fx.h"

namespace ui {

using namespace battle;
using namespace kit;

namespace {

bool kills_unit(const event::Damage& hit)
{
    // Hits of 0 do not count, even on a unit that has no health left.
    return hit.target.kind == EventTarget::Kind::UNIT && hit.amount > 0 && hit.remaining <= 0;
}

/// What follows belongs to another blow and is looked at when that begins. Poison and fire at the
/// end of a turn have no blow of their own: they belong to the last one.
bool ends_look_ahead(const Event& event)
{
    return event.is<event::UnitAct>() || event.is<event::CardPlayed>() ||
           event.is<event::TurnStart>() || event.is<event::TurnEnd>();
}

} // namespace

void DeathAnimator::look_ahead()
{
    if (room_.pace.hurried())
        return;
    const PlaybackState& playback = room_.playback_state;
    // Starts after the current event, so the blow being played does not end the search itself.
    for (int number = playback.index + 1; number < playback.batch.end; ++number) {
        const Event& event = room_.event(number);
        if (ends_look_ahead(event))
            break;
        const event::Damage* hit = event.as<event::Damage>();
        if (!hit || !kills_unit(*hit))
            continue;
        const UnitId id = room_.session->log().unit(hit->target)->id;
        // A picture taken earlier is kept, since a later one might show the card already damaged.
        if (SlotView* slot = shots_.contains(id) ? nullptr : room_.slot_of(id))
            shots_[id].picture = slot->snapshot();
    }
}

void DeathAnimator::struck(const event::Damage& event)
{
    if (room_.pace.hurried() || !kills_unit(event))
        return;
    SlotView* slot = places_.slot(event.target.unit);
    if (!slot)
        return;
    // Creates the entry if look_ahead() did not foresee this death; the picture is then taken now.
    Shot& shot = shots_[room_.session->log().unit(event.target)->id];
    if (!shot.picture)
        shot.picture = slot->snapshot();
    // An effect's name can be read only while the blow animator has an effect at hand. Without one
    // the style follows from the hit alone, and fire burns in any case.
    const bool by_effect = event.cause == DamageCause::EFFECT && blows_.effect();
    shot.style = event.cause == DamageCause::FIRE
                     ? DeathStyle::BURN
                     : DeathFx::style_for(blows_.hit_style(event),
                                          by_effect ? blows_.effect()->effect->details->fx : "");
}

Task<> DeathAnimator::die(event::UnitDied event)
{
    SlotView* slot = places_.slot(event.unit);
    if (!slot)
        co_return;
    const UnitInfo unit = *room_.session->log().unit(event.unit);
    // Erasing tests the mark and removes it in one step. The card is split and its cell hidden by
    // then.
    if (cut_down_.erase(unit.id) > 0)
        co_return;
    // A death without a blow before it keeps the default style, FLY, and its picture is taken
    // here.
    Shot shot;
    if (!room_.pace.hurried()) {
        if (const auto found = shots_.find(unit.id); found != shots_.end()) {
            shot = std::move(found->second);
            shots_.erase(found);
        } else {
            shot.picture = slot->snapshot();
        }
    }
    // In haste no picture is fetched, so the cell merely fades to .15.
    if (!shot.picture) {
        co_await room_.pace.tween(*slot).opacity(.15f, .3);
        co_return;
    }
    const Rect rect = slot->canvas_rect();
    room_.effects->stop_flash(*slot);
    // The pieces are drawn on the effects layer, so the cell itself has to vanish. It stays unseen
    // until taken_off().
    slot->opacity(0);
    DeathFx::play(room_.effects->layer(), shot.picture, rect, shot.style,
                  unit.owner == Side::ENEMY);
    if (shot.style == DeathStyle::BURN) {
        const Vec2 center = slot->canvas_center();
        EffectFx::play(room_.effects->layer(), "burn",
                       {.source = center,
                        .targets = {center},
                        .color = FIRE_COLOR,
                        .target_size = slot->size()});
    }
    // Burning takes longer to watch, so it gets twice the pause.
    co_await room_.pace.wait(shot.style == DeathStyle::BURN ? .5 : .25);
}

void DeathAnimator::cut_down(const UnitInfo& unit)
{
    SlotView* slot = room_.slot(unit.row, unit.column);
    if (!slot)
        return;
    // Must come before the cell is made transparent, or the picture would not show the card as it
    // stood.
    const Texture picture = slot->snapshot();
    const Rect rect = slot->canvas_rect();
    room_.effects->stop_flash(*slot);
    slot->opacity(0);
    cut_down_.insert(unit.id);
    DeathFx::play(room_.effects->layer(), picture, rect, DeathStyle::SPLIT, false);
}

void DeathAnimator::taken_off(UnitRecord unit)
{
    // Undoes what a death leaves on the cell, or the next unit there would be invisible or faded.
    if (SlotView* slot = places_.slot(unit))
        slot->tint(WHITE).opacity(1).scale(1);
}

} // namespace ui
