#pragma once

#include "kit/tree/control.h"

namespace kit {

/// A row that goes on below when it is full. Its height follows its width.
class Flow : public Fluent<Flow> {
public:
    explicit Flow(Vec2 gap = {}) : gap_(gap) {}

    Flow& align(Align align); // of each line

protected:
    Vec2 content_size() const override;
    void place_children() override;
    void on_resized() override { content_changed(); }

private:
    template <class Place> float lay_out(float width, Place&& place) const;

    Vec2 gap_;
    Align align_ = BEGIN;
};

} // namespace kit
