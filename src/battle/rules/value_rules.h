#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// The numbers that effects act by.
class ValueRules {
public:
    explicit ValueRules(BattleCore& core) : core_(core) {}

    /// The effect's number, plus what it counts. A keyword's number takes its place.
    int effect_value(const Effect& effect, const EffectContext& context, int keyword_value);
    int value_from(ValueKey key, const EffectContext& context);
    int battle_count(ValueKey key) const;
    /// What a weapon card deals on top of its printed damage now.
    int weapon_damage_bonus(CardCopyId copy) const;
    int weapon_bonus(const EffectContext& context) const;

private:
    BattleCore& core_;
};

} // namespace battle
