#pragma once

#include "kit/tree/control.h"

namespace kit {

/// A place of fixed size, 1280 × 720 unless told otherwise, fitted into its parent and centred.
/// What stands on it uses the sheet's own coordinates.
class Sheet : public Fluent<Sheet> {
public:
    explicit Sheet(Vec2 extent = {1280, 720}) : extent_(extent) {}

protected:
    void settle(Vec2 parent_size) override;

private:
    Vec2 extent_;
};

} // namespace kit
