/*
 * Passes each event to ZoomPress first, then takes a release inside the tile as a click, unless
 * that press was a long one.
 */
#include "ui/card/deck_tile.h"

namespace ui {

using namespace kit;

DeckTile::DeckTile(const battle::CardDef& card, int count, Vec2 size)
    : Fluent(card, count, size), zoom_(*this)
{
    pointer(Pointer::TAKE).cursor(Cursor::HAND);
    zoom_.triggered.connect(this, [this] { zoomed.emit(); });
}

void DeckTile::on_input(InputEvent& event)
{
    zoom_.handle(event);
    if (event.is_release() && area().contains(event.local) && !zoom_.was_long())
        clicked.emit(event.shift);
}

} // namespace ui
