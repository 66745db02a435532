#pragma once

#include "battle/data/battle_data.h"

namespace run {

/// The first data file that no run can do without, and that is missing, damaged or empty; null when
/// all are there. Asked once at the start, so that no rule has to check its tables.
const char* find_missing_file(const battle::BattleData& data);

} // namespace run
