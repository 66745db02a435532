#include "samples/samples.h"
#include "ui/app.h"
#include "ui/card/gacha_result_view.h"
#include "ui/records/run_result_view.h"
#include "ui/records/run_summary_view.h"

#include <nlohmann/json.hpp>

using namespace kit;
using namespace ui;
using battle::Rarity;

namespace {

std::vector<RevealedCharm> charms()
{
    std::vector<RevealedCharm> all;
    int uid = 1;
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

/// A run as its record tells it.
std::shared_ptr<const Json> record()
{
    const auto json = std::make_shared<Json>(*base::parse(R"({
        "cleared": true, "character_name": "Tagane", "difficulty_name": "Normal", "date": 1767139200,
        "result_badge": "Transcend", "score": 4640, "play_usec": 2292000000, "events_seen": 11,
        "alert_points": 14, "money_end": 842,
        "score_items": [{"label": "Battles", "points": 2446, "detail": "21"},
                        {"label": "Steps", "points": 420}, {"label": "Floors", "points": 1000}],
        "stats": {"money_earned": 1842, "enemies_killed": 143, "battles_won": 21, "battles": 21,
                  "damage_dealt": 1510, "damage_taken": 51, "max_hit": 28, "overkill": 96},
        "rank": {"points_before": 2100, "points": 2316, "level_before": 9, "level": 10,
                 "levels_gained": 1, "rate": 3, "label": "Jackpot", "gain": 216}})"));
    for (const battle::CardDef* card : app().data->cards.cards())
        if ((*json)["deck"].size() < 24)
            (*json)["deck"].push_back({{"card_id", card->id}});
    for (const char* relic : {"r_0001", "r_0002", "r_0003"})
        (*json)["relics"].push_back(relic);
    return json;
}

void summary(SamplePage& page, bool at_once)
{
    RunSummaryView& view = page.add<RunSummaryView>(RunSummaryView::Options{
        .record = record(),
        .lottery = {1, 1.5, 2, 3},
        .describe =
            [](bool, int64_t points) {
                return RankShown{"Silver 12", rgb(0x7fc8ff), float(points % 1000) / 1000,
                                 std::to_string(points)};
            },
        .grandmaster_name = "Grandmaster"});
    page.leaves_by(view.closed);
    if (at_once)
        view.after(.1, [&page] { page.find<Button>("next")->press(); });
}

void reveal(SamplePage& page, bool at_once)
{
    GachaResultView& view = page.add<GachaResultView>(GachaResultView::Options{.charms = charms()});
    if (at_once)
        view.after(.2, [&view] { view.skip(); });
    page.has_no_way_out();
}

const Samples RECORDS = {
    {"summary_rolling", [](SamplePage& page) { summary(page, false); }, .6},
    {"summary", [](SamplePage& page) { summary(page, true); }},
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
