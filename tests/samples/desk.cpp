/*
 * Builds the desk in several states of a collection, from no cards to as many as the data offers.
 * desk fills a new profile with cards, lays some of them out and only then adds the view that
 * refers to it. open does the same and then opens one thing on the desk.
 */
#include "samples/samples.h"
#include "ui/app.h"
#include "ui/home/prepare_view.h"

using namespace kit;
using namespace ui;

namespace {

/// With so many different cards; some of them are on show.
PrepareView& desk(SamplePage& page, int cards)
{
    const auto data = profile::ProfileData::load(run::RunData::load(app().data));
    const auto profile = std::make_shared<profile::PlayerProfile>(data->charms);
    page.mark("profile", profile); // lives as long as the page
    // Adds one copy per obtainable card until the total is reached, or fewer if the cards run out
    // first.
    for (const battle::CardDef* card : data->cards().cards())
        if (card->is_obtainable() && profile->total_cards() < cards)
            profile->add_card(card->id);
    const profile::Texts owned = profile->owned_card_ids();
    // Fills every second slot, so the binder shows gaps: 7 cards give the slots 0, 2, 4 and 6, if
    // it has that many.
    for (size_t i = 0; i < owned.size(); i += 2)
        if (i < profile->binder_cards.size())
            profile->binder_cards[i] = owned[i];
    // front and back are undefined on an empty list. A single card lands in both photos.
    if (!owned.empty())
        profile->photo_cards = {owned.front(), owned.back()};
    PrepareView& view = page.add<PrepareView>(data, *profile);
    page.leaves_by(view.back_pressed);
    return view;
}

void open(SamplePage& page, int cards, DeskThing thing)
{
    PrepareView& view = desk(page, cards);
    // thing is copied, since the call comes after this function has returned.
    view.after(.1, [&view, thing] { view.open_thing(thing); });
}

// An upper limit, not a number of cards: desk stops earlier when there are no more to add.
constexpr int ALL = 1000;

const Samples DESK = {
    {"desk_new", [](SamplePage& page) { desk(page, 0); }},
    {"desk", [](SamplePage& page) { desk(page, 7); }},
    {"desk_full", [](SamplePage& page) { desk(page, ALL); }},
    {"desk_mats", [](SamplePage& page) { open(page, ALL, DeskThing::MAT); }},
    {"desk_sleeves", [](SamplePage& page) { open(page, ALL, DeskThing::DECK); }},
    {"desk_photo_none", [](SamplePage& page) { open(page, 0, DeskThing::PHOTO_1); }},
    {"desk_photo", [](SamplePage& page) { open(page, ALL, DeskThing::PHOTO_2); }},
    {"desk_binder_full", [](SamplePage& page) { open(page, ALL, DeskThing::BINDER); }},
    {"desk_binder_none", [](SamplePage& page) { open(page, 0, DeskThing::BINDER); }},
    {"desk_binder", [](SamplePage& page) { open(page, 40, DeskThing::BINDER); }},
};

} // namespace
