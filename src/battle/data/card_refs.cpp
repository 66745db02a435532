/*
 * Finds references to cards inside texts and replaces them with names or links, or just collects
 * their ids. One scanner does the parsing for all of these, and the callers differ in the function
 * they hand it. Links carry a prefix before the card id, by which meta_card_id() recognises them
 * later.
 */
#include "battle/data/card_refs.h"

#include "base/contains.h"
#include "base/format.h"

namespace battle {

namespace {

constexpr std::string_view META_PREFIX = "card|";
constexpr std::string_view LINK_COLOR = "#ffd27a";
constexpr std::string_view OPEN = "{card:";

bool is_id_letter(char c)
{
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '_';
}

/// The text with each reference replaced by `shown(id)`.
template <class Shown> std::string replace_refs(std::string_view source, Shown shown)
{
    std::string replaced;
    size_t done = 0;
    // `done` marks the end of the source already copied. In "a{card:x}b" the match is at 1, the id
    // runs from 7 to 8, "a" and the name are appended, and `done` becomes 9, so "b" follows after
    // the loop.
    for (size_t at = source.find(OPEN); at != std::string_view::npos; at = source.find(OPEN, at)) {
        const size_t id_at = at + OPEN.size();
        size_t end = id_at;
        while (end < source.size() && is_id_letter(source[end]))
            ++end;
        at = end;
        // A reference with no id or no closing brace is left as text: `done` stays put, so the
        // next copy includes it.
        if (end == id_at || end == source.size() || source[end] != '}')
            continue;
        replaced += source.substr(done, id_at - OPEN.size() - done);
        replaced += shown(source.substr(id_at, end - id_at));
        done = end + 1;
    }
    return replaced += source.substr(done);
}

} // namespace

std::vector<std::string> CardRefs::ids_in(std::string_view source)
{
    std::vector<std::string> ids;
    // Run for the callback's side effect; the replaced text is thrown away.
    replace_refs(source, [&](std::string_view id) {
        if (!base::contains(ids, id))
            ids.emplace_back(id);
        return std::string_view();
    });
    return ids;
}

std::string CardRefs::name_of(std::string_view id) const
{
    const CardDef* const card = cards_.known_card(id);
    return card ? card->card_name : std::string(id);
}

std::string CardRefs::plain(std::string_view source) const
{
    return replace_refs(source, [this](std::string_view id) { return name_of(id); });
}

std::string CardRefs::link(std::string_view source, std::string_view self_id) const
{
    return replace_refs(source, [&](std::string_view id) {
        const std::string name = name_of(id);
        if (is_same_card(id, self_id))
            return name;
        return format("[url=%s%s][color=%s][u]%s[/u][/color][/url]", META_PREFIX, id, LINK_COLOR,
                      name);
    });
}

// Different ids with the same card name count as the same card. An empty id matches nothing, not
// even another empty one.
bool CardRefs::is_same_card(std::string_view a, std::string_view b) const
{
    if (a.empty() || b.empty())
        return false;
    if (a == b)
        return true;
    const CardDef* const first = cards_.known_card(a);
    const CardDef* const second = cards_.known_card(b);
    return first && second && first->card_name == second->card_name;
}

// The result points into `meta` and is valid as long as that text is.
std::string_view CardRefs::meta_card_id(std::string_view meta)
{
    return meta.starts_with(META_PREFIX) ? meta.substr(META_PREFIX.size()) : std::string_view();
}

} // namespace battle
