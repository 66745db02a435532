#pragma once

#include "base/json.h"
#include "base/names.h"

#include <memory>
#include <string>
#include <string_view>

namespace base {

/// The player's settings for this device, `settings.cfg`. All who read or change them share the one
/// object that `settings_file()` gives.
///
///     [game]
///     language="ja"
///     [audio]
///     bgm=0.4
class SettingsFile {
public:
    /// Reads the file. A damaged line costs only its own entry.
    explicit SettingsFile(std::string path);
    SettingsFile(SettingsFile&&) noexcept;
    SettingsFile& operator=(SettingsFile&&) noexcept;
    ~SettingsFile();

    const std::string& path() const { return path_; }

    /// For the getters of base/json.h: get_bool(file.section("game"), "navi_tips", true).
    const Json& section(std::string_view name) const;

    void set_text(std::string_view section, std::string_view key, std::string_view value);
    void set_bool(std::string_view section, std::string_view key, bool value);
    void set_real(std::string_view section, std::string_view key, double value);

    /// False when the file could not be written; the old one then stays. A damaged one is kept
    /// beside it.
    bool save();
    /// False while a change waits because of that.
    bool saved() const { return saved_; }

private:
    void read();
    Json& entry(std::string_view section, std::string_view key);

    std::string path_;
    std::unique_ptr<Json> sections_;
    bool damaged_ = false;
    bool saved_ = true;
};

/// The settings of the player whose folder is in use.
SettingsFile& settings_file();

} // namespace base
