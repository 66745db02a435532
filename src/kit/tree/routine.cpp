/*
 * Runs coroutines as strands and ties their waits to the scheduler. A coroutine that awaits a task
 * or finishes only leaves a handle in the strand's `next`; the loop in `go_on` resumes it, until
 * none is left because the strand waits or is done. Frames come from a pool without locks, so all
 * of this belongs on one thread.
 */
#include "kit/tree/routine.h"

#include "kit/tree/tree.h"

namespace kit {

namespace {

/// Frames of finished routines, kept by size: effects start hundreds of them a second.
class FramePool {
public:
    static constexpr size_t STEP = 64;
    static constexpr size_t SIZES = 32;

    void* take(size_t size)
    {
        // Rounded up to whole steps: 130 bytes take place 3, a block of 192. From place 32 on,
        // blocks go straight to the heap.
        const size_t place = (size + STEP - 1) / STEP, whole_size = place * STEP;
        if (place >= SIZES || !free_[place])
            return ::operator new(whole_size);
        return std::exchange(free_[place], free_[place]->next);
    }
    void put(void* frame, size_t size)
    {
        const size_t place = (size + STEP - 1) / STEP;
        if (place >= SIZES)
            ::operator delete(frame);
        else
            free_[place] = new (frame) Free{free_[place]};
    }
    ~FramePool()
    {
        for (Free*& first : free_)
            while (first)
                ::operator delete(std::exchange(first, first->next));
    }

private:
    struct Free {
        Free* next;
    };
    Free* free_[SIZES] = {};
};

FramePool& frame_pool()
{
    static FramePool pool;
    return pool;
}

} // namespace

void* detail::PromiseBase::operator new(size_t size)
{
    return frame_pool().take(size);
}
void detail::PromiseBase::operator delete(void* frame, size_t size)
{
    frame_pool().put(frame, size);
}

std::shared_ptr<Strand> Strand::start(Node& owner, float speed, Task<> task)
{
    const auto strand = std::make_shared<Strand>(owner, speed);
    owner.strands_.push_back(strand);
    task.code_.promise().strand = strand.get();
    strand->first_ = std::exchange(task.code_, {});
    strand->go_on(strand->first_);
    return strand;
}

Strand::~Strand()
{
    if (first_)
        first_.destroy();
}

void Strand::go_on(std::coroutine_handle<> place)
{
    // `end` drops the owner's reference, which may be the last other one.
    const auto keep = shared_from_this();
    Strand*& running = tree().scheduler().running_;
    Strand* const outer = std::exchange(running, this);
    running_ = true;
    for (next = place; next && !stopped_;)
        std::exchange(next, {}).resume();
    running_ = false;
    running = outer;
    // A strand stopped while running ends only here, since its frame must not be destroyed under
    // running code.
    if (stopped_ || first_.done())
        end();
}

void Strand::stop()
{
    if (done_ || stopped_)
        return;
    stopped_ = true;
    if (!running_)
        end();
}

void Strand::end()
{
    const auto keep = shared_from_this();
    done_ = true;
    finished_ = !stopped_;
    std::exchange(first_, {}).destroy();
    std::erase(owner_->strands_, keep);
    // Last, so that waiters find `done_` and `finished_` settled.
    waiters.wake_all();
}

void wait::Waiting::begin()
{
    Scheduler& scheduler = tree().scheduler();
    if (real_)
        scheduler.wake_at(*this, scheduler.real_now() + seconds_, true);
    else
        scheduler.wake_at(*this, scheduler.now() + seconds_ / strand().speed(), false);
}

void frames::Waiting::begin()
{
    tree().scheduler().next_frame(*this);
}
void frame_drawn::Waiting::begin()
{
    tree().scheduler().after_drawing(*this);
}

Together::Waiting::~Waiting()
{
    for (const auto& strand : strands_)
        strand->stop();
}

bool Together::Waiting::begin()
{
    // A part may finish inside `start`; once enough have, the rest never start. `waiting_` is
    // still false then, so `watch` wakes nobody and the awaiting routine simply goes on.
    for (size_t i = 0; i < parts_.size() && needed_; ++i)
        strands_.push_back(Strand::start(strand().owner(), strand().speed(),
                                         watch(*this, int(i), std::move(parts_[i]))));
    waiting_ = needed_ > 0;
    return waiting_;
}

Task<> Together::Waiting::watch(Waiting& group, int index, Task<> part)
{
    co_await part;
    if (group.first_ < 0)
        group.first_ = index;
    // If a further part ends after the count reached 0, the unsigned count wraps round, so there
    // is no second wake.
    if (--group.needed_ == 0 && group.waiting_)
        group.wake();
}

} // namespace kit
