#pragma once

#include "base/json.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace workshop {

/// Changes single members of objects within the text of a JSON file. All else stays as somebody
/// wrote it: line breaks, order, the way numbers are written. Positions count bytes; every call
/// reads the text anew.
class JsonTextEdit {
public:
    static constexpr size_t NOWHERE = std::string_view::npos;

    struct Member {
        std::string key;
        size_t key_start = 0; // the opening quote
        size_t value_start = 0;
        size_t value_end = 0; // just behind it
    };
    struct Item {
        size_t start = 0;
        size_t end = 0;
    };
    /// Into an object by its key, into a list by the place; places below 0 count from the end.
    struct Step {
        Step(int place) : place(place) {}
        Step(std::string key) : key(std::move(key)), is_key(true) {}
        Step(const char* key) : Step(std::string(key)) {}

        std::string key;
        int place = 0;
        bool is_key = false;
    };
    using Path = std::vector<Step>;

    static size_t skip_space(std::string_view text, size_t at);
    static size_t value_end(std::string_view text, size_t start);
    static std::vector<Member> members(std::string_view text, size_t object);
    static std::vector<Item> items(std::string_view text, size_t list);
    static size_t locate(std::string_view text, size_t start, const Path& path);
    /// The object with that "id" in the list that the whole text is.
    static size_t find_entry(std::string_view text, const std::string& id);

    /// Without a value the member goes. A new one stands behind the first of the `anchors` that the
    /// object has, else behind its last member.
    static std::string set_member(std::string_view text, size_t object, const std::string& key,
                                  const std::optional<Json>& value,
                                  const std::vector<std::string>& anchors = {});
};

} // namespace workshop
