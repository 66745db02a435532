/*
 * Presents the evaluation of a battle: rows of points, a total with a gauge, the rank, money and
 * an alert level. build() lays all of it out at once, largely transparent, and starts reveal(),
 * which brings in the rows, adds up their points and then awaits stamp() for the rest. The waits
 * go through pace_, so a press that sets it to skipping cuts the sequence short. Either way
 * show_end() puts the final state in place, and only then can the button or a press lead on
 * through go_on().
 */
#include "ui/battle/ends/result_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/look/ember_ui.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"
#include "ui/settings/game_settings.h"

#include <algorithm>
#include <utility>

namespace ui {

using namespace kit;

namespace {

constexpr double ROWS_SEC = .8, ROW_MAX_SEC = .12;
constexpr float ROWS_HEIGHT = 270, MIN_ROW = 16, MAX_ROW = 38;
constexpr size_t MANY_ROWS = 13;             // beyond these the money has to make room
constexpr Rect SCORES{40, 0, 600, 0};        // from the left middle, as high as it needs
constexpr Sides CHARACTER{-600, 0, 20, -75}; // from the lower right corner, below the alert
constexpr Rect RANK{-32, -20, 180, 170};     // from the upper right corner of the scores
constexpr float STAMP_TILT = -.14f, JACKPOT_TILT = -.06f;
constexpr int WHITE_UP_TO = 10, RAINBOW_FROM = 20; // money for overkill
constexpr Color JACKPOT_GOLD{1, .82f, .2f}, ALERT_RED{1, .25f, .22f};
constexpr Rect ALERT{-340, 24, 316, 0}; // from the upper right corner

Color rank_color(char rank)
{
    switch (rank) {
    case 'S':
        return {1, .85f, .25f};
    case 'A':
        return {1, .45f, .35f};
    case 'B':
        return {.45f, .72f, 1};
    case 'C':
        return {.72f, .74f, .8f};
    default:
        return WHITE;
    }
}

TextStyle large(float size, const Color& color, float outline)
{
    return {.size = size,
            .font = Font::TITLE,
            .color = color,
            .outline = outline,
            .outline_color = INK};
}

} // namespace

/// How far the points reach, with a mark for each rank.
class ScoreGauge : public Fluent<ScoreGauge> {
public:
    ScoreGauge()
    {
        const battle::EvaluationConfig& config = app().data->evaluation;
        // Has to stay in rising order of points: draw() takes the last rank whose threshold is
        // met. C has no entry, being what is left below B.
        ranks_ = {{'B', config.rank_b_from}, {'A', config.rank_a_from}, {'S', config.rank_s_from}};
        min_height(46);
    }

    void show_points(int points)
    {
        points_ = points;
        redraw();
    }

protected:
    void draw(Painter& painter) override
    {
        constexpr float TOP = 20, HEIGHT = 18, FULL = 150;
        const float width = area().w;
        // 75 points reach half the width; from 150 on the bar is full, and points below zero count
        // as none.
        const auto place = [width](int points) {
            return width * std::clamp(float(points) / FULL, 0.f, 1.f);
        };
        char reached = 'C';
        for (const auto& [rank, from] : ranks_)
            if (points_ >= from)
                reached = rank;
        const Color color = rank_color(reached);
        painter.box({.fill = rgb(0x120f30), .radius = 7}, {0, TOP, width, HEIGHT});
        // At least 14 wide, twice the radius, so that a few points still make a properly rounded
        // bar.
        if (points_ > 0)
            painter.box({.fill = {color.lightened(.15f), color.darkened(.2f)}, .radius = 7},
                        {0, TOP, std::max(14.f, place(points_)), HEIGHT});
        painter.frame({0, TOP, width, HEIGHT}, 2, rgb(0x8c7a4a), 7);
        for (const auto& [rank, from] : ranks_) {
            const bool is_reached = points_ >= from;
            const float x = place(from);
            painter.line({x, TOP - 4}, {x, TOP + HEIGHT + 4}, 2, is_reached ? WHITE : FAINT_TEXT);
            painter.text(std::string(1, rank), {x, TOP - 5},
                         strong_style(16, is_reached ? rank_color(rank) : FAINT_TEXT), CENTER);
        }
    }

private:
    std::vector<std::pair<char, int>> ranks_;
    int points_ = 0;
};

void ResultView::build()
{
    fill().depth(100).pointer(Pointer::TAKE);
    hear_early_input(true);
    add<ColorRect>(rgb(0x0b0820, .74f)).fill();
    add_character();
    panel_ = &add<Panel>(EmberUi::panel(26)).place(LEFT_MIDDLE, SCORES).keep(BEGIN, CENTER);
    Column& column = panel_->add<Column>(6);
    title_ = &column.add<Label>(content_.title).style(title_style(40)).align(CENTER);
    column.add<Divider>();
    add_scores(column);
    column.add<Divider>();
    Row& total = column.add<Row>(6);
    total.add<Label>("合計", strong_style(22)).expand_x().shrink_y();
    total_ = &total.add<Label>("0", large(48, TITLE_TEXT, 8)).shrink_y();
    total.add<Label>(" 点", strong_style(20)).shrink_y(END);
    add_money(column);
    gauge_ = &column.add<ScoreGauge>();
    button_ = &column.add<Button>(content_.button,
                                  RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 22));
    // Transparent and disabled until show_end(), so it can't be used while the rows are still
    // coming.
    button_->min_size({320, 52}).shrink_x().opacity(0).enabled(false).name("result_button");
    button_->pressed.connect(this, &ResultView::go_on);

