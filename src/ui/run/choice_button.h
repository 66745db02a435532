#pragma once

#include "kit/widgets/button.h"
#include "run/events/event_scenes.h"

namespace ui {

/// One choice of an event: what to do, and what it takes and gives.
class ChoiceButton : public kit::Fluent<ChoiceButton, kit::Button> {
public:
    static constexpr float WIDTH = 700;

    kit::Signal<> cards_wanted; // to see the cards it gives

    /// Where there are many choices, each is lower. `text` colours what is written.
    ChoiceButton(const run::EventOpen::Choice& choice, bool compact, const kit::Color& text);

    /// The cards that it gives, or that its relics speak of.
    const std::vector<std::string>& cards() const { return cards_; }

private:
    std::vector<std::string> cards_;
};

/// What the choice gives, explained as markup; empty when nothing needs it.
std::string choice_info_text(const run::EventOpen::Choice& choice);

} // namespace ui
