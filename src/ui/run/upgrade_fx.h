#pragma once

#include "battle/data/battle_data.h"
#include "kit/kit.h"
#include "run/events/event_scenes.h"

namespace ui {

/// Cards spin faster and faster and come out in a rarer frame; some are lucky and rise once more.
/// They stay until somebody frees them.
class UpgradeFx : public kit::Fluent<UpgradeFx> {
public:
    explicit UpgradeFx(std::vector<run::CardsUpgraded::Change> changes);
    kit::Task<> play();

private:
    class Card;
    using Cards = std::vector<Card*>;

    /// On the last turn the cards show what became of them.
    kit::Task<> flip(Cards cards, std::vector<double> turns, bool lucky);
    void burst(const Cards& cards);
    void show_banner(const std::string& text, const kit::Color& color);
    kit::Task<> super_lucky(Cards cards);

    Cards cards_;
    float scale_ = 1; // many of them are smaller
    kit::Label* banner_ = nullptr;
};

} // namespace ui
