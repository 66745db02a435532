#pragma once

#include "kit/tree/control.h"

namespace kit {

/// A line between things that stand in a row or a column.
class Separator : public Fluent<Separator> {
public:
    Separator();
    explicit Separator(const Color& color, float thickness = 1);

protected:
    void draw(Painter& painter) override;

private:
    Color color_;
};

} // namespace kit
