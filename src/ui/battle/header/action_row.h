#pragma once

#include "kit/kit.h"

namespace ui {

class ApPanel;
class EndTurnButton;
class EvolveButton;
class GraveView;
class RestoreButton;

/// Below the board: the AP and the graveyard, and what can be done besides playing cards.
class ActionRow : public kit::Fluent<ActionRow, kit::Row> {
public:
    ActionRow();

    ApPanel& ap() const { return ap_; }
    GraveView& grave() const { return grave_; }
    RestoreButton& restore() const { return restore_; }
    EvolveButton& evolve() const { return evolve_; }
    EndTurnButton& end_turn() const { return end_turn_; }

private:
    ApPanel& ap_;
    GraveView& grave_;
    RestoreButton& restore_;
    EvolveButton& evolve_;
    EndTurnButton& end_turn_;
};

} // namespace ui
