#pragma once

#include "battle/data/battle_data.h"

#include <optional>
#include <string>
#include <vector>

namespace ui {

struct StatusLevel {
    battle::Status status = battle::Status::NONE;
    int value = 0;

    bool operator==(const StatusLevel&) const = default;
};
using StatusLevels = std::vector<StatusLevel>;

/// What a click on a keyword, status or mark explains: all of a card's at once. It travels in the
/// link itself.
struct KeywordMeta {
    battle::KeywordMap keywords{};
    StatusLevels statuses{};
    battle::MarkList marks{};
    std::string card_id{}; // weapons have their own names for marks

    /// "kw|barrier:2,pierce:1|poison:3"
    std::string text() const;
    /// Nothing for links of another kind.
    static std::optional<KeywordMeta> read(std::string_view text);
};

/// Markup with links that explain themselves: `KeywordPopup::open_meta` takes what a click on them
/// reports.
class KeywordLinks {
public:
    static constexpr uint32_t MARK_COLOR = 0xff9e40, CURSE_COLOR = 0xff7a8a;

    /// "守護 / バリア2"; keywords that come from marks have the colour of marks. Without a meta,
    /// the line explains itself.
    static std::string linked_line(const battle::KeywordMap& keywords,
                                   const battle::KeywordMap& from_marks = {},
                                   std::string meta = {});
    static std::string ability_links(const battle::MarkList& marks, const battle::CardDef* card,
                                     const std::string& meta);
    /// Turns each 《keyword》 of a text into a link.
    static std::string link_text(std::string_view source, std::string meta = {});
    /// What a unit suffers from, a line each.
    static std::string status_block(StatusLevels statuses);

    static std::string link(std::string_view meta, uint32_t color, std::string_view label);
};

} // namespace ui
