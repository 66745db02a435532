#include "ui/battle/battle_screen.h"

#include "ui/battle/battle_layout.h"
#include "ui/battle/command_desk.h"
#include "ui/battle/stage_keeper.h"

namespace ui {

BattleScreen::BattleScreen() : room_(std::make_unique<BattleRoom>(*this)) {}
BattleScreen::~BattleScreen() = default;

void BattleScreen::build()
{
    build_battle_layout(*room_);
    if (stage_.setup)
        start(room_->stage->start_stage(stage_.setup));
}

void BattleScreen::start_stage(Stage stage)
{
    stage_ = std::move(stage);
    if (room_->widgets.board)
        start(room_->stage->start_stage(stage_.setup));
}

float BattleScreen::speed_factor() const
{
    return 1;
}

bool BattleScreen::has_popup() const
{
    return false;
}

void BattleScreen::on_frame(double) {}
void BattleScreen::on_early_input(kit::InputEvent&) {}

} // namespace ui
