/*
 * Stands for the enemy's hero as a target: it reports presses through a signal and draws a
 * translucent red frame while a hint is on. Whether the hint is due is decided by whoever calls
 * hint().
 */
#include "ui/battle/board/hero_drop_zone.h"

#include "kit/drawing/painter.h"

namespace ui {

using namespace kit;

namespace {

constexpr Color HINT{1, .32f, .32f};

}

HeroDropZone::HeroDropZone(DropHandler drops) : drops_(std::move(drops))
{
    pointer(Pointer::TAKE);
}

void HeroDropZone::hint(bool on)
{
    // Redraws only on a real change, so it can be called repeatedly while a card is moving.
    if (on == hinted_)
        return;
    hinted_ = on;
    redraw();
}

void HeroDropZone::draw(Painter& painter)
{
    if (!hinted_)
        return;
    Box frame;
    frame.fill = HINT.with_alpha(.1f);
    frame.border = 3;
    frame.border_color = HINT;
    frame.radius = 8;
    frame.glow = {HINT.with_alpha(.5f), {}, 10};
    painter.box(frame, area());
}

void HeroDropZone::on_input(InputEvent& event)
{
    if (event.is_press())
        clicked.emit();
}

} // namespace ui
