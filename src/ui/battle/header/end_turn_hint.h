#pragma once

#include "kit/widgets/label.h"
#include "kit/widgets/panel.h"

namespace ui {

/// The badge over the end-turn button when this turn decides the battle, or when its blows at the
/// enemy's hero are wasted.
class EndTurnHint : public kit::Fluent<EndTurnHint, kit::Panel> {
public:
    enum Fate { OPEN, WIN, LOSS, UNHURT };

    EndTurnHint();

    void tell(Fate fate);
    Fate fate() const { return fate_; }

private:
    kit::Label& label_;
    Fate fate_ = OPEN;
    std::optional<kit::Tween> motion_;
};

} // namespace ui
