/*
 * Draws a toggle as a mark, either a box to tick or a sliding switch, followed by its caption.
 * Measuring and drawing take the mark's size from the same method, so the caption starts where the
 * layout left room for it. Whether it is on is the button's own `down` state.
 */
#include "kit/widgets/check_box.h"

#include "kit/widgets/theme.h"

#include <algorithm>

namespace kit {

CheckBox::CheckBox(std::string caption, Kind kind)
    : Fluent(std::move(caption), theme().check), kind_(kind)
{
    toggles().align(BEGIN);
}

Vec2 CheckBox::mark_size() const
{
    return kind_ == TICK ? Vec2{22, 22} : Vec2{42, 22};
}

Vec2 CheckBox::content_size() const
{
    const Vec2 mark = mark_size(), text = text_size();
    // The gap counts only with a caption: a bare switch is 42 wide, one with a text of 80 and a
    // gap of 8 is 130.
    return {mark.x + (text.x > 0 ? look().icon_gap + text.x : 0), std::max(mark.y, text.y)};
}

void CheckBox::draw(Painter& painter)
{
    const Vec2 size = mark_size();
    const Rect mark{0, (this->size().y - size.y) / 2, size.x, size.y};
    painter.save();
    painter.opacity(enabled() ? 1 : .45f);
    if (kind_ == TICK) {
        painter.box(checked() ? theme().ticked_box : theme().tick_box, mark);
        const Vec2 tick[] = {{mark.x + 5.5f, mark.y + 11.5f},
                             {mark.x + 9.5f, mark.y + 15.5f},
                             {mark.x + 16.5f, mark.y + 6.5f}};
        if (checked())
            painter.polyline(tick, {.width = 3, .color = theme().tick, .round_ends = true});
    } else {
        painter.box(checked() ? theme().switch_on : theme().switch_off, mark);
        // The centre of the knob stays 11 from the end and the knob is 16 across, which leaves 3
        // around it.
        painter.box(
            theme().slider_knob,
            Rect::around({checked() ? mark.right() - 11 : mark.x + 11, mark.center().y}, {16, 16}));
    }
    if (hovered() && enabled())
        painter.frame(mark, 2, theme().text.color, kind_ == TICK ? 5.f : 11.f);
    painter.restore();
    draw_caption(painter, area().shrunk({size.x + look().icon_gap, 0, 0, 0}));
}

} // namespace kit
