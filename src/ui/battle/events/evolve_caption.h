#pragma once

#include "kit/tree/pace.h"
#include "kit/widgets/label.h"

#include <string>
#include <vector>

namespace ui {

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

} // namespace ui
