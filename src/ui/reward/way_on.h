#pragma once

#include "kit/kit.h"

namespace ui {

/// The end of a scene where nothing is left to choose: it goes on by itself, and sooner for who
/// has read it. The button tells where to.
kit::Task<> way_on(kit::Control& sheet, std::string caption, kit::Rect place, double seconds);

} // namespace ui
