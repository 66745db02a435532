#include "ui/run/run_bar.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/row.h"
#include "run/run_figures.h"
#include "run/run_stats.h"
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

RunBar::RunBar(const run::RunCore& run, Control& screen)
    : run_(run), floor_(add<Label>("", title_style(25))), clock_(add<FixedDigitsLabel>(plain(18, SECOND_TEXT))),
      hp_(add<Label>("", plain(19, LIFE))), money_(add<Label>("", plain(19, BRIGHT_GOLD))),
      hud_(add<RunHud>(run, screen))
{
    span({0, 0, 1, 0}, {0, 0, 0, -HEIGHT}).pointer(Pointer::TAKE).depth(5);
    floor_.place(LEFT_MIDDLE, {20, -18, 0, 36});
    clock_.place(LEFT_MIDDLE, {130, -14, 80, 28});
    hp_.align(END).place(TOP_MIDDLE, {-230, 0, 190, HEIGHT});
    money_.align(BEGIN).place(TOP_MIDDLE, {-20, 0, 220, HEIGHT});
    hud_.place(TOP_RIGHT, {-SETTINGS_ROOM - 6, 6, 0, 40});
    every_frame(true);
    refresh();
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
