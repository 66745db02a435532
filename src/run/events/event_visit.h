#pragma once

#include "run/events/event_play.h"

namespace run {

/// One event from its first question to the way on. `co_await EventVisit(core, event, seed).play()`
class EventVisit {
public:
    /// With `can_retreat` a player who turns back may be led back to the map as it was.
    EventVisit(RunCore& core, const EventDef& event, int seed, bool can_retreat = false);

    /// False: the player turned back before anything had happened.
    Flow<bool> play();

private:
    Flow<int> ask_choice();
    Flow<bool> run_ops(const EventChoiceDef& choice);
    Flow<> play_offers();
    Flow<bool> take_offer(const Prize& offer);

    EventDef event_; // one with bounties has its own choices each time
    EventPlay play_;
    bool can_retreat_;
};

} // namespace run
