#pragma once

#include "battle/data/card_def.h"
#include "kit/kit.h"

namespace ui {

/// What a new floor brings: a stronger special move, and cards of the deck with a new text.
struct LevelUp {
    int floor = 1;
    std::string arts_name; // empty: it did not rise
    int arts_from = 1, arts_to = 1;
    std::string arts_text;
    std::vector<const battle::CardDef*> cards; // as they are now

    bool has_any() const { return !arts_name.empty() || !cards.empty(); }
};

class LevelUpView : public kit::Control {
public:
    kit::Signal<> finished;

    explicit LevelUpView(LevelUp rise) : rise_(std::move(rise)) {}

protected:
    void build() override;
    void on_late_input(kit::InputEvent& event) override;

private:
    void add_arts(kit::Column& column);
    void add_cards(kit::Column& column);

    LevelUp rise_;
};

} // namespace ui
