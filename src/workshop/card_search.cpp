/*
 * Finds cards for the workshop's lists and gives the colour of their lines; the pointers returned
 * lead into the app's loaded data.
 */
#include "workshop/card_search.h"

#include "base/search_words.h"
#include "base/text.h"
#include "ui/app.h"
#include "ui/look/palette.h"

#include <algorithm>

namespace workshop {

using namespace ui;

std::vector<const battle::CardDef*> find_cards(const std::string& beginning,
                                               const std::string& words)
{
    // Both sides are lowered, so case does not matter. Empty words are found at position 0 of any
    // text and let every card with the right beginning through.
    const std::string wanted = base::lower_case(base::trimmed(words));
    std::vector<const battle::CardDef*> found;
    for (const battle::CardDef* card : app().data->cards.cards())
        if (card->id.starts_with(beginning) &&
            (base::lower_case(card->id).find(wanted) != std::string::npos ||
             base::lower_case(card->card_name).find(wanted) != std::string::npos))
            found.push_back(card);
    // Ids compare as text, so "c_10" would come before "c_9".
    std::sort(found.begin(), found.end(),
              [](const auto* one, const auto* other) { return one->id < other->id; });
    return found;
}

kit::Color line_color(const battle::CardDef& card)
{
    return rarity_tint(card.rarity).lightened(.35f);
}

} // namespace workshop
