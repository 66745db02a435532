#pragma once

#include "battle/state/setup.h"
#include "run/rules/run_data.h"
#include "run/state/run_state.h"

namespace run {

/// Seeds for everything that happens at a map node: each draw gives the next one. A node that is
/// entered again after a break gets its saved seed back, and with it the same battle.
class NodeSeeds {
public:
    /// 0: every draw is random.
    void set_node_seed(int64_t seed)
    {
        node_seed_ = seed;
        count_ = 0;
    }
    int64_t node_seed() const { return node_seed_; }
    int next_seed();

private:
    int64_t node_seed_ = 0;
    int count_ = 0;
};

/// In place of what the deck and the hero would give.
struct BattleOpening {
    std::vector<std::string> hand, deck_top; // card ids
    int ap = -1;                             // -1: as usual
};

struct BattlePlace {
    std::shared_ptr<const battle::EnemyDef> enemy;
    std::vector<std::shared_ptr<const battle::RelicDef>> relics; // made for this run: its charms
    int floor = 1;
    int shown_floor = 1;
    int special_level = 1;
    int seed = 0;
    std::optional<BattleOpening> opening;
};

/// The next battle of a run, from what the run carries into it.
std::shared_ptr<const battle::BattleSetup>
make_battle_setup(const RunData& data, const RunState& run, const BattlePlace& place);

} // namespace run
