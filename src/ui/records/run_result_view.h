#pragma once

#include "run/state/run_outcome.h"
#include "ui/card/gacha_result_view.h"
#include "ui/look/character_art.h"
#include "ui/records/card_reward_view.h"

namespace ui {

/// What a run has earned for the time after it: charms to keep or sell, then premium cards to
/// choose from. All of it is in the profile already.
class RunResultView : public kit::Control {
public:
    struct Options {
        run::RunOutcome outcome;
        CharacterArt::Settings hero_art;
        std::string place;      // picture of where it ended
        std::string difficulty; // may be empty
        int64_t money_gained = 0, money_total = 0;
        std::vector<RevealedCharm> charms;
        double charm_points = -1; // below 0: not shown
        int sold_overflow = 0;    // charms that found no room
        std::string over_limit;   // a warning, or empty
        std::vector<CardRewardView::Offer> offers;
        CardRewardView::Holdings holdings;
    };
    kit::Signal<std::vector<int>> sold; // charms that the player did not want
    kit::Signal<std::string> card_taken;
    kit::Signal<> closed;

    explicit RunResultView(Options options) : options_(std::move(options)) {}

protected:
    void build() override;
    void on_input(kit::InputEvent& event) override;

private:
    kit::Task<> play();
    void add_scene();
    void add_title(kit::Column& column);
    void add_lanterns(kit::Row& row);
    void add_prizes(kit::Column& column);
    void add_notes(kit::Column& column);
    GachaResultView::Options reveal() const;
    std::string charm_points() const;
    void count_money();

    std::shared_ptr<const battle::BattleData> data_ = app().data; // the cards on offer
    Options options_;
    kit::Control* page_ = nullptr;
    GachaResultView* charms_ = nullptr;
    kit::Label* money_ = nullptr;
    std::optional<kit::Tween> counting_;
};

} // namespace ui
