#pragma once

#include "battle/data/battle_data.h"

namespace run {

/// What a charm does once, when a run starts.
struct StartEffect {
    int base = 0;                               // money
    int value = 0;                              // more of it for each of `count`
    battle::MarkId mark = battle::MarkId::NONE; // of random cards
    int count = 1;

    static StartEffect read(const Json& record, const battle::BattleData& data);
};

} // namespace run
