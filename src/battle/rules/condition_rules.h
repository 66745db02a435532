#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// Whether an effect may act now.
class ConditionRules {
public:
    explicit ConditionRules(BattleCore& core) : core_(core) {}

    bool hold(const std::vector<Condition>& conditions, const EffectContext& context);

private:
    bool holds(const Condition& condition, const EffectContext& context);

    BattleCore& core_;
};

} // namespace battle
