#pragma once

namespace ui {

class UiTheme {
public:
    /// Gives everything on the screen the game's look: fonts with the money sign ◎, buttons,
    /// panels, tips. Once the tree is there; a second call changes nothing.
    static void install();
};

} // namespace ui
