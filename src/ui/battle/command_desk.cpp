/*
 * Takes a command through the engine and on to the screen. The session runs it at once, and the
 * events it added to the log become a batch. The popups, counts, hand and header are then brought
 * up to date, and the batch is either played here or, while another is playing, put in the queue.
 * Only after playing are the leftover counts dropped and the whole room refreshed, with the result
 * shown if the battle is over.
 */
#include "ui/battle/command_desk.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/battle/battle_log.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board_keeper.h"
#include "ui/battle/detail_texts.h"
#include "ui/battle/event_lines.h"
#include "ui/battle/hand_keeper.h"
#include "ui/battle/header_keeper.h"
#include "ui/battle/playback.h"
#include "ui/battle/stage_keeper.h"
#include "ui/battle/targeting.h"

namespace ui {

using namespace battle;

void CommandDesk::send(const BattleCommand& command)
{
    room_.screen.start(submit(command));
}

bool CommandDesk::may_come_early(const BattleCommand& command) const
{
    return command.kind == CommandKind::PLAY_CARD || command.kind == CommandKind::CONVERT_CARD;
}

// The command is taken by value because the coroutine may still be waiting after the caller's own
// is gone.
kit::Task<> CommandDesk::submit(BattleCommand command)
{
    const bool early = room_.playback.playing;
    if (!room_.session || (early && !may_come_early(command)))
        co_return;
    // The counts before and after enclose the command's events: 40 before and 47 after make a
    // batch that starts at 40 and ends before 47.
    const int first = room_.session->event_count();
    if (const CommandResult result = room_.session->submit(command); !result.ok()) {
        room_.widgets.log->write(
            format(tr("[color=#ff8888]× できません: %s[/color]"), error_text(result.error)));
        co_return;
    }
    const EventBatch batch{first, room_.session->event_count()};
    room_.event_cursor = batch.end;
    room_.screen.commands_changed.emit(*room_.session);
    room_.targeting->clear();
    room_.details->hide_popups();

    // Comes before the hand's refresh, so that the new counts are in place by then.
    count_cards(batch, early);
    room_.hand->refresh();
    room_.header->refresh_ap();
    room_.header->refresh_piles();
    room_.board->update_hints();
    if (early) {
        // This call ends here, so the clearing and the full refresh below are not done for a
        // queued batch.
        room_.playback.queued_batches.push_back(batch);
        co_return;
    }
    co_await room_.player->play(batch);
    // By now the events have been shown, so nothing is pending any more; this has to be cleared
    // before the refresh.
    room_.hand_state.pending_draws = 0;
    room_.hand_state.destroyed.clear();
    room_.refresh();
    if (room_.session->is_finished())
        co_await room_.stage->show_result();
}

/// The engine's hand is ahead of the shown one: drawn cards are still to fly in, destroyed ones are still
/// to go.
void CommandDesk::count_cards(EventBatch batch, bool early)
{
    HandState& hand = room_.hand_state;
    // An early command adds to what still waits to be shown: with 2 draws pending, one more makes
    // 3. Any other starts from nothing.
    if (!early) {
        hand.pending_draws = 0;
        hand.boosts.clear();
        hand.destroyed.clear();
    }
    for (const Event& event : room_.session->log().from(batch.first)) {
        // The comparison adds 1 or 0: a card that returns by itself is not counted as a draw.
        if (const event::CardDrawn* drawn = event.as<event::CardDrawn>())
            hand.pending_draws += drawn->reason != DrawReason::SELF_RETURN;
        else if (const event::CardDiscarded* discarded = event.as<event::CardDiscarded>();
                 discarded && discarded->reason == DiscardReason::DESTROYED)
            hand.destroyed.push_back(discarded->card);
        else if (const event::CardExiled* exiled = event.as<event::CardExiled>();
                 exiled && exiled->from == Pile::HAND && !exiled->eaten)
            hand.destroyed.push_back(exiled->card);
        else if (const event::CardBoosted* boosted = event.as<event::CardBoosted>();
                 boosted && boosted->where == BoostPlace::HAND)
            hand.boosts.emplace_back(room_.hand->copy_at(boosted->hand_index), boosted->value);
    }
}

void CommandDesk::pop_queue_card()
{
}

void CommandDesk::clear_queue_cards()
{
}

} // namespace ui
