#pragma once

#include "kit/tree/control.h"
#include "kit/widgets/particles_view.h"

#include <vector>

namespace ui {

/// The bending arrow from what is being carried to the pointer. Its colour and its head tell
/// whether letting go here would do something.
class TargetArrow : public kit::Fluent<TargetArrow> {
public:
    enum Mode { IDLE, AIM, FORBIDDEN };
    struct Colors {
        kit::Color idle{.55f, .85f, 1};
        kit::Color aim{1, .78f, .25f};

        bool operator==(const Colors&) const = default;
    };

    explicit TargetArrow(kit::Control& source) : TargetArrow(source, Colors{}) {}
    TargetArrow(kit::Control& source, const Colors& colors);

    /// The arrow of the drag that is going on, or null.
    static TargetArrow* current();

    void mode(Mode mode);
    Mode mode() const { return mode_; }
    void colors(const Colors& colors) { colors_ = colors; }
    /// A burst at the head: something has changed about the aim.
    void flash();

protected:
    void draw(kit::Painter& painter) override;
    void on_frame(double seconds) override;

private:
    const kit::Color& mode_color() const;
    void find_start();
    void bend();
    void draw_curve(kit::Painter& painter) const;
    void draw_beads(kit::Painter& painter) const;
    void draw_head(kit::Painter& painter) const;

    kit::Weak<kit::Control> source_;
    kit::Vec2 start_{}; // on the canvas
    std::vector<kit::Vec2> curve_;
    Colors colors_;
    kit::Color color_; // on its way to the mode's
    Mode mode_ = IDLE;
    float head_;
    float time_ = 0;
    kit::Particles& trail_;
    kit::Particles& sparks_;
};

} // namespace ui
