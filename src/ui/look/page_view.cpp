/*
 * Takes the pointer over its whole area and, while visible, turns Escape into leave(), which
 * subclasses may override.
 */
#include "ui/look/page_view.h"

namespace ui {

using namespace kit;

PageView::PageView()
{
    fill().pointer(Pointer::TAKE);
    hear_late_input(true);
}

void PageView::on_late_input(InputEvent& event)
{
    if (visible_in_tree() && event.is_key(Key::ESCAPE)) {
        event.take();
        leave();
    }
}

} // namespace ui
