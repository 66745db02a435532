/*
 * Tells a right click or a resting finger from a tap. A touch starts a delayed check, which a
 * drag, a release or a newer press makes void.
 */
#include "ui/card/zoom_press.h"

#include "ui/settings/game_settings.h"

namespace ui {

using namespace kit;

namespace {

constexpr float MOVE_TOLERANCE = 12;

} // namespace

void ZoomPress::handle(const InputEvent& event)
{
    if (event.is_press(PointerButton::RIGHT)) {
        triggered.emit();
    } else if (event.is_press()) {
        pressing_ = event.touch;
        pressed_at_ = event.point;
        was_long_ = false;
        if (!event.touch)
            return;
        // The number is captured by value, so a check left over from an earlier tap can't fire for
        // a newer press.
        tile_.after(game_settings().long_press_sec(), [this, press = ++press_] {
            if (!pressing_ || press != press_)
                return;
            pressing_ = false;
            was_long_ = true;
            triggered.emit();
        });
    } else if (event.is_motion() && pressing_) {
        pressing_ = (event.point - pressed_at_).length() <= MOVE_TOLERANCE;
    } else if (event.is_release()) {
        was_long_ = event.touch && !pressing_;
        pressing_ = false;
    }
}

} // namespace ui
