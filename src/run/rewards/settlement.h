#pragma once

#include "run/rewards/battle_scenes.h"
#include "run/rules/run_core.h"

namespace battle {
struct BattleResult;
struct BattleState;
struct EnemyDef;
} // namespace battle

namespace run {

/// The enemies of a bad night.
bool is_emergency(const battle::EnemyDef& enemy);

/// A battle of the run, and what it leaves there: relics and cards that it used up, the enemy's
/// chests, money, and how far the island has woken.
class Settlement {
public:
    explicit Settlement(RunCore& core) : core_(core) {}

    /// `due` has to stay until it is over.
    Flow<BattleSettled> fight(const BattleDue& due);
    BattleSettled settle(const BattleDue& due, const battle::BattleSession& battle);

private:
    void spend_relics(const battle::BattleResult& result, const battle::BattleSetup& setup);
    void record_quests(const BattleDue& due, const battle::BattleResult& result,
                       const battle::BattleState& state);
    void remove_one_shots(std::vector<int> places);
    std::vector<ChestContent> open_chests(const battle::BattleResult& result, const BattleDue& due);
    int pay_overkill(int overkill);
    int pay_loot(const battle::BattleResult& result, int game_enders);
    int pay_rank(const battle::BattleResult& result, const BattleDue& due);

    RunCore& core_;
};

} // namespace run
