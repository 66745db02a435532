/*
 * Keeps battles coming on a battle screen, with a small run behind them. The end of a battle
 * starts go_on(), which settles it: a win is celebrated and leads to the next battle with the same
 * run state, a loss to a new run. Giving up also begins a new run, with a new screen. An app must
 * exist before an Arena is made, because its data are taken from there.
 */
#include "hands/arena.h"

#include "run/rules/battle_setup.h"
#include "ui/app.h"

void replace_battle(ui::BattleScreen& screen, std::shared_ptr<const battle::BattleSetup> setup)
{
    // Works on a copy of the present stage, so label, character and run stay as they are and only
    // the setup changes.
    ui::BattleScreen::Stage stage = screen.stage();
    stage.setup = std::move(setup);
    screen.start_stage(std::move(stage));
}

Arena::Arena(std::string character_id) : character_id_(std::move(character_id))
{
    core_.data = run::RunData::load(ui::app().data);
}

void Arena::build()
{
    fill();
    begin_run();
}

void Arena::begin_run()
{
    // The old screen goes with its connections, and battle_ must point to the new one before
    // anything else uses it.
    free_children();
    battle_ = &add<ui::BattleScreen>();
    battle_->fill();
    battle_->battle_over.connect(this, [this] { start(go_on()); });
    battle_->give_up_requested.connect(this, &Arena::begin_run);
    // The state must be fresh before begin_battle() builds a setup from it.
    core_.state = run::RunState::create(core_.data->battle->cards, character_id_,
                                        std::vector<std::string>(15, "c_0001"));
    begin_battle();
}

void Arena::begin_battle()
{
    const auto& data = core_.data->battle;
    // The enemy stays the same; a new seed makes the battles differ.
    due_.setup = run::make_battle_setup(
        *core_.data, core_.state,
        {.enemy = {data, data->cards.enemies().find("e_0001")}, .seed = base::fresh_seed()});
    battle_->start_stage(
        {.setup = due_.setup, .character_id = character_id_, .label = "1", .run = &core_.state});
}

kit::Task<> Arena::go_on()
{
    // The setup is taken from the screen, because replace_battle() may have exchanged it since
    // begin_battle().
    due_.setup = battle_->stage().setup;
    run::BattleSettled settled = run::Settlement(core_).settle(due_, *battle_->session());
    if (!settled.won) {
        // Replaces the screen, so nothing may follow here that still counts on the old one.
        begin_run();
        co_return;
    }
    co_await battle_->celebrate(settled);
    begin_battle();
}
