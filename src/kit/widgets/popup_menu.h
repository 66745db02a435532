#pragma once

#include "kit/tree/control.h"

namespace kit {

/// A list of commands that opens at a point, above everything, and closes after a choice, a press
/// elsewhere or Escape. A helper without a place of its own: add it to whoever opens it.
class PopupMenu : public Node {
public:
    Signal<int> chosen; // the item's id
    Signal<> closed;

    PopupMenu& item(int id, std::string text, bool checked = false);
    PopupMenu& separator();
    void clear();

    /// `above` is the lower edge that the menu takes where there is no room below the point.
    void open(Vec2 canvas_point, float min_width = 0, float above = -1);
    void close();
    bool is_open() const { return bool(view_); }

protected:
    void on_left() override { close(); }

private:
    struct Item {
        int id;
        std::string text; // empty: a separator
        bool checked;
    };
    class View;

    std::vector<Item> items_;
    Weak<Control> view_;
};

} // namespace kit
