#pragma once

#include "kit/widgets/panel.h"

namespace kit {

class Label;

/// Says what lies under a pointer that rests. After a press that is known, and it keeps silent
/// until the pointer rests on something else. A finger that rests only reads: what lies below it
/// is not pressed. Whoever shows a tree adds one, on this layer.
class TooltipView : public Control {
public:
    static constexpr int LAYER = 45;

    TooltipView();
    /// For how long, until it is told.
    static void finger_rests(double seconds) { finger_sec_ = seconds; }

protected:
    void on_frame(double seconds) override;
    void on_early_input(InputEvent& event) override;

private:
    void open(const std::string& text);
    Vec2 corner_beside(Vec2 pointer) const;

    static inline double finger_sec_ = .5;
    Panel& panel_;
    Label& label_;
    Weak<const Control> subject_;
    std::string shown_;
    std::string known_;   // what there was to say when the player pressed
    bool silent_ = false; // since then
    double resting_since_ = 0;
    Vec2 rests_at_{};
    bool finger_ = false;
};

} // namespace kit
