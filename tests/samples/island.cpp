/*
 * Shows the shops and card screens for players of different wealth. A sample player is put on the
 * page first and the view is then built on that player's data and profile, so the player has to
 * stay on the page as long as the view. The helpers differ in who plays: a new or ordinary player
 * with a chosen number of charms and money, a collector with plenty, or one prepared with premium
 * cards.
 */
#include "samples/sample_player.h"
#include "samples/samples.h"
#include "ui/island/card_collection_view.h"
#include "ui/island/card_custom_view.h"
#include "ui/island/card_printer_view.h"
#include "ui/island/gacha_view.h"
#include "ui/island/shop_menu_view.h"

using namespace kit;
using namespace ui;

namespace {

template <class View> View& shop(SamplePage& page, int charms = 24, int money = 0)
{
    SamplePlayer& player = page.add<SamplePlayer>(charms);
    // Adds to whatever the sample player starts with; the "_new" samples pass -5000 to take money
    // away instead.
    player.profile.add_shop_money(money);
    View& view = page.add<View>(player.data, player.profile);
    page.leaves_by(view.back_pressed);
    return view;
}

// Has the signature of a page function, so the table can name an instance such as
// rich_shop<GachaView> directly without a lambda.
template <class View> void rich_shop(SamplePage& page)
{
    SamplePlayer& player = collector(page);
    page.leaves_by(page.add<View>(player.data, player.profile).back_pressed);
}

void print(SamplePage& page, int count)
{
    CardPrinterView& view = shop<CardPrinterView>(page, 24, 10000);
    // The count must be set before printing starts, and skip() comes last because it cuts short
    // the print that start_print() began.
    view.after(.1, [&view, count] {
        view.set_count(count);
        view.start_print();
        view.skip();
    });
}

CardCustomView& dress_up(SamplePage& page)
{
    SamplePlayer& player = page.add<SamplePlayer>(24);
    for (const char* card : {"c_2001", "c_2014", "c_0012", "c_3001"})
        player.profile.add_premium(card, 3);
    // The ink is bought first and then put into the card's look by hand; both lines have to name
    // the same card and ink.
    player.data->custom.buy(player.profile, "c_2014", collection::CardCustom::Kind::INK, "indigo");
    player.profile.card_looks["c_2014"] = {.premium = true, .ink = "indigo"};
    auto& view = page.add<CardCustomView>(player.data, player.profile);
    page.leaves_by(view.back_pressed);
    view.after(.1, [&view] { view.select_card("c_2014"); });
    return view;
}

const Samples ISLAND = {
    {"store_new", [](SamplePage& page) { shop<ShopMenuView>(page, 0, -5000); }},
    {"store_full", rich_shop<ShopMenuView>},
    {"printer_new", [](SamplePage& page) { shop<CardPrinterView>(page, 0, -5000); }},
    {"printer_full", rich_shop<CardPrinterView>},
    {"gacha_new", [](SamplePage& page) { shop<GachaView>(page, 0, -5000); }},
    {"gacha_full", rich_shop<GachaView>},
    {"card_custom_full", rich_shop<CardCustomView>},
    {"owned_cards_full", rich_shop<CardCollectionView>},
    {"store", [](SamplePage& page) { shop<ShopMenuView>(page); }},
    {"printer", [](SamplePage& page) { shop<CardPrinterView>(page); }},
    {"printer_done", [](SamplePage& page) { print(page, 40); }},
    {"printer_few", [](SamplePage& page) { print(page, 3); }},
    {"gacha", [](SamplePage& page) { shop<GachaView>(page); }},
    {"card_custom", [](SamplePage& page) { dress_up(page); }},
    {"card_custom_tried",
     [](SamplePage& page) {
         CardCustomView& view = dress_up(page);
         // Runs at .2, after dress_up() has selected its card at .1, so the press applies to that
         // card. A button of this name must exist, as the result of find() is used directly.
         view.after(.2, [&view] { view.find<Button>("porcelain")->press(); });
     }},
    {"card_custom_none", [](SamplePage& page) { shop<CardCustomView>(page, 0); }},
    {"owned_cards", [](SamplePage& page) { shop<CardCollectionView>(page); }},
    {"owned_cards_none", [](SamplePage& page) { shop<CardCollectionView>(page, 0); }},
};

} // namespace
