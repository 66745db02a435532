#pragma once

#include "kit/kit.h"
#include "kit/tree/pace.h"
#include "run/rewards/reward_scenes.h"
#include "run/rules/run_core.h"

namespace ui {

class NightRays;
class PackCards;

/// One pack: it is torn open, its cards turn up one by one, the player keeps some, and sees what
/// became of the others. A press hurries it, the next one skips to the choice.
class PackOpenView : public kit::Control {
public:
    explicit PackOpenView(const run::RunCore& run);

    /// Answers `PackOpen`, then `PackTaken`.
    kit::Task<run::Answer> ask(const run::Moment& now);

    /// The rarities through which the edge of a card shines before it turns: "gold", "legend".
    static std::vector<battle::Rarity> promotion_chain(battle::Rarity rarity, bool promote = true);

protected:
    void on_early_input(kit::InputEvent& event) override;

private:
    kit::Task<run::Answer> open(run::PackOpen pack, int most);
    kit::Task<run::Answer> show_result(run::PackTaken taken);
    void lay_out(const run::PackOpen& pack);
    kit::Task<> tear(run::PackOmen omen);
    kit::Task<> deal(kit::Vec2 center);
    kit::Task<> reveal(size_t card);
    kit::Task<> stand_on_edge(size_t card);
    void shake(kit::Control& what, float amount);
    void play(const char* sound) const;
    void end_show();

    const run::RunCore& run_;
    run::PackInfo pack_;
    kit::Pace pace_;
    bool opening_ = false;

    kit::Sheet* sheet_ = nullptr;
    NightRays* ground_ = nullptr;
    PackCards* cards_ = nullptr;
    kit::Label* title_ = nullptr;
    kit::Label* note_ = nullptr;
};

} // namespace ui
