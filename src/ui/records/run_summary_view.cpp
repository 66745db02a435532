/*
 * Shows a finished run beside the rank it changed, with a roll of factors and a bar that counts
 * the points. The record holds the result from the start; play() acts it out and ends in finish(),
 * which writes the final state. Button and keys both lead to go_on(): while the show runs, it
 * stops the coroutine and jumps to finish(), and after that it emits closed. The limits between
 * ranks are not known here but are found by asking options_.describe about points.
 */
#include "ui/records/run_summary_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "online/online_ranking.h"
#include "profile/run_record.h"
#include "ui/app.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/night_rays.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/settings_corner.h"
#include "ui/look/text_styles.h"
#include "ui/records/guild_card_view.h"
#include "ui/records/ranking_submit_box.h"

#include <cmath>

namespace ui {

using namespace kit;

namespace {

// The roll makes int(1.1 / .07) = 15 changes, a little over a second in all.
constexpr double ROLL_SECONDS = 1.1, ROLL_STEP = .07, COUNT_SECONDS = 1, PAUSE_SECONDS = .35;
constexpr double JACKPOT_FROM = 2;
constexpr double RANK_SECONDS = .15; // each new rank is seen
constexpr Vec2 HERO{184, 170};
constexpr float EDGE = 24;
constexpr float TALL = 550; // the rank's panel, where nothing else needs the room
constexpr Color LOSS{1, .5f, .5f};

/// "×2", "×1.5"
std::string rate_text(double rate)
{
    // The tolerance grows with the rate, as the error of floating point does. 2 reads "×2" and 1.5
    // reads "×1.5".
    const bool whole = std::abs(rate - std::round(rate)) < 1e-5 * std::max(1., rate);
    return whole ? format("×%d", std::lround(rate)) : format("×%.1f", rate);
}

/// Light behind the factor.
class Shine : public Fluent<Shine> {
protected:
    void draw(Painter& painter) override
    {
        constexpr int RAYS = 20;
        const Vec2 middle = area().center();
        const float reach = size().x / 2;
        const Color light = rgb(0xffc45a);
        for (int i = 0; i < RAYS; ++i) {
            // Rays start 18 degrees apart and are 9 degrees wide, so light and gap are equal.
            const float angle = 2 * float(M_PI) * float(i) / RAYS, half = float(M_PI) / RAYS / 2;
            const auto at = [&](float turn) {
                return middle + Vec2{std::cos(turn), std::sin(turn)} * reach;
            };
            // Bright at the middle and clear at both outer corners, so a ray fades out before its
            // straight end can be seen.
            const Vec2 ray[] = {middle, at(angle - half), at(angle + half)};
            const Color colors[] = {light.with_alpha(.42f), light.with_alpha(0),
                                    light.with_alpha(0)};
            painter.polygon(ray, colors);
        }
        painter.glow(middle, reach * .8f, light.with_alpha(.4f), light.with_alpha(0));
    }
};

} // namespace

void RunSummaryView::build()
{
    fill().pointer(Pointer::TAKE);
    hear_late_input(true);
    const bool cleared = options_.record->cleared;
    add<NightRays>(HERO).light(cleared ? rgb(0xffb050) : rgb(0x5a70d0), cleared ? .55f : .2f, 0);
    Row& row = add<Row>(24).fill(EDGE);
    row.add<ScrollArea>()
        .expand_x()
        .add<Margin>(Sides{0, 0, 12, 0})
        .add<RunRecordPanel>(options_.record, options_.charms, *this);
    // What the online ranking says to a run is long.
    Margin& below_settings = row.add<Margin>(Sides{0, SETTINGS_CORNER.y - EDGE, 0, 0});
    add_rank_side(below_settings.add<ScrollArea>().follows_end().min_width(384).add<Column>(12));

    // The rank as it was before the run, on the scale that held then. It fills labels that
    // add_rank_side() has just made.
    const auto& rank = options_.record->rank;
    show_rank(rank.grandmaster_before,
              rank.grandmaster_before ? rank.gm_before : rank.points_before);
    playing_ = start(play());
}

void RunSummaryView::add_rank_side(Column& side)
{
    const bool online = online::OnlineRanking::is_set_up();
    // With online ranking, the submit box below needs room, so the panel, the factor and the
    // button are made smaller.
    Column& column =
        side.add<Panel>(raised_cloth(20, GOLD)).min_height(online ? 0 : TALL).add<Column>(8);
    column.add<Label>("プレイヤーランク", body_style(15, SECOND_TEXT));
    title_ = &column.add<Label>("", title_style(36)).shrink_to(16);
    bar_ = &column.add<ProgressBar>().min_height(24);
    progress_ = &column.add<Label>("", body_style(15)).wrap(Wrap::PHRASES);
    column.add<ColorRect>(WHITE.with_alpha(.2f)).min_height(1);
    column.add<Label>("ポイントアップ抽選", body_style(15, SECOND_TEXT));
    TextStyle rate = title_style(online ? 84 : 128);
    rate.color = BRIGHT_GOLD;
    rate.outline = 14;
    rate.outline_color = rgb(0x5a3008);
    Control& stand = column.add<Control>().min_height(online ? 110 : 176);
    stand.add<Shine>().place(MIDDLE, {-170, -170, 340, 340});
    // These labels stay without a result until reveal() and finish() fill them.
    rate_ = &stand.add<Label>("×?", rate).align(CENTER).fill();
    rate_->rotation(-.08f);
    lottery_ = &column.add<Label>("", strong_style(18, TIMING)).align(CENTER);
    gain_ = &column.add<Label>("", strong_style(40, LIFE)).align(CENTER);
    risen_ = &column.add<Label>("", strong_style(22, BRIGHT_GOLD))
                  .align(CENTER)
                  .wrap(Wrap::PHRASES)
                  .min_height(28);
    Button& next = side.add<Button>("次へ(お守りの結果)",
                                    RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 24));
    next.min_height(online ? 58 : 70).name("next").pressed.connect(this, &RunSummaryView::go_on);
    if (online)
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
    // An empty lottery rolls a single ×1, as the remainder below cannot be taken by zero.
    const std::vector<double> rates = options_.lottery.empty() ? std::vector{1.} : options_.lottery;
    for (int step = 0; step < int(ROLL_SECONDS / ROLL_STEP); ++step) {
        // The roll goes through the rates in order and decides nothing; the factor that counts
        // comes from the record in reveal().
        rate_->text(rate_text(rates[size_t(step) % rates.size()]));
        app().sfx.play("result_tick");
        co_await wait(ROLL_STEP);
    }
    reveal();
    co_await wait(PAUSE_SECONDS);

