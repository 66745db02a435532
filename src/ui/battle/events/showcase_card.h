#pragma once

#include "kit/tree/pace.h"
#include "kit/widgets/panel.h"

namespace ui {

class SlotView;

/// The evolved card, large. It spins in beside the board's middle.
class ShowcaseCard : public kit::Fluent<ShowcaseCard, kit::Panel> {
public:
    /// As large as fits into the band, a little over its edges.
    ShowcaseCard(SlotView& slot, const kit::Rect& band, float screen_height, bool is_super);

    kit::Task<> spin_in(const kit::Pace& pace);
    /// Falls into the cell, faster and faster.
    kit::Task<> dive(const SlotView& slot, const kit::Pace& pace, double seconds);
    float radius() const { return (size() * scale()).length() / 2; }

private:
    float shown_scale_;
    kit::Vec2 home_;
    bool is_super_;
};

} // namespace ui
