#pragma once

#include "battle/data/card_database.h"

namespace battle {

/// Texts may name another card as {card:c_0012}. Screens show the name as a link that opens the
/// card, everything else its plain name.
class CardRefs {
public:
    explicit CardRefs(const CardDatabase& cards) : cards_(cards) {}

    /// Each id once, in order of appearance; unknown ones, too.
    static std::vector<std::string> ids_in(std::string_view source);
    std::string plain(std::string_view source) const;
    /// A card never links to itself, nor to another of the same name.
    std::string link(std::string_view source, std::string_view self_id = {}) const;
    bool is_same_card(std::string_view a, std::string_view b) const;

    /// The card that a link's target names; empty for other links.
    static std::string_view meta_card_id(std::string_view meta);

private:
    std::string name_of(std::string_view id) const;

    const CardDatabase& cards_;
};

} // namespace battle
