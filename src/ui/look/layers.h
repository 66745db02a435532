#pragma once

namespace ui {

/// What lies wholly above what, from the back to the front: `tree().layer(Layer::SETTINGS)`. Tips
/// and menus of the kit, the dragged card and the pointer's ripple have their places between them.
enum Layer : int {
    SCREENS = 0,
    TIPS = 44,
    SETTINGS = 50, // and whatever else outlasts the screen below it
    CURTAIN = 90,
};

} // namespace ui
