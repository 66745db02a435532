#pragma once

#include "kit/widgets/button.h"
#include "kit/widgets/scroll_area.h"

namespace kit {

class Column;

/// Rows of text of which one can be chosen. Scrolls where there are many.
class ItemList : public Fluent<ItemList, ScrollArea> {
public:
    Signal<int> chosen;    // by the player
    Signal<int> activated; // by a double click

    ItemList();

    ItemList& item(std::string text);
    void clear();
    int count() const;
    /// Negative: none.
    void choose(int index) { group_.choose(index); }
    int choice() const { return group_.choice(); }

private:
    class Row;

    Column& rows_;
    ButtonGroup group_;
};

} // namespace kit
