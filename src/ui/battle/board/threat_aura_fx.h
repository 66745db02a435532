#pragma once

#include "ui/battle/board/edge_aura.h"

namespace ui {

/// Mist around a cell that tells how dangerous the enemy in it is.
class ThreatAuraFx : public kit::Fluent<ThreatAuraFx, EdgeAura> {
public:
    enum Level { NONE, EFFECT, GOLD, LEGEND };

    explicit ThreatAuraFx(Level level) : Fluent(look_of(level)) {}

private:
    static Look look_of(Level level);
};

} // namespace ui
