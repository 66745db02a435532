/*
 * Draws the soft round shadow under a thrown thing, as an unlit square lying just above the table.
 */
#include "ui/chance/table_view.h"

#include <algorithm>

namespace ui {

using namespace kit;

void TableView::shadow(SolidPainter& painter, Vec3 at, float width, float height, float growth,
                       float darkness) const
{
    static const Texture soft(Image::radial(64, 64, {BLACK, BLACK.with_alpha(0)}));
    const float side = width * (1 + growth * height);
    // At height 5 this is .6, which leaves 40 % of the darkness; from about 6.7 upwards a fifth
    // remains.
    const float pale = std::clamp(.12f * height, 0.f, .8f);
    painter.face({FACE_UP, {at.x, .002f, at.z}}, {side, side},
                 {.color = WHITE.with_alpha(darkness * (1 - pale)), .picture = soft, .lit = false});
}

} // namespace ui
