#pragma once

#include "ui/card/card_tile.h"
#include "ui/card/zoom_press.h"

namespace ui {

/// A small card in a list that is hovered, clicked, or looked at closely.
class DeckTile : public kit::Fluent<DeckTile, CardTile> {
public:
    kit::Signal<bool> clicked; // with Shift held
    kit::Signal<> zoomed;

    DeckTile(const battle::CardDef& card, int count, kit::Vec2 size = SIZE);

protected:
    void on_input(kit::InputEvent& event) override;

private:
    ZoomPress zoom_;
};

} // namespace ui
