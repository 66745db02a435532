/*
 * Arrow buttons and arrow keys both end in step_detail(), which keeps the index within the list
 * and hands it to show_index(). index_ is only read here; keeping it up to date is left to the
 * subclass.
 */
#include "ui/look/leafing_overlay.h"

#include <algorithm>

namespace ui {

using namespace kit;

void LeafingOverlay::step_detail(int step)
{
    // From the initial -1 either direction leads to 0; at the last entry, a step on shows the same
    // one again.
    if (is_open() && entry_count() > 0)
        show_index(std::clamp(index_ + step, 0, entry_count() - 1));
}

Button& LeafingOverlay::add_arrow(Control& parent, const TextStyle& style, int step)
{
    Button& arrow = parent.add<Button>(step < 0 ? "◀" : "▶", ButtonLook::bare(style));
    arrow.min_size({56, 90}).shrink_y();
    arrow.pressed.connect(this, [this, step] { step_detail(step); });
    return arrow;
}

void LeafingOverlay::on_late_input(InputEvent& event)
{
    const bool leafs = event.kind == InputEvent::KEY_PRESS && // also while it is held
                       (event.key == Key::LEFT || event.key == Key::RIGHT);
    if (!leafs || !visible_in_tree())
        return Overlay::on_late_input(event);
    event.take();
    step_detail(event.key == Key::LEFT ? -1 : 1);
}

} // namespace ui
