/*
 * Opens the relic list and the detail popup with relics and marks taken straight from the game
 * data. The list is limited to a given count, and the detail popup is opened either on a single
 * mark or on all relics at once.
 */
#include "samples/samples.h"
#include "ui/app.h"
#include "ui/card/relic_list_popup.h"
#include "ui/records/item_detail_popup.h"

#include <algorithm>

using namespace kit;
using namespace ui;

namespace {

void open_list(SamplePage& page, size_t count)
{
    std::vector<ShownRelic> relics;
    // A count of 0 gives the empty list; one above the number of relics simply shows them all.
    // Relics without limited uses carry -1 as their uses.
    for (const battle::RelicDef* relic : app().data->cards.relics().all())
        if (relics.size() < count)
            relics.push_back({relic, relic->limited() ? relic->uses : -1});
    page.add<RelicListPopup>(std::move(relics));
}

const Samples RELICS = {
    {"relic_list", [](SamplePage& page) { open_list(page, 40); }},
    {"relic_list_empty", [](SamplePage& page) { open_list(page, 0); }},
    {"item_relic",
     [](SamplePage& page) {
         const auto relics = app().data->cards.relics().all();
         const auto wordiest = std::ranges::max_element(
             relics, {}, [](const battle::RelicDef* relic) { return relic->text.size(); });
         // The popup gets every relic and starts at the one with the longest text, which tests the
         // layout hardest. The iterator difference is that relic's index, so the list passed must
         // keep the same order; on equal lengths the first wins.
         page.add<ItemDetailPopup>().open({relics.begin(), relics.end()},
                                          int(wordiest - relics.begin()));
     }},
    {"item_mark",
     [](SamplePage& page) { page.add<ItemDetailPopup>().open({app().data->marks.find("atk_2")}); }},
    {"item_curse",
     [](SamplePage& page) { page.add<ItemDetailPopup>().open({app().data->marks.find("dull")}); }},
};

} // namespace
