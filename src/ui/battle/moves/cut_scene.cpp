/*
 * Lays a ground and a front layer over the screen, and hides controls while its own pictures take
 * their place, until it leaves the tree.
 */
#include "ui/battle/moves/cut_scene.h"

namespace ui {

using namespace kit;

namespace {

constexpr int FRONT = 4;

} // namespace

CutScene::CutScene(float speed) : ground_(add<Control>().fill()), front_(add<Control>().fill())
{
    pace_.speed(speed);
    front_.depth(FRONT);
    fill();
    hear_early_input(true);
}

void CutScene::stand_in_for(Control& control)
{
    control.opacity(0);
    hidden_.emplace_back(control);
}

void CutScene::on_left()
{
    // A hidden control may be gone before the scene is, hence the weak references.
    for (const Weak<Control>& control : hidden_)
        if (control)
            control->opacity(1);
}

void CutScene::on_early_input(InputEvent& event)
{
    if (event.is_press())
        pressed.emit();
}

} // namespace ui
