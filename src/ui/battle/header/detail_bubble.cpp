/*
 * Shows markup in a faded bubble at the lower left and passes clicks on its links on to its own
 * signal.
 */
#include "ui/battle/header/detail_bubble.h"

#include "ui/look/ember_ui.h"

namespace ui {

using namespace kit;

namespace {

constexpr float MOST_HEIGHT = 280;

} // namespace

DetailBubble::DetailBubble() : Fluent(EmberUi::bubble().faded(.9f)), text_(add<RichText>(""))
{
    pointer(Pointer::IGNORE).keep(BEGIN, END);
    raise(0);
    text_.wrap(Wrap::PHRASES);
    text_.link_clicked.connect(this, [this](const std::string& link) { link_clicked.emit(link); });
}

void DetailBubble::raise(float height)
{
    // A height of 50 moves the offset from -180 to -230.
    place(BOTTOM_LEFT, {20, -180 - height, 314, 164});
}

bool DetailBubble::tell(const std::string& markup)
{
    text_.text(markup);
    // Measured with the new text already set; exactly 280 still passes.
    return needed_size().y <= MOST_HEIGHT;
}

} // namespace ui
