#pragma once

#include "kit/tree/signal.h"

#include <memory>
#include <utility>

namespace kit {

class Node;
template <class T> class Task;

/// A chain of coroutines of which the innermost runs. Screens use `Task` and `Routine`.
class Strand : public std::enable_shared_from_this<Strand> {
public:
    Strand(Node& owner, float speed) : owner_(&owner), speed_(speed) {}
    ~Strand();

    /// Runs the task up to its first wait.
    static std::shared_ptr<Strand> start(Node& owner, float speed, Task<void> task);
    void go_on(std::coroutine_handle<> place);
    /// Never resumes. Code that is running right now gets as far as its next wait.
    void stop();

    Node& owner() const { return *owner_; }
    float speed() const { return speed_; }
    bool done() const { return done_; }
    bool finished() const { return finished_; }

    std::coroutine_handle<> next; // runs when the present one stands still
    WaitList waiters;

private:
    void end();

    Node* owner_;
    float speed_;
    std::coroutine_handle<> first_;
    bool running_ = false;
    bool stopped_ = false;
    bool done_ = false;
    bool finished_ = false;
};

/// A routine that was started: ask it, stop it, or wait for its end. Letting go of it changes
/// nothing.
class Routine {
public:
    Routine() = default;
    explicit Routine(std::shared_ptr<Strand> strand) : strand_(std::move(strand)) {}

    bool running() const { return strand_ && !strand_->done(); }
    void stop()
    {
        if (strand_)
            strand_->stop();
    }

    class Waiting : public Waiter {
    public:
        explicit Waiting(std::shared_ptr<Strand> strand) : awaited_(std::move(strand)) {}
        bool await_ready() const { return !awaited_ || awaited_->done(); }
        template <class Promise> void await_suspend(std::coroutine_handle<Promise> here)
        {
            stop_at(here);
            awaited_->waiters.join(*this);
        }
        /// False when it was stopped, or its owner is gone.
        bool await_resume() const { return awaited_ && awaited_->finished(); }

    private:
        std::shared_ptr<Strand> awaited_;
    };
    Waiting operator co_await() const { return Waiting(strand_); }

private:
    std::shared_ptr<Strand> strand_;
};

namespace detail {

struct PromiseBase {
    Strand* strand = nullptr;
    std::coroutine_handle<> caller;

    struct Last {
        bool await_ready() const noexcept { return false; }
        template <class Promise>
        void await_suspend(std::coroutine_handle<Promise> here) const noexcept
        {
            PromiseBase& promise = here.promise();
            promise.strand->next = promise.caller;
        }
        void await_resume() const noexcept {}
    };

    std::suspend_always initial_suspend() const noexcept { return {}; }
    Last final_suspend() const noexcept { return {}; }
    [[noreturn]] void unhandled_exception() const { std::terminate(); }

    static void* operator new(size_t size);
    static void operator delete(void* frame, size_t size);
};

template <class T> struct Promise : PromiseBase {
    std::optional<T> value;
    template <class U> void return_value(U&& result) { value.emplace(std::forward<U>(result)); }
    T take() { return std::move(*value); }
};
template <> struct Promise<void> : PromiseBase {
    void return_void() const {}
    void take() const {}
};

} // namespace detail

/// A piece of direction written as it happens:
///
///     Task<> OpeningView::logo()
///     {
///         co_await tween(*logo_).opacity(1, LOGO_IN_SEC);
///         co_await wait(LOGO_HOLD_SEC);
///         finished.emit();
///     }
///
/// It does nothing until it is awaited by another one or started by a node: `start(logo())`. The
/// node that starts it owns it: when the node goes, the routine never goes on. Take values and weak
/// handles as parameters, references only to parts of the owner. A lambda that is a coroutine must
/// not capture anything: its captures are gone after the first wait; pass parameters.
template <class T = void> class [[nodiscard]] Task {
public:
    struct promise_type : detail::Promise<T> {
        Task get_return_object()
        {
            return Task(std::coroutine_handle<promise_type>::from_promise(*this));
        }
    };

    Task(Task&& other) noexcept : code_(std::exchange(other.code_, {})) {}
    Task& operator=(Task&& other) noexcept
    {
        std::swap(code_, other.code_);
        return *this;
    }
    ~Task()
    {
        if (code_)
            code_.destroy();
    }

    bool await_ready() const { return false; }
    template <class Promise> void await_suspend(std::coroutine_handle<Promise> caller)
    {
        detail::PromiseBase& mine = code_.promise();
        mine.strand = caller.promise().strand;
        mine.caller = caller;
        mine.strand->next = code_;
    }
    T await_resume() { return code_.promise().take(); }

private:
    friend class Strand;

    explicit Task(std::coroutine_handle<promise_type> code) : code_(code) {}

    std::coroutine_handle<promise_type> code_;
};

/// Game seconds, divided by the routine's own speed. 0 or less goes on at once, without a frame
/// between. What a wait ends too late, because frames are coarse, the next one gets back.
struct wait {
    explicit wait(double seconds) : seconds(seconds) {}
    double seconds;

