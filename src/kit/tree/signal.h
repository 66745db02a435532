#pragma once

#include "kit/tree/lifetime.h"
#include "kit/tree/waiter.h"

#include <functional>
#include <memory>
#include <optional>
#include <tuple>
#include <type_traits>
#include <vector>

namespace kit {

namespace detail {

struct Listener {
    int id = 0; // 0: disconnected
    bool owned = false;
    Life owner;

    bool heard() const { return id && (!owned || owner); }
};

/// How a routine keeps an argument: objects that are told by reference stay where they are.
template <class T>
using Kept =
    std::conditional_t<std::is_lvalue_reference_v<T>,
                       std::reference_wrapper<std::remove_reference_t<T>>, std::decay_t<T>>;

template <class... Args> struct Received {
    using type = std::optional<std::tuple<Kept<Args>...>>;
};
template <class T> struct Received<T> {
    using type = std::optional<Kept<T>>;
};
template <> struct Received<> {
    using type = bool;
};

/// Who listens to a signal, whatever its arguments.
struct Listeners {
    Listener* find(int id) const; // null: long gone
    bool any_heard() const;
    int add(std::shared_ptr<Listener> listener); // returns its id
    void sweep(); // forgets who was disconnected, unless a call is under way
    void disconnect_all() const;

    std::vector<std::shared_ptr<Listener>> entries;
    int last_id = 0;
    int depth = 0; // calls under way
};

} // namespace detail

/// Cuts one listener off. Keeping it is optional: a connection also ends with either side.
class Connection {
public:
    Connection() = default;
    Connection(std::weak_ptr<detail::Listeners> signal, int id)
        : signal_(std::move(signal)), id_(id)
    {
    }

