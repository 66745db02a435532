// Compiles a regular expression with PCRE2 and searches UTF-8 text with it. PCRE2 needs the code
// unit width defined before its header is included. A broken pattern leaves code_ empty; find then
// gives nothing, and replace returns the text unchanged. replace calls find repeatedly, going on
// from the end of each match and copying what lies between.
#define PCRE2_CODE_UNIT_WIDTH 8

#include "base/pattern.h"

#include "base/log.h"
#include "base/text.h"

#include <pcre2.h>

namespace base {
namespace {

// Far more than any of our texts needs; a translator's pattern cannot hang the game.
constexpr uint32_t MOST_STEPS = 200000;

// One context serves all patterns; it is made at the first search and never freed.
pcre2_match_context* match_limits()
{
    static pcre2_match_context* const limits = [] {
        pcre2_match_context* context = pcre2_match_context_create(nullptr);
        pcre2_set_match_limit(context, MOST_STEPS);
        return context;
    }();
    return limits;
}

} // namespace

Pattern::Pattern(std::string_view source)
{
    int error = 0;
    size_t position = 0;
    pcre2_code* code =
        pcre2_compile(reinterpret_cast<PCRE2_SPTR>(source.data()), source.size(),
                      PCRE2_UTF | PCRE2_UCP | PCRE2_NEVER_BACKSLASH_C, &error, &position, nullptr);
    // The void pointer keeps PCRE2 out of the header, so the deleter must cast back. Copies of a
    // Pattern share the compiled code.
    if (code)
        code_ = std::shared_ptr<void>(
            code, [](void* kept) { pcre2_code_free(static_cast<pcre2_code*>(kept)); });
    else
        log_error("Pattern: %s fails at byte %d", source, position);
}

std::optional<Pattern::Groups> Pattern::find(std::string_view text, size_t start) const
{
    if (!code_ || start > text.size())
        return std::nullopt;
    const pcre2_code* code = static_cast<const pcre2_code*>(code_.get());
    const std::unique_ptr<pcre2_match_data, decltype(&pcre2_match_data_free)> match(
        pcre2_match_data_create_from_pattern(code, nullptr), pcre2_match_data_free);
    const int found = pcre2_match(code, reinterpret_cast<PCRE2_SPTR>(text.data()), text.size(),
                                  start, 0, match.get(), match_limits());
    // Negative results are "no match" but also errors, such as reaching the step limit or text
    // that is not valid UTF-8. All count as not found.
    if (found <= 0)
        return std::nullopt;

    const size_t* bounds = pcre2_get_ovector_pointer(match.get());
    Groups groups(pcre2_get_ovector_count(match.get()));
    // A bracket that took no part in the match keeps its empty view, so the numbering of the
    // groups holds.
    for (size_t i = 0; i < groups.size(); i++)
        if (bounds[2 * i] != PCRE2_UNSET)
            groups[i] = text.substr(bounds[2 * i], bounds[2 * i + 1] - bounds[2 * i]);
    return groups;
}

std::string Pattern::replace(std::string_view text,
                             const std::function<std::string(const Groups&)>& with) const
{
    std::string result;
    size_t copied = 0;
    size_t from = 0;
    while (const std::optional<Groups> groups = find(text, from)) {
        const std::string_view match = groups->front();
        const size_t begin = size_t(match.data() - text.data());
        result += text.substr(copied, begin - copied);
        result += with(*groups);
        copied = begin + match.size();
        from = copied;
        // Replacing "x*" by "-" in "ab" gives "-a-b-". `copied` stays behind while `from` moves
        // on, so the character stepped over is copied with the next stretch.
        if (match.empty()) { // go on behind the next character, or the same match comes again
            std::string_view rest = text.substr(from);
            if (rest.empty())
                break;
            take_code_point(rest);
            from = text.size() - rest.size();
        }
    }
    return result += text.substr(copied);
}

} // namespace base
