/*
 * A bare button with a label and a bar inside; show_gauge() sets text and colours of both from one
 * call, and the press is left to whoever connects to it.
 */
#include "ui/battle/header/special_gauge.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/look/palette.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr Color GAUGE{1, .8f, .25f}, FULL_TEXT{1, .9f, .4f};

} // namespace

SpecialGauge::SpecialGauge()
    : Fluent("", ButtonLook::bare()), row_(add<Row>(8)),
      label_(row_.add<Label>().style(strong_style(16)).shrink_y()),
      bar_(row_.add<ProgressBar>().color(AP).min_height(12).expand_x().shrink_y())
{
    min_height(20).cursor(Cursor::HAND);
}

void SpecialGauge::show_gauge(int gauge, int full, bool ready)
{
    // The caller decides about ready; it is not derived from gauge and full here.
    label_.text(ready ? tr("アーツ MAX!") : format(tr("アーツ %d/%d"), gauge, full));
    label_.color(ready ? FULL_TEXT : TEXT);
    bar_.max(float(full)).value(float(gauge)).color(ready ? FULL : GAUGE);
}

} // namespace ui
