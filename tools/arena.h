#pragma once

#include "run/rewards/settlement.h"
#include "run/rules/battle_setup.h"
#include "ui/app.h"
#include "ui/battle/battle_screen.h"

namespace ui {

/// One battle after the other on the same screen, without the way between them.
class Arena : public kit::Control {
public:
    explicit Arena(std::string character_id = "ch_0001") : character_id_(std::move(character_id))
    {
        core_.data = run::RunData::load(app().data);
    }
    BattleScreen& battle() { return *battle_; }

protected:
    void build() override
    {
        fill();
        begin_run();
    }

private:
    /// A run may be given up in the middle of anything, so the next one gets a screen of its own.
    void begin_run()
    {
        free_children();
        battle_ = &add<BattleScreen>();
        battle_->fill();
        battle_->battle_over.connect(this, [this] { start(go_on()); });
        battle_->give_up_requested.connect(this, &Arena::begin_run);
        core_.state = run::RunState::create(core_.data->battle->cards, character_id_,
                                            std::vector<std::string>(15, "c_0001"));
        begin_battle();
    }
    void begin_battle()
    {
        const auto& data = core_.data->battle;
        due_.setup = run::make_battle_setup(
            data, core_.state,
            {.enemy = {data, data->cards.enemies().find("e_0001")}, .seed = base::fresh_seed()});
        battle_->start_stage({.setup = due_.setup,
                              .character_id = character_id_,
                              .label = "1",
                              .run = &core_.state});
    }
    kit::Task<> go_on()
    {
        due_.setup = battle_->stage().setup;
        run::BattleSettled settled = run::Settlement(core_).settle(due_, *battle_->session());
        if (!settled.won) {
            begin_run();
            co_return;
        }
        co_await battle_->celebrate(settled);
        begin_battle();
    }

    std::string character_id_;
    run::RunCore core_;
    run::BattleDue due_;
    BattleScreen* battle_ = nullptr;
};

} // namespace ui
