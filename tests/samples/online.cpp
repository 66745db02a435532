#include "samples/samples.h"

#include "base/platform.h"
#include "ui/app.h"
#include "ui/home/data_share_view.h"
#include "ui/records/online_name_dialog.h"
#include "ui/records/online_ranking_panel.h"
#include "ui/records/ranking_submit_box.h"
#include "ui/settings/ranking_name_row.h"

#include <nlohmann/json.hpp>

using namespace ui;

namespace {

OnlineRankingPanel& add_ranking(SamplePage& page)
{
    page.add<kit::ColorRect>(kit::rgb(0x15122e)).fill();
    OnlineRankingPanel& panel =
        page.add<OnlineRankingPanel>(page, [](const Json&) { return RunRecordPanel::Relics(); });
    panel.fill(24);
    page.has_no_way_out();
    return panel;
}

Json runs()
{
    Json entries = Json::array();
    for (int i = 1; i <= 12; ++i)
        entries.push_back({{"place", i},
                           {"score", 9000 - i * 350},
                           {"name", "Traveller " + std::to_string(i)},
                           {"character_id", "ch_000" + std::to_string(i % 4 + 1)},
                           {"contract_danger", i},
                           {"difficulty_name", i == 12 ? std::string(120, 'W') : "Normal"},
                           {"custom", i % 3 == 0},
                           {"run_id", i},
                           {"date", 1767139200}});
    return {{"ok", true}, {"players", 12}, {"entries", entries}};
}

Json cards()
{
    Json counted = Json::array();
    for (const battle::CardDef* card : app().data->cards.cards())
        if (card->id.starts_with("c_2") && counted.size() < 20)
            counted.push_back({{"card_id", card->id},
                               {"runs", 40 - int(counted.size()) / 2},
                               {"copies", 75 - int(counted.size())}});
    counted.push_back({{"card_id", "c_9999"}, {"runs", 1}, {"copies", 1}});
    return {{"ok", true}, {"runs", 64}, {"players", 30}, {"cards", counted}};
}

const Samples ONLINE = {
    {"ranking_name", [](SamplePage& page) { page.add<OnlineNameDialog>("Tagane"); }},
    {"ranking_submit",
     [](SamplePage& page) {
         const auto record = std::make_shared<const Json>(Json{
             {"score", 120}, {"game_version", base::game_version()}, {"date", base::unix_time()}});
         page.add<kit::Center>()
             .fill()
             .add<RankingSubmitBox>(record, "Tagane", page)
             .min_width(420);
         page.has_no_way_out();
     }},
    {"ranking",
     [](SamplePage& page) {
         OnlineRankingPanel& panel = add_ranking(page);
         panel.after(.5, [&panel] { panel.show_entries(runs()); });
     }},
    {"ranking_cards",
     [](SamplePage& page) {
         OnlineRankingPanel& panel = add_ranking(page);
         panel.after(.5, [&panel] { panel.show_cards(cards()); });
     }},
    {"ranking_rename",
     [](SamplePage& page) {
         page.add<RankingNameRow>().fill(80);
         page.has_no_way_out();
     }},
    {"data_share", [](SamplePage& page) { page.add<DataShareView>(2); }},
};

} // namespace
