/*
 * Draws a frame in two strokes, a broad faint one beneath a narrow full one, while an endless
 * tween swings its opacity between 1 and .64. It starts hidden.
 */
#include "ui/battle/board/hint_frame.h"

#include "kit/drawing/painter.h"

namespace ui {

using namespace kit;

HintFrame::HintFrame(const Color& color) : color_(color)
{
    depth(5).hide();
    opacity(1);
    tween(*this).opacity(.64f, .63, SINE_IN_OUT).then().opacity(1, .63, SINE_IN_OUT).loop();
}

void HintFrame::draw(Painter& painter)
{
    painter.frame(area(), 10, color_.with_alpha(.28f), 10);
    painter.frame(area().shrunk(3), 4, color_, 8);
}

} // namespace ui