    class Waiting : public Waiter {
    public:
        Waiting(double seconds, bool real) : seconds_(seconds), real_(real) {}
        bool await_ready() const { return seconds_ <= 0; }
        template <class Promise> void await_suspend(std::coroutine_handle<Promise> here)
        {
            stop_at(here);
            begin();
        }
        void await_resume() const {}

    private:
        void begin();
        double seconds_;
        bool real_;
    };
    Waiting operator co_await() const { return Waiting(seconds, false); }
};

/// Seconds on the player's clock: no time factor or speed changes them.
struct wait_real {
    explicit wait_real(double seconds) : seconds(seconds) {}
    double seconds;
    wait::Waiting operator co_await() const { return wait::Waiting(seconds, true); }
};

/// Goes on in a later frame: `co_await next_frame()`, `co_await frames(3)`.
struct frames {
    explicit frames(int count) : count(count) {}
    int count;

    class Waiting : public Waiter {
    public:
        explicit Waiting(int count) : left_(count) {}
        bool await_ready() const { return left_ <= 0; }
        template <class Promise> void await_suspend(std::coroutine_handle<Promise> here)
        {
            stop_at(here);
            begin();
        }
        void await_resume() const {}

    private:
        friend class Scheduler;
        void begin();
        int left_;
    };
    Waiting operator co_await() const { return Waiting(count); }
};
inline frames next_frame()
{
    return frames(1);
}

/// Goes on when the present frame is on the screen, or would be if there were one.
struct frame_drawn {
    class Waiting : public Waiter {
    public:
        bool await_ready() const { return false; }
        template <class Promise> void await_suspend(std::coroutine_handle<Promise> here)
        {
            stop_at(here);
            begin();
        }
        void await_resume() const {}

    private:
        void begin();
    };
    Waiting operator co_await() const { return {}; }
};

/// Runs several things side by side inside the routine that awaits it. See `all_of` and `first_of`.
class Together {
public:
    Together(size_t needed, std::vector<Task<>> parts) : needed_(needed), parts_(std::move(parts))
    {
    }

    class Waiting : public Waiter {
    public:
        Waiting(size_t needed, std::vector<Task<>> parts)
            : needed_(needed), parts_(std::move(parts))
        {
        }
        ~Waiting();
        bool await_ready() const { return needed_ == 0; }
        template <class Promise> bool await_suspend(std::coroutine_handle<Promise> here)
        {
            stop_at(here);
            return begin();
        }
        int await_resume() const { return first_; }

    private:
        bool begin();
        static Task<> watch(Waiting& group, int index, Task<> part);

        size_t needed_;
        std::vector<Task<>> parts_;
        std::vector<std::shared_ptr<Strand>> strands_;
        int first_ = -1;
        bool waiting_ = false;
    };
    Waiting operator co_await() && { return Waiting(needed_, std::move(parts_)); }

private:
    size_t needed_;
    std::vector<Task<>> parts_;
};

namespace detail {

template <class Awaited> Task<> as_task(Awaited awaited)
{
    co_await std::forward<Awaited>(awaited);
}

template <class... Awaited> std::vector<Task<>> as_tasks(Awaited&&... awaited)
{
    std::vector<Task<>> tasks;
    tasks.reserve(sizeof...(awaited));
    (tasks.push_back(as_task<Awaited>(std::forward<Awaited>(awaited))), ...);
    return tasks;
}

} // namespace detail

/// Waits for everything: `co_await all_of(show_cards(), wait(0.5), popup.closed)`.
template <class... Awaited> Together all_of(Awaited&&... awaited)
{
    return {sizeof...(awaited), detail::as_tasks(std::forward<Awaited>(awaited)...)};
}
inline Together all_of(std::vector<Task<>> tasks)
{
    const size_t count = tasks.size();
    return {count, std::move(tasks)};
}

/// Waits for whatever comes first and drops the rest. Gives its place in the list, from 0.
template <class... Awaited> Together first_of(Awaited&&... awaited)
{
    return {1, detail::as_tasks(std::forward<Awaited>(awaited)...)};
}

} // namespace kit
