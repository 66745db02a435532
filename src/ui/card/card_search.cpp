/*
 * Keeps a lower-cased detail text for each card asked about, by address, and matches search words
 * there.
 */
#include "ui/card/card_search.h"

#include "ui/card/card_tile.h"

namespace ui {

bool CardSearch::matches(const battle::CardDef& card)
{
    if (words_.empty())
        return true;
    std::string& text = card_texts_[&card];
    if (text.empty())
        text = base::lower_case(CardTile::detail_text(card));
    return words_.match(text);
}

} // namespace ui
