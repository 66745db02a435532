#pragma once

#include "base/json.h"
#include "base/names.h"

#include <memory>
#include <string>
#include <string_view>

namespace base {

/// The player's settings for this device, `settings.cfg`. Several owners share it: each reads it
/// anew, changes its own keys and saves it at once; everything else in it stays.
///
///     [game]
///     language="ja"
///     [audio]
///     bgm=0.4
class SettingsFile {
public:
    /// Reads the file. One that is missing or damaged has no entries.
    SettingsFile();
    explicit SettingsFile(std::string path);
    ~SettingsFile();

    /// For the getters of base/json.h: get_bool(file.section("game"), "navi_tips", true).
    const Json& section(std::string_view name) const;

    void set_text(std::string_view section, std::string_view key, std::string_view value);
    void set_bool(std::string_view section, std::string_view key, bool value);
    void set_real(std::string_view section, std::string_view key, double value);

    /// False when the file could not be written; the old one then stays. A damaged file is set
    /// aside first.
    bool save();

private:
    void read();
    Json& entry(std::string_view section, std::string_view key);

    std::string path_;
    std::unique_ptr<Json> sections_;
    bool damaged_ = false;
};

} // namespace base
