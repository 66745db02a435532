#include "battle/condition_rules.h"

namespace battle {

bool ConditionRules::hold(const std::vector<Condition>&, const EffectContext&)
{
    return {};
}

} // namespace battle
