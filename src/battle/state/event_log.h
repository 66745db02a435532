#pragma once

#include "battle/data/keyword_map.h"
#include "battle/state/events.h"
#include "battle/state/unit.h"

#include <span>
#include <vector>

namespace battle {

/// A unit as it was at one moment.
struct UnitInfo {
    UnitId id = NO_UNIT;
    const CardDef* card = nullptr;
    Side owner = Side::PLAYER;
    int8_t row = 0;
    int8_t column = 0;
    bool zombie = false;
    bool game_ender = false;
    bool copy = false;
    bool halved = false;
    bool alert_spawn = false;
    bool slow_charged = false;
    int hp = 0;
    int max_hp = 0;
    int atk = 0;
    Statuses statuses;
    MarkList abilities;
    KeywordMap keywords; // merged with those of its marks
};

/// All that has happened in a battle, in order. Units, lists and cells that events name stand in
/// the log's own arrays. A copied battle goes on counting where the original stood, but keeps only
/// what happens in the copy.
class EventLog {
public:
    /// Events ever recorded, those before a copy included; the next event's number.
    int count() const { return before_ + int(events_.size()); }
    const Event& operator[](int number) const { return events_[size_t(number - before_)]; }
    /// The events from that number on; in a copied battle, those of the copy.
    std::span<const Event> from(int number) const;

    const UnitInfo* unit(UnitRecord record) const
    {
        return record == UnitRecord::NONE ? nullptr : &units_[size_t(record)];
    }
    const UnitInfo* unit(const EventTarget& target) const { return unit(target.unit); }
    std::span<const EventTarget> list(const Entries<EventTarget>& entries) const
    {
        return part(targets_, entries);
    }
    std::span<const Cell> list(const Entries<Cell>& entries) const { return part(cells_, entries); }
    std::span<const int> list(const Entries<int>& entries) const { return part(numbers_, entries); }

    void add(const Event& event) { events_.push_back(event); }
    UnitRecord add(const UnitInfo& info);
    Entries<EventTarget> add(std::span<const EventTarget> targets)
    {
        return append(targets_, targets);
    }
    Entries<Cell> add(std::span<const Cell> cells) { return append(cells_, cells); }
    Entries<int> add(std::span<const int> numbers) { return append(numbers_, numbers); }

    /// Becomes the empty log of a copy that goes on from where `original` stands.
    void continue_from(const EventLog& original);

private:
    template <class T>
    static std::span<const T> part(const std::vector<T>& all, const Entries<T>& entries)
    {
        return {all.data() + entries.first, size_t(entries.count)};
    }
    template <class T> static Entries<T> append(std::vector<T>& all, std::span<const T> items)
    {
        const Entries<T> entries{int32_t(all.size()), int32_t(items.size())};
        all.insert(all.end(), items.begin(), items.end());
        return entries;
    }

    int before_ = 0;
    std::vector<Event> events_;
    std::vector<UnitInfo> units_;
    std::vector<EventTarget> targets_;
    std::vector<Cell> cells_;
    std::vector<int> numbers_;
};

/// Whether two events say the same, each read with its own log.
bool same_event(const EventLog& log_a, const Event& a, const EventLog& log_b, const Event& b);

/// One line for logs and tests: the type and the values in their order.
std::string describe(const EventLog& log, const Event& event);

} // namespace battle
