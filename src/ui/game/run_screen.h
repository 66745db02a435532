#pragma once

#include "kit/kit.h"
#include "run/run_session.h"
#include "ui/game/play_clock.h"

#include <set>

namespace ui {

class BattleScreen;
class MapView;
class ShopView;
class MarkSlotView;
class CookingView;
class MusicPlayer;
struct Track;
class PackOpenView;
class RunBar;
class RunNotices;
class TreasureView;
class EventView;

/// Shows a run: one view for each kind of scene.
class RunScreen : public kit::Control {
public:
    kit::Signal<> finished;
    kit::Signal<run::News> told;                   // for the log
    kit::Signal<std::string> tip_due;              // the guide may explain that: "card_pack"
    kit::Signal<std::string> enemy_met, event_met; // ids, for the codex
    kit::Signal<> save_quit_requested;             // in the settings of a battle
    kit::Signal<> language_changed;                // there as well

    explicit RunScreen(std::unique_ptr<run::RunSession> run) : run_(std::move(run)) {}
    run::RunSession& run() { return *run_; }
    BattleScreen* battle() const { return battle_; } ///< null between battles
    void give_up();

protected:
    void build() override;
    void on_frame(double seconds) override;

private:
    kit::Task<> play();
    void prepare(const run::Moment& now);
    void play_music(const run::Moment& now);
    void tell(const std::vector<run::News>& all);
    kit::Task<run::Answer> show(const run::Moment& now);
    kit::Task<run::Answer> fight(const run::Moment& now);
    kit::Task<run::Answer> celebrate(const run::Moment& now);
    kit::Task<run::Answer> show_map(const run::Moment& now);
    kit::Task<run::Answer> show_missing(const run::Moment& now);
    template <class View> kit::Task<run::Answer> ask_once(const run::Moment& now);
    /// Views that stay from one moment to the next.
    template <class View> View& kept(View*& view);
    void leave_place();
    /// Changes the run from outside: whatever was asked is asked no more.
    void turn(const std::function<void()>& change);

    std::unique_ptr<run::RunSession> run_;
    PlayClock clock_;
    kit::Routine playing_;
    MusicPlayer* music_ = nullptr;
    const Track* event_track_ = nullptr; // that the event brings along
    kit::Control* views_ = nullptr;      // of the place where the run is
    RunNotices* notices_ = nullptr;
    std::vector<std::string> unread_; // notices that wait for the end of a battle
    RunBar* bar_ = nullptr;
    BattleScreen* battle_ = nullptr;
    MapView* map_ = nullptr;
    ShopView* shop_ = nullptr;
    MarkSlotView* slot_ = nullptr;
    PackOpenView* pack_ = nullptr;
    CookingView* cook_ = nullptr;
    TreasureView* chests_ = nullptr;
    EventView* event_ = nullptr;
    std::set<std::string_view> battle_tips_; // that were due already
};

} // namespace ui
