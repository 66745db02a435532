#pragma once

#include "base/json.h"
#include "base/names.h"

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace i18n {

/// Code and data files are written in Japanese, the source language. This class knows the player's
/// language and the texts in it; the language is chosen when the first text is asked for.
class I18n {
public:
    static constexpr const char* CONFIG_PATH = "i18n/config.json";
    static constexpr const char* SETTINGS_SECTION = "game";
    static constexpr const char* SETTINGS_KEY = "language";
    static constexpr const char* AUTO = "auto"; // the language of the operating system

    /// Source texts with their translations, in the order of the file.
    using Messages = std::vector<std::pair<std::string, std::string>>;

    enum class Autowrap {
        ANYWHERE, // lines may break between any two letters
        WORDS,    // only between words; a word breaks where it is longer than the line
    };

    static void ensure_ready();

    static std::string locale();
    static bool is_source_locale();
    /// The source locale first.
    static std::vector<std::string> available_locales();
    static std::string locale_name(std::string_view code);
    /// The available locale that a setting stands for.
    static std::string resolve(std::string_view code);

    static std::string translate(std::string_view text);
    /// The source text behind a translated one.
    static std::string source_of(std::string_view text);
    /// Translates a parsed data file in place: whole texts only, never keys. Leaves out the files
    /// and keys that the configuration excludes, and everything under a key that begins with "_".
    static void localize_data(std::string_view path, Json& data);

    static Autowrap autowrap_mode();

    /// As chosen by the player: may be AUTO, or a locale that is gone.
    static std::string saved_language();
    static void save_language(std::string_view code);
    /// Saves the choice. True when the texts changed: the caller then builds its data anew, since
    /// records keep the texts they were loaded with.
    static bool change_language(std::string_view code);

    /// For the current program only; an unknown locale gives the source locale.
    static void apply_locale(std::string_view locale);
    static void use_messages(std::string_view locale, Messages messages);

    /// Forgets everything, so that the next text chooses the language again.
    static void reset();
};

/// The text in the player's language; one without a translation as it stands. Look a pattern up
/// first, then fill it: `format(tr("手 %d"), count)`.
inline std::string tr(std::string_view text)
{
    return I18n::translate(text);
}

} // namespace i18n

using i18n::I18n;
using i18n::tr;
