/*
 * Makes the button for one run in a list, and the look that other rows of runs share. row_look()
 * derives the hover and chosen boxes from one base box, so they keep its radius and margin.
 */
#include "ui/records/record_row.h"

#include "kit/widgets/label.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

ButtonLook RecordRow::row_look(const Color& color, const Color& edge)
{
    Box box;
    box.fill = {rgb(0x2c2968), rgb(0x1c194a)};
    box.border = 1;
    box.border_color = edge;
    box.radius = 8;
    box.margin = {14, 9};
    Box chosen = box;
    chosen.fill = {rgb(0x6b4a1c), rgb(0x4a3212)};
    chosen.border = 3;
    chosen.border_color = GOLD;
    ButtonLook look;
    look.normal = look.disabled = {SharedBox(box), color, WHITE};
    look.hover = {SharedBox(box.lightened(.12f)), color, WHITE};
    // Both pressed states use the chosen box, so a selected row stays gold under the pointer too.
    look.pressed = look.hover_pressed = {SharedBox(chosen), color, WHITE};
    return look;
}

RecordRow::RecordRow(const std::string& text, const Color& color, const Color& edge) : Fluent("")
{
    look(row_look(color, edge)).toggles().min_height(84);
    // Names that others chose may be long: a label is cut, a caption would widen the list.
    TextStyle style = body_style(15, color);
    style.weight = 700;
    add<Label>("", style).as_typed(text).ellipsis().fill({14, 9});
}

} // namespace ui
