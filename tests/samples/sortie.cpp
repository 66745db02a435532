/*
 * Shows the screens on which a player gets ready for a run, each for a SamplePlayer of its own.
 * The number of charms sets the kind of player: 0 for a new one, 24 for a usual one, and
 * collector() for one who owns enough to fill every list. The player is added before the view that
 * shows it, and what a sample changes in the profile is mostly changed between the two.
 */
#include "samples/sample_player.h"
#include "samples/samples.h"
#include "ui/home/character_select_view.h"
#include "ui/home/charm_inventory_view.h"
#include "ui/home/charm_picker_view.h"
#include "ui/home/contracts_popup.h"
#include "ui/home/starter_deck_popup.h"

using namespace kit;
using namespace ui;

namespace {

// For samples that need no change to the profile before the view is made. The view is returned for
// what shall happen on it later.
CharacterSelectView& select(SamplePage& page, int charms)
{
    SamplePlayer& player = page.add<SamplePlayer>(charms);
    CharacterSelectView& view = page.add<CharacterSelectView>(player.data, player.profile);
    page.leaves_by(view.back_pressed);
    return view;
}

const Samples SORTIE = {
    {"select_deck_full",
     [](SamplePage& page) {
         SamplePlayer& player = collector(page);
         page.add<StarterDeckPopup>(*player.data, player.profile, "ch_0001");
     }},
    {"charm_picker_full",
     [](SamplePage& page) {
         page.add<CharmPickerView>(collector(page).profile, "ch_0001", 0, 7, 1);
     }},
    {"charm_inventory_full",
     [](SamplePage& page) {
         SamplePlayer& player = collector(page);
         page.add<CharmInventoryView>(player.profile, player.data->rewards);
     }},
    {"select_full",
     [](SamplePage& page) {
         SamplePlayer& player = collector(page);
         // Measures the whole text of a charm, so that the slots get the longest ones and show
         // whether they fit.
         const auto words = [&](const charm::Charm& charm) {
             return charm.text(*player.data->charms).size();
         };
         std::vector<charm::Charm> charms = player.profile.charms;
         // Longest first, in a copy: the profile keeps its own order. Equipping goes by uid, so
         // the place in the copy does not matter to it. This also replaces the two charms which
         // the SamplePlayer put on.
         std::ranges::sort(charms, std::greater(), words);
         for (int slot = 0; slot < player.data->charms->slots; ++slot)
             player.profile.equip("ch_0001", slot, charms[size_t(slot)].uid);
         page.leaves_by(page.add<CharacterSelectView>(player.data, player.profile).back_pressed);
     }},
    {"select", [](SamplePage& page) { select(page, 24); }},
    {"select_new", [](SamplePage& page) { select(page, 0); }},
    {"select_other",
     [](SamplePage& page) {
         CharacterSelectView& view = select(page, 24);
         view.after(.1, [&view] { view.select_character("ch_0003"); });
     }},
    {"select_blocked",
     [](SamplePage& page) {
         SamplePlayer& player = page.add<SamplePlayer>(24);
         // Changed before the view is made, which is why this sample does not use select(): there
         // the view would already stand.
         player.profile.contracts.push_back("ct_0017"); // no charms
         page.leaves_by(page.add<CharacterSelectView>(player.data, player.profile).back_pressed);
     }},
    {"select_deck",
     [](SamplePage& page) {
         SamplePlayer& player = page.add<SamplePlayer>(24);
         page.add<StarterDeckPopup>(*player.data, player.profile, "ch_0001");
     }},
    {"select_pool",
     [](SamplePage& page) {
         SamplePlayer& player = page.add<SamplePlayer>(24);
         // Takes each card there is, while collect_all() leaves out those that cannot be obtained.
         for (const battle::CardDef* card : player.data->cards().cards())
             player.profile.add_card(card->id);
         page.add<StarterDeckPopup>(*player.data, player.profile, "ch_0004", true);
     }},
    {"select_contracts",
     [](SamplePage& page) {
         SamplePlayer& player = page.add<SamplePlayer>(24);
         page.add<ContractsPopup>(*player.data, player.profile, "ch_0001");
     }},
    {"charm_picker",
     [](SamplePage& page) {
         SamplePlayer& player = page.add<SamplePlayer>(24);
         page.add<CharmPickerView>(player.profile, "ch_0001", 0, 7, 1);
     }},
    {"charm_inventory",
     [](SamplePage& page) {
         SamplePlayer& player = page.add<SamplePlayer>(24);
         CharmListView& list =
             page.add<CharmInventoryView>(player.profile, player.data->rewards).list();
         // Selects the third and the seventh charm of the page, so at least seven must be on it;
         // 24 charms are there to fill it.
         list.set_selection({list.page_uids()[2], list.page_uids()[6]});
     }},
    {"charm_inventory_empty",
     [](SamplePage& page) {
         SamplePlayer& player = page.add<SamplePlayer>(0);
         page.add<CharmInventoryView>(player.profile, player.data->rewards);
     }},
};

} // namespace
