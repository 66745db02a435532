/*
 * Plays timed motions of controls. The chained calls of a handle append steps to a state that it
 * shares with the scheduler. `add` places steps on the tween's own clock, `advance` moves that
 * clock and has `apply` set the steps that are due, and `end` closes the tween once and wakes the
 * routines that wait for it. `from` and `delay` work on the steps added last, so they must come
 * before the next ones are added.
 */
#include "kit/tree/tween.h"

#include "kit/tree/tree.h"
#include "kit/tree/tween_state.h"

namespace kit {

Tween::Tween(Control& control, float speed) : state_(std::make_shared<TweenState>())
{
    state_->owner = state_->target = control;
    state_->speed = state_->first_speed = speed;
    tree().scheduler().add(state_);
}

Tween tween(Control& control)
{
    const Strand* const routine = tree().scheduler().running();
    return Tween(control, routine ? routine->speed() : 1);
}

Tween& Tween::position(Vec2 to, double seconds, Ease ease)
{
    state_->add(Channel::X, {to.x, to.y}, seconds, ease);
    return *this;
}

Tween& Tween::size(Vec2 to, double seconds, Ease ease)
{
    state_->add(Channel::WIDTH, {to.x, to.y}, seconds, ease);
    return *this;
}

Tween& Tween::scale(Vec2 to, double seconds, Ease ease)
{
    state_->add(Channel::SCALE_X, {to.x, to.y}, seconds, ease);
    return *this;
}

Tween& Tween::tint(const Color& to, double seconds, Ease ease)
{
    state_->add(Channel::TINT_R, {to.r, to.g, to.b, to.a}, seconds, ease);
    return *this;
}

Tween& Tween::own_tint(const Color& to, double seconds, Ease ease)
{
    state_->add(Channel::OWN_TINT_R, {to.r, to.g, to.b, to.a}, seconds, ease);
    return *this;
}

Tween& Tween::move(Channel channel, float to, double seconds, Ease ease)
{
    state_->add(channel, {to}, seconds, ease);
    return *this;
}

Tween& Tween::run(double seconds, std::function<void(float)> f, Ease ease)
{
    move(Channel::X, 1, seconds, ease);
    state_->steps.back().run = std::move(f);
    return *this;
}

Tween& Tween::from(std::initializer_list<float> values)
{
    auto value = values.begin();
    for (size_t i = state_->last; i < state_->steps.size(); ++i) {
        TweenState::Step& step = state_->steps[i];
        step.from_given = true;
        step.from = *value;
        // When the values run out, the last one is used again: one number given to a scale of two
        // sets both.
        if (value + 1 != values.end())
            ++value;
        // A step that starts at once shows its start value now and not only with the next
        // `advance`. After `delay` the start is no longer 0, so the order of the two calls
        // matters.
        if (step.start == 0 && step.control && !step.run)
            step.control->channel(step.channel, step.from);
    }
    return *this;
}

Tween& Tween::delay(double seconds)
{
    for (size_t i = state_->last; i < state_->steps.size(); ++i) {
        TweenState::Step& step = state_->steps[i];
        step.start += seconds;
        // Delayed steps may outlast their group: .2 seconds with a delay of .1 end at .3, and a
        // `then` after them must start there.
        state_->length = std::max(state_->length, step.start + step.seconds);
    }
    return *this;
}

Tween& Tween::then()
{
    state_->group = state_->length;
    return *this;
}

Tween& Tween::pause(double seconds)
{
    state_->group = state_->length = state_->length + seconds;
    return *this;
}

Tween& Tween::call(std::function<void()> f)
{
    then().run(0, [f = std::move(f)](float) { f(); });
    return *this;
}

Tween& Tween::free()
{
    return call([control = state_->target] {
        if (control)
            control->free();
    });
}

Tween& Tween::on(Control& other)
{
    state_->target = other;
    return *this;
}

Tween& Tween::loop(int times)
{
    state_->rounds = times;
    return *this;
}

Tween& Tween::speed(float factor)
{
    // Counts from the first speed, so calls do not multiply: `speed(2)` twice is still double.
    state_->speed = state_->first_speed * factor;
    return *this;
}

void Tween::stop()
{
    state_->end(false);
}

void Tween::finish()
{
    if (state_->done)
        return;
    state_->rounds = 1;
    const float speed = std::exchange(state_->speed, INSTANT);
    double left = 0;
    if (state_->advance(0, left))
        state_->end(bool(state_->owner));
    state_->speed = speed;
}

bool Tween::running() const
{
    return !state_->done;
}

bool Tween::Waiting::await_ready() const
{
    // What takes no time does not cost its routine a frame either.
    if (!state_->done && state_->speed == INSTANT && state_->rounds) {
        double left = 0;
        if (state_->advance(0, left))
            state_->end(bool(state_->owner));
    }
    return state_->done;
}

void Tween::Waiting::begin()
{
    state_->waiters.join(*this);
}
bool Tween::Waiting::await_resume() const
{
    return state_->complete;
}

void TweenState::end(bool all)
{
    // The first end counts: if a callback stops the tween during `finish`, the later `end` changes
    // nothing and `complete` stays false.
    if (done)
        return;
    done = true;
    complete = all;
    waiters.wake_all();
}

void TweenState::add(Channel first, std::initializer_list<float> to, double seconds, Ease ease)
{
    last = steps.size();
    for (const float end : to) {
        Step step;
        step.control = target;
        step.channel = Channel(int(first) + int(steps.size() - last));
        step.ease = ease;
        step.to = end;
        step.start = group;
        step.seconds = seconds;
        steps.push_back(std::move(step));
    }
    length = std::max(length, group + seconds);
}

void TweenState::apply(Step& step)
{
    if (!step.begun) {
        step.begun = true;
        if (!step.from_given && !step.run && step.control) {
            // What was added in this frame stands nowhere yet.
            if (step.channel <= Channel::HEIGHT)
                tree().lay_out();
            step.from = step.control->channel(step.channel);
        }
    }
    const double passed = at - step.start;
    // The comparison comes first, so a step of 0 seconds or a clock at infinity gives 1 without a
    // division.
    const float progress = passed >= step.seconds ? 1 : float(passed / step.seconds);
    step.ended = progress >= 1;
    const float share = step.ended && step.ease != LINEAR ? 1 : eased(step.ease, progress);
    if (step.run) {
        // The call may add steps and so move the vector that `step` lies in. That is why `ended`
        // is set before it and `step` is not used after it.
        const auto run = step.run; // it may stop or change this tween
        run(share);
    } else if (step.control) {
        step.control->channel(step.channel, step.ended ? step.to : mix(step.from, step.to, share));
    }
}

bool TweenState::advance(double seconds, double& left)
{
    left = 0;
    if (done)
        return true;
    if (!owner) {
        left = seconds;
        return true;
    }
    at = speed == INSTANT ? INSTANT : at + seconds * speed;
    for (;;) {
        // Goes by index because a callback may add steps. The order matters when a frame crosses a
        // border: the earlier step first sets its final value, and the step after `then` reads
        // that as its start.
        for (size_t i = 0; i < steps.size(); ++i)
            if (!steps[i].ended && at >= steps[i].start) {
                apply(steps[i]);
                if (done || !owner)
                    return true;
            }
        if (at < length)
            return false;
        if (rounds == 1) {
            // Game time that was not needed: at .35 of a length of .3 and with speed 2, .025
            // seconds are left.
            left = speed == INSTANT || speed <= 0 ? 0 : (at - length) / speed;
            return true;
        }
        if (rounds)
            --rounds;
        // An endless tween that takes no time has one round a frame.
        const bool at_once = length <= 0 || at == INSTANT;
        at = at_once ? 0 : at - length;
        // Steps without `from` read their start again, from where the last round left the control.
        for (Step& step : steps)
            step.begun = step.ended = false;
        if (at_once && !rounds)
            return false;
    }
}

} // namespace kit
