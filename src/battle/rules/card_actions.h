#pragma once

#include "battle/rules/acting_effect.h"

namespace battle {

/// What effects do to the player's cards outside the board. For an enemy they do nothing.
void run_card_action(const ActingEffect& acting);

} // namespace battle
