#include "base/json.h"

#include "base/key_watch.h"
#include "base/number.h"

#include <algorithm>
#include <array>
#include <nlohmann/json.hpp>

namespace base {
namespace {

// Copying and writing a value recurse, so a downloaded save must not choose the depth.
constexpr int DEEPEST_NESTING = 200;

// An object compares each new key with all before it: half a second, at most.
constexpr int64_t MOST_COMPARISONS = 200'000'000;

// Each value takes far more room than "{}," does in a file. No save of ours holds a third of these.
constexpr int MOST_VALUES = 300'000;

// A damaged save may hold any number, and the game goes on counting from there. Up to here reals
// are exact, too.
constexpr int64_t LARGEST = int64_t{1} << 53;

bool asks_too_much(std::string_view text)
{
    std::array<int64_t, DEEPEST_NESTING + 1> keys{}; // of the open objects, by depth
    int64_t comparisons = 0;
    int values = 0;
    size_t depth = 0;
    bool in_text = false;
    for (size_t i = 0; i < text.size(); i++) {
        const char c = text[i];
        if (in_text) {
            if (c == '\\')
                i++;
            else if (c == '"')
                in_text = false;
        } else if (c == '"') {
            in_text = true;
        } else if (c == '[' || c == '{') {
            if (++depth > DEEPEST_NESTING)
                return true;
            keys[depth] = 0;
        } else if (c == ',') {
            if (++values > MOST_VALUES)
                return true;
        } else if (c == ':') {
            comparisons += keys[depth]++;
            if (comparisons > MOST_COMPARISONS)
                return true;
        } else if ((c == ']' || c == '}') && depth > 0) {
            depth--;
        }
    }
    return false;
}

std::string write(const Json& value, int indent)
{
    // Broken UTF-8 in a typed name must not cost the player the whole save.
    return value.dump(indent, ' ', false, Json::error_handler_t::replace);
}

} // namespace

const Json* find(const Json& record, std::string_view key)
{
    if (!record.is_object())
        return nullptr;
    for (const auto& entry : record.get_ref<const Json::object_t&>())
        if (entry.first == key) {
            KeyWatch::note(entry.first);
            return &entry.second;
        }
    return nullptr;
}

int64_t as_int64(const Json& value, int64_t fallback)
{
    if (value.is_number_unsigned())
        return int64_t(std::min<uint64_t>(value.get<uint64_t>(), LARGEST));
    if (value.is_number_integer())
        return std::clamp(value.get<int64_t>(), -LARGEST, LARGEST);
    if (value.is_number_float())
        return std::clamp(truncate_to_int64(value.get<double>()), -LARGEST, LARGEST);
    return fallback;
}

int as_int(const Json& value, int fallback)
{
    return saturate(as_int64(value, fallback));
}

double as_real(const Json& value, double fallback)
{
    return value.is_number() ? value.get<double>() : fallback;
}

bool as_bool(const Json& value, bool fallback)
{
    return value.is_boolean() ? value.get<bool>() : fallback;
}

std::string as_text(const Json& value, std::string_view fallback)
{
    return value.is_string() ? value.get_ref<const std::string&>() : std::string(fallback);
}

int get_int(const Json& record, std::string_view key, int fallback)
{
    const Json* value = find(record, key);
    return value ? as_int(*value, fallback) : fallback;
}

int64_t get_int64(const Json& record, std::string_view key, int64_t fallback)
{
    const Json* value = find(record, key);
    return value ? as_int64(*value, fallback) : fallback;
}

double get_real(const Json& record, std::string_view key, double fallback)
{
    const Json* value = find(record, key);
    return value ? as_real(*value, fallback) : fallback;
}

bool get_bool(const Json& record, std::string_view key, bool fallback)
{
    const Json* value = find(record, key);
    return value ? as_bool(*value, fallback) : fallback;
}

std::string get_text(const Json& record, std::string_view key, std::string_view fallback)
{
    const Json* value = find(record, key);
    return value ? as_text(*value, fallback) : std::string(fallback);
}

const Json& get_list(const Json& record, std::string_view key)
{
    static const Json EMPTY = Json::array();
    const Json* value = find(record, key);
    return value && value->is_array() ? *value : EMPTY;
}

const Json& get_object(const Json& record, std::string_view key)
{
    static const Json EMPTY = Json::object();
    const Json* value = find(record, key);
    return value && value->is_object() ? *value : EMPTY;
}

std::optional<Json> parse(std::string_view text)
{
    if (asks_too_much(text))
        return std::nullopt;
    Json value = Json::parse(text, nullptr, false);
    if (value.is_discarded())
        return std::nullopt;
    return value;
}

std::string write_compact(const Json& value)
{
    return write(value, -1);
}

std::string write_indented(const Json& value)
{
    return write(value, 2);
}

} // namespace base
