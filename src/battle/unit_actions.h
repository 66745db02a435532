#pragma once

#include "battle/acting_effect.h"

namespace battle {

/// What effects do to units, to heroes and to the battle as a whole.
void run_unit_action(const ActingEffect& acting);

} // namespace battle
