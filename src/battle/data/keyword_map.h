#pragma once

#include "base/small_list.h"
#include "battle/data/ids.h"

#include <algorithm>

namespace battle {

/// The keywords that a card, a unit or a hero carries, each with its number, in the order in which
/// they came. `Keywords` knows how a grant adds up; this only holds the result.
class KeywordMap {
public:
    struct Entry {
        KeywordId id = KeywordId::NONE;
        int value = 0;

        bool operator==(const Entry&) const = default;
    };

    /// 0 for a keyword that is not there.
    int value(KeywordId id) const
    {
        for (const Entry& entry : entries_)
            if (entry.id == id)
                return entry.value;
        return 0;
    }
    bool has(KeywordId id) const
    {
        for (const Entry& entry : entries_)
            if (entry.id == id)
                return true;
        return false;
    }

    void set(KeywordId id, int value)
    {
        for (Entry& entry : entries_)
            if (entry.id == id) {
                entry.value = value;
                return;
            }
        entries_.push_back({id, value});
    }
    void remove(KeywordId id)
    {
        for (int i = 0; i < entries_.size(); ++i)
            if (entries_[i].id == id) {
                entries_.take_at(i);
                return;
            }
    }
    /// Takes the keyword away at 0. Returns what is left.
    int lower(KeywordId id, int by = 1)
    {
        const int left = std::max(0, value(id) - by);
        if (left > 0)
            set(id, left);
        else
            remove(id);
        return left;
    }
    void clear() { entries_.clear(); }

    int size() const { return entries_.size(); }
    bool empty() const { return entries_.empty(); }
    const Entry* begin() const { return entries_.begin(); }
    const Entry* end() const { return entries_.end(); }

    bool operator==(const KeywordMap&) const = default;

private:
    base::SmallList<Entry, 6> entries_;
};

} // namespace battle
