/*
 * Shows what a run earned as an animated page and then, if there are offers, a choice of cards.
 * build() makes the whole page and then starts play(), which waits for the charm reveal to close,
 * passes on unwanted charms, hides the page, runs the card choice and at last emits closed. The
 * reveal and the count of the money run side by side, and a press cuts both short. Whether the run
 * was cleared and whether it brought charms decide the layout.
 */
#include "ui/records/run_result_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/hero_dusk.h"
#include "ui/look/palette.h"
#include "ui/look/paper_lantern.h"
#include "ui/look/settings_corner.h"
#include "ui/look/text_styles.h"
#include "ui/records/road_of_lights.h"

#include <cmath>

namespace ui {

using namespace kit;

namespace {

// Seconds from the building of the page. The money is counted from .45 to 1.25, so the charms
// begin just as it comes to rest.
constexpr double TITLE_AT = .15, LANTERNS_AT = .35, LANTERN_GAP = .14, MONEY_AT = .45,
                 MONEY_SEC = .8;
constexpr double CHARMS_AT = 1.2;
constexpr float RIGHT = 24, GAP = 16;
constexpr Color MOONLIGHT = rgb(0x4060c0);
constexpr Color PALE = rgb(0xd5dcee);
constexpr Color OVERFLOWN{1, .65f, .3f}, WARNING{1, .45f, .45f};

// Returns the row inside the plate, not the plate itself. A plate that is not golden swaps the
// panel's own border for a thin quiet one.
Row& add_plate(Row& row, bool golden)
{
    Box box = cloth_panel();
    box.margin = {16, 5};
    if (!golden) {
        box.border = 1;
        box.border_color = QUIET_LINE;
    }
    return row.add<Panel>(std::move(box)).expand_x().pointer(Pointer::IGNORE).add<Row>(12);
}

} // namespace

void RunResultView::build()
{
    fill().pointer(Pointer::TAKE);
    // The scene has to exist before play() starts, as that waits on charms_ at once.
    add_scene();
    start(play());
}

Task<> RunResultView::play()
{
    const auto unwanted = co_await charms_->closed;
    // The reveal may close without a list or with an empty one; listeners of sold hear of neither.
    if (unwanted && !std::get<0>(*unwanted).empty())
        sold.emit(std::get<0>(*unwanted));
    // Hidden and not removed, because on_input() goes on asking charms_, which lives on this page.
    // The card choice is added beside the page for the same reason that it must stay visible.
    page_->hide();
    if (!options_.offers.empty()) {
        CardRewardView& cards = add<CardRewardView>(options_.offers, options_.holdings);
        cards.taken.connect(this, [this](const std::string& card) { card_taken.emit(card); });
        co_await cards.closed;
    }
    closed.emit();
}

void RunResultView::on_input(InputEvent& event)
{
    // Once the reveal has finished, a press does nothing more here. Before that, one press ends
    // both the reveal and the count, so that neither lags behind the other.
    if (!event.is_press() || charms_->finished())
        return;
    charms_->skip();
    counting_->finish();
}

// ---- The scene

void RunResultView::add_scene()
{
    const run::RunOutcome& outcome = options_.outcome;
    const bool won = outcome.cleared;
    page_ = &add<Control>().fill();
    page_->add<ColorRect>(NIGHT_SKY).fill();
    page_->add<Picture>(options_.place, Stretch::COVER)
        .fill()
        .tint(won ? Color{.8f, .8f, .8f} : Color{.55f, .58f, .66f});
    page_->add<HeroDusk>(won ? LAMPLIGHT : MOONLIGHT);
    CharacterArt& hero = page_->add<CharacterArt>();
    // Both rectangles reach a little below the lower edge, by 20 and 22, so that the picture's end
    // is not seen.
    hero.place(BOTTOM_LEFT, won ? Rect{-38, -680, 500, 700} : Rect{-58, -706, 520, 728});
    hero.play(outcome.character_id, options_.hero_art,
              won ? CharacterAnim::VICTORY : CharacterAnim::DEFEAT);
    // The target is the place set above, so this has to come after place().
    tween(hero).x(hero.position().x, .3, QUAD_OUT).from(-300);

    Column& column = page_->add<Column>(12).fill({436, 22, RIGHT, 18});
    add_title(column);
    // A lost run without charms has room to spare, and the road gets a wide strip of its own. With
    // charms, add_title() puts a small road beside the title instead.
    if (!won && options_.charms.empty())
        column.add<RoadOfLights>(outcome).min_height(190).expand_y();
    add_prizes(column);
    add_notes(column);
    charms_ = &column.add<GachaResultView>(reveal());
    charms_->name("reveal");
    if (!options_.charms.empty())
        charms_->expand_y();
    else
        charms_->min_height(90);
}

void RunResultView::add_title(Column& column)
{
    const run::RunOutcome& outcome = options_.outcome;
    // The same condition as for the wide road in add_scene(). If the two differ, the road appears
    // twice or not at all.
    const bool long_way = !outcome.cleared && options_.charms.empty();
    Row& row = column.add<Row>(GAP);
    Column& texts = row.add<Column>(2).expand_x();
    TextStyle style = title_style(outcome.cleared || long_way ? 56 : 42);
    style.outline = 8;
    if (!outcome.cleared)
        style.color = PALE;
    Label& title = texts.add<Label>(outcome.title(), style).shrink_to(30);
    // With the pivot at the left edge, the title shrinks from 1.7 times its size without moving
    // away from its margin.
    title.pivot(LEFT_MIDDLE).name("TitleLabel");
    tween(title).scale(1, .22, QUAD_IN).from(Vec2{1.7f, 1.7f}).delay(TITLE_AT);
    tween(title).opacity(1, .1).from(0).delay(TITLE_AT);

    // Progress and difficulty stand side by side after a cleared run, otherwise one below the
    // other. The cast gives both branches a common type.
    Control& lines = outcome.cleared ? texts.add<Row>(16) : static_cast<Control&>(texts);
    Label& progress = lines.add<Label>(outcome.progress_text(), strong_style(20));
    if (!outcome.cleared)
        progress.shrink_to(14);
    if (!options_.difficulty.empty())
        lines.add<Label>(options_.difficulty, body_style(15, SECOND_TEXT))
            .wrap(Wrap::PHRASES)
            .expand_x();
    if (outcome.cleared)
        add_lanterns(row);
    else if (!long_way)
        row.add<RoadOfLights>(outcome).min_size({344, 112});
    // Keeps the row clear of the settings corner. The column's right margin and the gap before
    // this spacer already cover part of that width, so they are taken off.
    if (!long_way)
        row.add<Control>().min_width(SETTINGS_CORNER.x - RIGHT - GAP);
}

/// One for each floor; they light up one after the other.
void RunResultView::add_lanterns(Row& row)
{
    for (int floor = 0; floor < options_.outcome.floors_total; ++floor) {
        Control& place = row.add<Control>().min_size({62, 106});
        PaperLantern& lantern = place.add<PaperLantern>();
        lantern.place({0, -38, 62, 124}).pivot(TOP_MIDDLE); // hangs down into the picture
        place.add<Label>(format(tr("%d階層"), floor + 1), strong_style(14))
            .align(CENTER)
            .place({-6, 84, 74, 22});
        // The third lantern, floor 2, starts at .35 + 2 * .14 = .63 seconds.
        const double at = LANTERNS_AT + LANTERN_GAP * floor;
        lantern.put_out().light_up(tween(lantern).pause(at));
        tween(lantern).scale(1, .3, BACK_OUT).from(Vec2{.8f, .8f}).delay(at);
    }
}

void RunResultView::add_prizes(Column& column)
{
    Row& row = column.add<Row>(14).min_height(80);
    Column& money = add_plate(row, true).add<Column>(2).expand_x();
    money.add<Label>("ショップのお金", body_style(15, SECOND_TEXT));
    Row& amounts = money.add<Row>(12);
    TextStyle number = strong_style(34, BRIGHT_GOLD);
    number.outline = 5;
    money_ = &amounts.add<Label>("", number).expand_x();
    amounts.add<Label>(format(tr("合計 ◎%d"), options_.money_total), body_style(16, SECOND_TEXT))
        .align(END, END);
    // Needs money_, and sets counting_, which on_input() uses without asking whether it is there.
    count_money();

    if (options_.charms.empty()) {
        Row& plate = add_plate(row, false);
        plate.add<Picture>("assets/relics/charm.png").min_size({60, 60}).tint({.42f, .42f, .5f});
        Column& texts = plate.add<Column>(2).align(CENTER).expand_x();
        texts.add<Label>("お守りは手に入らなかった", body_style(17)).shrink_to(13);
        texts.add<Label>(charm_points(), body_style(16, SECOND_TEXT));
    }
    if (!options_.offers.empty()) {
        Row& plate = add_plate(row, false);
        plate
            .add<Label>(format(tr("このあと、階層突破のプレミアムカードを%d枚選べます"),
                               options_.offers.size()),
                        body_style(15))
            .wrap(Wrap::PHRASES)
            .expand_x();
        Row& cards = plate.add<Row>(5).shrink_y();
        // Each offer is shown by the picture of its first choice, so an offer must have at least
        // one.
        for (const CardRewardView::Offer& offer : options_.offers) {
            Box frame{.border = 2, .border_color = rarity_tint(offer.rarity)};
            frame.margin = 2;
            frame.radius = 4;
            cards.add<Panel>(std::move(frame))
                .pointer(Pointer::IGNORE)
                .add<Picture>("assets/cards/" + offer.choices.front()->id + ".png", Stretch::COVER)
                .min_size({38, 54});
        }
    }
}

void RunResultView::count_money()
{
    counting_ = tween(*money_).run(
        MONEY_SEC,
        [this](float progress) {
            // Rounded from the full amount each time, so no error adds up and the last frame shows
            // the exact sum: of 250, half way shows 125.
            const double shown = std::round(double(options_.money_gained) * progress);
            money_->text(format("+◎%d", int64_t(shown)));
        },
        QUAD_OUT);
    counting_->delay(MONEY_AT);
    // Fills the label for the time until the delayed count begins.
    money_->text("+◎0");
}

void RunResultView::add_notes(Column& column)
{
    if (options_.sold_overflow > 0)
        column
            .add<Label>(format(tr("※持ちきれなかった%d個は、その場で売ってお金に換えました"),
                               options_.sold_overflow),
                        body_style(15, OVERFLOWN))
            .wrap(Wrap::PHRASES);
    if (!options_.over_limit.empty())
        column.add<Label>(options_.over_limit, body_style(15, WARNING)).wrap(Wrap::PHRASES);
}

std::string RunResultView::charm_points() const
{
    const double points = options_.charm_points;
    // A negative number means that there is nothing to tell; the labels then get an empty text.
    if (points < 0)
        return "";
    // Whole numbers go without a decimal: 12 reads "12", 12.5 reads "12.5". The tolerance allows
    // for small errors of floating point.
    const bool whole = std::abs(points - std::round(points)) < 1e-5;
    return format(tr("お守りポイント %s"),
                  whole ? std::to_string(std::llround(points)) : format("%.1f", points));
}

GachaResultView::Options RunResultView::reveal() const
{
    using Then = GachaResultView::Options::Then;
    // The last field has to agree with play(): GO_ON when a choice of cards follows, GO_HOME when
    // the view closes after the reveal.
    return {.charms = options_.charms,
            .in_scene = true,
            .title = format(tr("手に入れたお守り(%d個)"), options_.charms.size()),
            .note = charm_points(),
            .begins_after = CHARMS_AT,
            .then = options_.offers.empty() ? Then::GO_HOME : Then::GO_ON};
}

} // namespace ui
