/*
 * Copies the state of the battle into the widgets around the board. Nothing is kept here: each
 * refresh reads the room anew and may be repeated freely. Health, turn and remaining enemies come
 * from the room's view, while fixed values such as names, limits and base stats come from the
 * session. refresh() includes the stats; piles and AP have their own calls and must be refreshed
 * separately.
 */
#include "ui/battle/header_keeper.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/battle/ap_boost_label.h"
#include "ui/battle/ap_panel.h"
#include "ui/battle/grave_view.h"
#include "ui/battle/hand_keeper.h"
#include "ui/battle/hp_bar.h"
#include "ui/battle/special_keeper.h"
#include "ui/look/character_art.h"

namespace ui {

void HeaderKeeper::refresh()
{
    const BattleWidgets& widgets = room_.widgets;
    const BattleView& view = room_.view;
    const battle::BattleSession& session = *room_.session;
    // When the pace is hurried the bars jump to their new value instead of running down.
    const bool animate = !room_.pace.hurried();

    widgets.enemy_label->text(
        format("【%s】 HP %d/%d", session.setup().enemy->name, view.enemy.hp, view.enemy.max_hp));
    widgets.enemy_bar->show(view.enemy.hp, view.enemy.max_hp, view.enemy.bars, animate);
    // The count of bars is shown only from two upwards, though its text is kept up to date.
    widgets.enemy_bars_label->visible(view.enemy.bars > 1);
    widgets.enemy_bars_label->text(format("×%d", view.enemy.bars));
    widgets.remaining_label->text(format(tr("残り %d体"), view.remaining));

    widgets.turn_label->text(
        format(tr("ターン %d / %d"), view.turn, session.plan().balance.turn_limit));
    widgets.player_hp_label->text(format("HP %d / %d", view.player.hp, view.player.max_hp));
    // The player has a single bar, hence the 1 where the enemy passes its count.
    widgets.player_bar->show(view.player.hp, view.player.max_hp, 1, animate);
    widgets.character_picture->set_hp(view.player.hp, view.player.max_hp);
    refresh_stats();
}

void HeaderKeeper::refresh_stats()
{
    const BattleWidgets& widgets = room_.widgets;
    const battle::PlayerStats& stats = room_.session->setup().stats;
    room_.special->refresh();
    widgets.draw_stat_label->text(
        format(tr("ターン開始時ドロー %d"), stats.base[battle::Stat::DRAW_PER_TURN]));
    // The label beside it shows the base value, so only the surplus belongs here: a base of 3 and
    // a total of 5 give a boost of 2.
    widgets.draw_boost_label->boost(stats.draw_per_turn - stats.base[battle::Stat::DRAW_PER_TURN]);
    widgets.ap_boost_label->boost(room_.view.ap_boost);
    widgets.next_ap_label->text(
        format(tr("戦闘開始で AP+%d"), stats.base[battle::Stat::AP_GAIN_PER_TURN]));
}

void HeaderKeeper::refresh_piles()
{
    const battle::BattleState& state = room_.session->get_state();
    room_.widgets.grave_view->show(state.discard_pile.size(), state.exile_pile.size());
}

void HeaderKeeper::refresh_ap()
{
    // Cards still on their way are not counted, so the number and the full mark follow what has
    // landed in the hand.
    const int hand = room_.hand->landed_cards();
    room_.widgets.ap_panel->show({
        .ap = room_.view.ap,
        .price = room_.hand->considered_price(),
        .hand = hand,
        .hand_full = hand >= room_.session->plan().balance.hand_max,
        .gold = room_.view.gold,
    });
}

void HeaderKeeper::refresh_end_turn_danger() {}

kit::Vec2 HeaderKeeper::hero_text_point(battle::Side) const
{
    return {};
}

} // namespace ui
