#pragma once

#include "kit/kit.h"
#include "ui/battle/battle_room.h"

namespace run {
struct BattleSettled;
struct RunState;
} // namespace run

namespace ui {

class SettingsView;

/// The battle screen: plays the battles of a run one after the other. Its owner hands it a set-up
/// for each and hears how it went; everything else happens in here.
class BattleScreen : public kit::Control {
public:
    /// The command list after each accepted command, for the run save. The one that ends the battle
    /// is left out: whoever comes back gives it again and sees the end.
    kit::Signal<const battle::BattleSession&> commands_changed;
    /// The player has seen how the battle ended. What a victory earns is shown by `celebrate`.
    kit::Signal<> battle_over;
    /// The player was shown a card at that level, which it has reached in this run.
    kit::Signal<std::string, int> unlock_seen;
    kit::Signal<> give_up_requested;
    kit::Signal<> save_quit_requested;
    kit::Signal<> debug_used;       // the makers have changed the battle
    kit::Signal<> language_changed; // this screen keeps the texts it has

    struct Stage {
        std::shared_ptr<const battle::BattleSetup> setup;
        std::string character_id;
        std::string label; // shown in the log's title
        int floor = 1;
        const run::RunState* run = nullptr;          // null: a single battle
        std::shared_ptr<const Json> resume_commands; // of an interrupted battle; replayed first
        bool is_wished = false;                      // its makers chose how it begins
        bool introduced = false; // enemy and hero face each other first, as always in a run
    };

    /// Whoever plays music before and after the battle lends its player.
    explicit BattleScreen(MusicPlayer* music = nullptr);
    ~BattleScreen() override;

    void start_stage(Stage stage);
    /// Chests, points and rank of the battle just won. Ends when the player goes on.
    kit::Task<> celebrate(run::BattleSettled settled);
    void log(const std::string& line);
    void open_settings();
    void close_settings();
    /// How long the run has been played, in seconds.
    void show_run_time(double seconds);
    const Stage& stage() const { return stage_; }
    const battle::BattleSession* session() const { return room_->session.get(); }
    BattleRoom& room() { return *room_; }

    /// 1, 2 or 4, from the player's settings.
    float speed_factor() const;
    /// Something lies over the board that takes the player's attention.
    bool has_popup() const;

protected:
    void build() override;
    void on_frame(double seconds) override;
    void on_early_input(kit::InputEvent& event) override;

private:
    void begin_stage();

    Stage stage_;
    std::unique_ptr<BattleRoom> room_;
    kit::Weak<SettingsView> settings_;
};

} // namespace ui
