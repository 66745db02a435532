#pragma once

#include "kit/tree/tree.h"
#include "ui/look/stray_presses.h"

#include <utility>

namespace ui {

/// Tells a press that means its button from those that only hurried what was there before.
class Calm {
public:
    /// The calm began so many seconds ago.
    explicit Calm(double seconds = 0) : began_at_(kit::tree().real_time() - seconds) {}

    /// Whether it is so long now. A press right behind another one still hurries: the calm begins
    /// anew. Whoever presses slowly only has to wait once.
    bool has_lasted(double seconds)
    {
        constexpr double HURRY_SEC = .6;
        const double now = kit::tree().real_time(), before = std::exchange(pressed_at_, now);
        if (now - before < HURRY_SEC)
            began_at_ = before;
        return now - began_at_ >= seconds;
    }

    /// The same, but whoever has moved the pointer away from where it hurried need not wait.
    bool is_over(double seconds)
    {
        return has_lasted(seconds) || (kit::tree().pointer() - place_).length() > STRAY_REACH;
    }

private:
    double began_at_, pressed_at_ = began_at_;
    kit::Vec2 place_ = kit::tree().pointer();
};

} // namespace ui
