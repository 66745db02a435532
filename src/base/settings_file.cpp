/*
 * Keeps the settings as one JSON object of sections, each an object of keys, and turns it from and
 * into lines of text. Reading happens once, at construction, and notes whether anything was lost.
 * The setters change memory only; nothing reaches the disk before save(), which writes a neighbour
 * file first and moves it over the old one last.
 */
#include "base/settings_file.h"

#include "base/files.h"
#include "base/log.h"
#include "base/text.h"

#include <nlohmann/json.hpp>

namespace base {

SettingsFile& settings_file()
{
    static SettingsFile file(user_path("settings.cfg"));
    // When the user's folder has changed, the object is read anew from there. References to it
    // stay good, those that section() gave do not, and changes not saved before are gone.
    if (file.path() != user_path("settings.cfg"))
        file = SettingsFile(user_path("settings.cfg"));
    return file;
}

SettingsFile::SettingsFile(std::string path)
    : path_(std::move(path)), sections_(std::make_unique<Json>(Json::object()))
{
    read();
}

// The unique_ptr can destroy its Json only where that type is complete, so these stand here and
// not in the header.
SettingsFile::SettingsFile(SettingsFile&&) noexcept = default;
SettingsFile& SettingsFile::operator=(SettingsFile&&) noexcept = default;
SettingsFile::~SettingsFile() = default;

void SettingsFile::read()
{
    const std::optional<std::string> text = read_file(path_);
    damaged_ = !text && file_exists(path_);
    std::string section;
    for (const std::string& whole_line : split(text.value_or(""), "\n")) {
        const std::string_view line = trimmed(whole_line);
        if (line.empty())
            continue;
        if (line.front() == '[' && line.back() == ']') {
            section = line.substr(1, line.size() - 2);
            continue;
        }
        // Only the first equals sign divides: `a="b=c"` gives the key a and the text b=c.
        const size_t equals = line.find('=');
        std::optional<Json> value;
        if (equals != std::string_view::npos)
            value = parse(line.substr(equals + 1));
        if (value)
            entry(section, trimmed(line.substr(0, equals))) = std::move(*value);
        else
            damaged_ = true;
    }
}

const Json& SettingsFile::section(std::string_view name) const
{
    return get_object(*sections_, name);
}

Json& SettingsFile::entry(std::string_view section, std::string_view key)
{
    return (*sections_)[std::string(section)][std::string(key)];
}

void SettingsFile::set_text(std::string_view section, std::string_view key, std::string_view value)
{
    entry(section, key) = value;
}

void SettingsFile::set_bool(std::string_view section, std::string_view key, bool value)
{
    entry(section, key) = value;
}

void SettingsFile::set_real(std::string_view section, std::string_view key, double value)
{
    entry(section, key) = value;
}

bool SettingsFile::save()
{
    // Stays false on each early return below, so saved() tells that a change still waits.
    saved_ = false;
    std::string text;
    for (const auto& [name, entries] : sections_->items()) {
        text += "[" + name + "]\n";
        for (const auto& [key, value] : entries.items())
            text += key + "=" + write_compact(value) + "\n";
        text += "\n";
    }
    if (!write_beside(path_, text))
        return false;
    // The damaged file gives way only once the new text lies whole beside it, and before the move
    // that would overwrite it.
    if (damaged_) {
        if (!set_aside(path_))
            return false;
        log_warning("SettingsFile: %s was damaged, kept as %s.corrupt", path_, path_);
        damaged_ = false;
    }
    saved_ = move_file(path_ + ".tmp", path_);
    return saved_;
}

} // namespace base
