/*
 * Ties a row of caption buttons to a stack of pages by their common index. A choice reported by
 * `captions_` opens the page of that index and then emits `changed`.
 */
#include "kit/widgets/tabs.h"

#include "kit/widgets/theme.h"

namespace kit {

/// Hidden pages count, too: the frame keeps its size when another page opens.
class Tabs::Pages : public Panel {
protected:
    bool hidden_count() const override { return true; }
};

Tabs::Tabs() : row_(add<Margin>(Sides{10, 0}).add<Row>(4)), pages_(add<Pages>())
{
    pages_.expand_y();
    captions_.chosen.connect([this](int index) {
        open(index);
        changed.emit(index);
    });
}

Control& Tabs::page(std::string title)
{
    row_.add<Button>(std::move(title), theme().tab).group(captions_);
    Control& page = pages_.add<Margin>();
    // The first page opens at once. Later the current one is opened again, which hides the page
    // just added.
    open(current() < 0 ? 0 : current());
    return page;
}

void Tabs::open(int index)
{
    captions_.choose(index);
    for (int i = 0; i < page_count(); ++i)
        page(i).visible(i == index);
}

} // namespace kit
