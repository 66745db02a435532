#pragma once

#include "kit/tree/control.h"

namespace kit {

/// An area of one colour, or of two that melt from top to bottom.
class ColorRect : public Fluent<ColorRect> {
public:
    explicit ColorRect(Fill fill, float radius = 0) : fill_(fill), radius_(radius) {}

    ColorRect& color(Fill fill);
    const Fill& color() const { return fill_; }

protected:
    void draw(Painter& painter) override;

private:
    Fill fill_;
    float radius_;
};

} // namespace kit
