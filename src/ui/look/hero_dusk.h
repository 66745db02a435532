#pragma once

#include "kit/tree/control.h"
#include "ui/look/palette.h"

namespace ui {

/// Over a painted place where a hero stands at the left: lights her up, and dims the place towards
/// the texts beside her.
class HeroDusk : public kit::Fluent<HeroDusk> {
public:
    explicit HeroDusk(const Color& light, float depth = .8f) : light_(light), depth_(depth)
    {
        fill();
    }

protected:
    void draw(kit::Painter& painter) override;

private:
    Color light_;
    float depth_; // how much of the place is lost behind the texts
};

} // namespace ui
