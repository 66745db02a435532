#pragma once

#include "kit/tree/routine.h"

#include <cstdint>
#include <vector>

namespace kit {

struct TweenState;

/// Moves time on: wakes routines in the order of their times and steps the tweens. One belongs to
/// the tree; tests step it through `Tree::step`.
class Scheduler {
public:
    ~Scheduler();

    /// Game time in seconds, as the code that runs right now sees it: inside a routine the moment
    /// at which its wait was over, which may lie before the end of the frame.
    double now() const { return now_; }
    double real_now() const { return real_end_; }
    Strand* running() const { return running_; }

    /// `seconds` of game time and of the player's time.
    void advance(double seconds, double real_seconds);
    /// Lets everyone go on who was woken since, without moving time.
    void settle();
    void frame_drawn() { drawn_.wake_all(); }

    void wake(Waiter& waiter) { wake_at(waiter, now_, false); }
    void wake_at(Waiter& waiter, double time, bool real);
    void cancel(Waiter& waiter);
    void next_frame(frames::Waiting& waiter) { next_frame_.join(waiter); }
    void after_drawing(Waiter& waiter) { drawn_.join(waiter); }

    void add(std::shared_ptr<TweenState> tween);

private:
    friend class Strand;

    struct Alarm {
        double time = 0;
        uint64_t order = 0;
        Waiter* waiter = nullptr; // null: cancelled
        bool game = true;         // the time is game time
        bool later_than(const Alarm& other) const
        {
            return time != other.time ? time > other.time : order > other.order;
        }
    };
    class Alarms {
    public:
        void push(const Alarm& alarm);
        bool pop_until(double time, Alarm& alarm);
        bool cancel(const Waiter& waiter);

    private:
        std::vector<Alarm> heap_;
    };

    void step_tween(size_t index, double seconds);
    void resume(Waiter& waiter);

    double now_ = 0;
    double end_ = 0; // of the present frame
    double real_end_ = 0;
    uint64_t order_ = 0;
    Strand* running_ = nullptr;
    Alarms game_;
    Alarms real_;
    WaitList next_frame_;
    WaitList drawn_;
    std::vector<std::shared_ptr<TweenState>>
        tweens_;         // in the order of their making: the newest wins
    size_t stepped_ = 0; // tweens that have had their share of this frame
};

} // namespace kit
