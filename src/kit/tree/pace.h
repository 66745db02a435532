#pragma once

#include "kit/tree/tween.h"

namespace kit {

/// How fast a presentation plays: at normal speed, faster, skipped or at once. A battle, a pack
/// opening or a cut-in owns one, and its routines wait and move through it, so that one routine
/// serves all of these. Waits and tweens read it when they start.
///
///     co_await pace_.tween(card).opacity(1, .3);
///     co_await pace_.wait(.5);
class Pace {
public:
    static constexpr float SKIP_SPEED = 1000;

    Signal<> skipping_began;

    void speed(float factor) { speed_ = factor; }
    void skipping(bool on);
    /// Nothing takes any time.
    void instant(bool on) { instant_ = on; }

    float speed() const { return instant_ ? INSTANT : skipping_ ? SKIP_SPEED : speed_; }
    bool skipping() const { return skipping_; }
    bool instant() const { return instant_; }
    /// Bursts, shakes and sounds are left out.
    bool hurried() const { return instant_ || skipping_; }

    kit::wait wait(double seconds) const { return kit::wait(seconds / speed()); }
    /// Also ends when skipping begins.
    Task<> wait_or_skip(double seconds);
    Tween tween(Control& control) const { return Tween(control, speed()); }

private:
    float speed_ = 1;
    bool skipping_ = false;
    bool instant_ = false;
};

} // namespace kit
