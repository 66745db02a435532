#pragma once

#include "base/platform.h"
#include "kit/kit.h"
#include "ui/card/zoom_press.h"
#include "ui/run/map_texts.h"

namespace ui {

/// The road under the night sky: how far the floor's boss is, and at the end of each arrow what the
/// next step offers. It lies below all panels of the map.
class RoadView : public kit::Fluent<RoadView> {
public:
    kit::Signal<int> chosen;  // a node
    kit::Signal<int> pointed; // -1: none
    kit::Signal<int> asked;   // right click, or a finger that rests on it

    explicit RoadView(const run::RunCore& core);

    /// New offers spring up; for a moment none can be chosen.
    void show_offers();
    /// A finger first selects, then chooses.
    bool touched() const { return touched_; }
    /// Where the next offers stand, for hints.
    kit::Vec2 offer_center(int lane) const;
    /// With its name below it.
    kit::Rect offer_place(int lane) const;

protected:
    void draw(kit::Painter& painter) override;
    void on_frame(double seconds) override;
    void on_resized() override { fit_badges(); }
    void on_input(kit::InputEvent& event) override;

private:
    struct Offer {
        int id = 0;
        run::NodeKind kind = run::NodeKind::BATTLE;
        NodeBadge badge;
        kit::TextLayout text; // of the badge
    };

    static kit::TextLayout fit_badge(const NodeBadge& badge, float width);
    void fit_badges();
    kit::Rect road() const;
    float horizon() const;
    int offer_at(kit::Vec2 point) const;
    void point_at(int id);
    void choose(const kit::InputEvent& press);

    void draw_sky(kit::Painter& painter) const;
    void draw_danger(kit::Painter& painter) const;
    void draw_rush(kit::Painter& painter) const;
    void draw_gauge(kit::Painter& painter) const;
    void draw_arrow(kit::Painter& painter, int lane) const;
    void draw_offer(kit::Painter& painter, int lane) const;
    void draw_badge(kit::Painter& painter, const Offer& offer, kit::Vec2 foot) const;
    float wave(float speed, float phase = 0) const { return std::sin(speed * time_ + phase); }

    const run::RunCore& core_;
    std::vector<Offer> offers_;
    kit::Texture background_;
    int pointed_ = -1;
    int pressed_ = -1;
    float time_ = 0;
    float appeared_ = 0;
    bool touched_ = base::is_touch_device();
    bool boss_next_ = false;
    bool rush_ = false;
    ZoomPress press_;
};

} // namespace ui
