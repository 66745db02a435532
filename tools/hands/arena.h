#pragma once

#include "run/rewards/settlement.h"
#include "ui/battle/battle_screen.h"

/// Another battle on that screen, in the place of the present one.
void replace_battle(ui::BattleScreen& screen, std::shared_ptr<const battle::BattleSetup> setup);

/// One battle after the other on the same screen, without the way between them.
class Arena : public kit::Control {
public:
    explicit Arena(std::string character_id = "ch_0001");
    ui::BattleScreen& battle() { return *battle_; }

protected:
    void build() override;

private:
    /// A run may be given up in the middle of anything, so the next one gets a screen of its own.
    void begin_run();
    void begin_battle();
    kit::Task<> go_on();

    std::string character_id_;
    run::RunCore core_;
    run::BattleDue due_;
    ui::BattleScreen* battle_ = nullptr;
};
