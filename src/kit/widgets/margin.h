#pragma once

#include "kit/tree/control.h"

namespace kit {

/// Keeps its children off the edge. Several children lie on top of one another.
class Margin : public Fluent<Margin> {
public:
    explicit Margin(Sides margin = 0) : margin_(margin) {}

    Margin& margin(Sides margin);

protected:
    Vec2 content_size() const override;
    void place_children() override;

private:
    Sides margin_;
};

/// Children keep their size and stand in the middle.
class Center : public Fluent<Center> {
protected:
    Vec2 content_size() const override;
    void place_children() override;
};

} // namespace kit
