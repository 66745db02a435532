#pragma once

#include "kit/kit.h"
#include "run/state/run_outcome.h"

namespace ui {

/// The way of a run that ended early: a light for each step, lit up to where the hero fell.
class RoadOfLights : public kit::Fluent<RoadOfLights> {
public:
    explicit RoadOfLights(const run::RunOutcome& outcome);

protected:
    void build() override;
    void draw(kit::Painter& painter) override;

private:
    kit::Vec2 place_of(int step) const;

    int floors_, floor_steps_, fallen_at_;
    int lit_ = 0;
    kit::Texture boss_, hero_;
};

} // namespace ui
