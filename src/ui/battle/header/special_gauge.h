#pragma once

#include "kit/kit.h"

namespace ui {

/// How far the hero's special move is charged. A press tells what the move does.
class SpecialGauge : public kit::Fluent<SpecialGauge, kit::Button> {
public:
    SpecialGauge();

    static constexpr kit::Color FULL{1, .55f, .95f};

    void show_gauge(int gauge, int full, bool ready);
    kit::ProgressBar& bar() const { return bar_; }

private:
    kit::Row& row_;
    kit::Label& label_;
    kit::ProgressBar& bar_;
};

} // namespace ui
