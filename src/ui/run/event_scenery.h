#pragma once

#include "kit/tree/control.h"
#include "ui/look/palette.h"

namespace ui {

/// The hill at night, for events that have no picture: sky, moon, three depths of land and
/// somebody's lantern. Each floor has its own land.
class EventScenery : public kit::Fluent<EventScenery> {
public:
    EventScenery(int map_index, const Color& light) : map_index_(map_index), light_(light)
    {
        fill();
    }

protected:
    void draw(kit::Painter& painter) override;

private:
    int map_index_;
    Color light_; // of the lantern
};

} // namespace ui
