#pragma once

#include <coroutine>

namespace kit {

class Strand;

/// The place at which a routine stands still until something wakes it. Lives in the routine's own
/// frame, so a routine that is destroyed while it waits takes itself off every list.
class Waiter {
public:
    Waiter() = default;
    Waiter(const Waiter&) = delete;
    Waiter& operator=(const Waiter&) = delete;
    ~Waiter() { leave(); }

    /// Goes on as soon as routines run again: later in this frame, never inside the caller.
    void wake();

    void leave();

protected:
    template <class Promise> void stop_at(std::coroutine_handle<Promise> here)
    {
        place_ = here;
        strand_ = here.promise().strand;
    }
    Strand& strand() const { return *strand_; }

private:
    friend class Scheduler;
    friend class WaitList;

    std::coroutine_handle<> place_;
    Strand* strand_ = nullptr;
    Waiter* before_ = nullptr; // on a list: the neighbours, or the list's head itself
    Waiter* after_ = nullptr;
    bool timed_ = false; // the scheduler holds it
};

/// Those who wait for the same thing, in the order in which they came.
class WaitList {
public:
    WaitList() { head_.before_ = head_.after_ = &head_; }
    WaitList(const WaitList&) = delete;
    ~WaitList() { wake_all(); }

    bool empty() const { return head_.after_ == &head_; }
    void join(Waiter& waiter);
    Waiter* first() { return after(head_); }
    Waiter* after(const Waiter& waiter)
    {
        return waiter.after_ == &head_ ? nullptr : waiter.after_;
    }
    void wake_all()
    {
        while (!empty())
            head_.after_->wake();
    }

private:
    Waiter head_;
};

} // namespace kit
