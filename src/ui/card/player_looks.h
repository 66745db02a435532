#pragma once

#include "profile/profile_data.h"

namespace ui {

/// From now on all cards, the cloth and the sleeves look as the player has chosen. To be called
/// when a profile is loaded, and whenever looks or the player's rank have changed.
void show_player_looks(const profile::ProfileData& data, const profile::PlayerProfile& profile);

} // namespace ui
