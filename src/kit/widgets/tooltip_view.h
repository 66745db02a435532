#pragma once

#include "kit/widgets/panel.h"

namespace kit {

class Label;

/// Says what lies under a pointer that rests. After a press that is known, and it keeps silent
/// until the pointer rests on something else. Whoever shows a tree adds one, on this layer.
class TooltipView : public Control {
public:
    static constexpr int LAYER = 45;

    TooltipView();

protected:
    void on_frame(double seconds) override;
    void on_early_input(InputEvent& event) override;

private:
    void open(const std::string& text);

    Panel& panel_;
    Label& label_;
    Weak<const Control> subject_;
    std::string shown_;
    std::string known_;   // what there was to say when the player pressed
    bool silent_ = false; // since then
    double resting_since_ = 0;
};

} // namespace kit
