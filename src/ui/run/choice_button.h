#pragma once

#include "kit/widgets/button.h"
#include "run/events/event_scenes.h"

namespace kit {
class Label;
}

namespace ui {

/// One choice of an event: what to do, and what it takes and gives.
class ChoiceButton : public kit::Fluent<ChoiceButton, kit::Button> {
public:
    static constexpr float WIDTH = 680;

    kit::Signal<> cards_wanted; // to see the cards it gives

    /// One of so many `choices`: the more there are, the lower each is. `text` colours its words.
    ChoiceButton(const run::EventOpen::Choice& choice, int choices, const kit::Color& text);

    /// The cards that it gives, or that its relics speak of.
    const std::vector<std::string>& cards() const { return cards_; }

protected:
    void draw(kit::Painter& painter) override;
    void on_hover(bool hovered) override;

private:
    std::vector<std::string> cards_;
    kit::Label* caption_ = nullptr;
};

/// What the choice gives, explained as markup; empty when nothing needs it.
std::string choice_info_text(const run::EventOpen::Choice& choice);

} // namespace ui
