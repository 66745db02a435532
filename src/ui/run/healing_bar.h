#pragma once

#include "kit/widgets/label.h"
#include "kit/widgets/picture.h"

namespace ui {

/// A long bar of HP. What a rest gives shines, and a heart rides on its end.
class HealingBar : public kit::Fluent<HealingBar> {
public:
    HealingBar();

    /// In shares of the whole.
    void show(float before, float now);
    kit::Label& caption() { return caption_; }

protected:
    void draw(kit::Painter& painter) override;
    void on_resized() override { show(before_, now_); }

private:
    float before_ = 0, now_ = 0;
    kit::Picture& heart_;
    kit::Label& caption_;
};

} // namespace ui
