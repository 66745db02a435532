#pragma once

#include "run/events/event_play.h"

namespace run {

/// One event from its first question to the way on. `co_await EventVisit(core, event, seed).play()`
class EventVisit {
public:
    /// `event` stays in the data. With `can_retreat` a player who turns back may be led back to the
    /// map as it was.
    EventVisit(RunCore& core, const Json& event, int seed, bool can_retreat = false);

    /// False: the player turned back before anything had happened.
    Flow<bool> play();

private:
    Flow<int> ask_choice();
    Flow<bool> run_ops(const Json& choice);
    Flow<bool> run_op(const Json& op);
    Flow<> play_offers();
    Flow<bool> take_offer(const Prize& offer);

    base::JsonBox board_; // an event with bounties has its own choices each time
    EventPlay play_;
    bool can_retreat_;
};

} // namespace run
