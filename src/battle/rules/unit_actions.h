#pragma once

#include "battle/rules/acting_effect.h"

namespace battle {

/// What effects do to units, to heroes and to the battle as a whole.
void run_unit_action(const ActingEffect& acting);
/// False for what would do nothing if an enemy did it.
bool serves_enemies(Action action);
/// Whether it does nothing when its effect finds no target.
bool acts_on_targets(Action action);

} // namespace battle
