#pragma once

#include "run/battle_setup.h"
#include "ui/battle/battle_screen.h"

namespace ui {

/// A run without a map: three enemies in a row with a starter deck, and again from the beginning.
/// With a path it is saved after every command, and goes on from there at the next start.
class RunHost : public kit::Control {
public:
    explicit RunHost(std::string character_id = "ch_0001", std::string save_path = {})
        : character_id_(std::move(character_id)), save_path_(std::move(save_path))
    {
    }

    /// Another one with each run.
    BattleScreen& battle() { return *battle_; }

protected:
    void build() override;
    void on_frame(double seconds) override;

private:
    void begin_run();
    bool resume_run();
    void add_battle();
    void begin_stage(std::shared_ptr<const Json> resume_commands = nullptr);
    void save(const battle::BattleSession* session) const;
    void after_win();
    void end_run(const std::string& reason);

    std::string character_id_;
    std::string save_path_;
    BattleScreen* battle_ = nullptr;
    run::RunState run_;
    run::NodeSeeds seeds_;
    size_t stage_ = 0;
};

} // namespace ui
