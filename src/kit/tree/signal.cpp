/*
 * Keeps the list of a signal's listeners and lets a connection cut one off. Disconnecting only
 * sets the id to 0, after which the listener is no longer heard; sweep() removes the entry later.
 */
#include "kit/tree/signal.h"

#include <algorithm>

namespace kit {

namespace detail {

Listener* Listeners::find(int id) const
{
    for (const auto& entry : entries)
        if (entry->id == id)
            return entry.get();
    return nullptr;
}

bool Listeners::any_heard() const
{
    return std::any_of(entries.begin(), entries.end(),
                       [](const auto& entry) { return entry->heard(); });
}

int Listeners::add(std::shared_ptr<Listener> listener)
{
    sweep();
    listener->id = ++last_id;
    entries.push_back(std::move(listener));
    return last_id;
}

void Listeners::sweep()
{
    // While a call is under way, emit() walks the entries by index, and erasing would shift them
    // under it.
    if (!depth)
        std::erase_if(entries, [](const auto& entry) { return !entry->heard(); });
}

void Listeners::disconnect_all() const
{
    for (const auto& entry : entries)
        entry->id = 0;
}

} // namespace detail

void Connection::disconnect()
{
    if (const auto signal = signal_.lock())
        if (detail::Listener* listener = signal->find(id_))
            listener->id = 0;
    signal_.reset();
}

bool Connection::connected() const
{
    const auto signal = signal_.lock();
    const detail::Listener* listener = signal ? signal->find(id_) : nullptr;
    return listener && listener->heard();
}

} // namespace kit
