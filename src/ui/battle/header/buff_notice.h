#pragma once

#include "kit/tree/pace.h"
#include "kit/widgets/panel.h"

#include <span>
#include <string>

namespace ui {

/// Red lines over the enemy's rows that tell what it brings along. They stay for a while, then fly
/// to the chips, where they can be read again.
class BuffNotice : public kit::Fluent<BuffNotice, kit::Panel> {
public:
    BuffNotice(std::span<const std::string> lines, const kit::Rect& enemy_rows);

    /// Two presses anywhere cut it short. Frees itself.
    kit::Task<> play(const kit::Pace& pace, kit::Vec2 chips);

protected:
    void on_early_input(kit::InputEvent& event) override;

private:
    double reading_sec_;
    int presses_ = 0;
    kit::Vec2 middle_;
};

} // namespace ui
