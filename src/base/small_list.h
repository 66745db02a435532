/*
 * A list that keeps up to N items in a buffer inside itself and changes to one heap block when it
 * outgrows that. capacity_ alone tells which member of the union is in use: N means the inner
 * room, more means the heap. Access goes through data(), which makes that choice, and growth
 * through reserve(). Items are moved as raw bytes; clear() and a smaller size keep the block.
 */
#pragma once

#include <cassert>
#include <cstring>
#include <initializer_list>
#include <type_traits>

namespace base {

/// A list of plain values with room for N of them inside itself. A battle is copied for every
/// preview; lists that rarely grow long are copied with it without asking for memory.
template <class T, int N> class SmallList {
    // memcpy and memmove stand in for constructors, and clear() drops items without destroying
    // them; that is right only for such types.
    static_assert(std::is_trivially_copyable_v<T> && std::is_trivially_destructible_v<T>);

public:
    SmallList() {}
    SmallList(std::initializer_list<T> items) { append(items.begin(), int(items.size())); }
    SmallList(const SmallList& other) { append(other.data(), other.size_); }
    SmallList(SmallList&& other) noexcept { take(other); }
    ~SmallList() { release(); }

    SmallList& operator=(const SmallList& other)
    {
        // Without this a list assigned to itself would set its own size to 0 and then append
        // nothing.
        if (this != &other) {
            // The block stays, so copying into the same list again asks for memory only when the
            // other is longer than the capacity.
            size_ = 0;
            append(other.data(), other.size_);
        }
        return *this;
    }

    SmallList& operator=(SmallList&& other) noexcept
    {
        if (this != &other) {
            release();
            take(other);
        }
        return *this;
    }

    int size() const { return size_; }
    bool empty() const { return size_ == 0; }
    T* data() { return capacity_ > N ? heap_ : room(); }
    const T* data() const { return capacity_ > N ? heap_ : room(); }
    T* begin() { return data(); }
    T* end() { return data() + size_; }
    const T* begin() const { return data(); }
    const T* end() const { return data() + size_; }
    T& front() { return (*this)[0]; }
    const T& front() const { return (*this)[0]; }
    T& back() { return (*this)[size_ - 1]; }
    const T& back() const { return (*this)[size_ - 1]; }

    T& operator[](int index)
    {
        assert(index >= 0 && index < size_);
        return data()[index];
    }
    const T& operator[](int index) const
    {
        assert(index >= 0 && index < size_);
        return data()[index];
    }

    void push_back(const T& item)
    {
        const T copy = item; // may stand in this very list
        reserve(size_ + 1);
        data()[size_++] = copy;
    }

    // `items` must not point into this list: reserve() may free the block they lie in before they
    // are copied.
    void append(const T* items, int count)
    {
        if (count == 0)
            return;
        reserve(size_ + count);
        std::memcpy(static_cast<void*>(data() + size_), items, sizeof(T) * size_t(count));
        size_ += count;
    }

    // `index` may equal size(). Inserting 9 at 1 into {5, 6}: push_back gives {5, 6, 9}, moving
    // one item up gives {5, 6, 6}, and the copy makes it {5, 9, 6}.
    void insert(int index, const T& item)
    {
        push_back(item);
        // Read back before the memmove overwrites the last place. `item` itself may have stood in
        // a block that push_back has freed.
        const T copy = back();
        T* at = data() + index;
        std::memmove(static_cast<void*>(at + 1), at, sizeof(T) * size_t(size_ - 1 - index));
        *at = copy;
    }

    // Closes the gap and keeps the order: taking 0 from {5, 6, 7} moves two items and leaves {6,
    // 7}.
    T take_at(int index)
    {
        const T item = (*this)[index];
        T* at = data() + index;
        std::memmove(static_cast<void*>(at), at + 1, sizeof(T) * size_t(size_ - 1 - index));
        --size_;
        return item;
    }

    void resize(int size, const T& fill = T())
    {
        reserve(size);
        for (int i = size_; i < size; ++i)
            data()[i] = fill;
        size_ = size;
    }

    void clear() { size_ = 0; }

    int index_of(const T& item) const
    {
        for (int i = 0; i < size_; ++i)
            if (data()[i] == item)
                return i;
        return -1;
    }
    bool contains(const T& item) const { return index_of(item) >= 0; }

    /// Takes out the first item equal to this one. Returns whether there was one.
    bool remove(const T& item)
    {
        const int index = index_of(item);
        if (index >= 0)
            take_at(index);
        return index >= 0;
    }

    bool operator==(const SmallList& other) const
    {
        if (size_ != other.size_)
            return false;
        for (int i = 0; i < size_; ++i)
            if (!(data()[i] == other.data()[i]))
                return false;
        return true;
    }

private:
    T* room() { return reinterpret_cast<T*>(room_); }
    const T* room() const { return reinterpret_cast<const T*>(room_); }

    void reserve(int wanted)
    {
        if (wanted <= capacity_)
            return;
        // At least doubles, so that many single items cause few copies: with N = 4 a fifth item
        // gives room for 8, an append that needs 20 gets just 20.
        const int capacity = wanted > capacity_ * 2 ? wanted : capacity_ * 2;
        T* const grown = static_cast<T*>(::operator new(sizeof(T) * size_t(capacity)));
        std::memcpy(static_cast<void*>(grown), data(), sizeof(T) * size_t(size_));
        // Only after the copy, which still reads the old place. heap_ shares its bytes with room_,
        // so setting it earlier would overwrite the first items.
        release();
        heap_ = grown;
        capacity_ = capacity;
    }

    void release()
    {
        if (capacity_ > N)
            ::operator delete(heap_);
        capacity_ = N;
    }

    // A block held by this list must be released before. That of `other` changes hands, so `other`
    // goes back to its empty room and its destructor frees nothing.
    void take(SmallList& other)
    {
        size_ = other.size_;
        capacity_ = other.capacity_;
        if (capacity_ > N)
            heap_ = other.heap_;
        else
            std::memcpy(room_, other.room_, sizeof(T) * size_t(size_));
        other.size_ = 0;
        other.capacity_ = N;
    }

    int size_ = 0;
    int capacity_ = N;
    union {
        alignas(T) unsigned char room_[sizeof(T) * N];
        T* heap_;
    };
};

} // namespace base
