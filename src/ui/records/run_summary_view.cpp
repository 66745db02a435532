#include "ui/records/run_summary_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "online/online_ranking.h"
#include "ui/app.h"
#include "ui/look/night_ground.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"
#include "ui/records/guild_card_view.h"
#include "ui/records/ranking_submit_box.h"

#include <cmath>
#include <nlohmann/json.hpp>

namespace ui {

using namespace kit;
using base::get_int;
using base::get_int64;

namespace {

constexpr double ROLL_SECONDS = 1.1, ROLL_STEP = .07, COUNT_SECONDS = 1, PAUSE_SECONDS = .35;
constexpr double JACKPOT_FROM = 2;
constexpr Color LOSS{1, .5f, .5f};

/// "×2", "×1.5"
std::string rate_text(double rate)
{
    const bool whole = std::abs(rate - std::round(rate)) < 1e-5 * std::max(1., rate);
    return whole ? format("×%d", std::lround(rate)) : format("×%.1f", rate);
}

} // namespace

void RunSummaryView::build()
{
    fill().pointer(Pointer::TAKE);
    hear_late_input(true);
    add<NightGround>().pointer(Pointer::IGNORE);
    Row& row = add<Row>(24).fill(24);
    row.add<ScrollArea>()
        .expand_x()
        .add<Margin>(Sides{0, 0, 12, 0})
        .add<RunRecordPanel>(options_.record, options_.charms, *this);
    // What the online ranking says to a run is long.
    add_rank_side(row.add<ScrollArea>().follows_end().min_width(384).add<Column>(12));

    const Json& rank = base::get_object(*options_.record, "rank");
    const bool was_grandmaster = base::get_bool(rank, "grandmaster_before");
    show_rank(was_grandmaster, get_int64(rank, was_grandmaster ? "gm_before" : "points_before"));
    playing_ = start(play());
}

void RunSummaryView::add_rank_side(Column& side)
{
    side.add<Control>().min_height(36);
    Box box;
    box.fill = CLOTH;
    box.border = 3;
    box.border_color = GOLD;
    box.radius = 10;
    box.margin = 18;
    Column& column = side.add<Panel>(std::move(box)).add<Column>(8);
    column.add<Label>("プレイヤーランク", body_style(15, SECOND_TEXT));
    title_ = &column.add<Label>("", title_style(30)).shrink_to(16);
    bar_ = &column.add<ProgressBar>().min_height(18);
    progress_ = &column.add<Label>("", body_style(15)).wrap(Wrap::PHRASES);
    column.add<ColorRect>(WHITE.with_alpha(.2f)).min_height(1);
    column.add<Label>("ポイントアップ抽選", body_style(15, SECOND_TEXT));
    TextStyle rate = title_style(72);
    rate.color = BRIGHT_GOLD;
    rate.outline = 14;
    rate.outline_color = rgb(0x5a3008);
    rate_ = &column.add<Label>("×?", rate).align(CENTER).min_height(96);
    lottery_ = &column.add<Label>("", strong_style(18, TIMING)).align(CENTER);
    gain_ = &column.add<Label>("", strong_style(28, LIFE)).align(CENTER);
    risen_ = &column.add<Label>("", strong_style(18, BRIGHT_GOLD))
                  .align(CENTER)
                  .wrap(Wrap::PHRASES)
                  .min_height(28);
    Button& next = side.add<Button>("次へ(お守りの結果)",
                                    RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 22));
    next.min_height(58).name("next").pressed.connect(this, &RunSummaryView::go_on);
    if (online::OnlineRanking::is_set_up())
        side.add<RankingSubmitBox>(options_.record, options_.player_name, *this)
            .sent.connect(this, [this] { ranking_sent.emit(); });
}

void RunSummaryView::show_rank(bool grandmaster, int64_t points)
{
    const RankShown rank = options_.describe(grandmaster, points);
    title_->text(rank.title).color(rank.color);
    bar_->value(rank.progress);
    GuildCardView::style_bar(*bar_, rank.color);
    progress_->text(rank.progress_text);
}

// ---- The lottery

Task<> RunSummaryView::play()
{
    const std::vector<double> rates = options_.lottery.empty() ? std::vector{1.} : options_.lottery;
    for (int step = 0; step < int(ROLL_SECONDS / ROLL_STEP); ++step) {
        rate_->text(rate_text(rates[size_t(step) % rates.size()]));
        app().sfx.play("result_tick");
        co_await wait(ROLL_STEP);
    }
    reveal();
    co_await wait(PAUSE_SECONDS);

    const Json& rank = base::get_object(*options_.record, "rank");
    const bool grandmaster = base::get_bool(rank, "grandmaster_before");
    const double from = double(get_int64(rank, grandmaster ? "gm_before" : "points_before"));
    const double to = double(get_int64(rank, grandmaster ? "gm_points" : "points"));
    co_await tween(*bar_).run(COUNT_SECONDS, [this, grandmaster, from, to](float part) {
        if (!finished_) // skipped, it runs on
            show_rank(grandmaster, std::llround(from + (to - from) * double(part)));
    });
    finish();
}

void RunSummaryView::reveal()
{
    const Json& rank = base::get_object(*options_.record, "rank");
    const double rate = base::get_real(rank, "rate", 1);
    const int64_t gain = get_int64(rank, "gain");
    rate_->text(rate_text(rate));
    tween(*rate_).scale(1, .25, BACK_OUT).from(Vec2{1.5f, 1.5f});
    lottery_->text(base::get_text(rank, "label"));
    gain_
        ->text(format("%s%d %s", gain >= 0 ? "+" : "", gain,
                      base::get_bool(rank, "grandmaster_before") ? "GMpt" : "pt"))
        .color(gain < 0 ? LOSS : LIFE);
    app().sfx.play(rate >= JACKPOT_FROM ? "jackpot" : "rank_stamp");
}

void RunSummaryView::finish()
{
    reveal(); // once more, now that all is counted
    const Json& rank = base::get_object(*options_.record, "rank");
    const bool grandmaster = base::get_bool(rank, "grandmaster");
    show_rank(grandmaster, get_int64(rank, grandmaster ? "gm_points" : "points"));
    if (base::get_bool(rank, "promoted"))
        risen_->text(format(tr("%sに昇格!"), options_.grandmaster_name));
    else if (get_int(rank, "levels_gained") > 0)
        risen_->text(format(tr("ランクアップ! ランク%d → %d"), get_int(rank, "level_before"),
                            get_int(rank, "level")));
    finished_ = true;
}

void RunSummaryView::go_on()
{
    if (finished_) {
        closed.emit();
        return;
    }
    playing_.stop();
    finish();
}

void RunSummaryView::on_late_input(InputEvent& event)
{
    if (event.is_key(Key::ESCAPE) || event.is_key(Key::ENTER)) {
        event.take();
        go_on();
    }
}

} // namespace ui