    add_rank();
    // add_alert() and the methods filling it read the first and last step, so they need at least
    // one. Without steps alert_ stays null, and the later code tests for that.
    if (!content_.alert_way.empty())
        add_alert();
    // Added after the rest so that its white lies over it; stamp() lights it up for a moment.
    flash_ = &add<ColorRect>(WHITE).fill().opacity(0);
    start(reveal());
}

// ---- What stands there

void ResultView::add_scores(Column& column)
{
    const battle::Evaluation& evaluation = content_.evaluation;
    const int limit = app().data->evaluation.bonus_max;
    Column& rows = column.add<Column>(0);
    int bonus = 0;
    for (const battle::ScoreItem& item : evaluation.items) {
        int counted = item.points;
        if (item.group == battle::ScoreGroup::BONUS) {
            // With a limit of 10, bonuses of 6, 7 and 3 count as 6, 4 and 0. A limit of 0 or less
            // means none.
            if (limit > 0)
                counted = std::min(counted, std::max(0, limit - bonus));
            bonus += item.points;
        }
        add_score_row(rows, item, counted);
    }
    // This row only tells of the limit; it counts 0, so the running total stays as it is.
    if (evaluation.bonus_raw > evaluation.bonus_capped)
        add_score_row(rows, {.id = "cap", .label = tr("加点の上限に到達!")}, 0);
}

void ResultView::add_score_row(Column& column, const battle::ScoreItem& item, int counted)
{
    // The 1 added leaves room for the row about the limit. 9 items give 270 / 10 = 27 each, 4
    // would give 54 and are held to 38, and 20 would give under 13 and get 16.
    const float height =
        std::clamp(ROWS_HEIGHT / float(content_.evaluation.items.size() + 1), MIN_ROW, MAX_ROW);
    // Texts may reach over into the rows beside them, where nothing but air is.
    Control& line = column.add<Control>().min_height(height).opacity(0);
    Row& row = line.add<Row>(10).fill({0, -6});
    row.add<Label>(item.label, strong_style(std::clamp(height * .5f, 14.f, 18.f),
                                            item.id == "lucky" ? JACKPOT_GOLD : TEXT))
        .expand_x()
        .shrink_y();
    row.add<Label>(item.detail, body_style(14, SECOND_TEXT)).shrink_y();
    // What it earned; paler where the limit, told of below, leaves some of it out of the sum.
    row.add<Label>(item.id == "cap" ? "MAX" : format("+%d", item.points),
                   strong_style(std::clamp(height * .6f, 15.f, 21.f),
                                counted < item.points ? SECOND_TEXT : BRIGHT_GOLD))
        .align(END)
        .min_width(70)
        .shrink_y();
    // reveal() later fades in the line and adds counted, not the points written on it.
    rows_.push_back({&line, counted});
}

