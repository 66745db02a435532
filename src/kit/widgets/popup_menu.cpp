/*
 * Builds a menu from stored items each time it opens and frees it when it closes. `open` puts a
 * `View` over the canvas on a layer of the tree, with a panel of scrolling rows inside. A pressed
 * row closes the menu first and then emits `chosen` with its id. The items stay until `clear`, so
 * the same menu can be opened again.
 */
#include "kit/widgets/popup_menu.h"

#include "kit/tree/tree.h"
#include "kit/widgets/margin.h"
#include "kit/widgets/panel.h"
#include "kit/widgets/row.h"
#include "kit/widgets/scroll_area.h"
#include "kit/widgets/separator.h"
#include "kit/widgets/theme.h"

#include <algorithm>

namespace kit {

namespace {

constexpr int MENU_LAYER = 60;
constexpr int NO_ID = -1;

} // namespace

/// Covers the canvas, so that a press beside the menu closes it and does nothing else.
class PopupMenu::View : public Control {
public:
    explicit View(PopupMenu& menu) : menu_(menu)
    {
        fill();
        pointer(Pointer::TAKE);
        hear_early_input(true);
    }

protected:
    void on_input(InputEvent& event) override
    {
        if (event.kind == InputEvent::PRESS)
            menu_.close();
    }
    void on_early_input(InputEvent& event) override
    {
        // Taken here, so that the same key press does not also act on something else.
        if (event.is_key(Key::ESCAPE)) {
            menu_.close();
            event.take();
        }
    }

private:
    PopupMenu& menu_;
};

PopupMenu& PopupMenu::item(int id, std::string text, bool checked)
{
    items_.push_back({id, std::move(text), checked});
    return *this;
}

PopupMenu& PopupMenu::separator()
{
    return item(NO_ID, {});
}

void PopupMenu::clear()
{
    items_.clear();
}

void PopupMenu::open(Vec2 point, float min_width, float above)
{
    // A menu that is still open goes first, and its `closed` is emitted before the new one
    // appears.
    close();
    View& view = tree().layer(MENU_LAYER).add<View>(*this);
    view_ = view;
    Panel& panel = view.add<Panel>(theme().popup);
    ScrollArea& scroll = panel.add<ScrollArea>(ScrollAxis::HIDDEN_BAR);
    Column& rows = scroll.add<Column>(2);
    for (const Item& item : items_) {
        // A separator is known by its empty text, not by its id, so an item added without text
        // also becomes a line.
        if (item.text.empty()) {
            rows.add<Margin>(Sides{0, 4}).add<Separator>();
            continue;
        }
        Button& row = rows.add<Button>(item.text, theme().row);
        row.align(BEGIN).down(item.checked);
        // The id is copied, because a reference into `items_` would not outlive `clear`.
        row.pressed.connect(this, [this, id = item.id] {
            close();
            chosen.emit(id);
        });
    }
    const Vec2 room = tree().size();
    const Vec2 needed = rows.needed_size() + theme().popup.get().margin.size();
    // The height stops at the canvas; the rows beyond it are reached by scrolling.
    const Vec2 size{std::max(needed.x, min_width), std::min(needed.y, room.y)};
    float y = point.y;
    // On a canvas 600 high, a menu of 200 at 500 would end at 700. With `above` at 466 it moves to
    // 266 and ends at 466; with `above` at 150 there is too little room, so it moves to 400 and
    // ends at the lower edge.
    if (y + size.y > room.y)
        y = above >= size.y ? above - size.y : room.y - size.y;
    // The inner `max` keeps the upper bound from falling below 0 when the menu is wider than the
    // canvas, which `clamp` does not allow.
    panel.place({std::clamp(point.x, 0.f, std::max(room.x - size.x, 0.f)), y, size.x, size.y});
}

void PopupMenu::close()
{
    // Nothing is emitted when no menu is open, so `open` may call this every time.
    if (!view_)
        return;
    view_->free();
    closed.emit();
}

} // namespace kit
