#pragma once

#include "run/run_data.h"
#include "ui/game/screen_frame.h"
#include "ui/home/home_view.h"
#include "ui/home/save_select_view.h"
#include "ui/sound/music_player.h"

namespace kit {
class Button;
}

namespace ui {

class RunScreen;

/// The game from its splash to the end of the last run. `play` tells its way; everything else here
/// serves a step of it, or what can be done at any moment: settings, pausing, closing.
class Game : public kit::Control {
public:
    /// The window may close: everything is saved.
    kit::Signal<> closed;

    Game();

    kit::Control* screen() const { return screens_.screen(); }
    RunScreen* run_screen() const { return run_.get(); } // null outside a run

protected:
    void build() override;
    void on_frame(double seconds) override;

private:
    kit::Task<> play();
    kit::Task<> play_from_title();
    kit::Task<> show_title();
    kit::Task<bool> choose_save(); // false: back to the title
    kit::Task<> live_at_home();    // until the player goes elsewhere from the settings
    kit::Task<> set_out();
    kit::Task<> return_to_title();

    void go_to(kit::Task<> way);
    void open_settings();
    void leave_run();
    void change_language();
    void load_data();
    void save_all();
    bool shows_battle() const;
    std::vector<SlotSummary> read_slots() const;
    HomeState home_state() const;

    ScreenFrame& screens_;
    MusicPlayer& music_;
    kit::Button* menu_button_ = nullptr;
    kit::Routine way_;            // where the player is going
    kit::Signal<> texts_changed_; // screens outside a run are made anew
    std::shared_ptr<const run::RunData> data_;
    int slot_ = 0; // 0: none is chosen
    kit::Weak<RunScreen> run_;
};

} // namespace ui
