#pragma once

#include "battle/data/mark_rolls.h"
#include "run/rules/deck_pick.h"
#include "run/rules/run_core.h"

namespace run {

/// The deck with its marks, as the rules of marks want it.
std::vector<battle::MarkedCard> marked_deck(const battle::BattleData& data, const RunState& state);

/// What a mark does, and what its keywords mean. Where it gives but a keyword, that says it all.
std::string mark_meaning(const battle::BattleData& data, const std::string& mark);

/// What speaks against a relic: others that would have to go, or a mark that no card can take.
/// Empty: nothing.
std::string relic_warning(const battle::BattleData& data, const RunState& state,
                          const std::string& relic_id);

/// What speaks against a card: others that would have to go, or a relic that keeps it in the hand.
std::string card_warning(const battle::BattleData& data, const RunState& state,
                         const std::string& card_id);

/// Asks which of these places gets the mark; the caller grants it. The hint ends with what the mark
/// does. -1: the player went back, which needs a text for `cancel`.
Flow<int> pick_card_for_mark(RunCore& core, std::string mark, DeckPick scene,
                             std::vector<int> places, int fee = 0);

/// Adds a relic to the run. Some ask for a card at once.
class RelicGain {
public:
    explicit RelicGain(RunCore& core) : core_(core) {}
    Flow<> gain(std::string relic_id);
    /// The second half of it, for a relic that the run has already: its mark goes on a card.
    Flow<> place_mark(std::string relic_id);

private:
    RunCore& core_;
};

} // namespace run
