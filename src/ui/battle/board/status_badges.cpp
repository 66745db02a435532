#include "ui/battle/board/status_badges.h"

#include "kit/label.h"
#include "kit/panel.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

void StatusBadges::show_badges(std::vector<Badge> badges)
{
    if (badges == badges_)
        return;
    badges_ = std::move(badges);
    free_children();
    for (const Badge& badge : badges_) {
        Box box;
        box.fill = {badge.color.lightened(.1f), badge.color.darkened(.25f)};
        box.border = 1;
        box.border_color = INK;
        box.radius = 5;
        box.margin = {5, 0};
        TextStyle style{.size = 13, .weight = 900, .color = INK};
        add<Panel>(box)
            .pointer(Pointer::IGNORE)
            .shrink(BEGIN, CENTER)
            .add<Label>(badge.text)
            .style(style);
    }
}

} // namespace ui
