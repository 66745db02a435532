#pragma once

namespace kit {

/// Base of all that weak handles and connections may watch: every node, and helpers of a screen
/// that listen to signals without being nodes.
class Watched {
public:
    Watched() = default;
    Watched(const Watched&) = delete;
    Watched& operator=(const Watched&) = delete;

    /// False from the moment the object is given up, which for a node is the call of `free()`.
    bool is_alive() const { return !ended_; }

protected:
    ~Watched() { end_life(); }
    /// From now on weak handles are empty and connections to this object silent.
    void end_life()
    {
        ended_ = true;
        if (life_) {
            life_->alive = false;
            release(life_);
            life_ = nullptr;
        }
    }

private:
    friend class Life;

    struct Record {
        int users = 1;
        bool alive = true;
    };
    static void release(Record* record)
    {
        if (--record->users == 0)
            delete record;
    }

    mutable Record* life_ = nullptr;
    bool ended_ = false;
};

/// Remembers whether a watched object is still there, without keeping it.
class Life {
public:
    Life() = default;
    explicit Life(const Watched& object)
    {
        if (object.ended_)
            return;
        if (!object.life_)
            object.life_ = new Watched::Record;
        record_ = object.life_;
        ++record_->users;
    }
    Life(const Life& other) : record_(other.record_)
    {
        if (record_)
            ++record_->users;
    }
    Life(Life&& other) noexcept : record_(other.record_) { other.record_ = nullptr; }
    Life& operator=(Life other) noexcept
    {
        Watched::Record* const mine = record_;
        record_ = other.record_;
        other.record_ = mine;
        return *this;
    }
    ~Life()
    {
        if (record_)
            Watched::release(record_);
    }

    explicit operator bool() const { return record_ && record_->alive; }

private:
    Watched::Record* record_ = nullptr;
};

/// A handle that turns empty when its object is given up. Test it after every wait.
template <class T> class Weak {
public:
    Weak() = default;
    Weak(T& object) : object_(&object), life_(object) {}
    Weak(T* object) : object_(object), life_(object ? Life(*object) : Life()) {}

    T* get() const { return life_ ? object_ : nullptr; }
    explicit operator bool() const { return bool(life_); }
    T* operator->() const { return get(); }
    T& operator*() const { return *get(); }
    bool operator==(const T* object) const { return get() == object; }

private:
    T* object_ = nullptr;
    Life life_;
};

} // namespace kit
