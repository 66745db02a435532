#pragma once

#include "battle/state/setup.h"
#include "run/rules/run_data.h"

namespace players {

inline constexpr int GOD_FLOOR = 4; // the gods', above the three of the tower

/// Where an enemy lives, by its id, from 1.
int floor_of(const battle::EnemyDef& enemy);

/// The enemy as it stands on its floor: halfway up, a boss at the top.
std::shared_ptr<const battle::EnemyDef> grown_enemy(const run::RunData& data,
                                                    const battle::EnemyDef& enemy);

/// What a run has gathered by the time it meets an enemy: cards chosen from packs, with the marks
/// of their floor, relics, and the move's level.
struct RunSoFar {
    const battle::Character* hero = nullptr;
    std::vector<battle::DeckEntry> deck; // the latest cards last
    std::vector<const battle::RelicDef*> relics;
    int floor = 1;
    int special_gauge = 0;

    /// Of that hero; of any, without one.
    static RunSoFar gather(const battle::BattleData& data, const battle::EnemyDef& enemy,
                           uint32_t seed, const battle::Character* hero = nullptr);

    std::shared_ptr<const battle::BattleSetup>
    setup_against(std::shared_ptr<const battle::EnemyDef> enemy,
                  std::shared_ptr<const battle::BattleData> data, uint32_t seed) const;
};

} // namespace players
