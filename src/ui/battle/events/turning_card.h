#pragma once

#include "kit/tree/pace.h"
#include "kit/widgets/panel.h"
#include "ui/card/card_face.h"

namespace ui {

class SlotView;

/// Stands in for a cell's card, rises, turns over in the air and slams down as what it has become.
class TurningCard : public kit::Fluent<TurningCard> {
public:
    struct Look {
        CardInfo before{};
        kit::Color tint;
        bool is_super = false; // turns twice, higher and faster towards the end
    };

    /// Takes the cell's place, in a parent that covers the screen.
    TurningCard(SlotView& slot, Look look);

    static double air_seconds(bool is_super);

    kit::Task<> turn(const kit::Pace& pace);
    kit::Task<> slam_down(const kit::Pace& pace);

private:
    void show_angle(float angle);
    void pop_attack(const kit::Pace& pace);

    Look look_;
    float total_angle_;
    float lifted_scale_;
    float imaged_angle_ = 0; // of the latest afterimage
    kit::Panel& before_;
    kit::Panel& back_;
    kit::Panel& after_;
    CardFace& evolved_; // the face on it
};

/// A fading shape of something in motion, just behind it.
void leave_afterimage(kit::Control& moving, const kit::Color& tint, const kit::Pace& pace);

} // namespace ui
