/*
 * Shows what taking the turn back costs and carries it out. restore_turn() swaps in a session
 * rebuilt at the start of the turn, resets the UI state that belonged to the old one and only then
 * pays, by sending a command to the new session. survives() tries that payment on a session of its
 * own beforehand, so a deadly price is refused while the old session is still in place.
 */
#include "ui/battle/moves/restore_keeper.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/battle/battle_log.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/restore_button.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/battle/moves/detail_texts.h"
#include "ui/battle/moves/drop_rules.h"
#include "ui/battle/moves/targeting.h"
#include "ui/fx/turn_banner_fx.h"

#include <algorithm>

namespace ui {

using namespace battle;

namespace {

constexpr kit::Color RESTART_COLOR{.25f, .8f, .45f};

} // namespace

void RestoreKeeper::refresh()
{
    RestoreButton& button = room_.widgets.actions->restore();
    const BattleSession& session = *room_.session;
    const bool possible = session.can_restore_turn();
    int price = possible ? session.restore_turn_cost() : session.restore_turn_damage();
    if (price > 0) {
        const BattlePlan& plan = session.plan();
        // Only a price above zero is adjusted, so a free restore stays free even under a damage
        // increase. A price of 5 with increase 1, reduction 2 and card reduction 1 shows as 3.
        price = std::max(0, price + plan.damage_increase - plan.damage_reduction -
                                session.state().card_damage_reduction);
    }
    button.enabled(possible && !room_.playback_state.playing);
    button.price(price);
    if (price > 0)
        button.tooltip(format(
            tr("このターンの操作を取り消す。使うたびに本体が%dダメージを受ける(軽減・バリアが効く。AP変換だけなら代償なし)"),
            price));
    else
        button.tooltip("このターンの操作を取り消す(AP変換だけなら代償なし)");
}

void RestoreKeeper::restore_turn()
{
    if (room_.playback_state.playing || !room_.session || room_.session->is_finished())
        return;
    // Read from the old session, because the choice at the end still needs it after room_.session
    // has been replaced.
    const int price = room_.session->restore_turn_cost();
    std::unique_ptr<BattleSession> rebuilt = room_.session->rebuilt_at_turn_start();
    if (!rebuilt) {
        room_.widgets.log->write(tr(
            "[color=#aaaaaa]このターンはまだ何も操作していないので、戻すものがありません[/color]"));
        return;
    }
    if (price > 0 && !survives()) {
        room_.effects->tell_refusal(tr("戻す代償で倒れてしまうので、戻せません"),
                                    room_.widgets.actions->restore().canvas_rect());
        return;
    }
    room_.session = std::move(rebuilt);
    room_.event_cursor = room_.session->event_count();
    room_.targeting_state = {};
    room_.hand_state = {};
    room_.drops->forget_spells();
    room_.targeting->clear();
    room_.details->hide_popups();
    room_.catch_up();
    room_.widgets.log->write(tr("[color=#99ffaa]ターンの初めに戻しました[/color]"));
    room_.effects->play_sound("turn_start");
    TurnBannerFx::play(room_.effects->layer(), "RESTART", room_.effects->board_center(),
                       RESTART_COLOR);
    if (price > 0)
        room_.commands->send(BattleCommand::restore_turn());
    else
        room_.screen.commands_changed.emit(*room_.session); // what was undone is saved no longer
}

bool RestoreKeeper::survives() const
{
    // Call only once rebuilt_at_turn_start() has given a session, as restore_turn() does, since
    // trial is used unchecked. The payment touches neither the live session nor the one about to
    // replace it.
    const std::unique_ptr<BattleSession> trial = room_.session->rebuilt_at_turn_start();
    return trial->submit(BattleCommand::restore_turn()).ok() && !trial->is_finished();
}

} // namespace ui
