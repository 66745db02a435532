#pragma once

#include "kit/panel.h"

namespace kit {

class Label;

/// Says what lies under a pointer that rests. The tree has one.
class TooltipView : public Control {
public:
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
    double resting_since_ = 0;
};

} // namespace kit
