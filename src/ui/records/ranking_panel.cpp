/*
 * Shows the best runs for a chosen category and character, with the list on the left and the
 * chosen run on the right. A change of category or character is stored and followed by refresh(),
 * which asks the ranking again, rebuilds the rows and selects the first. One index serves for both
 * shown_ and rows_, so the two are refilled together. select() hands a run that the history still
 * holds to the callback given at construction, and falls back on add_summary() for the others.
 */
#include "ui/records/ranking_panel.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/widgets/option_list.h"
#include "run/state/run_stats.h"
#include "ui/app.h"
#include "ui/look/ember_ui.h"
#include "ui/look/hero_face.h"
#include "ui/look/text_styles.h"
#include "ui/records/achievement_panel.h"
#include "ui/records/rank_row.h"

namespace ui {

using namespace kit;
using profile::RankedRun;
using profile::RunRanking;
using profile::RunRecord;

namespace {

constexpr const char* CATEGORY_NAMES[] = {"スコア",    "オーバーキル", "最少ターン", "最少被ダメ",
                                          "敵警戒度 ", "稼いだお金",   "最速タイム"};
// Names and categories are paired by index alone. This catches a differing count but not a
// differing order, so a category that moves needs its name moved too.
static_assert(std::size(CATEGORY_NAMES) == std::size(RunRanking::CATEGORIES));
constexpr float LIST_WIDTH = 434;

} // namespace

RankingPanel::RankingPanel(const RunRanking& ranking, const profile::RunHistory& history,
                           ShowRecord show_record)
    : Fluent(10.f), ranking_(ranking), history_(history), show_record_(std::move(show_record))
{
    Row& categories = add<Row>(8);
    for (size_t i = 0; i < std::size(CATEGORY_NAMES); ++i) {
        // A copy, because the handler captures it and outlives this loop.
        const std::string id = RunRanking::CATEGORIES[i].id;
        Button& button = categories.add<Button>(CATEGORY_NAMES[i], EmberUi::choice());
        button.toggles().pressed.connect(this, [this, id] { show_category(id); });
        categories_[id] = &button;
    }
    std::vector<std::string> names{tr("すべてのキャラ")};
    for (const std::string& id : AchievementPanel::character_ids())
        names.push_back(app().data->cards.characters().find(id)->name);
    // Entry 0 stands for all characters and becomes an empty id. The others are shifted by one, so
    // entry 3 is character_ids()[2].
    categories.add<OptionList>(names).chosen.connect(this, [this](int i) {
        show_character(i == 0 ? "" : AchievementPanel::character_ids()[size_t(i) - 1]);
    });
    note_ = &categories.add<Label>("", body_style(14, SECOND_TEXT)).wrap(Wrap::PHRASES).expand_x();
    note_->shrink_y();

    Row& body = add<Row>(16);
    body.expand_y();
    ScrollArea& list = body.add<ScrollArea>();
    list.min_width(LIST_WIDTH);
    list_ = &list.add<Column>(8);
    detail_ = &body.add<ScrollArea>().expand_x().add<Column>(10);
    // Comes last, since it writes to the note, the list and the detail column made above.
    refresh();
}

void RankingPanel::show_category(const std::string& id)
{
    category_ = id;
    refresh();
}

void RankingPanel::show_character(const std::string& id)
{
    character_ = id;
    refresh();
}

// Rebuilds both sides from category_ and character_. A selection made before is not kept: the
// first row is chosen again.
void RankingPanel::refresh()
{
    for (const auto& [id, button] : categories_)
        button->down(id == category_);
    const RunRanking::Category* category = RunRanking::category_of(category_);
    note_->text(category && category->clear_only ? "踏破したランだけ" : "");
    list_->free_children();
    detail_->free_children();
    // These pointed to the rows just freed with the list's children.
    rows_.clear();
    shown_ = ranking_.top(category_, character_);
    // With no runs the detail side stays empty as well, as select() is not reached.
    if (shown_.empty()) {
        list_
            ->add<Label>("まだ記録がありません。ランを終えると、ここに残ります",
                         body_style(16, SECOND_TEXT))
            .wrap(Wrap::PHRASES);
        return;
    }
    for (int i = 0; i < int(shown_.size()); ++i) {
        const RankedRun& run = *shown_[size_t(i)];
        // The name is left empty here, so the value stands alone on the first line of the row.
        RankRow& row = list_->add<RankRow>(
            RankRow::Content{.place = i + 1,
                             .value = value_text(category_, run),
                             .line = format_named(tr("{character}  危険度{danger}  {difficulty}"),
                                                  {{"character", tr(run.character_name)},
                                                   {"danger", run.contract_danger},
                                                   {"difficulty", tr(run.difficulty_name)}}),
                             .date = RunRecord::date_text(run.date),
                             .color = place_color(i + 1)});
        row.picture().add<HeroFace>(run.character_id, true).fill();
        row.name(format("run%d", i));
        // The index is captured, not the run. It stays right because the rows are freed whenever
        // shown_ is filled anew.
        row.pressed.connect(this, [this, i] { select(i); });
        rows_.push_back(&row);
    }
    select(0);
}

void RankingPanel::select(int index)
{
    // An index outside the list changes nothing, so the earlier selection and its details stay.
    if (index < 0 || index >= int(shown_.size()))
        return;
    // Sets the state of each row, the pressed one included, so that exactly one is down whatever
    // the press did to its toggle.
    for (int i = 0; i < int(rows_.size()); ++i)
        rows_[size_t(i)]->down(i == index);
    detail_->free_children();
    const RankedRun& run = *shown_[size_t(index)];
    // The ranking can keep a run longer than the history does. A record whose id is 0 or less
    // counts as not found, and the summary is shown instead.
    if (const RunRecord* record = history_.find(run.record_id); record && record->id > 0)
        show_record_(*detail_, *record);
    else
        add_summary(run);
}

/// All that is left of a run that fell out of the history.
void RankingPanel::add_summary(const RankedRun& run)
{
    Column& column = detail_->add<Panel>(EmberUi::inset_panel(18)).add<Column>(12);
    column.add<Label>(format_named(tr("{character}    難易度: {difficulty}    {date}"),
                                   {{"character", tr(run.character_name)},
                                    {"difficulty", tr(run.difficulty_name)},
                                    {"date", RunRecord::date_text(run.date)}}),
                      strong_style(19));
    // Each figure fills two cells, name and value, so a line of four holds two figures and the ten
    // below take five lines.
    Grid& grid = column.add<Grid>(4, Vec2{24, 8});
    const auto add_figure = [&](const char* name, const std::string& value) {
        grid.add<Label>(name, body_style(16, SECOND_TEXT));
        grid.add<Label>(value, strong_style(18)).align(END).min_width(130);
    };
    // The values go through value_text(), so they read the same here as in the list, whichever
    // category is chosen.
    add_figure("スコア", value_text("score", run));
    add_figure("危険度", std::to_string(run.contract_danger));
    add_figure("オーバーキル", value_text("overkill", run));
    add_figure("ターン数", value_text("turns", run));
    add_figure("受けたダメージ", value_text("damage_taken", run));
    add_figure("敵警戒度 ", value_text("alert", run));
    add_figure("稼いだお金", value_text("money", run));
    add_figure("プレイ時間", value_text("time", run));
    add_figure("倒した敵",
               format_named(tr("{v}体"), {{"v", run.enemies_killed + run.battles_won}}));
    add_figure("進化 ", format_named(tr("{v}回"), {{"v", run.evolves}}));
    column
        .add<Label>("この出撃の記録は古くなって消えたため、デッキなどの詳しい中身は見られません",
                    body_style(15, SECOND_TEXT))
        .wrap(Wrap::PHRASES);
}

std::string RankingPanel::value_text(std::string_view category_id, const RankedRun& run)
{
    const RunRanking::Category* category = RunRanking::category_of(category_id);
    // The category holds a pointer to a member of RankedRun, which picks the number to show. An
    // unknown id gives 0, written as a plain number.
    const int64_t value = category ? run.*category->value : 0;
    if (category_id == "turns")
        return format_named(tr("{v}ターン"), {{"v", value}});
    if (category_id == "money")
        return format("◎%d", value);
    if (category_id == "time")
        return run::RunStats::format_time(value);
    return std::to_string(value);
}

Color RankingPanel::place_color(int place)
{
    constexpr Color COLORS[] = {{1, .85f, .2f}, {.85f, .88f, .95f}, {.85f, .6f, .4f}};
    // Place 2 takes COLORS[1]; place 4, and also 0, gets the plain near-white.
    return place >= 1 && place <= 3 ? COLORS[place - 1] : Color{.92f, .92f, .95f};
}

} // namespace ui
