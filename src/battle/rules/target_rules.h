#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// Whether it is seen from the unit that acts: nobody is found where none does.
bool needs_source(TargetMode mode);
/// Whether it is seen from what the player has chosen.
bool needs_choice(TargetMode mode);

/// Finds whom an effect acts on.
class TargetRules {
public:
    explicit TargetRules(BattleCore& core) : core_(core) {}

    TargetList resolve(const Effect& effect, UnitId source, Side owner, EffectContext& context);

private:
    BattleCore& core_;
};

} // namespace battle
