/*
 * Builds the page of records: a row of tabs, a content area and a button home. build() makes this
 * frame once, and show_tab() then empties the content and fills it anew for the chosen tab, or
 * shows a notice when there is nothing to list. For the sorties, the index of a row is also the
 * index of its record in the history. The view owns that history, lends it to the panel of best
 * runs, and marks runs in it once the online ranking has taken them.
 */
#include "ui/records/records_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "online/online_ranking.h"
#include "profile/player_rank.h"
#include "run/state/run_stats.h"
#include "ui/app.h"
#include "ui/look/ember_ui.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"
#include "ui/records/achievement_panel.h"
#include "ui/records/guild_card_view.h"
#include "ui/records/online_ranking_panel.h"
#include "ui/records/ranking_panel.h"
#include "ui/records/ranking_submit_box.h"

namespace ui {

using namespace kit;
using online::OnlineRanking;
using profile::PlayerRank;
using profile::RunRecord;

namespace {

struct Tab {
    const char* id;
    const char* name;
};
constexpr Tab TABS[] = {{"sorties", "出撃の記録"},
                        {"rank", "プレイヤーランク"},
                        {"best", "最高記録"},
                        {"achievements", "実績"},
                        {"online", "オンライン"}};
constexpr float SETTINGS_ROOM = 128; // their button lies over the corner
constexpr float LIST_WIDTH = 340;
constexpr Color CLEARED{1, .85f, .2f}, LOST{.92f, .92f, .95f};

} // namespace

void RecordsView::build()
{
    add<ColorRect>(Fill{rgb(0x1e1a44), rgb(0x0e0c26)}).fill();
    notice_ = &add<CampfireNotice>();
    Column& page = add<Column>(12);
    page.fill({36, 18});
    Row& top = page.add<Row>(8);
    top.add<Label>("冒険の記憶", title_style(32)).expand_x();
    for (const Tab& tab : TABS) {
        // Without a configured online ranking the tab is not offered. show_tab() does not check
        // this itself.
        if (tab.id == std::string_view("online") && !OnlineRanking::is_set_up())
            continue;
        Button& button = top.add<Button>(tab.name, EmberUi::choice());
        button.toggles().shrink_y().name(tab.id);
        button.pressed.connect(this, [this, id = std::string(tab.id)] { show_tab(id); });
        tabs_[tab.id] = &button;
    }
    top.add<Control>().min_width(SETTINGS_ROOM);
    content_ = &page.add<Column>(8);
    content_->expand_y();
    Button& home = page.add<Button>("ホームへ", RaisedButtonStyle::look(RaisedButtonStyle::BACK));
    home.min_size({200, 48}).shrink_x(BEGIN).name("home");
    home.pressed.connect(this, [this] { back_pressed.emit(); });
    // Needs the tab buttons, the notice and the content area, so it comes after them.
    show_tab("sorties");
}

void RecordsView::show_tab(const std::string& tab)
{
    for (const auto& [id, button] : tabs_)
        button->down(id == tab);
    content_->free_children();
    notice_->hide();
    // The rows and the detail column were freed with the content. Clearing both makes
    // select_record() return at once on tabs that have no such list.
    rows_.clear();
    detail_ = nullptr;
    constexpr const char* NO_RECORDS = "まだ記録がありません。ランを終えると、ここに残ります";
    // Order matters: the tests for an empty ranking and for a missing favourite character stand
    // before the plain cases. An empty "best" thus ends in the notice, and a filled one goes on to
    // its panel. An id that matches nothing ends at the achievements.
    if (tab == "sorties")
        show_sorties();
    else if (tab == "rank")
        show_rank();
    else if (tab == "best" && sources_.ranking.top("score", "").empty())
        show_notice("最高記録", NO_RECORDS);
    else if (tab == "achievements" &&
             RunRecord::favorite_character(*sources_.profile.lifetime).empty())
        show_notice("実績", NO_RECORDS);
    else if (tab == "best")
        content_
            ->add<RankingPanel>(
                sources_.ranking, sources_.history,
                [this](Control& place, const RunRecord& record) { show_record(place, record); })
            .expand_y();
    else if (tab == "online")
        content_
            ->add<OnlineRankingPanel>(*this,
                                      [this](const RunRecord& record) { return charms_of(record); })
            .expand_y();
    else
        content_->add<AchievementPanel>(sources_.profile).expand_y();
}

/// Nothing to look through, so nothing to filter it by.
void RecordsView::show_notice(const char* title, const char* text)
{
    // The notice lies outside the content area, so it is not freed with it; show_tab() hides it
    // before each change.
    notice_->show().say(title, text);
}

void RecordsView::show_sorties()
{
    const std::vector<RunRecord>& records = sources_.history.records();
    // Returns before the detail column exists, which leaves detail_ null and select_record()
    // without effect.
    if (records.empty()) {
        show_notice("出撃の記録",
                    "まだ出撃の記録がありません。出撃してランを終えると、ここに残ります");
        return;
    }
    Row& body = content_->add<Row>(16);
    body.expand_y();
    Column& left = body.add<Column>(8);
    left.min_width(LIST_WIDTH);
    left.add<Label>(format(tr("最新 %d件(最大 %d件まで残ります)"), records.size(),
                           sources_.ranks.history_max()),
                    body_style(14, SECOND_TEXT));
    Column& list = left.add<ScrollArea>().expand_y().add<Column>(8);
    for (int i = 0; i < int(records.size()); ++i) {
        const RunRecord& record = records[size_t(i)];
        // The number shown is the record's own id, while the handler and the widget's name use the
        // position: the first row is run0 even if it reads #57.
        RecordRow& row =
            list.add<RecordRow>(format("#%d  %s  %s\n%s\nSCORE %d    TIME %s", record.id,
                                       RunRecord::date_text(record.date), tr(record.character_name),
                                       record.result_heading(), record.score,
                                       run::RunStats::format_time(record.play_usec)),
                                record.cleared ? CLEARED : LOST);
        row.name(format("run%d", i));
        row.pressed.connect(this, [this, i] { select_record(i); });
        rows_.push_back(&row);
    }
    detail_ = &body.add<ScrollArea>().expand_x().add<Column>(10);
    // Works only now that rows_ and detail_ are both set.
    select_record(0);
}

void RecordsView::select_record(int index)
{
    // rows_ has one entry for each record, so this check also covers the access to the records
    // below.
    if (!detail_ || index < 0 || index >= int(rows_.size()))
        return;
    for (int i = 0; i < int(rows_.size()); ++i)
        rows_[size_t(i)]->down(i == index);
    detail_->free_children();
    const RunRecord& record = sources_.history.records()[size_t(index)];
    // The box gets its own copy of the record, so a sending under way does not depend on the list
    // in the history.
    if (OnlineRanking::is_set_up())
        detail_
            ->add<RankingSubmitBox>(std::make_shared<const RunRecord>(record),
                                    tr(sources_.profile.player_name), *this, 16.f)
            .sent.connect(this, [this, id = record.id] {
                // Found by id, not by index, and written to disk only if the marking reports
                // success. The box on screen works on its copy and has already closed its button
                // by itself.
                if (sources_.history.mark_ranking_sent(id))
                    sources_.history.save();
            });
    show_record(*detail_, record);
}

void RecordsView::show_record(Control& place, const RunRecord& record)
{
    // Copies the record, so the panel does not rely on the caller's reference staying valid.
    place.add<RunRecordPanel>(std::make_shared<const RunRecord>(record), charms_of(record), *this);
}

// Serves show_record() and, as a callback, the online panel, so charms are resolved in the same
// way for the player's own runs and for those of others.
RunRecordPanel::Relics RecordsView::charms_of(const RunRecord& record) const
{
    return record.charm_relics(*sources_.profile.defs, *app().data);
}

void RecordsView::show_rank()
{
    Column& column = content_->add<ScrollArea>().expand_y().add<Column>(8);
    column.add<GuildCardView>(sources_.profile, sources_.ranks).shrink_x();
    // The text below names this rank twice, so it is passed twice, after the points, in the order
    // of the placeholders.
    const std::string master = sources_.ranks.grandmaster().name;
    column
        .add<Label>(
            format(
                tr("ランが終わるたびに、スコアに応じたランクポイントが入ります(ポイントアップ抽選あり)。\n"
                   "%d pt に届くと%sへ。%sは失敗するとポイントが下がります。ランクアップの報酬(サプライ)は準備中です"),
                sources_.ranks.grandmaster_points(), master, master),
            body_style(15, SECOND_TEXT))
        .align(CENTER);
}

} // namespace ui
