#pragma once

#include "profile/run_rewards.h"
#include "ui/card/gacha_result_view.h"

namespace ui {

/// New charms, to be turned over.
std::vector<RevealedCharm> revealed_charms(const std::vector<charm::Charm>& charms,
                                           const charm::CharmDefs& defs,
                                           const profile::RunRewards& rewards);

} // namespace ui