    const auto& rank = options_.record->rank;
    const bool grandmaster = rank.grandmaster_before;
    // Start and end are both read on the scale from before the run. A change to the grandmaster
    // scale is left to finish().
    int64_t points = grandmaster ? rank.gm_before : rank.points_before;
    const int64_t to = grandmaster ? rank.gm_points : rank.points;
    // Points per second, so that the count takes about COUNT_SECONDS whatever the gain: for 300
    // points, a stretch of 100 lasts a third of a second. The 1 keeps the speed above zero when
    // nothing changed.
    const double second = double(std::max<int64_t>(1, std::abs(to - points))) / COUNT_SECONDS;
    // One stretch for each rank passed, with a short stop at its limit. Without a change of points
    // the loop is skipped.
    while (points != to) {
        const int64_t from = points;
        points = next_rank(grandmaster, from, to);
        co_await tween(*bar_).run(double(std::abs(points - from)) / second, [this, grandmaster,
                                                                             from,
                                                                             points](float part) {
            if (!finished_) // skipped, it runs on
                show_rank(grandmaster, from + std::llround(double(points - from) * double(part)));
        });
        // The end of the count is not celebrated here; finish() tells of the ranks gained.
        if (points == to)
            break;
        tween(*title_).scale(1, .15, BACK_OUT).from(Vec2{1.25f, 1.25f});
        app().sfx.play("result_tick_8");
        co_await wait(RANK_SECONDS);
    }
    finish();
}

/// The points at which the next rank begins, on the way up to `to`.
int64_t RunSummaryView::next_rank(bool grandmaster, int64_t from, int64_t to) const
{
    // Halves the range until `below`, which still has the old title, and `above` are neighbours.
    // With a limit at 100, the way from 80 to 150 tries 115, 97, 106, 101, 99 and 100 and returns
    // 100. If the title stays the same, `to` comes back. It does so at once when points fall, so a
    // loss is counted in one stretch. Titles must not return to an earlier one on the way up.
    const std::string now = options_.describe(grandmaster, from).title;
    int64_t below = from, above = to;
    while (above - below > 1) {
        const int64_t middle = below + (above - below) / 2;
        (options_.describe(grandmaster, middle).title == now ? below : above) = middle;
    }
    return above;
}

void RunSummaryView::reveal()
{
    // Runs after the roll and again from finish(), so it sets everything from the record and adds
    // to nothing.
    const auto& rank = options_.record->rank;
    rate_->text(rate_text(rank.rate));
    tween(*rate_).scale(1, .25, BACK_OUT).from(Vec2{1.5f, 1.5f});
    lottery_->text(rank.label);
    // A loss brings its own minus sign from the number; zero is written as "+0".
    gain_
        ->text(format("%s%d %s", rank.gain >= 0 ? "+" : "", rank.gain,
                      rank.grandmaster_before ? "GMpt" : "pt"))
        .color(rank.gain < 0 ? LOSS : LIFE);
    app().sfx.play(rank.rate >= JACKPOT_FROM ? "jackpot" : "rank_stamp");
}

void RunSummaryView::finish()
{
    reveal(); // once more, now that all is counted
    const auto& rank = options_.record->rank;
    // Taken from the record and not from the count, so a skipped show ends in the same state as a
    // full one.
    show_rank(rank.grandmaster, rank.grandmaster ? rank.gm_points : rank.points);
    // A promotion takes precedence over levels gained, as both share one label.
    if (rank.promoted)
        risen_->text(format(tr("%sに昇格!"), options_.grandmaster_name));
    else if (rank.levels_gained > 0)
        risen_->text(format(tr("ランクアップ! ランク%d → %d"), rank.level_before, rank.level));
    // From here on the bar's tween no longer writes to the rank, and go_on() closes the view.
    finished_ = true;
}

void RunSummaryView::go_on()
{
    if (finished_) {
        closed.emit();
        return;
    }
    // Stopped first, or play() would go on counting and come to finish() a second time.
    playing_.stop();
    finish();
}

void RunSummaryView::on_late_input(InputEvent& event)
{
    // Both keys act like the button, so the first press may just end the show. The event is taken
    // so that it is not used twice.
    if (event.is_key(Key::ESCAPE) || event.is_key(Key::ENTER)) {
        event.take();
        go_on();
    }
}

} // namespace ui
