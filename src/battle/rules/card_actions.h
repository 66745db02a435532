#pragma once

#include "battle/rules/acting_effect.h"

namespace battle {

/// What effects do to the player's cards outside the board. For an enemy they do nothing.
void run_card_action(const ActingEffect& acting);

/// What an effect exiles from this hand: the first fitting cards, also where the card says
/// "random". Nothing for other actions.
CardList exiled_from_hand(const BattleCore& core, const Effect& effect, const CardList& hand,
                          int value, int count);

} // namespace battle
