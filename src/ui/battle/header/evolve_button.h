#pragma once

#include "kit/widgets/button.h"
#include "kit/widgets/particles_view.h"
#include "ui/battle/board/target_arrow.h"

namespace ui {

/// The evolve button on its way to a unit.
struct EvolveTouch {};

/// Evolves the selected monster when pressed, or the one it is dragged onto. It shows what it is
/// told: whether anything can evolve, and whether a drop would evolve or super-evolve.
class EvolveButton : public kit::Fluent<EvolveButton, kit::Button> {
public:
    kit::Signal<> drag_started;
    kit::Signal<> pressed_in_vain; // while it is disabled

    EvolveButton();

    /// All that can still evolve would super-evolve.
    void super_mode(bool on);
    bool super_mode() const { return super_; }
    void glow(bool on);

    // While it is being dragged
    void drag_super(bool on);
    void drop_ready(bool on, bool is_super);

protected:
    void on_input(kit::InputEvent& event) override;
    kit::DragData start_drag(kit::Vec2 pressed_at) override;

private:
    void restyle();
    TargetArrow::Colors arrow_colors(bool is_super) const;

    bool super_ = false;
    bool drag_super_ = false;
    std::optional<kit::Tween> glow_;
    kit::Weak<TargetArrow> arrow_;
    kit::Weak<kit::Control> stars_; // round the tip, over a unit that would evolve
};

} // namespace ui
