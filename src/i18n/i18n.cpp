/*
 * Keeps the language in use in a single State and answers text lookups from it. Lookups go through
 * ready_state(), which on first use picks a locale by way of ensure_ready(), apply_locale() and
 * use_messages(); the last of these fills the tables. What runs during that choice, such as
 * resolve() and saved_language(), must use state() instead: ready_state() would start the choice
 * again and never come to an end.
 */
#include "i18n/i18n.h"

#include "base/command_line.h"
#include "base/contains.h"
#include "base/platform.h"
#include "base/resources.h"
#include "base/settings_file.h"
#include "base/text.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <optional>
#include <unordered_map>

namespace i18n {
namespace {

/// Read quietly: a missing file only means that there are no further languages.
Json read_object(std::string_view path)
{
    std::optional<Json> json = parse(read_resource(path).value_or(""));
    return json && json->is_object() ? std::move(*json) : Json::object();
}

bool holds_text(const Json& list, std::string_view text)
{
    return std::any_of(list.begin(), list.end(),
                       [&](const Json& entry) { return entry.is_string() && entry == text; });
}

struct State {
    // The members are initialised in the order of their declaration: config has to come before
    // source_locale, and that before locale.
    bool is_chosen = false;
    Json config = read_object(I18n::CONFIG_PATH);
    std::string source_locale = get_text(config, "source_locale", "ja");
    std::string locale = source_locale;
    I18n::Messages messages;
    // What texts say of the mouse, and what they say instead to those who have but a finger.
    std::vector<std::pair<std::string, std::string>> finger_words;
    std::unordered_map<std::string_view, std::string_view> translations; // views into `messages`
    // Of every language so far: a run keeps the texts that it began with.
    std::unordered_map<std::string, std::string> sources;

    void read_finger_words()
    {
        finger_words.clear();
        // Without a touch device the list stays empty, and for_the_hand() returns texts unchanged.
        if (is_touch_device())
            for (const Json& pair : get_list(get_object(config, "finger_words"), locale))
                if (pair.is_array() && pair.size() == 2)
                    finger_words.emplace_back(as_text(pair[0]), as_text(pair[1]));
    }

    std::string for_the_hand(std::string text) const
    {
        // The pairs apply one after another, each to the result of the last. A long phrase must
        // therefore stand in the configuration before a shorter one that it contains.
        for (const auto& [words, others] : finger_words)
            text = replace_all(std::move(text), words, others);
        return text;
    }

