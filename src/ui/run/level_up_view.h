#pragma once

#include "battle/data/card_def.h"
#include "battle/data/character.h"
#include "ui/run/unfolding_view.h"

namespace ui {

/// What a new floor brings: a stronger special move, and cards of the deck with a new text.
struct LevelUp {
    int floor = 1;
    const battle::Character* hero = nullptr;
    const battle::SpecialMove* arts = nullptr; // as it is now; null: it did not rise
    std::vector<const battle::CardDef*> cards; // as they are now

    bool has_any() const { return arts || !cards.empty(); }
};

/// The title strikes, the plate of the special move flips over to its new level, the cards turn
/// over one by one.
class LevelUpView : public UnfoldingView {
public:
    kit::Signal<> finished;

    explicit LevelUpView(LevelUp rise) : rise_(std::move(rise)) {}

protected:
    void build() override;
    void on_late_input(kit::InputEvent& event) override;

private:
    void add_hero();
    void add_title(kit::Column& column);
    void add_arts(kit::Column& column);
    void add_cards(kit::Column& column);
    void add_card(kit::Control& parent, const battle::CardDef& card, float most_text, double at);
    void add_foot(kit::Column& column);

    LevelUp rise_;
};

} // namespace ui
