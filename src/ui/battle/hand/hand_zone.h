#pragma once

#include "kit/kit.h"

namespace ui {

class DeckView;
class EnergyZoneView;
class HandFan;

/// The lower edge of the field: the hand, between the place that turns cards into AP and the deck.
class HandZone : public kit::Fluent<HandZone> {
public:
    HandZone();

    EnergyZoneView& energy() const { return energy_; }
    DeckView& deck() const { return deck_; }
    HandFan& fan() const { return fan_; }

private:
    kit::Row& row_;
    EnergyZoneView& energy_;
    DeckView& deck_;
    HandFan& fan_;
};

} // namespace ui
