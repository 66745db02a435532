/*
 * Shows two card counts, buried and exiled, as one centred line in a bordered panel with a
 * tooltip.
 */
#include "ui/battle/hand/grave_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

GraveView::GraveView() : label_(add<Label>("", body_style(16)))
{
    Box box;
    box.fill = CLOTH;
    box.border = 2;
    box.border_color = rgb(0x6b7aa3);
    box.radius = 8;
    box.margin = {10, 4};
    box.shadow = {SHADOW, {0, 3}, 4};
    this->box(std::move(box)).min_height(64);
    tooltip("クリックで墓場・消滅のカードの一覧");
    label_.align(CENTER).restyle([](TextStyle& style) { style.weight = 800; });
    show(0, 0);
}

void GraveView::show(int buried, int exiled)
{
    // The numbers fill the text by position, so a translation must keep both %d, buried first.
    label_.text(format(tr("墓場 %d / 消滅 %d"), buried, exiled));
}

} // namespace ui
