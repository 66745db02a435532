/*
 * Draws the numbers of the units' cards once more on a layer of its own, while the watched layer
 * has children.
 */
#include "ui/battle/board/unit_numbers.h"

#include "ui/battle/board/slot_view.h"

namespace ui {

using namespace kit;

// Both are kept as references, so layer and list must outlive this control.
UnitNumbers::UnitNumbers(const Control& blows, const std::vector<SlotView*>& slots)
    : blows_(blows), slots_(slots)
{
    pointer(Pointer::IGNORE);
    every_frame(true);
}

void UnitNumbers::on_frame(double)
{
    const bool wanted = !blows_.children().empty();
    if (wanted)
        redraw(); // the board shakes, and its cards wince
    opacity(wanted ? 1 : 0);
}

void UnitNumbers::draw(Painter& painter)
{
    const Transform2D here = to_canvas().inverse();
    for (SlotView* slot : slots_) {
        const CardFace& face = slot->face();
        if (slot->opacity() < 1 || !slot->visible() || !face.visible() || face.opacity() < 1)
            continue; // it attacks, falls, or has yet to land
        painter.save();
        // From the card to the canvas and from there into this control, so the numbers follow a
        // card that moves.
        painter.transform(here * face.to_canvas());
        face.draw_numbers(painter);
        painter.restore();
    }
}

} // namespace ui
