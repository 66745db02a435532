#pragma once

#include "battle/mark_rolls.h"
#include "run/run_core.h"

namespace run {

/// The deck with its marks, as the rules of marks want it.
std::vector<battle::MarkedCard> marked_deck(const battle::BattleData& data, const RunState& state);

/// Adds a relic to the run. Some ask for a card at once.
class RelicGain {
public:
    explicit RelicGain(RunCore& core) : core_(core) {}
    Flow<> gain(std::string relic_id);

private:
    RunCore& core_;
};

} // namespace run
