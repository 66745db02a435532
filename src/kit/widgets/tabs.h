#pragma once

#include "kit/widgets/button.h"
#include "kit/widgets/margin.h"
#include "kit/widgets/panel.h"
#include "kit/widgets/row.h"

namespace kit {

/// Pages of which one shows, with a row of captions above them. As large as its largest page.
class Tabs : public Fluent<Tabs, Column> {
public:
    Signal<int> changed; // by the player

    Tabs();

    /// Put the page's content into what it gives back.
    Control& page(std::string title);
    Control& page(int index) const { return *pages_.child(index).as_control(); }
    int page_count() const { return pages_.child_count(); }
    void open(int index);
    int current() const { return captions_.choice(); }

private:
    class Pages;

    Row& row_;
    Panel& pages_;
    ButtonGroup captions_;
};

} // namespace kit
