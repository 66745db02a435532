#pragma once

#include "kit/tree/control.h"

namespace ui {

/// A pulsing frame round the part of the board where the card in the air can be used.
class HintFrame : public kit::Fluent<HintFrame> {
public:
    explicit HintFrame(const kit::Color& color);

protected:
    void on_resized() override { redraw(); }
    void draw(kit::Painter& painter) override;

private:
    kit::Color color_;
};

} // namespace ui
