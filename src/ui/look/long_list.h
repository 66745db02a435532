#pragma once

#include "kit/widgets/scroll_area.h"

#include <functional>

namespace ui {

/// Very many things in rows. Only those in sight exist: each is made when it scrolls in, and gone
/// when it has scrolled out.
///
///     LongList& list = column.add<LongList>(Vec2{10, 10}).expand();
///     list.add_items(int(cards.size()), CardTile::SIZE, [&cards](kit::Control& place, int at) {
///         place.add<CardTile>(*cards[at]).fill();
///     });
class LongList : public kit::Fluent<LongList, kit::ScrollArea> {
public:
    /// Fills the place of one thing.
    using Make = std::function<void(kit::Control& place, int index)>;

    explicit LongList(kit::Vec2 gap = {});

    /// Things of one size, in as many columns as there is room for. They begin on a new line.
    void add_items(int count, kit::Vec2 size, Make make);
    /// The same, but the columns share the whole width and are at least so wide; 0: one column.
    void add_columns(int count, kit::Vec2 least, Make make);
    void clear();
    /// Makes those in sight anew: something about them has changed.
    void refresh();

private:
    class Field;
    Field& field_;
};

} // namespace ui
