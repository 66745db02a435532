#pragma once

#include "kit/tree/tree.h"

#include <utility>

namespace ui {

/// Tells a press that means its button from those that only hurried what was there before.
class Calm {
public:
    /// The calm began so many seconds ago.
    explicit Calm(double seconds = 0) : pressed_at_(kit::tree().real_time() - seconds) {}

    /// Whether the last press is so long ago. The next calm begins now.
    bool has_lasted(double seconds)
    {
        const double now = kit::tree().real_time();
        return now - std::exchange(pressed_at_, now) >= seconds;
    }

private:
    double pressed_at_;
};

} // namespace ui
