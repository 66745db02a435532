/*
 * Shakes a control with a looping tween of its position and puts it back on stop(). A strength
 * other than 0 means that a shake is on.
 */
#include "ui/battle/board/tremble.h"

namespace ui {

using namespace kit;

void Tremble::shake(Control& control, float strength)
{
    if (strength == strength_ && control_.get() == &control)
        return;
    // Has to come before home_ is read, else a shaken position would be taken for home.
    stop();
    if (strength == 0)
        return;
    control_ = control;
    home_ = control.position();
    strength_ = strength;
    motion_ = tween(control);
    for (const Vec2 offset : {Vec2{3, 0}, Vec2{-3, 1}, Vec2{2, -1}, Vec2{-2, 0}})
        motion_->position(home_ + offset * strength, .025).then();
    motion_->loop();
}

void Tremble::stop()
{
    if (strength_ == 0)
        return;
    strength_ = 0;
    motion_->stop();
    if (Control* control = control_.get())
        control->position(home_);
}

} // namespace ui
