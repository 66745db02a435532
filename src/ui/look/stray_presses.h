#pragma once

#include "kit/tree/input_event.h"

#include <vector>

namespace ui {

/// A press farther away is meant; a finger does not hit the same point twice.
constexpr float STRAY_REACH = 60;

/// Whoever hurries on presses once too often, and the last press would hit what comes next. From
/// now on no screen hears of a press where the pointer is, nor of these keys, until there was none
/// for a moment. A press elsewhere is meant, and so is one of somebody who has not pressed lately.
void ignore_stray_presses(std::vector<kit::Key> keys = {});

} // namespace ui