void ResultView::add_character()
{
    Control& frame = add<Control>();
    CharacterArt& art = frame.add<CharacterArt>().fill();
    // A character without frames for a victory stands idle instead.
    const bool cheers = CharacterArt::has_frames(content_.character_id, CharacterAnim::VICTORY);
    art.play(content_.character_id, content_.art,
             cheers ? CharacterAnim::VICTORY : CharacterAnim::IDLE);
    // As high as it fits, and its lower end always below the window's.
    Sides place = CHARACTER;
    // The offsets leave 600 - 20 = 580. A square picture is then 580 high, with its top at -580 +
    // 75 = -505 from the window's lower edge; a tall one is cut to the window's height.
    const float width = -place.left - place.right;
    // Without a texture a square stands in, which keeps the division below valid.
    const Vec2 picture = art.texture() ? art.texture().size() : Vec2{1, 1};
    place.top = -std::min(size().y, width * picture.y / picture.x) - place.bottom;
    frame.span({1, 1, 0, 0}, place).opacity(0);
    tween(frame).opacity(1, .3);
    tween(art).x(0, .4, QUAD_OUT).from(120);
}

void ResultView::add_rank()
{
    Control& place = add<Control>();
    // The panel is as high as its content needs, so the rank is placed anew whenever that size
    // changes. A panel 400 high puts it at -20 - 200 = -220 from the middle; the other bound keeps
    // it 4 below the window's top when the panel is very high.
    panel_->resized.connect(&place, [this, &place] {
        const Vec2 scores = panel_->size();
        place.place(LEFT_MIDDLE,
                    {SCORES.x + scores.x + RANK.x,
                     std::max(RANK.y - scores.y / 2, 4 - size().y / 2), RANK.w, RANK.h});
    });
    rank_caption_ = &place.add<Label>("RANK", strong_style(18, SECOND_TEXT));
    rank_caption_->align(CENTER).place({0, 16, RANK.w, 24}).opacity(0);
    const char rank = content_.evaluation.rank;
    rank_ = &place.add<Label>(std::string(1, rank)).style(large(150, rank_color(rank), 16));
    rank_->align(CENTER, CENTER).place({0, 22, RANK.w, 150}).opacity(0);
}

void ResultView::add_money(Column& column)
{
    // Without any money there is no row. Each label is made only for an amount above zero,
    // otherwise its pointer stays null, and stamp() and show_end() test each one.
    if (content_.reward_money <= 0 && content_.jackpot <= 0 && content_.loot <= 0)
        return;
    Row& money = column.add<Row>(18).align(CENTER);
    if (content_.reward_money > 0)
        reward_ = &money.add<Label>(
            format_named(tr("勝利報酬 ◎{money}"), {{"money", content_.reward_money}}),
            strong_style(24, JACKPOT_GOLD));
    if (content_.loot > 0)
        loot_ =
            &money.add<Label>(format(tr("落とし物 ◎%d"), content_.loot), strong_style(18, TEXT));
    if (content_.jackpot > 0) {
        std::string text = format(tr("JACKPOT!\n◎%d"), content_.jackpot);
        // With many rows above, the jackpot goes on one line to save height.
        if (content_.evaluation.items.size() > MANY_ROWS)
            std::replace(text.begin(), text.end(), '\n', ' ');
        jackpot_ = &money.add<Label>(text, large(26, JACKPOT_GOLD, 9));
    }
    // 8 is white, 15 keeps the gold it was made with, 30 runs through the rainbow. Either branch
    // implies an amount above zero, so jackpot_ is set. Hue 1 is the same colour as hue 0, so the
    // loop shows no jump.
    if (content_.jackpot > RAINBOW_FROM)
        tween(*jackpot_)
            .run(1.1, [label = jackpot_](
                          float hue) { label->style(large(26, Color::hsv(hue, .65f, 1), 9)); })
            .loop();
    else if (content_.jackpot > 0 && content_.jackpot <= WHITE_UP_TO)
        jackpot_->style(large(26, WHITE, 9));
    for (Label* label : {reward_, loot_, jackpot_})
        if (label)
            label->align(CENTER).shrink_y().opacity(0);
}

