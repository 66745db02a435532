#pragma once

#include "base/json.h"

#include <optional>
#include <string>
#include <string_view>

namespace i18n {

/// Reads the game's own JSON files. Nothing comes back for a file that is missing or broken; the
/// log then names it, and the caller goes on with its defaults.
class DataLoader {
public:
    static constexpr const char* DATA_DIR = "data/";

    /// With all texts in the player's language, for files under DATA_DIR.
    static std::optional<Json> read_json(std::string_view path);
    static std::optional<Json> read_json_raw(std::string_view path);
    /// As read_json, but an empty object where there is none.
    static Json read_object(std::string_view path);
};

} // namespace i18n

using i18n::DataLoader;
