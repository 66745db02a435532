#pragma once

#include "base/names.h"

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

namespace base {

// Bytes in the forms in which they travel.

/// Two lower-case digits a byte.
std::string to_hex(std::string_view bytes);
/// Exactly so many lower-case digits.
bool is_hex(std::string_view text, size_t digits);

std::string to_base64(std::string_view bytes);
std::optional<std::string> from_base64(std::string_view text);

std::string gzip(std::string_view bytes);
/// Nothing for damaged data, and for data that would unpack to more than `most` bytes.
std::optional<std::string> gunzip(std::string_view bytes, size_t most);

/// As a part of an address: all but letters, digits and -_.~ is written as %XX.
std::string to_url_part(std::string_view text);

/// HMAC with SHA-256, as 64 lower-case digits.
std::string sign(std::string_view text, std::string_view key);

/// From the system's source for keys: nobody can guess them.
std::string secret_bytes(size_t count);

} // namespace base
