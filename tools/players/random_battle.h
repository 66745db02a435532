#pragma once

#include "battle/battle_session.h"

namespace players {

/// Battles for programs that play by themselves: any character against any enemy, with a starter
/// deck or one thrown together from all cards.
std::shared_ptr<const battle::BattleSetup>
random_setup(const std::shared_ptr<const battle::BattleData>& data, uint32_t seed);

/// Takes any legal command; it ends the turn often enough for battles to get on.
class RandomPolicy {
public:
    explicit RandomPolicy(uint64_t seed) : random_(seed) {}

    battle::BattleCommand operator()(const battle::BattleSession& session);

private:
    base::Random random_;
};

} // namespace players
