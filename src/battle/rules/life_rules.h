/*
 * Declares rules that keep no state but a borrowed BattleCore, which must outlive the object.
 */
#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// Healing, destruction and coming back.
class LifeRules {
public:
    explicit LifeRules(BattleCore& core) : core_(core) {}

    void heal(Target target, int amount, KeywordId keyword = KeywordId::NONE);
    void destroy(UnitId unit);
    void destroy_pending();
    void revive_pending();
    // True when a relic brought the unit back; the caller can then treat this death as answered.
    bool try_revive_ally(const BattleUnit& dead);
    void raise_zombie(const BattleUnit& dead);
    void nullify(UnitId unit, UnitId source);

private:
    void rise_again(const PendingRevive& revive);
    void revive_ally(const BattleUnit& dead, const Effect& effect);

    BattleCore& core_;
};

} // namespace battle
