#pragma once

#include <coroutine>
#include <exception>
#include <optional>
#include <utility>

namespace run {

/// Runs flows that await each other. When one asks the player, `next` stays empty and `go` returns;
/// the answer sets it again. A loop, since on the web no coroutine can jump into another.
struct Runner {
    std::coroutine_handle<> next;

    void go()
    {
        while (next)
            std::exchange(next, {}).resume();
    }
};

struct FlowPromise {
    Runner* runner = nullptr;
    std::coroutine_handle<> caller; // goes on when this flow is over

    struct Last : std::suspend_always {
        template <class Promise>
        void await_suspend(std::coroutine_handle<Promise> here) const noexcept
        {
            here.promise().runner->next = here.promise().caller;
        }
    };
    std::suspend_always initial_suspend() const noexcept { return {}; }
    Last final_suspend() const noexcept { return {}; }
    [[noreturn]] void unhandled_exception() const { std::terminate(); }
};

template <class T> struct FlowResult : FlowPromise {
    std::optional<T> value;

    void return_value(T result) { value = std::move(result); }
    T take() { return std::move(*value); }
};
template <> struct FlowResult<void> : FlowPromise {
    void return_void() {}
    void take() {}
};

/// Rules that stop to ask. Await them where you call them: `co_await ShopVisit(core).stay();`
/// From a variable it does not compile: the object behind the flow would be gone.
template <class T = void> class [[nodiscard]] Flow {
public:
    struct promise_type : FlowResult<T> {
        Flow get_return_object() { return Flow(Code::from_promise(*this)); }
    };
    using Code = std::coroutine_handle<promise_type>;

    Flow() = default;
    Flow(Flow&& other) noexcept : code_(std::exchange(other.code_, {})) {}
    Flow& operator=(Flow other) noexcept
    {
        std::swap(code_, other.code_);
        return *this;
    }
    ~Flow()
    {
        if (code_)
            code_.destroy();
    }

    /// Only the outermost one; all others are awaited.
    void start(Runner& runner)
    {
        code_.promise().runner = &runner;
        runner.next = code_;
        runner.go();
    }
    bool done() const { return !code_ || code_.done(); }

    struct Waiting {
        Code code;

        bool await_ready() const { return false; }
        template <class Promise> void await_suspend(std::coroutine_handle<Promise> caller)
        {
            FlowPromise& mine = code.promise();
            mine.runner = caller.promise().runner;
            mine.caller = caller;
            mine.runner->next = code;
        }
        T await_resume() { return code.promise().take(); }
    };
    Waiting operator co_await() && { return {code_}; }

private:
    explicit Flow(Code code) : code_(code) {}

    Code code_;
};

} // namespace run
