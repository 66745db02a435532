#pragma once

#include "kit/kit.h"
#include "run/events/event_scenes.h"
#include "run/rules/run_core.h"

namespace ui {

class PrizeTile;

/// A few things of which one can be taken. They are turned over one by one, slower the rarer they
/// are; or they lie in closed chests, and the player opens one of them blind.
class LotteryView : public kit::Control {
public:
    /// Answers a `PrizePick`. The caller frees the view.
    kit::Task<run::Answer> ask(const run::Moment& moment);

protected:
    void on_input(kit::InputEvent& event) override;

private:
    class Slot;

    void lay_out();
    kit::Task<> turn_all();
    void reveal(int index, bool with_effects);
    void choose(int index);
    kit::Task<> open_chests();

    run::PrizePick scene_;
    std::vector<Slot*> slots_;
    int chosen_ = -1;
    bool ready_ = false;
    bool opened_ = false; // the chests
    kit::Pace pace_;
    kit::Control* page_ = nullptr;
    kit::Label* hint_ = nullptr;
    kit::Label* banner_ = nullptr; // over the hint, which steps back for it
    kit::Button* confirm_ = nullptr;
    kit::Button* decline_ = nullptr;
    kit::Button* skip_ = nullptr;
    kit::Signal<int> answered_; // -1: declined
};

} // namespace ui