void ResultView::add_alert()
{
    Panel& box = add<Panel>(Box{.fill = rgb(0x2a0f1c, .88f),
                                .border = 2,
                                .border_color = ALERT_RED.with_alpha(.8f),
                                .radius = 8,
                                .margin = 12});
    box.place(TOP_RIGHT, ALERT).opacity(0);
    alert_ = &box;
    Column& column = box.add<Column>(6);
    Row& line = column.add<Row>(8);
    alert_level_ = &line.add<Label>("", strong_style(24, {1, .85f, .85f}));
    alert_level_->expand_x();
    alert_gain_ =
        &line.add<Label>(format("+%d", content_.alert_gained), strong_style(24, ALERT_RED));
    alert_bar_ = &column.add<ProgressBar>();
    alert_bar_->min_height(18).color(ALERT_RED);
    if (content_.alert_from_rank > 0)
        column
            .add<Label>(format(tr("ランク%sの勝ち方が目立った +%d"),
                               std::string(1, content_.evaluation.rank), content_.alert_from_rank),
                        body_style(14, {1, .85f, .85f}))
            .shrink_to(12);
    // Starts from the first step, which is what stands there until fill_alert() runs.
    show_alert(content_.alert_way.front());
}

void ResultView::show_alert(const run::AlertStep& step)
{
    alert_level_->text(format(tr("警戒度 %d"), step.level));
    // A gap of 0 still gets a maximum of 1, so the bar has a range. A progress of 30 in a gap of
    // 120 fills a quarter.
    alert_bar_->max(float(std::max(1, step.gap))).value(float(step.progress));
}

// Walks the bar through the steps, .03 seconds each. stamp() starts it without awaiting it, so it
// may still be running when show_end() is reached. When skipped it leaves the loop, drops the
// sound and goes straight to the last step.
Task<> ResultView::fill_alert()
{
    for (const run::AlertStep& step : content_.alert_way) {
        if (pace_.skipping())
            break;
        show_alert(step);
        co_await pace_.wait_or_skip(.03);
    }
    if (!pace_.skipping() && content_.alert_way.back().level > content_.alert_way.front().level)
        play("alert_level");
    end_alert();
}

// Can run twice, from fill_alert() and from show_end(), with the same result, since it only sets
// values from the last step.
void ResultView::end_alert()
{
    show_alert(content_.alert_way.back());
    if (content_.alert_way.back().level > content_.alert_way.front().level)
        alert_gain_->text("警戒度UP!");
}

// ---- How it comes

Task<> ResultView::reveal()
{
    tween(*title_).scale(1, .18, BACK_OUT).from(Vec2{1.6f, 1.6f});
    co_await pace_.wait_or_skip(.3);
    // 4 rows take .12 each, 20 rows .8 / 20 = .04, so a long list takes no longer than ROWS_SEC.
    // The lower bound of 1 avoids dividing by zero without rows.
    const double row_sec =
        std::min(ROW_MAX_SEC, ROWS_SEC / double(std::max<size_t>(1, rows_.size())));
    int points = 0;
    for (const ScoreRow& row : rows_) {
        if (pace_.skipping())
            break;
        play("result_tick");
        Control& line = *row.control;
        tween(line).opacity(1, row_sec * .8);
        // Slides in from 40 to the right and ends where the layout had put the line.
        tween(line).x(line.position().x, row_sec).from(line.position().x + 40);
        points += row.counted;
        show_total(points);
        co_await pace_.wait_or_skip(row_sec);
    }
    // The evaluated score has the last word over the running sum, and also covers rows left out by
    // a skip.
    show_total(content_.evaluation.score);
    co_await pace_.wait_or_skip(.15);
    // When skipping, the stamp is left out altogether, with its sounds and the filling of the
    // alert; show_end() makes up for what has to be seen.
    if (!pace_.skipping())
        co_await stamp();
    co_await pace_.wait_or_skip(.6);
    show_end();
}

