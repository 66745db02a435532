#pragma once

#include "kit/drawing/texture.h"

#include <string>
#include <string_view>

namespace ui {

/// Buttons get an icon by the words of their caption, in every language. The looks of `EmberUi` ask
/// for it; a screen that sets an icon of its own keeps that.
class ButtonIcons {
public:
    /// Empty for a caption that says nothing special.
    static std::string_view icon_name_for(const std::string& caption);
    static kit::Texture icon_for(const std::string& caption);
};

} // namespace ui
