#pragma once

#include "kit/drawing/solid.h"

namespace ui {

/// How dice and coins are seen: from above, lying on a table that fills the screen.
struct TableView {
    kit::Camera camera;
    kit::SolidLight light;

    TableView(kit::Vec2 size, float ambient, float energy)
        : camera({0, 10.3f, 6.8f}, {}, 35, size),
          light(kit::SolidLight::lamp(ambient, energy, -60, -30))
    {
    }

    /// Below something that wide; paler and wider the higher it is.
    void shadow(kit::SolidPainter& painter, kit::Vec3 at, float width, float height, float growth,
                float darkness) const;
};

/// Lies flat, its picture upright to the viewer.
constexpr kit::Turn FACE_UP{{1, 0, 0}, {0, 0, -1}, {0, 1, 0}};

} // namespace ui
