#pragma once

#include "kit/tree/control.h"

namespace ui {

/// The black between two screens. While it moves, nobody hears pointer or keys, so nothing can be
/// asked for twice.
///
///     co_await fade_out();
///     home.free();                 // nobody sees this
///     add<MapView>(…);             // a frame later it gets light again by itself
kit::Task<> fade_out();
/// Until the new screen can be used.
bool fading();

constexpr double FADE_OUT_SEC = .25, FADE_IN_SEC = .3;

} // namespace ui