    void localize(Json& value) const
    {
        if (value.is_string()) {
            const auto found = translations.find(value.get_ref<const std::string&>());
            if (found != translations.end())
                value = found->second;
        } else if (value.is_array()) {
            for (Json& element : value)
                localize(element);
        } else if (value.is_object()) {
            // An excluded key shields everything beneath it, at any depth, because the walk does
            // not go down into it.
            const Json& excluded = get_list(config, "exclude_keys");
            for (auto& [key, element] : value.get_ref<Json::object_t&>())
                if (!key.starts_with('_') && !holds_text(excluded, key))
                    localize(element);
        }
    }
};

std::optional<State>& kept_state()
{
    // Kept in an optional so that reset() can drop it and state() can build it again from the
    // configuration. References to the old State are invalid after that.
    static std::optional<State> state;
    return state;
}

/// What the configuration tells is known before a language is chosen.
State& state()
{
    std::optional<State>& kept = kept_state();
    if (!kept)
        kept.emplace();
    return *kept;
}

State& ready_state()
{
    I18n::ensure_ready();
    return state();
}

I18n::Messages read_messages(std::string_view locale)
{
    const Json file = read_object("i18n/" + std::string(locale) + ".json");
    I18n::Messages messages;
    // An entry that is not a string is skipped, so its source text is shown as it stands.
    for (const auto& [source, translation] : get_object(file, "messages").items())
        if (translation.is_string())
            messages.emplace_back(source, translation.get<std::string>());
    return messages;
}

} // namespace

void I18n::ensure_ready()
{
    if (state().is_chosen)
        return;
    // The option on the command line goes before the saved language and is not saved itself.
    const std::optional<std::string> asked = option_value("--lang=");
    apply_locale(asked ? *asked : resolve(saved_language()));
}

void I18n::apply_locale(std::string_view locale)
{
    const std::vector<std::string> available = available_locales();
    const std::string source = state().source_locale;
    const bool known = base::contains(available, locale);
    const std::string next = known ? std::string(locale) : source;
    // The source locale gets no messages, since its texts need no translation.
    use_messages(next, next == source ? Messages() : read_messages(next));
}

void I18n::use_messages(std::string_view locale, Messages messages)
{
    State& now = state();
    now.is_chosen = true;
    now.locale = locale;
    // The views go before the messages that they point into are replaced.
    now.translations.clear();
    // Needs the new locale, by which the words are looked up.
    now.read_finger_words();
    now.messages = std::move(messages);
    // Must be done before the views are taken below: rewriting a string later could leave its view
    // pointing at freed memory.
    for (auto& [source, translation] : now.messages)
        translation = now.for_the_hand(std::move(translation));
    // emplace() keeps the first of two entries with the same source.
    for (const auto& [source, translation] : now.messages)
        now.translations.emplace(source, translation);
    // Walks backwards and overwrites, so the earliest entry wins: if A and B are both translated
    // as "OK", B is written first, then A, and source_of("OK") gives A.
    for (auto each = now.messages.rbegin(); each != now.messages.rend(); ++each)
        now.sources[each->second] = each->first; // the first of two that read alike
}

void I18n::reset()
{
    // This drops the sources of earlier languages as well, so source_of() no longer knows their
    // texts.
    kept_state().reset();
}

std::string I18n::locale()
{
    return ready_state().locale;
}

bool I18n::is_source_locale()
{
    const State& now = ready_state();
    return now.locale == now.source_locale;
}

std::vector<std::string> I18n::available_locales()
{
    const State& now = state();
    std::vector<std::string> locales = {now.source_locale};
    for (const Json& entry : get_list(now.config, "locales"))
        if (const std::string code = as_text(entry);
            !code.empty() && !base::contains(locales, code))
            locales.push_back(code);
    return locales;
}

std::string I18n::locale_name(std::string_view code)
{
    return get_text(get_object(state().config, "locale_names"), code, code);
}

std::string I18n::resolve(std::string_view code)
{
    const std::string wanted = code == AUTO ? os_language() : std::string(code);
    const std::vector<std::string> available = available_locales();
    const bool known = base::contains(available, wanted);
    // A saved locale that is no longer available falls back to the source locale.
    return known ? wanted : state().source_locale;
}

std::string I18n::translate(std::string_view text)
{
    const State& now = ready_state();
    const auto found = now.translations.find(text);
    // Translations had their finger words put in by use_messages(); a text without one gets them
    // here.
    return found == now.translations.end() ? now.for_the_hand(std::string(text))
                                           : std::string(found->second);
}

std::string I18n::source_of(std::string_view text)
{
    const State& now = ready_state();
    const auto found = now.sources.find(std::string(text));
    return found == now.sources.end() ? std::string(text) : found->second;
}

void I18n::localize_data(std::string_view path, Json& data)
{
    const State& now = ready_state();
    // "data/cards/a.json" gives "a.json". Without a slash find_last_of() returns npos, and adding
    // 1 wraps round to 0, which leaves the whole path. Files are thus excluded by name, whatever
    // their folder.
    const std::string_view name = path.substr(path.find_last_of('/') + 1);
    if (!now.messages.empty() && !holds_text(get_list(now.config, "exclude_files"), name))
        now.localize(data);
}

I18n::Autowrap I18n::autowrap_mode()
{
    return is_source_locale() ? Autowrap::ANYWHERE : Autowrap::WORDS;
}

std::string I18n::saved_language()
{
    // Whoever comes to the page did not choose this game's language by installing it.
    return get_text(settings_file().section(SETTINGS_SECTION), SETTINGS_KEY,
                    IS_WEB ? AUTO : state().source_locale);
}

void I18n::save_language(std::string_view code)
{
    SettingsFile& settings = settings_file();
    settings.set_text(SETTINGS_SECTION, SETTINGS_KEY, code);
    settings.save();
}

bool I18n::change_language(std::string_view code)
{
    save_language(code);
    const std::string next = resolve(code);
    // Compares languages, not settings: going from "auto" to the same language by its code is
    // saved but changes no text.
    if (next == locale())
        return false;
    apply_locale(next);
    return true;
}

} // namespace i18n
