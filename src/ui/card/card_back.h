#pragma once

#include "kit/drawing/texture.h"
#include "kit/tree/control.h"

namespace ui {

/// The back, as in the deck and on cards that fly face down.
class CardBack : public kit::Fluent<CardBack> {
public:
    /// In the player's sleeve, or in the given one.
    explicit CardBack(kit::Texture sleeve = {});

    CardBack& sleeve(kit::Texture sleeve);
    /// The player's sleeve, else the one that all cards have.
    static kit::Texture usual_picture();

protected:
    void draw(kit::Painter& painter) override;

private:
    kit::Texture sleeve_;
};

} // namespace ui
