/*
 * Hands a command to the session, which resolves it at once, and then sees to it that the events
 * it produced are shown. submit() plays that range of events itself or, while earlier ones still
 * play, appends it to queued_batches and puts a small card on the stack beside the board. The
 * stack grows together with queued_batches here, and pop_queue_card() takes the oldest card off
 * again.
 */
#include "ui/battle/moves/command_desk.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/battle/battle_log.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/moves/detail_texts.h"
#include "ui/battle/moves/error_texts.h"
#include "ui/battle/moves/queue_card.h"
#include "ui/battle/moves/targeting.h"

namespace ui {

using namespace battle;
using kit::Vec2;

namespace {

constexpr Vec2 QUEUE_STEP{-28, -30};

} // namespace

void CommandDesk::send(const BattleCommand& command)
{
    room_.screen.start(submit(command));
}

bool CommandDesk::may_come_early(const BattleCommand& command) const
{
    return command.kind == CommandKind::PLAY_CARD || command.kind == CommandKind::CONVERT_CARD;
}

kit::Task<> CommandDesk::submit(BattleCommand command, std::function<void()> accepted)
{
    if (!room_.session || awaits_start_)
        co_return;
    // A card played during the opening makes it skip and then waits for its end frame by frame.
    // Until then awaits_start_ turns further commands away.
    if (room_.playback_state.starting && may_come_early(command)) {
        // Whoever already plays a card has seen enough of the opening.
        awaits_start_ = true;
        room_.pace.skipping(true);
        while (room_.playback_state.starting)
            co_await kit::next_frame();
        awaits_start_ = false;
        if (room_.session->is_finished())
            co_return;
    }
    const bool early = room_.playback_state.playing;
    if ((early || room_.playback_state.starting) && !may_come_early(command))
        co_return;
    // Read before the submit, which may take the card out of the hand and shift the indices.
    const CardCopyId card = room_.hand->copy_at(command.hand_index);
    const CardInfo played = card == NO_CARD ? CardInfo() : room_.hand->card_info_of(card);
    const int first = room_.session->event_count();
    if (const CommandResult result = room_.session->submit(command); !result.ok()) {
        room_.widgets.log->write(
            format(tr("[color=#ff8888]× できません: %s[/color]"), error_text(result.error)));
        co_return;
    }
    if (accepted)
        accepted();
    // The end is exclusive: with 40 events before the submit and 46 after it, the batch covers
    // events 40 to 45.
    const EventBatch batch{first, room_.session->event_count()};
    room_.event_cursor = batch.end;
    if (!room_.session->is_finished())
        room_.screen.commands_changed.emit(*room_.session);
    room_.targeting->clear();
    room_.details->hide_popups();

    room_.hand->expect(batch, early);
    room_.changed();
    if (early) {
        room_.playback_state.queued_batches.push_back(batch);
        push_queue_card(played, command.kind == CommandKind::CONVERT_CARD);
        co_return;
    }
    co_await room_.play(batch);
}

// ---- The cards played ahead

void CommandDesk::push_queue_card(CardInfo info, bool converted)
{
    QueueCard& card = room_.widgets.anim_layer->add<QueueCard>(std::move(info), converted);
    card.position(queue_place(queue_cards_.size()) + Vec2{0, 60}).opacity(0);
    queue_cards_.push_back(&card);
    lay_out_queue();
}

/// They wait over the player's character. Each later one stands further up and to the left.
Vec2 CommandDesk::queue_place(size_t index) const
{
    const kit::Rect panel = room_.widgets.side->canvas_rect();
    // The card at index 2 stands 56 further left and 60 higher than the one at index 0.
    return Vec2{panel.right() - 34 - QueueCard::SIZE.x, panel.y + 250} + QUEUE_STEP * float(index);
}

void CommandDesk::lay_out_queue()
{
    for (size_t i = 0; i < queue_cards_.size(); ++i) {
        QueueCard* card = queue_cards_[i];
        card->number(int(i) + 1);
        // Of three cards the depths are 15, 14 and 13, so the oldest has the highest.
        card->depth(12 + int(queue_cards_.size() - i));
        tween(*card).position(queue_place(i), .15, kit::QUAD_OUT);
        tween(*card).opacity(1, .12);
    }
}

void CommandDesk::pop_queue_card()
{
    if (queue_cards_.empty())
        return;
    // It leaves the list before it fades, so the others move up and renumber at once. The tween
    // frees it at the end.
    QueueCard* card = queue_cards_.front();
    queue_cards_.erase(queue_cards_.begin());
    tween(*card).x(card->position().x - 60, .15);
    tween(*card).opacity(0, .15).free();
    lay_out_queue();
}

void CommandDesk::clear_queue_cards()
{
    for (QueueCard* card : queue_cards_)
        card->free();
    queue_cards_.clear();
}

} // namespace ui
