#pragma once

#include "kit/tree/control.h"
#include "kit/tree/tween.h"

#include <vector>

namespace ui {

/// A hero's HP. What was just lost stays pale for a moment, then runs out. Further bars stand
/// behind the one in use and show through where it is empty.
class HpBar : public kit::Fluent<HpBar> {
public:
    explicit HpBar(kit::Color color);

    /// `bars` counts the one in use. Without `animate` nothing runs out.
    void show(int hp, int max_hp, int bars = 1, bool animate = true);
    /// An enemy with several bars changes colour with each that breaks.
    static kit::Color break_color(int bars_left);

protected:
    void draw(kit::Painter& painter) override;

private:
    kit::Rect front() const;

    kit::Color color_;
    float fill_ = 0;
    float ghost_ = 0; // where the pale part ends
    int bars_ = 1;
    std::optional<kit::Tween> shrink_;
};

} // namespace ui
