/*
 * Finds the byte positions of values in JSON text and splices single members in, out or over,
 * without writing the document anew. The scanners value_end, members and items build on each
 * other: members and items step from value to value by value_end, locate walks a path through
 * their results, and set_member cuts the text at the positions they found. A text that breaks off
 * yields NOWHERE or a shorter list instead of an exception. set_member returns a new string, so
 * positions behind the changed spot no longer fit it.
 */
#include "workshop/json_text_edit.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace workshop {

namespace {

constexpr size_t NOWHERE = JsonTextEdit::NOWHERE;

// False for any position past the end, NOWHERE included, so the scanners can ask without checking
// the range first.
bool holds(std::string_view text, size_t at, char letter)
{
    return at < text.size() && text[at] == letter;
}

/// Behind the closing quote.
size_t string_end(std::string_view text, size_t quote)
{
    for (size_t at = quote + 1; at < text.size(); ++at) {
        // The character behind a backslash is skipped unread, so an escaped quote does not end the
        // string. In "a\"b" the end lies behind the third quote.
        if (text[at] == '\\')
            ++at;
        else if (text[at] == '"')
            return at + 1;
    }
    return NOWHERE;
}

/// To the next value or key, if there is one.
size_t skip_comma(std::string_view text, size_t at)
{
    at = JsonTextEdit::skip_space(text, at);
    return holds(text, at, ',') ? JsonTextEdit::skip_space(text, at + 1) : at;
}

std::string replaced(std::string_view text, size_t start, size_t end, std::string_view by)
{
    return std::string(text.substr(0, start)).append(by).append(text.substr(end));
}

} // namespace

size_t JsonTextEdit::skip_space(std::string_view text, size_t at)
{
    // Nothing but space up to the end gives npos, which min turns into the size of the text.
    // Callers get a position they can compare, not NOWHERE.
    return std::min(text.find_first_not_of(" \t\n\r", at), text.size());
}

// Strings end behind their closing quote, objects and lists behind the bracket that brings the
// depth back to 0, and numbers or words at the next comma, bracket or space. NOWHERE means a
// string or bracket that is never closed.
size_t JsonTextEdit::value_end(std::string_view text, size_t start)
{
    if (holds(text, start, '"'))
        return string_end(text, start);
    if (!holds(text, start, '{') && !holds(text, start, '['))
        return std::min(text.find_first_of(",}] \t\n\r", start), text.size());
    int depth = 0;
    for (size_t at = start; at < text.size(); ++at) {
        const char letter = text[at];
        // Strings are jumped over whole, since brackets within them must not count towards the
        // depth.
        if (letter == '"') {
            at = string_end(text, at);
            if (at == NOWHERE)
                return NOWHERE;
            // The loop adds one again, so this lands on the character right behind the string.
            --at;
        } else if (letter == '{' || letter == '[') {
            ++depth;
        } else if ((letter == '}' || letter == ']') && --depth == 0) {
            return at + 1;
        }
    }
    return NOWHERE;
}

// Reads keys and values in turn and stops at the first thing that is no key. Where a string or
// value breaks off, the members before it are still returned.
std::vector<JsonTextEdit::Member> JsonTextEdit::members(std::string_view text, size_t object)
{
    std::vector<Member> members;
    size_t at = skip_space(text, object + 1);
    while (holds(text, at, '"')) {
        const size_t key_end = string_end(text, at);
        if (key_end == NOWHERE)
            break;
        const std::optional<Json> key = base::parse(text.substr(at, key_end - at));
        // The inner call finds the colon, + 1 steps over it without a look, and the outer call
        // goes to the value.
        const size_t value = skip_space(text, skip_space(text, key_end) + 1);
        const size_t end = value_end(text, value);
        if (end == NOWHERE)
            break;
        members.push_back({key ? base::as_text(*key) : std::string(), at, value, end});
        at = skip_comma(text, end);
    }
    return members;
}

std::vector<JsonTextEdit::Item> JsonTextEdit::items(std::string_view text, size_t list)
{
    std::vector<Item> items;
    size_t at = skip_space(text, list + 1);
    while (at < text.size() && text[at] != ']' && text[at] != '}') {
        const size_t end = value_end(text, at);
        if (end == NOWHERE)
            break;
        items.push_back({at, end});
        at = skip_comma(text, end);
    }
    return items;
}

size_t JsonTextEdit::locate(std::string_view text, size_t start, const Path& path)
{
    size_t at = start;
    for (const Step& step : path) {
        if (!step.is_key) {
            const std::vector<Item> all = items(text, at);
            // With 3 items, place -1 becomes index 2, while -4 becomes -1 and is rejected below.
            const int index = step.place < 0 ? step.place + int(all.size()) : step.place;
            if (index < 0 || index >= int(all.size()))
                return NOWHERE;
            at = all[size_t(index)].start;
        } else {
            const std::vector<Member> all = members(text, at);
            const auto found = std::find_if(all.begin(), all.end(), [&](const Member& member) {
                return member.key == step.key;
            });
            if (found == all.end())
                return NOWHERE;
            at = found->value_start;
        }
    }
    return at;
}

size_t JsonTextEdit::find_entry(std::string_view text, const std::string& id)
{
    const std::string quoted = '"' + id + '"';
    for (const Item& item : items(text, skip_space(text, 0))) {
        // Reading the members of every card would take long.
        if (text.substr(item.start, item.end - item.start).find(quoted) == NOWHERE)
            continue;
        // The quoted id may also stand in another member or deeper within the item, so only a
        // match of its own "id" counts.
        const size_t own = locate(text, item.start, {"id"});
        if (own != NOWHERE && text.substr(own, value_end(text, own) - own) == quoted)
            return item.start;
    }
    return NOWHERE;
}

std::string JsonTextEdit::set_member(std::string_view text, size_t object, const std::string& key,
                                     const std::optional<Json>& value,
                                     const std::vector<std::string>& anchors)
{
    const std::vector<Member> all = members(text, object);
    const auto find = [&](const std::string& name) {
        return std::find_if(all.begin(), all.end(),
                            [&](const Member& member) { return member.key == name; });
    };
    const auto present = find(key);
    if (!value) {
        if (present == all.end())
            return std::string(text);
        // The comma has to go with the member. Taking b out of {"a": 1, "b": 2} cuts from behind
        // the 1 to behind the 2, leaving {"a": 1}. The first member has no comma before it, so
        // there the cut runs up to the next key and leaves {"b": 2}.
        if (present != all.begin())
            return replaced(text, std::prev(present)->value_end, present->value_end, "");
        const bool last = all.size() == 1;
        return replaced(text, present->key_start, last ? present->value_end : all[1].key_start, "");
    }
    const std::string written = base::write_compact(*value);
    if (present != all.end())
        return replaced(text, present->value_start, present->value_end, written);

    const std::string piece = '"' + key + "\": " + written;
    if (all.empty())
        return replaced(text, object + 1, object + 1, ' ' + piece + ' ');
    // The order of the anchors decides, not the order in the object. With anchor a, a new c goes
    // into {"a": 1, "b": 2} as {"a": 1, "c": 3, "b": 2}; the old comma then serves the new member.
    size_t behind = all.back().value_end;
    for (const std::string& anchor : anchors)
        if (const auto found = find(anchor); found != all.end()) {
            behind = found->value_end;
            break;
        }
    return replaced(text, behind, behind, ", " + piece);
}

} // namespace workshop
