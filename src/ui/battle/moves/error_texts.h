#pragma once

#include "battle/state/command.h"

#include <string>

namespace ui {

/// Why a command was refused, in words.
std::string error_text(battle::CommandError error);

} // namespace ui
