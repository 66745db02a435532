/*
 * Lays out the status bar of a run and keeps it current in two ways. refresh() rewrites the texts
 * and the deck and relic buttons when it is called, while on_frame() watches the play time and
 * rewrites the clock only when the whole second changes.
 */
#include "ui/run/run_bar.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "run/rules/run_figures.h"
#include "run/state/run_stats.h"
#include "ui/look/fixed_digits_label.h"
#include "ui/look/text_styles.h"
#include "ui/run/run_hud.h"

namespace ui {

using namespace kit;

namespace {

constexpr float SETTINGS_ROOM = 132;

TextStyle plain(float size, const Color& color)
{
    TextStyle style = strong_style(size, color);
    style.outline = 0;
    return style;
}

} // namespace

// The initialisers add the widgets to the row, and they run in the order of the fields in the
// class. Moving a field there moves its widget in the bar.
RunBar::RunBar(const run::RunCore& run, Control& screen)
    : run_(run), row_(add<Row>(24)), floor_(row_.add<Label>("", title_style(25))),
      clock_(row_.add<FixedDigitsLabel>(plain(18, SECOND_TEXT))), hp_(add_status(plain(19, LIFE))),
      money_(row_.add<Label>("", plain(19, BRIGHT_GOLD))), hud_(row_.add<RunHud>(run, screen))
{
    span({0, 0, 1, 0}, {0, 0, 0, -HEIGHT}).pointer(Pointer::TAKE).depth(5);
    row_.fill({20, 0, SETTINGS_ROOM + 6, 0});
    clock_.shrink_y();
    hud_.shrink_y();
    every_frame(true);
    refresh();
}

/// What many relics push to the left.
Label& RunBar::add_status(const TextStyle& style)
{
    // This empty widget takes the spare width, so it gives way before the texts do.
    row_.add<Control>().expand_x();
    return row_.add<Label>("", style);
}

void RunBar::refresh()
{
    const run::RunFigures figures(run_);
    floor_.text(format(tr("%d階層"), run_.map_index + 1));
    hp_.text(format("HP %d / %d", figures.current_hp(), figures.max_hp()));
    money_.text(format(tr("所持金 ◎%d"), run_.state.money));
    hud_.refresh();
}

void RunBar::on_frame(double)
{
    // shown_seconds_ begins at -1, so the first frame writes the clock even at 0.
    const int64_t seconds = run_.state.play_usec / 1'000'000;
    if (seconds != shown_seconds_)
        clock_.text(run::RunStats::format_clock(run_.state.play_usec));
    shown_seconds_ = seconds;
}

void RunBar::draw(Painter& painter)
{
    painter.rect(area(), {rgb(0x17143a, .95f), rgb(0x1c194a, .7f)});
    painter.rect({0, size().y - 2, size().x, 1.5f}, GOLD.with_alpha(.75f));
}

} // namespace ui