// Money and alert appear while the rank falls. Only the fall is awaited, so that sound, flash,
// shake and stars come together at the moment it lands.
Task<> ResultView::stamp()
{
    if (reward_)
        tween(*reward_).opacity(1, .12);
    if (loot_)
        tween(*loot_).opacity(1, .12);
    if (jackpot_) {
        play("jackpot");
        tween(*jackpot_).opacity(1, .08);
        tween(*jackpot_).scale(1, .22, QUAD_IN).from(Vec2{2.4f, 2.4f});
        tween(*jackpot_).rotation(JACKPOT_TILT, .22, QUAD_IN).from(-.2f);
    }
    if (alert_) {
        tween(*alert_).opacity(1, .08);
        tween(*alert_).scale(1, .22, QUAD_IN).from(Vec2{1.6f, 1.6f});
        start(fill_alert());
    }
    rank_caption_->opacity(1);
    tween(*rank_).opacity(1, .08);
    tween(*rank_).rotation(STAMP_TILT, .2).from(.5f);
    co_await tween(*rank_).scale(1, .2, QUAD_IN).from(Vec2{3.2f, 3.2f});

    play("rank_stamp");
    const char rank = content_.evaluation.rank;
    const float light = rank == 'S' ? .6f : rank == 'A' ? .45f : .25f;
    // Starts bright and fades. For an S that is .6, or .4 * .6 = .24 when flashy effects are
    // turned off.
    tween(*flash_).opacity(0, .35).from(game_settings().flashy_fx_on() ? light : .4f * light);
    shake_panel();
    tween(*rank_).scale(1.12f, .07).then().scale(1, .1);
    if (rank == 'S' || rank == 'A') {
        const int amount = rank == 'S' ? 90 : 46;
        burst(amount, rank_color(rank), {260, 620}, .9f);
        burst(amount / 2, {1, 1, .85f}, {120, 320}, 1.3f);
    }
    co_await pace_.wait_or_skip(.2);
}

void ResultView::shake_panel()
{
    // The resting place is taken before anything moves, and the last step returns to it. The
    // swings shrink from 6 over 4.8 down to 1.2, and the six moves take .24 seconds in all.
    const Vec2 home = panel_->position();
    Tween shake = tween(*panel_);
    for (int i = 0; i < 5; ++i) {
        const float reach = 6 * (1 - float(i) / 5);
        shake.position(home + Vec2{i % 2 ? reach : -reach, i % 3 ? -reach : reach}, .04).then();
    }
    shake.position(home, .04);
}

// Throws stars from the middle of the rank, so it has to be called when the rank is in place. The
// particles free themselves and need no owner here.
void ResultView::burst(int amount, const Color& color, Range speed, float lifetime)
{
    add<Particles>({.picture = Texture::load("assets/fx/particles/star_06.png"),
                    .amount = amount,
                    .lifetime = lifetime,
                    .one_shot = true,
                    .burst = 1,
                    .spread = 180,
                    .speed = speed,
                    .gravity = {0, 300},
                    .damping = {80, 160},
                    .size = {.03f, .09f},
                    .color = color,
                    .color_over_life = {{0, WHITE}, {.7f, WHITE}, {1, CLEAR}},
                    .blend = Blend::ADDITIVE})
        .position(rank_->canvas_center())
        .free_when_done();
}

void ResultView::show_total(int points)
{
    total_->text(std::to_string(points));
    gauge_->show_points(points);
}

/// However far it got, this is what stays.
void ResultView::show_end()
{
    // From now on a press no longer skips but may lead on.
    done_ = true;
    // Everything reveal() and stamp() would have faded in or tilted is set here directly, as a
    // skip may have left it untouched.
    for (const ScoreRow& row : rows_)
        row.control->opacity(1);
    rank_caption_->opacity(1);
    rank_->opacity(1).rotation(STAMP_TILT);
    if (reward_)
        reward_->opacity(1);
    if (loot_)
        loot_->opacity(1);
    if (jackpot_)
        jackpot_->opacity(1).rotation(JACKPOT_TILT);
    if (alert_) {
        alert_->opacity(1).scale(1);
        // After a skip fill_alert() may never have been started, so the last step is set here.
        // Otherwise it is left to finish its way on its own.
        if (pace_.skipping())
            end_alert();
    }
    button_->enabled(true);
    tween(*button_).opacity(1, .15);
}

void ResultView::play(const char* sound) const
{
    app().sfx.play(sound);
}

// ---- Going on

void ResultView::on_early_input(InputEvent& event)
{
    if (!event.is_press())
        return;
    // Presses during the show count too. After one that skipped, the next leads on; if the show
    // ran to its end untouched, the first press does nothing here and the second leads on. Over
    // the button the press is left to the button itself.
    ++taps_;
    if (!done_) {
        pace_.skipping(true);
    } else if (taps_ > 1 && !button_->hovered()) {
        event.take();
        go_on();
    }
}

void ResultView::go_on()
{
    // The button and a press elsewhere both come here, and left_ lets continued out only once.
    if (!std::exchange(left_, true))
        continued.emit();
}

} // namespace ui
