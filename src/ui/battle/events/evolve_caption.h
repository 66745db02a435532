#pragma once

#include "kit/tree/pace.h"
#include "kit/widgets/label.h"
#include "kit/widgets/panel.h"

#include <string>
#include <vector>

namespace ui {

class SlotView;

/// Great words over the screen: that a unit evolves, and below what that brings about.
class EvolveCaption : public kit::Fluent<EvolveCaption> {
public:
    struct Text {
        bool is_super = false;
        std::vector<std::string> abilities{};
        float width = 0; // of the board; the side panel stays free
        float speed = 1;
        float title_haste = 1; // the abilities need their time to be read
    };

    explicit EvolveCaption(const Text& text);

    /// Between the title and the abilities.
    kit::Rect free_band() const;
    /// Slides in, holds, fades and frees itself.
    kit::Task<> play(double hold);

private:
    kit::Label& title_;
    kit::Label* abilities_ = nullptr;
    kit::Pace title_pace_, ability_pace_;
    float width_;
};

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
