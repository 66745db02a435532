/*
 * Lists named samples, each a function that puts a card popup on the page it is given. The cards
 * come from the data of the app, which must be loaded before a sample is opened.
 */
#include "samples/samples.h"
#include "ui/app.h"
#include "ui/battle/moves/choice_popup.h"
#include "ui/card/card_detail_popup.h"
#include "ui/card/keyword_popup.h"
#include "ui/card/pile_popup.h"

using namespace kit;
using namespace ui;

namespace {

std::vector<PileCard> pile(size_t count)
{
    std::vector<PileCard> cards;
    // Takes the first cards in table order. A count above the size of the table gives a shorter
    // pile.
    for (const auto& card : app().data->cards.cards())
        if (cards.size() < count)
            cards.push_back({.info = card_info(*card)});
    return cards;
}

const Samples CARD = {
    {"card_detail",
     [](SamplePage& page) {
         page.add<CardDetailPopup>().open_card(*app().data->cards.get_card("c_2042"));
     }},
    {"card_pile", [](SamplePage& page) { page.add<PilePopup>().open_deck(pile(40)); }},
    {"card_grave", [](SamplePage& page) { page.add<PilePopup>().open_grave(pile(3), {}); }},
    {"card_modes",
     [](SamplePage& page) {
         for (const auto& card : app().data->cards.cards())
             if (!card->modes.empty()) {
                 // Without the return below, each card with modes would add a popup of its own.
                 page.add<ChoicePopup>(*card);
                 return;
             }
     }},
    {"card_keywords",
     [](SamplePage& page) { page.add<KeywordPopup>().open_meta("kw|barrier:2|poison:3||"); }},
};

} // namespace
