#include "samples/samples.h"
#include "ui/app.h"
#include "ui/card/gacha_result_view.h"
#include "ui/records/run_result_view.h"

using namespace kit;
using namespace ui;
using battle::Rarity;

namespace {

std::vector<RevealedCharm> charms()
{
    std::vector<RevealedCharm> all;
    int64_t uid = 1;
    for (const Rarity rarity : {Rarity::BRONZE, Rarity::SILVER, Rarity::GOLD, Rarity::BRONZE,
                                Rarity::SILVER, Rarity::BRONZE, Rarity::LEGEND})
        all.push_back({.uid = uid++,
                       .rarity = rarity,
                       .name = "Charm +2",
                       .skill = "Skill",
                       .effects = "HP +4\nATK +1",
                       .sell_value = 30});
    return all;
}

void reveal(SamplePage& page, bool at_once)
{
    GachaResultView& view = page.add<GachaResultView>(GachaResultView::Options{.charms = charms()});
    if (at_once)
        view.after(.2, [&view] { view.skip(); });
    page.has_no_way_out();
}

const Samples RECORDS = {
    {"charms_turning", [](SamplePage& page) { reveal(page, false); }, .8},
    {"charms_choice", [](SamplePage& page) { reveal(page, true); }},
    {"run_result",
     [](SamplePage& page) {
         page.add<RunResultView>(RunResultView::Options{.title = "God slain!",
                                                        .cleared = true,
                                                        .progress = "3 / 3",
                                                        .difficulty = "100 %",
                                                        .money_gained = 320,
                                                        .money_total = 1600,
                                                        .charms = charms(),
                                                        .charm_points = 7.5,
                                                        .sold_overflow = 2});
         page.has_no_way_out();
     }},
    {"card_offers",
     [](SamplePage& page) {
         CardRewardView::Offer offer{.floor = 2, .rarity = Rarity::GOLD, .upgraded = true};
         for (const battle::CardDef* card : app().data->cards.cards())
             if (card->rarity == Rarity::GOLD && offer.choices.size() < 3)
                 offer.choices.push_back(card);
         CardRewardView& view = page.add<CardRewardView>(
             std::vector{offer}, [](const battle::CardDef&) { return std::string("1 / 3"); });
         view.after(.3, [&view, card = offer.choices[1]] { view.select(*card); });
         page.has_no_way_out();
     }},
};

} // namespace
