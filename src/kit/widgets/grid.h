#pragma once

#include "kit/tree/control.h"

namespace kit {

/// Rows of equally many columns, each as wide as its widest member.
class Grid : public Fluent<Grid> {
public:
    explicit Grid(int columns, Vec2 gap = {}) : columns_(columns), gap_(gap) {}

    Grid& columns(int columns);

protected:
    Vec2 content_size() const override;
    void place_children() override;

private:
    struct Lines;
    Lines measure() const;

    int columns_;
    Vec2 gap_;
};

} // namespace kit
