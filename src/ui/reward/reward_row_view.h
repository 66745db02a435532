#pragma once

#include "kit/kit.h"
#include "run/rewards/card_pack.h"
#include "run/rewards/reward_scenes.h"
#include "run/rules/run_core.h"

namespace ui {

/// The packs after a won battle. Those with something fine in them glow; the player opens them in
/// any order, from the left, or lets them open by themselves, as the settings say.
class RewardRowView : public kit::Control {
public:
    kit::Signal<> activated; // now the packs can be pressed

    explicit RewardRowView(const run::RunCore& run) : run_(run)
    {
        fill().pointer(kit::Pointer::TAKE);
    }

    kit::Task<run::Answer> ask(const run::Moment& now);

private:
    struct Pack {
        int index = 0;
        kit::Button* button = nullptr;
        kit::Control* aura = nullptr;
        kit::Vec2 home{};
    };
    void add_pack(const run::RewardRow& row, int index, const kit::Rect& place);
    void activate();
    kit::Task<> fly_in();
    kit::Task<> open_first(double seconds, bool chooses);
    kit::Task<run::Answer> leave_empty();

    const run::RunCore& run_;
    kit::Sheet* sheet_ = nullptr;
    kit::Label* title_ = nullptr;
    kit::Label* hint_ = nullptr;
    std::vector<Pack> packs_;
    kit::Signal<int> chosen_;
};

} // namespace ui
