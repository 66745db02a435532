/*
 * Turns a list of chips into buttons and keeps that list to compare with the next one. look()
 * serves both the buttons and width_of(), so measured and shown text share a style.
 */
#include "ui/battle/header/chip_row.h"

#include "kit/widgets/button.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr float SIDES = 20;

} // namespace

ButtonLook ChipRow::look(const Color& accent)
{
    Box box;
    box.fill = accent.darkened(.78f).with_alpha(.95f);
    box.border = 1.5f;
    box.border_color = accent.darkened(.2f);
    box.radius = 12;
    box.margin = {SIDES / 2, 2};
    return ButtonLook::quiet(box, strong_style(13, accent.lightened(.35f)));
}

float ChipRow::width_of(std::span<const Chip> chips)
{
    // The accent changes just colours, so any will do for measuring.
    const ButtonLook chip_look = look(WHITE);
    float width = 0;
    for (const Chip& chip : chips)
        width += text_width(chip.text, chip_look.text) + SIDES + GAP.x;
    // Each chip brought a gap, but the last has none after it: two texts 30 wide give 56 + 56 - 6
    // = 106.
    return width - GAP.x;
}

void ChipRow::show_chips(std::vector<Chip> chips)
{
    // A chip whose press alone differs counts as unchanged, and its button keeps the earlier
    // handler.
    if (std::equal(chips.begin(), chips.end(), chips_.begin(), chips_.end(),
                   [](const Chip& a, const Chip& b) { return a.matches(b); }))
        return;
    chips_ = std::move(chips);
    free_children();
    for (const Chip& chip : chips_) {
        Button& button = add<Button>(chip.text, look(chip.accent)).tooltip(chip.tooltip);
        if (chip.press)
            button.cursor(Cursor::HAND).pressed.connect(this, chip.press);
        if (chip.urgent)
            tween(button).opacity(.45f, .45).then().opacity(1, .45).loop();
    }
}

} // namespace ui
