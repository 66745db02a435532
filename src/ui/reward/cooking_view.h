#pragma once

#include "kit/kit.h"
#include "run/rewards/reward_scenes.h"
#include "run/rules/run_core.h"

namespace ui {

/// The cook offers a dish. If the player brings the cards for it, they go into the pot, and out
/// comes something that lasts.
class CookingView : public kit::Control {
public:
    kit::Signal<> served; // the dish is ready

    explicit CookingView(const run::RunCore& run) : run_(run)
    {
        fill().pointer(kit::Pointer::TAKE);
    }

    /// Answers `CookVisit`, more than once when the player goes back, then `DishCooked`.
    kit::Task<run::Answer> ask(const run::Moment& now);

private:
    void build_stand(const std::string& dish_id);
    kit::Task<run::Answer> offer(const std::string dish_id);
    kit::Task<run::Answer> serve(run::DishCooked cooked);
    kit::Task<> throw_in(run::DeckEntry card, int index, int count, kit::Vec2 pot);
    void shake();

    const run::RunCore& run_;
    kit::Sheet* sheet_ = nullptr;
    kit::Label* speech_ = nullptr;
    kit::Control* offer_ = nullptr;
};

} // namespace ui
