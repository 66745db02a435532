#pragma once

#include "profile/profile_data.h"

namespace ui {

/// Dresses all cards, their backs and the board as the profile says. After a profile was loaded,
/// and whenever its looks or its rank have changed.
void apply_looks(const profile::ProfileData& data, const profile::PlayerProfile& profile);

} // namespace ui
