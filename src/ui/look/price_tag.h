#pragma once

#include "kit/widgets/label.h"
#include "kit/widgets/panel.h"
#include "ui/look/palette.h"

namespace ui {

/// A dark plate with a gold line. The number on it tells whether it can be paid.
class PriceTag : public kit::Fluent<PriceTag, kit::Panel> {
public:
    static constexpr float HEIGHT = 32;

    explicit PriceTag(const std::string& text, const kit::Color& color = BRIGHT_GOLD)
        : label_(add<kit::Label>())
    {
        label_.as_typed(text).style(
            {.size = 19, .weight = 900, .font = kit::Font::NUMBER, .color = color});
        kit::Box plate;
        plate.fill = {kit::rgb(0x2a1c38), kit::rgb(0x160e24)};
        plate.border = 2;
        plate.border_color = GOLD;
        plate.radius = 7;
        plate.margin = {12, 2};
        plate.shadow = {SHADOW, {0, 3}, 4};
        box(plate);
        pointer(kit::Pointer::IGNORE);
        min_size({74, HEIGHT});
        label_.align(kit::CENTER);
    }

    void text(const std::string& text) { label_.as_typed(text); }

private:
    kit::Label& label_;
};

} // namespace ui
