#pragma once

#include "run/rules/run_core.h"
#include "ui/reward/pack_cards.h"

namespace ui {

class CardDetailPopup;
class KeywordPopup;

/// Which cards of an opened pack the player keeps. It stays until the pack is gone: cards can be
/// looked at after the choice, too.
class PackPick : public kit::Control {
public:
    kit::Signal<std::vector<int>> decided; // once

    PackPick(const run::RunCore& run, run::PackInfo pack, const PackCards& cards, int most);

private:
    void offer_one(size_t card);
    void offer_some(size_t card);
    void add_lone_buttons();
    void add_confirm();
    void tap(size_t card);
    void toggle(size_t card);
    CardDetailPopup& detail();
    void zoom(size_t card);
    void explain(const std::string& link);
    void show_selection();
    std::string hint() const;
    void decide(std::vector<int> kept);
    int price(size_t card) const; // as the pack names it
    int value(size_t card) const; // as it is paid
    int value_of_rest() const;

    const run::RunCore& run_;
    const run::PackInfo pack_;
    const PackCards& cards_;
    const int most_;
    bool over_ = false;
    int pending_ = -1; // tapped once
    std::vector<bool> selected_;

    kit::Sheet& sheet_;
    kit::Label& hint_;
    kit::Button* confirm_ = nullptr;
    kit::Button* drop_all_ = nullptr;
    std::vector<kit::Button*> toggles_;
    std::vector<kit::Label*> states_;
    CardDetailPopup* detail_ = nullptr;
    KeywordPopup* keywords_ = nullptr;
};

} // namespace ui
