/*
 * Creates the jobs of the battle screen, answers their common questions and keeps what is shown in
 * step with the engine. Small changes go through `changed`, which gathers them into one
 * `show_changes`. After a command's events, `play` calls `catch_up`, which takes everything anew
 * from the session.
 */
#include "ui/battle/battle_room.h"

#include "base/format.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/board_keeper.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/ends/stage_keeper.h"
#include "ui/battle/events/event_animator.h"
#include "ui/battle/events/playback.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/header/chest_counter.h"
#include "ui/battle/header/header_keeper.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/battle/moves/detail_texts.h"
#include "ui/battle/moves/drop_rules.h"
#include "ui/battle/moves/end_turn_keeper.h"
#include "ui/battle/moves/enemy_forecast.h"
#include "ui/battle/moves/evolve_drag.h"
#include "ui/battle/moves/hand_drag.h"
#include "ui/battle/moves/restore_keeper.h"
#include "ui/battle/moves/special_keeper.h"
#include "ui/battle/moves/targeting.h"

namespace ui {

// The jobs are made in the order of their declaration and get a room that is still incomplete. A
// job's constructor may keep the reference, but must not use jobs declared after its own.
BattleRoom::BattleRoom(BattleScreen& screen)
    : screen(screen), stage(std::make_unique<StageKeeper>(*this)),
      commands(std::make_unique<CommandDesk>(*this)), playback(std::make_unique<Playback>(*this)),
      header(std::make_unique<HeaderKeeper>(*this)), board(std::make_unique<BoardKeeper>(*this)),
      hand(std::make_unique<HandKeeper>(*this)), details(std::make_unique<DetailTexts>(*this)),
      end_turn(std::make_unique<EndTurnKeeper>(*this)),
      forecast(std::make_unique<EnemyForecast>(*this)), drops(std::make_unique<DropRules>(*this)),
      restore(std::make_unique<RestoreKeeper>(*this)), hand_drag(std::make_unique<HandDrag>(*this)),
      evolve_drag(std::make_unique<EvolveDrag>(*this)),
      targeting(std::make_unique<Targeting>(*this)),
      special(std::make_unique<SpecialKeeper>(*this)),
      animator(std::make_unique<EventAnimator>(*this)), effects(std::make_unique<BoardFx>(*this))
{
}

// Stands here because the `unique_ptr` members need the complete job classes, which the header
// only declares.
BattleRoom::~BattleRoom() = default;

SlotView* BattleRoom::slot(int row, int column) const
{
    return widgets.board->slot({row, column});
}

SlotView* BattleRoom::slot_of(battle::UnitId id) const
{
    const ViewUnit* unit = view.unit(id);
    return unit ? slot(unit->row, unit->column) : nullptr;
}

float BattleRoom::side_edge() const
{
    return widgets.side->canvas_rect().x;
}

// False before the first battle and after the end of one, too, not just while events play.
bool BattleRoom::at_rest() const
{
    return session && !session->is_finished() && !playback_state.playing &&
           !playback_state.starting;
}

const battle::Character* BattleRoom::character() const
{
    return session->setup().data->cards.characters().find(screen.stage().character_id);
}

kit::Texture BattleRoom::floor_picture() const
{
    return kit::Texture::load(format("assets/battle_bg/floor_%d.png", screen.stage().floor));
}

const battle::Event& BattleRoom::event(int number) const
{
    return session->log()[number];
}

bool BattleRoom::hand_blocked() const
{
    // The blocker is null until the layout has made it.
    return (widgets.input_blocker && widgets.input_blocker->visible()) || screen.has_popup();
}

// ---- Showing what has changed

void BattleRoom::changed()
{
    // Only the first change queues a call: five in a row lead to one refresh. If `show_changes`
    // has run in the meantime, the queued call finds `stale_` false and does nothing.
    if (!std::exchange(stale_, true))
        screen.defer([this] {
            if (stale_)
                show_changes();
        });
}

void BattleRoom::show_changes()
{
    // Cleared before the refreshing, so that a `changed()` from within it queues another round
    // instead of getting lost.
    stale_ = false;
    if (!session) // a hand may be faster than the battle
        return;
    end_turn->refresh(); // looks ahead; the board shows some of it
    header->refresh();
    special->refresh();
    board->refresh();
    evolve_drag->refresh();
    drops->refresh();
    restore->refresh();
    details->refresh();
}

void BattleRoom::catch_up()
{
    // The view comes first, as what follows draws from it. A selected unit that is gone must be
    // let go before anything is refreshed. The hand is refreshed here because `show_changes`
    // leaves it out.
    view.sync(*session);
    if (!session->find_unit(targeting_state.selected_unit))
        targeting_state.selected_unit = battle::NO_UNIT;
    widgets.side->chests().show_chests(view.chests);
    hand->refresh();
    show_changes();
}

// The batch is taken by value, since the coroutine outlives the call that started it. The end is
// shown only after the last events have played and the screen has caught up.
kit::Task<> BattleRoom::play(EventBatch batch)
{
    co_await playback->play(batch);
    catch_up();
    if (session->is_finished())
        co_await stage->show_end();
}

} // namespace ui
