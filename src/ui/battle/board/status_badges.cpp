/*
 * Fills a row or column with coloured pills; when the list differs from the one shown, all
 * children are freed and built anew.
 */
#include "ui/battle/board/status_badges.h"

#include "kit/widgets/label.h"
#include "kit/widgets/panel.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

void StatusBadges::show_badges(std::vector<Badge> badges)
{
    if (badges == badges_)
        return;
    badges_ = std::move(badges);
    free_children();
    Control* line = this;
    for (size_t i = 0; i < badges_.size(); ++i) {
        const Badge& badge = badges_[i];
        // A column of more than two badges starts a new line at each even index, so five stand as
        // 2, 2 and 1. Otherwise they go straight into this control.
        if (down_ && badges_.size() > 2 && i % 2 == 0)
            line = &add<Row>(2); // else they would reach over what stands below
        Box box;
        box.fill = {badge.color.lightened(.1f), badge.color.darkened(.25f)};
        box.border = 1;
        box.border_color = INK;
        box.radius = 5;
        box.margin = {5, 0};
        TextStyle style{.size = 13, .weight = 900, .color = INK};
        line->add<Panel>(box)
            .pointer(Pointer::IGNORE)
            .shrink(BEGIN, CENTER)
            .add<Label>(badge.text)
            .style(style);
    }
}

} // namespace ui
