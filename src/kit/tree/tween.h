#pragma once

#include "kit/drawing/color.h"
#include "kit/tree/ease.h"
#include "kit/tree/routine.h"

#include <functional>
#include <limits>

namespace kit {

class Control;
struct TweenState;

/// One number of a control that can be moved. Each moves on its own: several tweens may share a
/// control, and where two move the same number, the newer one wins.
enum class Channel : uint8_t {
    X,
    Y,
    WIDTH,
    HEIGHT,
    SCALE_X,
    SCALE_Y,
    ROTATION,
    OPACITY,
    TINT_R,
    TINT_G,
    TINT_B,
    TINT_A,
    OWN_TINT_R,
    OWN_TINT_G,
    OWN_TINT_B,
    OWN_TINT_A,
};

constexpr float INSTANT = std::numeric_limits<float>::infinity();

/// A motion. It begins by itself with the next step of time and ends with the control it was made
/// for. Steps run together until `then`:
///
///     tween(card).position(home, .1, QUAD_OUT).rotation(0, .1, QUAD_OUT).scale(1, .1, QUAD_OUT);
///     tween(mark).opacity(1, .2).then().opacity(0, .3).free();
///     const bool finished = co_await tween(*black_).opacity(1, BLACKOUT_SEC);
///
/// Seconds are game time. Start values are read when a step begins, unless `from` gives them.
class Tween {
public:
    Tween(Control& control, float speed);

    Tween& opacity(float to, double seconds, Ease ease = LINEAR)
    {
        return move(Channel::OPACITY, to, seconds, ease);
    }
    Tween& x(float to, double seconds, Ease ease = LINEAR)
    {
        return move(Channel::X, to, seconds, ease);
    }
    Tween& y(float to, double seconds, Ease ease = LINEAR)
    {
        return move(Channel::Y, to, seconds, ease);
    }
    Tween& position(Vec2 to, double seconds, Ease ease = LINEAR);
    Tween& size(Vec2 to, double seconds, Ease ease = LINEAR);
    Tween& scale(Vec2 to, double seconds, Ease ease = LINEAR);
    Tween& scale(float to, double seconds, Ease ease = LINEAR)
    {
        return scale(Vec2{to, to}, seconds, ease);
    }
    /// Radians.
    Tween& rotation(float to, double seconds, Ease ease = LINEAR)
    {
        return move(Channel::ROTATION, to, seconds, ease);
    }
    Tween& tint(const Color& to, double seconds, Ease ease = LINEAR);
    Tween& own_tint(const Color& to, double seconds, Ease ease = LINEAR);
    Tween& move(Channel channel, float to, double seconds, Ease ease = LINEAR);
    /// Calls `step` in each frame with the eased progress from 0 to 1, and surely with its end.
    Tween& run(double seconds, std::function<void(float progress)> step, Ease ease = LINEAR);

    /// For the step just added: where it starts, one value for each number it moves.
    Tween& from(float value) { return from({value}); }
    Tween& from(Vec2 value) { return from({value.x, value.y}); }
    Tween& from(const Color& value) { return from({value.r, value.g, value.b, value.a}); }
    /// For the step just added: starts that much later than its group.
    Tween& delay(double seconds);

    /// What follows starts when all before it has ended.
    Tween& then();
    Tween& pause(double seconds);
    /// After all before it.
    Tween& call(std::function<void()> f);
    /// After all before it the control itself goes.
    Tween& free();
    /// The steps that follow move another control.
    Tween& on(Control& other);
    /// Starts again after its end: `times` rounds in all, 0 for ever.
    Tween& loop(int times = 0);

    /// Times the speed it was made with; may change while it runs.
    Tween& speed(float factor);
    /// Stays where it is.
    void stop();
    /// Jumps to the end. All calls on the way are made.
    void finish();
    bool running() const;

    class Waiting : public Waiter {
    public:
        explicit Waiting(std::shared_ptr<TweenState> state) : state_(std::move(state)) {}
        bool await_ready() const;
        template <class Promise> void await_suspend(std::coroutine_handle<Promise> here)
        {
            stop_at(here);
            begin();
        }
        /// False when it was stopped or its control is gone.
        bool await_resume() const;

    private:
        void begin();
        std::shared_ptr<TweenState> state_;
    };
    Waiting operator co_await() const { return Waiting(state_); }

private:
    Tween& from(std::initializer_list<float> values);

    std::shared_ptr<TweenState> state_;
};

/// Runs at the speed of the routine that makes it.
Tween tween(Control& control);

} // namespace kit
