#pragma once

#include "kit/kit.h"

#include <optional>

namespace ui {

/// The end of a scene where nothing is left to choose: a press leads on, and the button tells where
/// to. After `seconds` it goes on by itself; without them there is too much to read.
kit::Task<> way_on(kit::Control& sheet, std::string caption, kit::Rect place,
                   std::optional<double> seconds = {});

} // namespace ui
