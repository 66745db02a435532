#pragma once

#include "kit/kit.h"
#include "run/run_session.h"
#include "ui/game/play_clock.h"

#include <set>

namespace ui {

class BattleScreen;
class MusicPlayer;
struct Track;
class RunNotices;

/// Shows a run: one view for each kind of scene.
class RunScreen : public kit::Control {
public:
    kit::Signal<> finished;
    kit::Signal<run::News> told;                   // for the log
    kit::Signal<std::string> tip_due;              // the guide may explain that: "card_pack"
    kit::Signal<std::string> enemy_met, event_met; // ids, for the codex
    kit::Signal<> save_quit_requested;             // in the settings of a battle
    kit::Signal<> language_changed;                // there as well

    explicit RunScreen(std::unique_ptr<run::RunSession> run);
    run::RunSession& run() { return *run_; }
    BattleScreen* battle() const; // null between battles
    void give_up();

protected:
    void build() override;
    void on_left() override;
    void on_frame(double seconds) override;

private:
    kit::Task<> play();
    void prepare(const run::Moment& now);
    void play_music(const run::Moment& now);
    void tell(const std::vector<run::News>& all);
    kit::Task<run::Answer> show(const run::Moment& now);
    kit::Task<run::Answer> fight(const run::BattleDue& due);
    kit::Task<run::Answer> celebrate(const run::BattleSettled& settled);
    kit::Task<run::Answer> show_map(const run::Moment& now);
    void explain_road();
    template <class View> kit::Task<run::Answer> ask_once(const run::Moment& now);
    /// Views that stay from one moment to the next, until the run leaves the place.
    template <class View> View& kept();
    template <class View> View* open() const; // null when there is none
    template <class View> void listen_to(View& view);
    void leave_place();
    /// Changes the run from outside: whatever was asked is asked no more.
    void turn(const std::function<void()>& change);

    std::unique_ptr<run::RunSession> run_;
    PlayClock clock_;
    kit::Routine playing_;
    MusicPlayer& music_;
    const Track* event_track_ = nullptr; // that the event brings along
    kit::Control& views_;                // of the place where the run is
    RunNotices& notices_;
    std::vector<std::string> unread_;        // notices that wait for the end of a battle
    std::set<std::string_view> battle_tips_; // that were due already
};

} // namespace ui
