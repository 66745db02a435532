#pragma once

#include "kit/tree/control.h"

namespace kit {

// Containers place their children when a size, a child or its visibility changed, and leave them
// alone otherwise. Hidden children take no room. For one of your own, override `content_size` and
// `place_children`, and use `each_placed` and `fit`.

/// Side by side. Children that `expand` share what is left over; without such, `align` tells where
/// they stand.
class Row : public Fluent<Row> {
public:
    explicit Row(float gap = 0) : gap_(gap) {}

    Row& gap(float gap);
    Row& align(Align align);

protected:
    Row(float gap, bool down) : gap_(gap), down_(down) {}
    Vec2 content_size() const override;
    void place_children() override;

private:
    float gap_;
    Align align_ = BEGIN;
    bool down_ = false;
};

/// One below the other.
class Column : public Fluent<Column, Row> {
public:
    explicit Column(float gap = 0) : Fluent(gap, true) {}

    Column& gap(float gap) { return Row::gap(gap), *this; }
    Column& align(Align align) { return Row::align(align), *this; }
};

} // namespace kit
