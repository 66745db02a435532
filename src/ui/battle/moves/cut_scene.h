#pragma once

#include "kit/tree/control.h"
#include "kit/tree/pace.h"

#include <vector>

namespace ui {

/// Holds all that one great moment shows over the screen. However it goes, those whom it stood in
/// for show themselves again.
class CutScene : public kit::Fluent<CutScene> {
public:
    kit::Signal<> pressed; // the player wants to go on; the press has its effect all the same

    /// Everything in it moves at that speed.
    explicit CutScene(float speed);

    const kit::Pace& pace() const { return pace_; }

    void stand_in_for(kit::Control& control);
    void give_back(kit::Control& control) { control.opacity(1); }

    /// For lights behind the cards.
    kit::Control& ground() { return ground_; }
    /// For lights above everything.
    kit::Control& front() { return front_; }

protected:
    void on_left() override;
    void on_early_input(kit::InputEvent& event) override;

private:
    std::vector<kit::Weak<kit::Control>> hidden_;
    kit::Pace pace_;
    kit::Control& ground_;
    kit::Control& front_;
};

} // namespace ui
