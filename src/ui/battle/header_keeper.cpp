#include "ui/battle/header_keeper.h"

#include "base/format.h"
#include "i18n/i18n.h"

namespace ui {

void HeaderKeeper::refresh()
{
    const BattleWidgets& widgets = room_.widgets;
    const BattleView& view = room_.view;
    widgets.enemy_label->text(format("【%s】 HP %d/%d", room_.session->setup().enemy->name, view.enemy.hp, view.enemy.max_hp));
    widgets.player_hp_label->text(format("HP %d / %d", view.player.hp, view.player.max_hp));
    widgets.remaining_label->text(format(tr("残り %d体"), view.remaining));
    refresh_ap();
}

void HeaderKeeper::refresh_piles()
{
}

void HeaderKeeper::refresh_ap(int)
{
    room_.widgets.turn_label->text(format(tr("ターン %d  AP %d"), room_.view.turn, room_.view.ap));
}

void HeaderKeeper::refresh_end_turn_danger()
{
}

kit::Vec2 HeaderKeeper::hero_text_point(battle::Side) const
{
    return {};
}

} // namespace ui
