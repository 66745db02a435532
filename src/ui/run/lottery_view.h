#pragma once

#include "kit/kit.h"
#include "run/events/event_scenes.h"
#include "run/rules/run_core.h"

namespace ui {

class ChestRack;

/// A few things of which one can be taken. They are turned over one by one, slower the rarer they
/// are; or they lie in closed chests, and the player opens one of them blind. Leaves the left side
/// to what lies behind it, unless there are many.
class LotteryView : public kit::Control {
public:
    /// Answers a `PrizePick`. The caller frees the view.
    kit::Task<run::Answer> ask(const run::Moment& moment);

protected:
    void on_input(kit::InputEvent& event) override;

private:
    class Plate;

    void lay_out();
    void add_words();
    void add_plates();
    void add_rack();
    void add_buttons();
    void offer_way_out(); // where there is one
    void say(const std::string& markup);

    kit::Task<> turn_all();
    void reveal(int index, bool with_effects);
    void choose(int index);
    kit::Task<> open_chests();
    kit::Task<> open_others();
    void explain(int index);
    void celebrate(kit::Vec2 canvas_point, battle::Rarity rarity);

    bool many() const { return !scene_.face_down && scene_.prizes.size() > 3; }
    float middle() const; // of all that is to be read
    kit::Rect button_place(float aside) const;

    run::PrizePick scene_;
    std::vector<Plate*> plates_;
    ChestRack* rack_ = nullptr;     // in place of them
    kit::Control* shelf_ = nullptr; // all of them
    int chosen_ = -1;
    bool ready_ = false;
    kit::Pace pace_;
    kit::Control* page_ = nullptr;
    kit::RichText* hint_ = nullptr;
    kit::Label* banner_ = nullptr; // over the hint, which steps back for it
    kit::Button* confirm_ = nullptr;
    kit::Button* decline_ = nullptr;
    kit::Button* skip_ = nullptr;
};

} // namespace ui
