#pragma once

#include "profile/run_closing.h"
#include "run/map/enemy_codex.h"
#include "ui/game/guide_tips.h"
#include "ui/game/play_clock.h"
#include "ui/game/player_save.h"
#include "ui/game/screen_frame.h"
#include "ui/sound/music_player.h"

namespace kit {
class Button;
}

namespace ui {

class CharmInventoryView;
class Popup;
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

    /// The guide explains something, once in a save's life. False when there is nothing to say.
    bool show_navi_tip(const std::string& id) { return tips_.show(id); }

protected:
    void build() override;
    void on_frame(double seconds) override;

private:
    /// One way on from a screen: what the player presses, and what comes then. Nothing: back.
    struct Way {
        kit::Signal<>& wish;
        std::function<kit::Task<>(Game&)> go;
    };
    using Ways = std::vector<Way>; // with a name: GCC 12 destroys braces in a `co_await` twice
    /// Waits for one of them and goes it. False: back. Else the screen is shown anew, as it is
    /// after a change of language.
    kit::Task<bool> through(const Ways& ways);

    // ---- The way through the game
    kit::Task<> play();
    kit::Task<> play_from_title();
    kit::Task<> show_title();
    kit::Task<bool> choose_save(); // false: back to the title
    kit::Task<> greet_newcomer();
    kit::Task<> live_at_home(); // until the player goes elsewhere from the settings
    kit::Task<> take_lesson(std::string id);
    kit::Task<> visit_island();
    kit::Task<> look_at_records();
    kit::Task<> look_at_codex();
    kit::Task<> practise(std::shared_ptr<const profile::ProfileData> data,
                         profile::PracticeDeck deck, run::EnemyCodex::Entry enemy);
    kit::Task<> sit_at_desk();
    kit::Task<> choose_left_cards();
    kit::Task<> color_cards();
    template <class View> kit::Task<> visit(); // until the player comes back
    kit::Task<> set_out();
    kit::Task<std::string> choose_character(); // empty: back home
    kit::Task<> play_run(std::unique_ptr<run::RunSession> session);
    kit::Task<bool> tries_again(); // to write down how a run ended
    kit::Task<> show_results(profile::RunClosing closing);
    kit::Task<> return_to_title();

    // ---- What can be done at any moment
    void go_to(kit::Task<> way);
    void open_settings();
    void open_inventory();
    void leave_run();
    void leave_home();
    void change_language();
    void reset_save();
    void close_game();

    // ---- Saving
    bool save_all(); // false when the disk does not take it
    void save_or_tell();
    /// Nothing is lost yet, and the player may go on. `again`: what he wanted, once there is room.
    void tell_full_disk(std::function<void()> again);
    Popup& add_full_disk_popup(std::function<void()> again);

    bool shows_battle() const;

    PlayerSave save_;
    ScreenFrame& screens_;
    MusicPlayer& music_;
    GuideTips& tips_;
    kit::Button* menu_button_ = nullptr;
    kit::Routine way_;            // where the player is going
    kit::Signal<> texts_changed_; // screens outside a run are made anew
    kit::Signal<> decided_;       // what a screen asked for is known
    PlayClock clock_;
    kit::Weak<RunScreen> run_;
    kit::Weak<CharmInventoryView> charms_;
    kit::Weak<Popup> last_question_; // before the window closes
    bool came_back_ = false;         // from a run, just now
    std::string notice_;             // for home
    bool knows_full_disk_ = false;   // the player does
};

} // namespace ui
