/*
 * Shows the online ranking screens with replies made up on the spot instead of received. The panel
 * is added first and is handed a finished reply half a second later, either a list of runs or a
 * list of card figures. The other samples cover the name dialogs, submitting a run and sharing
 * data.
 */
#include "samples/samples.h"

#include "base/platform.h"
#include "ui/app.h"
#include "ui/home/data_share_view.h"
#include "ui/records/online_name_dialog.h"
#include "ui/records/online_ranking_panel.h"
#include "ui/records/ranking_submit_box.h"
#include "ui/settings/ranking_name_row.h"

using namespace ui;

namespace {

OnlineRankingPanel& add_ranking(SamplePage& page)
{
    // The coloured area is added before the panel, so it lies behind it and shows in the margin of
    // 24.
    page.add<kit::ColorRect>(kit::rgb(0x15122e)).fill();
    // The callback that finds the relics of a record always answers with an empty list here.
    OnlineRankingPanel& panel = page.add<OnlineRankingPanel>(
        page, [](const profile::RunRecord&) { return RunRecordPanel::Relics(); });
    panel.fill(24);
    page.has_no_way_out();
    return panel;
}

online::RankingReply runs()
{
    online::RankingReply reply{.players = 12};
    // Scores fall evenly from 8650 for the first to 4800 for the twelfth, so the entries are
    // already in ranking order. The character cycles through four ids, starting with ch_0002 and
    // reaching ch_0001 at i = 4. The last entry has a difficulty name of 120 wide letters, to put
    // the layout under strain.
    for (int i = 1; i <= 12; ++i)
        reply.entries.push_back({.name = "Traveller " + std::to_string(i),
                                 .run_id = i,
                                 .date = 1767139200,
                                 .character_id = "ch_000" + std::to_string(i % 4 + 1),
                                 .difficulty_name = i == 12 ? std::string(120, 'W') : "Normal",
                                 .contract_danger = i,
                                 .custom = i % 3 == 0,
                                 .score = 9000 - i * 350});
    return reply;
}

online::RankingReply cards()
{
    online::RankingReply reply{.players = 30, .runs = 64};
    // Uses at most 20 cards whose id starts with c_2. Both figures fall with the position: the
    // first card gets 40 and 75, the sixth gets 38 (5 / 2 rounds down to 2) and 70.
    for (const battle::CardDef* card : app().data->cards.cards())
        if (const int known = int(reply.cards.size()); card->id.starts_with("c_2") && known < 20)
            reply.cards.push_back({card->id, 40 - known / 2, 75 - known});
    // This id is added without being looked up in the card data, unlike those above.
    reply.cards.push_back({"c_9999", 1, 1});
    return reply;
}

const Samples ONLINE = {
    {"ranking_name", [](SamplePage& page) { page.add<OnlineNameDialog>("Tagane"); }},
    {"ranking_submit",
     [](SamplePage& page) {
         // The record is shared and constant; only the date, the game version and the score are
         // set, all else keeps its default.
         const auto record = std::make_shared<const profile::RunRecord>(profile::RunRecord{
             .date = base::unix_time(), .game_version = base::game_version(), .score = 120});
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
