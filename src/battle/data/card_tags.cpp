/*
 * Keeps the table that maps tags to numbers and shown names. A tag's number is its position in the
 * table, so entries are appended and not removed or reordered.
 */
#include "battle/data/card_tags.h"

#include "base/key_watch.h"
#include "base/log.h"

#include <nlohmann/json.hpp>

namespace battle {

CardTags::CardTags()
{
    // The built-in tags go in first, each with its id as its name until read_names() gives
    // another.
    for (const std::string_view name : TagId_names)
        entries_.push_back({std::string(name), std::string(name)});
}

TagId CardTags::add(std::string_view tag)
{
    const TagId known = find(tag);
    if (known != TagId::UNKNOWN)
        return known;
    // A full table logs the tag and gives UNKNOWN, which read_names() then skips.
    if (int(entries_.size()) == MAX_TAGS) {
        log_error("CardTags: no room for the tag %s", tag);
        return TagId::UNKNOWN;
    }
    entries_.push_back({std::string(tag), std::string(tag)});
    return TagId(entries_.size() - 1);
}

void CardTags::read_names(const Json& names)
{
    for (const auto& [tag, name] : entries(names)) {
        const TagId id = add(tag);
        if (id != TagId::UNKNOWN)
            entries_[size_t(id)].name = as_text(name, tag);
    }
}

TagId CardTags::find(std::string_view tag) const
{
    if (tag.empty())
        return TagId::NONE;
    // Starts past UNKNOWN, so a text spelled like that entry's name is not taken for a real tag.
    for (size_t i = size_t(TagId::UNKNOWN) + 1; i < entries_.size(); ++i)
        if (entries_[i].id == tag)
            return TagId(i);
    return TagId::UNKNOWN;
}

std::string_view CardTags::id_of(TagId tag) const
{
    // The index is unchecked, so the tag must be a number from this table.
    return entries_[size_t(tag)].id;
}

const std::string& CardTags::display_name(TagId tag) const
{
    return entries_[size_t(tag)].name;
}

std::string CardTags::line(const std::vector<TagId>& tags) const
{
    std::string line;
    for (const TagId tag : tags)
        line += (line.empty() ? "" : " / ") + display_name(tag);
    return line;
}

} // namespace battle
