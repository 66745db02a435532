#pragma once

#include <cassert>
#include <memory>
#include <utility>
#include <vector>

namespace battle {

/// Things of one kind, named by the number they got when they were made. They stand in blocks that
/// never move, so a reference stays good while new ones are made.
template <class T, int BLOCK = 16> class Pool {
public:
    int size() const { return size_; }

    T& add(const T& value = T())
    {
        if (size_ == int(blocks_.size()) * BLOCK)
            blocks_.push_back(std::make_unique<T[]>(BLOCK));
        T& made = (*this)[size_++];
        made = value;
        return made;
    }

    T& operator[](int number) { return const_cast<T&>(std::as_const(*this)[number]); }
    const T& operator[](int number) const
    {
        const unsigned place = unsigned(number);
        return blocks_[place / BLOCK][place % BLOCK];
    }

    void clear() { size_ = 0; }

    void copy_from(const Pool& other)
    {
        match_size(other);
        for (int i = 0; i < size_; ++i)
            (*this)[i] = other[i];
    }

    /// Makes room for as many as `other` holds. What the places hold is for the caller to copy.
    void match_size(const Pool& other)
    {
        while (int(blocks_.size()) * BLOCK < other.size_)
            blocks_.push_back(std::make_unique<T[]>(BLOCK));
        size_ = other.size_;
    }

    Pool() = default;
    Pool(const Pool&) = delete;
    Pool& operator=(const Pool&) = delete;

private:
    std::vector<std::unique_ptr<T[]>> blocks_;
    int size_ = 0;
};

} // namespace battle
