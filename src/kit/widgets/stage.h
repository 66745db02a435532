#pragma once

#include "kit/tree/control.h"

namespace kit {

/// A frame of fixed size, 1280 × 720 unless told otherwise, fitted into its parent and centred.
/// What stands in it uses the frame's own coordinates.
class Stage : public Fluent<Stage> {
public:
    explicit Stage(Vec2 frame = {1280, 720}) : frame_(frame) {}

protected:
    void settle(Vec2 parent_size) override;

private:
    Vec2 frame_;
};

} // namespace kit
