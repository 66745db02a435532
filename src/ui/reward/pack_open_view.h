#pragma once

#include "kit/kit.h"
#include "kit/tree/pace.h"
#include "run/rewards/reward_scenes.h"
#include "run/rules/run_core.h"

namespace ui {

class CardDetailPopup;
class NightRays;
class PackCard;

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
    void add_cards(const std::vector<run::DeckEntry>& cards);
    kit::Vec2 slot(size_t card) const;

    // What stands below the cards
    float below_texts() const;
    kit::Rect text_room(size_t card) const;
    std::string text_below(size_t card) const;
    bool texts_fit() const;

    // How it opens
    kit::Task<> tear(run::PackInfo pack, run::PackOmen omen);
    kit::Task<> deal(kit::Vec2 center);
    kit::Task<> reveal(size_t card);
    kit::Task<> stand_on_edge(size_t card);
    void shake(kit::Control& what, float amount);
    void play(const char* sound) const;
    void end_show();
    float rest_scale(const PackCard& card) const;

    // What the player does
    void offer(const run::PackInfo& pack, int most);
    void offer_one(size_t card);
    void offer_some(size_t card);
    void tap(size_t card);
    void toggle(size_t card);
    void show_selection();
    void zoom(size_t card);
    int price(size_t card) const; // as the pack names it
    int value(size_t card) const; // as it is paid
    int value_of_rest() const;
    void decide(std::vector<int> kept);
    void note(const std::string& text);

    const run::RunCore& run_;
    run::PackInfo pack_;
    std::vector<std::string> warnings_;
    kit::Pace pace_;
    enum { IDLE, OPENING, PICKING, OVER } phase_ = IDLE;
    int most_ = 1;
    int pending_ = -1; // tapped once
    std::vector<bool> selected_;
    kit::Signal<std::vector<int>> decided_;

    kit::Stage* stage_ = nullptr;
    NightRays* ground_ = nullptr;
    kit::Control* table_ = nullptr; // what shakes
    kit::Control* controls_ = nullptr;
    kit::Label* title_ = nullptr;
    kit::Label* note_ = nullptr;
    kit::Button* confirm_ = nullptr;
    kit::Button* drop_all_ = nullptr;
    std::vector<PackCard*> cards_;
    std::vector<kit::Button*> toggles_;
    std::vector<kit::Label*> states_;
    CardDetailPopup* detail_ = nullptr;
    kit::Vec2 tile_{};
    float gap_ = 0;
    float button_row_ = 0; // its upper edge
};

} // namespace ui
