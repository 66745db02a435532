#pragma once

#include "battle/data/ids.h"
#include "kit/widgets/label.h"
#include "kit/widgets/panel.h"
#include "run/rules/prize.h"

namespace ui {

/// What there is to say about something that can be won.
struct PrizeText {
    battle::Rarity rarity = battle::Rarity::BRONZE;
    std::string kind, name, text;
};
PrizeText describe(const run::Prize& prize);
/// Their cards, and those that their relics speak of; each once.
std::vector<std::string> cards_to_see(const std::vector<run::Prize>& prizes);

/// Something to win, large enough to read what it does.
class PrizeTile : public kit::Fluent<PrizeTile, kit::Panel> {
public:
    /// A narrow one has smaller letters.
    explicit PrizeTile(bool narrow = false) : narrow_(narrow) {}

    /// `caption` stands above the picture; empty: the rarity.
    void show_prize(const run::Prize& prize, const std::string& caption = {});
    enum class State : uint8_t { OPEN, CHOSEN, PASSED_OVER };
    void state(State state);
    /// Whether there was no room for all that it does.
    bool text_cut() const { return text_ && text_->layout().cut(); }

private:
    kit::Label* text_ = nullptr;
    bool narrow_;
    battle::Rarity rarity_ = battle::Rarity::BRONZE;
};

} // namespace ui
