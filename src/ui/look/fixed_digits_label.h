#pragma once

#include "kit/tree/control.h"

#include <string>

namespace ui {

/// A number that keeps changing, as a clock: each digit has the same room, so nothing around it
/// moves. It stands at the right edge.
class FixedDigitsLabel : public kit::Fluent<FixedDigitsLabel> {
public:
    explicit FixedDigitsLabel(const kit::TextStyle& style);

    FixedDigitsLabel& text(std::string text);
    const std::string& text() const { return text_; }

protected:
    void draw(kit::Painter& painter) override;
    kit::Vec2 content_size() const override;

private:
    float cell(char letter) const;

    kit::TextStyle style_;
    float digit_width_ = 0;
    std::string text_;
};

} // namespace ui
