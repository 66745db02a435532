#pragma once

#include "base/random.h"
#include "battle/data/battle_data.h"
#include "run/rules/run_rules.h"

namespace run {

/// What a loot chest held.
struct ChestContent {
    battle::Rarity rarity = battle::Rarity::BRONZE;
    battle::ChestKind kind = battle::ChestKind::NONE; // then the chest was empty
    int amount = 0;
    std::string popup;   // a few letters over the chest
    std::string line;    // a sentence for lists
    std::string card_id; // of the card that it made stronger
};

/// Opens the chests that enemies left in a won battle. What they hold goes to the run at once, so
/// that the next chest already counts with it.
class ChestOpening {
public:
    /// After the last battle of a run only money is worth anything.
    ChestOpening(RunCore& core, int battle_seed, bool after_last = false);

    ChestContent open(battle::Rarity rarity);

private:
    bool usable(const battle::ChestPrize& prize) const;
    /// Places in the deck that it may make stronger.
    std::vector<size_t> card_targets(const battle::ChestPrize& prize) const;
    int apply(const battle::ChestPrize& prize, ChestContent& content);
    int missing_hp() const;
    int missing_gauge() const;

    const battle::BattleData& data_;
    RunState& run_;
    RunRules rules_;
    base::Random random_;
    bool after_last_;
};

} // namespace run
