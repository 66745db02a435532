#pragma once

#include "kit/tree/control.h"

namespace ui {

/// Behind two who face each other on paper: the enemy's side, left of the line between them, lies
/// in dusk, and everything rushes out from where they meet.
class DuelGround : public kit::Fluent<DuelGround> {
public:
    DuelGround(kit::Vec2 line_from, kit::Vec2 line_to) : from_(line_from), to_(line_to) {}

protected:
    void draw(kit::Painter& painter) override;

private:
    kit::Vec2 from_, to_;
};

} // namespace ui
