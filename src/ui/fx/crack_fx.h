#pragma once

#include "base/random.h"
#include "ui/fx/fx_layer.h"

#include <optional>

namespace ui {

/// A crack in the glass of the screen that grows from one point and stays until its layer is
/// cleared. A big one has a web of links and reaches over the whole screen.
class CrackFx : public kit::Fluent<CrackFx> {
public:
    /// The same seed breaks the same glass in the same way.
    static CrackFx& spawn(const FxLayer& layer, kit::Vec2 center, bool big,
                          std::optional<uint64_t> seed = {});

    /// For the size that it has now.
    CrackFx(kit::Vec2 room, kit::Vec2 center, bool big, uint64_t seed);
    int line_count() const { return int(lines_.size()); }

protected:
    void draw(kit::Painter& painter) override;

private:
    using Line = std::vector<kit::Vec2>;
    float between(float low, float high) { return low + (high - low) * float(random_.real()); }
    Line jagged(kit::Vec2 from, float angle, float length, float step);
    void add_twig(const Line& branch, float angle, float length, float step);

    base::Random random_;
    kit::Vec2 center_;
    bool big_;
    std::vector<Line> lines_;
    float progress_ = 0;
};

} // namespace ui
