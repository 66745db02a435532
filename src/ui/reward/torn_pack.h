#pragma once

#include "kit/kit.h"
#include "kit/tree/pace.h"
#include "run/data/pack_config.h"

namespace ui {

class LightShaft;

/// A pack that loses its top; what then shines out tells of what is inside.
class TornPack : public kit::Fluent<TornPack> {
public:
    /// `light` is left out for a rainbow.
    TornPack(const run::PackInfo& pack, kit::Vec2 size, std::optional<kit::Color> light);

    /// Where it is torn.
    kit::Vec2 mouth() const;
    /// The top falls off, and the light grows for that long.
    void tear(const kit::Pace& pace, float brightness, double seconds);
    /// What is left of it falls away.
    void drop(const kit::Pace& pace);

private:
    kit::Control& add_piece(const run::PackInfo& pack, float top, float height);

    kit::Vec2 size_;
    LightShaft& light_;
    kit::Control& lower_;
    kit::Control& upper_;
};

} // namespace ui