    void disconnect();
    bool connected() const;

private:
    std::weak_ptr<detail::Listeners> signal_;
    int id_ = 0;
};

/// Tells whoever listens that something happened. Listeners are called in the order in which they
/// were connected; during a call they may connect, disconnect and free whatever they like, the
/// sender too.
///
///     Signal<int> card_dropped;
///     zone.card_dropped.connect(this, [this](int index) { convert(index); });
///     zone.card_dropped.connect(this, &BattleView::convert);
///     const std::optional<int> index = co_await zone.card_dropped; // none: the zone is gone
///
/// A listener may take fewer arguments than the signal sends: none, or the first ones.
template <class... Args> class Signal {
public:
    Signal() = default;
    Signal(const Signal&) = delete;
    Signal& operator=(const Signal&) = delete;

    /// Lasts until `owner` or the signal is gone. `listener` is callable, or a member of the owner.
    template <class Owner, class F> Connection connect(Owner* owner, F&& listener)
    {
        detail::Listener entry{0, true, Life(*owner)};
        if constexpr (std::is_member_function_pointer_v<std::decay_t<F>>)
            return insert(std::move(entry), [owner, listener](const Args&... args) {
                call([&](auto&&... some) -> decltype((owner->*listener)(
                                             some...)) { return (owner->*listener)(some...); },
                     args...);
            });
        else
            return insert(std::move(entry), adapted(std::forward<F>(listener)));
    }
    /// Lasts as long as the signal.
    template <class F> Connection connect(F&& listener)
    {
        return insert({}, adapted(std::forward<F>(listener)));
    }

    void emit(const Args&... args)
    {
        if (!state_)
            return;
        const std::shared_ptr<State> state = state_; // outlives a listener that destroys the signal
        while (state->receivers)
            state->receivers->hear(args...);
        ++state->depth;
        const size_t count = state->entries.size();
        for (size_t i = 0; i < count; ++i)
            if (state->entries[i]->heard()) {
                const std::shared_ptr<detail::Listener> entry = state->entries[i];
                static_cast<Entry&>(*entry).call(args...);
            }
        --state->depth;
        state->sweep();
    }

    bool has_listeners() const { return state_ && (state_->any_heard() || state_->receivers); }

    void disconnect_all()
    {
        if (state_)
            state_->disconnect_all();
    }

    ~Signal()
    {
        disconnect_all();
        while (state_ && state_->receivers)
            state_->receivers->miss();
    }

    /// What `co_await signal` gives: whether it fired, its value, or its values; false or none when
    /// the signal is gone instead.
    using Received = typename detail::Received<Args...>::type;

    /// Hears the signal once: its next firing, or its end.
    class Receiver {
    public:
        Receiver() = default;
        Receiver(const Receiver&) = delete;
        ~Receiver() { unhook(); }

    protected:
        void hook(Signal& signal)
        {
            link_ = &signal.state()->receivers;
            while (*link_)
                link_ = &(*link_)->next_;
            *link_ = this;
        }
        bool hooked() const { return link_ != nullptr; }
        virtual void received() = 0;

        Received value_{};

    private:
        friend class Signal;

        void unhook()
        {
            if (!link_)
                return;
            *link_ = next_;
            if (next_)
                next_->link_ = link_;
            link_ = nullptr;
        }
        void hear(const Args&... args)
        {
            if constexpr (sizeof...(Args) == 0)
                value_ = true;
            else
                value_.emplace(args...);
            miss();
        }
        void miss()
        {
            unhook();
            received();
        }

        Receiver* next_ = nullptr;
        Receiver** link_ = nullptr; // what points to this one
    };

    class Waiting : public Receiver, public Waiter {
    public:
        explicit Waiting(Signal& signal) : signal_(signal) {}
        bool await_ready() const { return false; }
        template <class Promise> void await_suspend(std::coroutine_handle<Promise> here)
        {
            this->stop_at(here);
            this->hook(signal_);
        }
        Received await_resume() { return std::move(this->value_); }

    private:
        void received() override { this->wake(); }
        Signal& signal_;
    };

    Waiting operator co_await() { return Waiting(*this); }

private:
    struct Entry : detail::Listener {
        std::function<void(const Args&...)> call;
    };
    struct State : detail::Listeners {
        Receiver* receivers = nullptr;
    };

    /// Calls with as many arguments as the listener takes.
    template <class F, class... Some> static void call(F&& f, Some&... args)
    {
        if constexpr (std::is_invocable_v<F, Some&...>) {
            f(args...);
        } else {
            static_assert(sizeof...(Some) > 0,
                          "the listener takes something that the signal does not send");
            call_with_first(f, std::tie(args...), std::make_index_sequence<sizeof...(Some) - 1>());
        }
    }
    template <class F, class Tuple, size_t... I>
    static void call_with_first(F&& f, const Tuple& all, std::index_sequence<I...>)
    {
        call(f, std::get<I>(all)...);
    }
    template <class F> static std::function<void(const Args&...)> adapted(F&& listener)
    {
        return [f = std::forward<F>(listener)](const Args&... args) mutable { call(f, args...); };
    }

    std::shared_ptr<State>& state()
    {
        if (!state_)
            state_ = std::make_shared<State>();
        return state_;
    }

    Connection insert(detail::Listener listener, std::function<void(const Args&...)> call)
    {
        const int id =
            state()->add(std::make_shared<Entry>(Entry{std::move(listener), std::move(call)}));
        return Connection(state_, id);
    }

    std::shared_ptr<State> state_;
};

/// Catches a signal that may fire before anyone waits for it.
///
///     Latch done(effect.finished);
///     …
///     co_await done;
template <class... Args> class Latch : private Signal<Args...>::Receiver {
public:
    explicit Latch(Signal<Args...>& signal) { this->hook(signal); }

    bool fired() const { return bool(this->value_); }

    class Waiting : public Waiter {
    public:
        explicit Waiting(Latch& latch) : latch_(latch) {}
        bool await_ready() const { return !latch_.hooked(); }
        template <class Promise> void await_suspend(std::coroutine_handle<Promise> here)
        {
            stop_at(here);
            latch_.waiters_.join(*this);
        }
        const typename Signal<Args...>::Received& await_resume() { return latch_.value_; }

    private:
        Latch& latch_;
    };
    Waiting operator co_await() { return Waiting(*this); }

private:
    void received() override { waiters_.wake_all(); }

    WaitList waiters_;
};

} // namespace kit
