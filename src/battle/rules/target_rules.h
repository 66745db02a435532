#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// Finds whom an effect acts on.
class TargetRules {
public:
    explicit TargetRules(BattleCore& core) : core_(core) {}

    TargetList resolve(const Effect& effect, UnitId source, Side owner, EffectContext& context);

private:
    BattleCore& core_;
};

} // namespace battle
