#include "ui/battle/stage_keeper.h"

#include "ui/battle/battle_screen.h"
#include "ui/battle/playback.h"

namespace ui {

kit::Task<> StageKeeper::start_stage(std::shared_ptr<const battle::BattleSetup> setup)
{
    room_.session = battle::BattleSession::create(std::move(setup));
    room_.event_cursor = room_.session->event_count();
    room_.view.wind_back(*room_.session);
    co_await room_.player->play({0, room_.event_cursor});
    room_.refresh();
    if (room_.session->is_finished())
        co_await show_result();
}

kit::Task<> StageKeeper::show_result()
{
    const battle::BattleResult result = *room_.session->get_result();
    if (result.winner == battle::Side::PLAYER && !room_.screen.stage().is_final)
        room_.screen.stage_cleared.emit(result);
    else
        room_.screen.run_ended.emit(result);
    co_return;
}

} // namespace ui
