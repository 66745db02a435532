#pragma once

#include "kit/kit.h"
#include "run/rewards/reward_scenes.h"
#include "run/rules/run_core.h"

namespace ui {

/// A row of closed chests. The player opens one; then all others show what they held.
class TreasureView : public kit::Control {
public:
    explicit TreasureView(const run::RunCore& run) : run_(run)
    {
        fill().pointer(kit::Pointer::TAKE).depth(10);
    }

    /// Answers `ChestsClosed`, then `ChestsOpened`.
    kit::Task<run::Answer> ask(const run::Moment& now);

private:
    kit::Task<run::Answer> close(int count);
    kit::Task<run::Answer> open(run::ChestsOpened opened);
    kit::Task<> open_chest(size_t chest, run::TreasureChest::Item item, bool chosen);
    kit::Control& add_content(const run::TreasureChest::Item& item, float middle);
    float card_height(const std::vector<run::TreasureChest::Item>& items) const;

    const run::RunCore& run_;
    kit::Sheet* sheet_ = nullptr;
    class NightRays* ground_ = nullptr;
    kit::Label* title_ = nullptr;
    kit::Label* hint_ = nullptr;
    float card_height_ = 0;
    std::vector<kit::Button*> chests_;
};

} // namespace ui
