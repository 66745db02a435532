#pragma once

#include "profile/profile_data.h"
#include "ui/card/card_look.h"

namespace ui {

/// From now on all cards, the cloth and the sleeves look as the player has chosen. To be called
/// when a profile is loaded, and whenever looks or the player's rank have changed.
void show_player_looks(const profile::ProfileData& data, const profile::PlayerProfile& profile);

/// What card faces take, of the items that the player has put on a card.
CardLook card_look(const collection::CardCustom& custom, const profile::CardLook& chosen);

} // namespace ui
