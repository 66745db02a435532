/*
 * Keeps a battle's events with the units and lists they refer to, and writes an event as text to
 * compare it. Events hold places in the log's arrays, so they can be read only together with the
 * log they came from. describe lets Describer look those places up field by field, and same_event
 * compares the texts.
 */
#include "battle/state/event_log.h"

#include "base/fields.h"
#include "base/format.h"
#include "battle/data/card_def.h"
#include "battle/data/enemy_def.h"
#include "battle/data/hardship.h"
#include "battle/data/relic_def.h"
#include "battle/data/special_move.h"

namespace battle {

// Numbers run on from the log this one continues. With before_ at 40 and 3 events held, 41 gives
// the last two, 10 gives all three and 43 none. The span points into the log's storage, so use it
// before more events are added.
std::span<const Event> EventLog::from(int number) const
{
    const size_t first = size_t(std::max(number - before_, 0));
    if (first >= events_.size())
        return {};
    return {events_.data() + first, events_.size() - first};
}

UnitRecord EventLog::add(const UnitInfo& info)
{
    units_.push_back(info);
    return static_cast<UnitRecord>(units_.size() - 1);
}

// Takes over only the count, not the events. The arrays are emptied together because events refer
// to places in the others; a record from the original means nothing here.
void EventLog::continue_from(const EventLog& original)
{
    before_ = original.count();
    events_.clear();
    units_.clear();
    targets_.clear();
    cells_.clear();
    numbers_.clear();
}

namespace {

/// Writes a record's values so that two events with the same text say the same: places in the log's
/// arrays are replaced by what stands there.
class Describer {
public:
    explicit Describer(const EventLog& log) : log_(log) {}

    std::string text;

    template <class Field> void operator()(const Field& field)
    {
        // The space keeps neighbours apart, or 1 and 23 would read like 12 and 3.
        text += ' ';
        write(field);
    }

private:
    template <class Number>
    requires std::is_arithmetic_v<Number>
    void write(Number number) { text += std::to_string(number); }
    template <class Id>
    requires std::is_enum_v<Id>
    void write(Id id)
    {
        // Enums that have names are written by name, the rest by number.
        if constexpr (requires { names_of(id); })
            text += name_of(id);
        else
            text += std::to_string(int(id));
    }
    // UnitRecord is an enum too, but this plain overload is preferred to the template, so the unit
    // is written and not its place.
    void write(UnitRecord record)
    {
        const UnitInfo* unit = log_.unit(record);
        if (!unit) {
            text += "nobody";
            return;
        }
        text += format("%s#%d(%d/%d at %d,%d", unit->card->id, unit->id, unit->atk, unit->hp,
                       unit->row, unit->column);
        // The prefixes k and m keep a keyword and a mark with the same number apart.
        for (const KeywordMap::Entry& entry : unit->keywords)
            text += format(" k%d:%d", int(entry.id), entry.value);
        for (const Mark& mark : unit->abilities)
            text += format(" m%d:%d", int(mark.id), mark.value);
        for (const Status status : {Status::POISON, Status::FREEZE, Status::STUN})
            if (unit->statuses[status] != 0)
                text += format(" %s:%d", name_of(status), unit->statuses[status]);
        // Only flags that are set leave a letter, so a copied zombie ends in "zc".
        for (const auto& [flag, letter] :
             {std::pair{unit->zombie, 'z'}, std::pair{unit->game_ender, 'g'},
              std::pair{unit->copy, 'c'}, std::pair{unit->alert_spawn, 'a'},
              std::pair{unit->slow_charged, 's'}})
            if (flag)
                text += letter;
        text += ')';
    }
    void write(const EventTarget& target)
    {
        // A hero has no unit record, so the name of its side stands for it.
        if (target.kind == EventTarget::Kind::HERO)
            text += target.owner == Side::PLAYER ? "player" : "enemy";
        else
            write(target.unit);
    }
    void write(const Cell& cell) { text += format("%d,%d", cell.row, cell.column); }
    template <class T> void write(const Entries<T>& entries)
    {
        text += '[';
        // Goes through the call operator, so each entry gets its space and is looked up in turn:
        // "[ 3 5 ]", or "[ ]" when empty.
        for (const T& entry : log_.list(entries))
            (*this)(entry);
        text += " ]";
    }
    /// Definitions show their id. The rest never changes and is shared by all copies of a battle.
    template <class Definition> void write(const Definition* definition)
    {
        if (!definition)
            text += '-';
        else if constexpr (requires { definition->id.size(); })
            text += definition->id;
        else
            text += '*';
    }

    const EventLog& log_;
};

} // namespace

std::string describe(const EventLog& log, const Event& event)
{
    Describer describer(log);
    describer.text = event.name();
    event.visit([&](const auto& record) { base::visit_fields(record, describer); });
    return describer.text;
}

bool same_event(const EventLog& log_a, const Event& a, const EventLog& log_b, const Event& b)
{
    // Types are compared first, which spares writing texts for events that differ anyway. Each
    // event is read with its own log, so equal units match even if they lie at different places.
    return a.type == b.type && describe(log_a, a) == describe(log_b, b);
}

} // namespace battle
