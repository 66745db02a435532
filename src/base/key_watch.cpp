/*
 * Gathers the addresses of keys that look-ups report while a watch lives; when a watch ends, it
 * walks its file and warns of the keys whose address is missing. The list is shared by all watches
 * and emptied with the last.
 */
#include "base/key_watch.h"

#include "base/log.h"

#include <algorithm>

namespace base {

int KeyWatch::watches_ = 0;
KeyWatch::Keys KeyWatch::asked_;

// Only a reference is kept, so `file` must outlive the watch.
KeyWatch::KeyWatch(const Json& file, std::string name) : file_(file), name_(std::move(name))
{
    ++watches_;
}

KeyWatch::~KeyWatch()
{
    Keys asked = asked_; // more are asked for on the way
    std::sort(asked.begin(), asked.end());
    check(file_, name_, asked);
    if (--watches_ == 0)
        asked_.clear();
}

void KeyWatch::check(const Json& value, const std::string& place, const Keys& asked)
{
    if (value.is_array())
        for (size_t i = 0; i < value.size(); ++i) {
            const std::string id = get_text(value[i], "id");
            check(value[i], format("%s %s", place, id.empty() ? std::to_string(i) : id), asked);
        }
    if (!value.is_object())
        return;
    for (const auto& [key, inner] : value.get_ref<const Json::object_t&>()) {
        if (key.starts_with('_'))
            continue;
        // Addresses are compared, not texts: asking for "name" in one record does not excuse
        // "name" in another.
        if (std::binary_search(asked.begin(), asked.end(), &key))
            check(inner, format("%s %s", place, key), asked);
        else
            log_warning("%s: unknown key '%s'", place, key);
    }
}

} // namespace base
