#include "ui/battle/stage_keeper.h"

namespace ui {

kit::Task<> StageKeeper::start_stage(std::shared_ptr<const battle::BattleSetup>)
{
    co_return;
}

kit::Task<> StageKeeper::show_result()
{
    co_return;
}

} // namespace ui
