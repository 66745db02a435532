#pragma once

#include "kit/kit.h"
#include "run/rules/prize.h"

namespace ui {

class PrizeTile;

/// Blessings side by side. One of them may be taken.
class OfferRow : public kit::Fluent<OfferRow, kit::Column> {
public:
    kit::Signal<int> chosen;
    /// Markup about the tile under the pointer, where there is more to say than stands on it; empty
    /// when it is left.
    kit::Signal<std::string> explained;
    kit::Signal<std::vector<std::string>> cards_wanted; // to see them large

    kit::Signal<> boss_wanted; // to read about the floor's boss

    /// What was seen before does not fall in again.
    OfferRow(const std::vector<run::Prize>& offers, bool seen, bool knows_boss);

private:
    class Tile;

    void select(int index);

    std::vector<Tile*> tiles_;
    int selected_ = -1;
    kit::Button* confirm_ = nullptr;
};

} // namespace ui
