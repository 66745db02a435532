/*
 * Moves game and real time forward and resumes routines whose wait is over. advance() counts down
 * the frame waiters, steps the tweens and calls settle(), which resumes due alarms, earliest first
 * in each heap. Waking a waiter resumes nothing by itself: it queues an alarm for the present
 * moment, which settle() picks up. While a routine or the end of a tween runs, now_ may lie before
 * end_.
 */
#include "kit/tree/scheduler.h"

#include "kit/tree/tree.h"
#include "kit/tree/tween_state.h"

#include <algorithm>

namespace kit {

void Waiter::leave()
{
    if (after_) {
        before_->after_ = after_;
        after_->before_ = before_;
        before_ = after_ = nullptr;
    }
    if (timed_)
        tree().scheduler().cancel(*this);
}

void Waiter::wake()
{
    leave();
    tree().scheduler().wake(*this);
}

void WaitList::join(Waiter& waiter)
{
    waiter.before_ = head_.before_;
    waiter.after_ = &head_;
    head_.before_->after_ = &waiter;
    head_.before_ = &waiter;
}

void Scheduler::Alarms::push(const Alarm& alarm)
{
    heap_.push_back(alarm);
    std::push_heap(heap_.begin(), heap_.end(),
                   [](const Alarm& a, const Alarm& b) { return a.later_than(b); });
}

bool Scheduler::Alarms::pop_until(double time, Alarm& alarm)
{
    // Cancelled alarms at the front are dropped whatever their time; a live one comes out only
    // when it is due.
    while (!heap_.empty() && (!heap_.front().waiter || heap_.front().time <= time)) {
        alarm = heap_.front();
        std::pop_heap(heap_.begin(), heap_.end(),
                      [](const Alarm& a, const Alarm& b) { return a.later_than(b); });
        heap_.pop_back();
        if (alarm.waiter)
            return true;
    }
    return false;
}

bool Scheduler::Alarms::cancel(const Waiter& waiter)
{
    for (Alarm& alarm : heap_)
        if (alarm.waiter == &waiter) {
            // Only the waiter is cleared: time and order stay, so the heap remains valid.
            alarm.waiter = nullptr;
            return true;
        }
    return false;
}

Scheduler::~Scheduler() = default;

void Scheduler::wake_at(Waiter& waiter, double time, bool real)
{
    waiter.timed_ = true;
    (real ? real_ : game_).push({time, ++order_, &waiter, !real});
}

void Scheduler::cancel(Waiter& waiter)
{
    waiter.timed_ = false;
    if (!game_.cancel(waiter))
        real_.cancel(waiter);
}

void Scheduler::add(std::shared_ptr<TweenState> tween)
{
    tween->born = now_;
    tweens_.push_back(std::move(tween));
}

void Scheduler::advance(double seconds, double real_seconds)
{
    end_ += seconds;
    real_end_ += real_seconds;
    now_ = end_;
    for (Waiter* waiter = next_frame_.first(); waiter;) {
        // Taken before wake(), which unlinks the waiter and clears its links.
        Waiter* const next = next_frame_.after(*waiter);
        if (--static_cast<frames::Waiting*>(waiter)->left_ <= 0)
            waiter->wake();
        waiter = next;
    }
    stepped_ = tweens_.size();
    for (size_t i = 0; i < stepped_; ++i)
        step_tween(i, seconds);
    settle();
    std::erase_if(tweens_, [](const auto& tween) { return tween->done; });
    stepped_ = tweens_.size();
}

void Scheduler::step_tween(size_t index, double seconds)
{
    const std::shared_ptr<TweenState> tween = tweens_[index]; // the list may grow meanwhile
    double left = 0;
    if (tween->done || !tween->advance(seconds, left))
        return;
    // left is the time the tween did not use: with end_ at 10 and 0.25 left, its end runs at 9.75.
    now_ = end_ - left;
    tween->end(bool(tween->owner));
    now_ = end_;
}

void Scheduler::settle()
{
    const double end = end_;
    for (;;) {
        Alarm alarm;
        // The heaps are asked again after each resume, as a routine may set an alarm that is
        // already due. Due game alarms go before real ones.
        while (game_.pop_until(end, alarm) || real_.pop_until(real_end_, alarm)) {
            now_ = alarm.game ? alarm.time : end;
            resume(*alarm.waiter);
        }
        now_ = end;
        if (stepped_ >= tweens_.size())
            return;
        // Born inside this frame: they get what is left of it.
        const size_t index = stepped_++;
        // A tween born at 9.75 in a frame that ends at 10 is stepped by 0.25.
        if (const double share = end - tweens_[index]->born; share > 0)
            step_tween(index, share);
    }
}

void Scheduler::resume(Waiter& waiter)
{
    // The alarm has already left its heap, so leave() need not search for it.
    waiter.timed_ = false;
    // A routine of a freed node stays where it is until the node takes it along.
    if (waiter.strand_->owner().is_alive())
        waiter.strand_->go_on(waiter.place_);
}

} // namespace kit
