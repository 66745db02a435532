#pragma once

#include "base/json.h"
#include "battle/data/ids.h"

#include <string>
#include <vector>

namespace battle {

/// The tags of cards: their numbers and the names shown for them.
class CardTags {
public:
    CardTags();

    /// While loading: the number of a tag, given out at its first mention.
    TagId add(std::string_view tag);
    void read_names(const Json& names);

    /// UNKNOWN for a tag that nothing carries.
    TagId find(std::string_view tag) const;
    std::string_view id_of(TagId tag) const;
    /// The tag itself where it has no name.
    const std::string& display_name(TagId tag) const;
    /// "武器 / 動物"
    std::string line(const std::vector<TagId>& tags) const;

private:
    struct Entry {
        std::string id;
        std::string name;
    };
    std::vector<Entry> entries_; // by number
};

} // namespace battle
