#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// The one queue that all effects run through, first in, first out, and the settling of the board:
/// effects run and the dying are taken off, over and over, until nothing is left to do.
class EffectQueue {
public:
    explicit EffectQueue(BattleCore& core) : core_(core) {}

    struct Entry {
        const Effect* effect = nullptr;
        UnitId source = NO_UNIT;
        Side owner = Side::PLAYER;
        ContextId context = ContextId::NONE;
        int keyword_value = 0; // the number of the keyword that the effect comes from
    };
    void push(const Entry& entry);
    /// Queues all effects of a list, sharing one context.
    void push_all(const EffectList& effects, UnitId source, Side owner, ContextId context);
    void run();
    void settle();

private:
    UnitList dying_units();
    bool release_held();
    void give_up(UnitId source);

    BattleCore& core_;
};

} // namespace battle
