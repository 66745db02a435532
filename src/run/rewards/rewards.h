#pragma once

#include "run/rewards/battle_scenes.h"
#include "run/rewards/pack_opening.h"
#include "run/rewards/reward_scenes.h"
#include "run/rules/run_core.h"

namespace run {

/// What a won battle brings: a row of packs, and then perhaps a slot machine, a cook, a relic and a
/// treasure chest. The row comes back from its seed after a break.
class Rewards {
public:
    explicit Rewards(RunCore& core);

    /// Right after the battle. Whatever the rolls depend on is written down here.
    void begin(const BattleDue& due, const BattleSettled& settled);
    Flow<> play();
    /// One pack without a battle before it, for the makers.
    Flow<> open_single_pack(std::string pack_id);

private:
    struct Plan {
        std::vector<DeckEntry> cards;
        PackOmen omen = PackOmen::NONE;
        uint64_t random_state = 0;
    };
    Plan roll_pack_contents(const std::string& pack_id, const PackOpening::Wish& wish,
                            bool one_shots, base::Random random) const;
    void roll_row();
    int pack_seed(int index) const;
    bool is_open(int index) const;
    int next_closed() const;
    double legend_bonus() const;

    Flow<> open_row();
    Flow<> choose_pack();
    Flow<> open_pack(std::string pack_id, Plan plan, bool in_row);
    PackTaken take(const PackInfo& pack, const Plan& plan, const std::vector<int>& kept);
    std::string way_on() const;

    /// Whether anything waits there today.
    bool roll_stop(RewardStop stop);
    Flow<> visit(RewardStop stop);

    RunCore& core_;
    CardPack packs_;
    CardPool pool_;
    base::Random random_; // each pack and each stop behind them seeds it anew
    std::vector<RewardEntry> row_;
    std::vector<Plan> plans_;
};

} // namespace run
