#pragma once

#include "base/names.h"

#include <cstdint>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <string_view>

namespace base {

/// Any JSON value. Objects keep the order of their file, whole numbers and reals stay apart.
/// This header only declares the type: a source that walks or builds values includes
/// <nlohmann/json.hpp> itself, headers never do.
using Json = nlohmann::ordered_json;

// Reading a record. A missing key, a null and a value of another kind all give the default; none
// of these functions throws, also when `record` is no object at all.

/// Reals lose their fraction, numbers out of range stop at its edge.
int get_int(const Json& record, std::string_view key, int fallback = 0);
int64_t get_int64(const Json& record, std::string_view key, int64_t fallback = 0);
double get_real(const Json& record, std::string_view key, double fallback = 0.0);
bool get_bool(const Json& record, std::string_view key, bool fallback = false);
std::string get_text(const Json& record, std::string_view key, std::string_view fallback = {});

/// The list or object itself, else an empty one.
const Json& get_list(const Json& record, std::string_view key);
const Json& get_object(const Json& record, std::string_view key);

/// The value under the key, or null where there is none.
const Json* find(const Json& record, std::string_view key);

// The same for a value in hand, such as an element of a list.
int as_int(const Json& value, int fallback = 0);
int64_t as_int64(const Json& value, int64_t fallback = 0);
double as_real(const Json& value, double fallback = 0.0);
bool as_bool(const Json& value, bool fallback = false);
std::string as_text(const Json& value, std::string_view fallback = {});

/// Nothing when the text is not JSON, or is nested deeper than any of our files.
std::optional<Json> parse(std::string_view text);

/// Without any blanks, for saves and requests.
std::string write_compact(const Json& value);
/// With line breaks, for files that people read.
std::string write_indented(const Json& value);

} // namespace base
