#pragma once

#include "battle/state/events.h"

namespace ui {

/// A card is played, a unit acts, a turn or one of its phases begins. What belongs to an event
/// comes before the next of these.
inline bool begins_turn_part(const battle::Event& event)
{
    using namespace battle::event;
    return event.is<CardPlayed>() || event.is<UnitAct>() || event.is<TurnStart>() ||
           event.is<PhaseChanged>();
}

} // namespace ui
