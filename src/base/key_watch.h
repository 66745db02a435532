#pragma once

#include "base/json.h"

#include <algorithm>
#include <initializer_list>
#include <nlohmann/json.hpp>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace base {

/// Names the keys of a file that nobody has asked for while the watch lived: they are misspelt, or
/// do nothing. For what we write ourselves; a saved file may know more than we do. Keys with a
/// leading "_" are notes.
///
///     const KeyWatch watch(file, "shop.json");
///     … // read_shop(file)
class KeyWatch {
public:
    KeyWatch(const Json& file, std::string name);
    ~KeyWatch();
    KeyWatch(const KeyWatch&) = delete;
    KeyWatch& operator=(const KeyWatch&) = delete;

    /// Every look-up tells of the key that it found.
    static void note(const std::string& key)
    {
        if (watches_ > 0)
            asked_.push_back(&key);
    }

private:
    using Keys = std::vector<const std::string*>;
    static void check(const Json& value, const std::string& place, const Keys& asked);

    const Json& file_;
    std::string name_;

    static int watches_;
    static Keys asked_;
};

/// Goes through an object whose keys are ids: `for (const auto& [id, record] : entries(packs))`.
inline auto entries(const Json& object)
{
    if (object.is_object())
        for (const auto& entry : object.get_ref<const Json::object_t&>())
            KeyWatch::note(entry.first);
    return object.items();
}

/// The same for keys that stand for something: each as what `parse` makes of it, in the order of
/// the file. Where that is nothing, the key counts as unknown.
template <class Parse> auto entries(const Json& object, Parse parse)
{
    using Id = std::remove_cvref_t<decltype(*parse(std::string()))>;
    std::vector<std::pair<Id, const Json&>> known;
    if (object.is_object())
        for (const auto& [key, value] : object.get_ref<const Json::object_t&>())
            if (const auto id = parse(key)) {
                KeyWatch::note(key);
                known.emplace_back(*id, value);
            }
    return known;
}

/// The same where only these keys mean something.
inline auto entries(const Json& object, std::initializer_list<std::string_view> names)
{
    return entries(object, [&](const std::string& key) {
        const bool known = std::find(names.begin(), names.end(), key) != names.end();
        return known ? std::optional<std::string>(key) : std::nullopt;
    });
}

} // namespace base
