#pragma once

#include "ui/fx/fx_layer.h"

namespace ui {

/// A crack in the glass of the screen that grows from one point and stays until its layer is
/// cleared. A big one has a web of links and reaches over the whole screen.
class CrackFx : public kit::Fluent<CrackFx> {
public:
    static CrackFx& spawn(const FxLayer& layer, kit::Vec2 center, bool big);

    /// For the size that it has now.
    CrackFx(kit::Vec2 room, kit::Vec2 center, bool big);
    int line_count() const { return int(lines_.size()); }

protected:
    void draw(kit::Painter& painter) override;

private:
    using Line = std::vector<kit::Vec2>;
    static Line jagged(kit::Vec2 from, float angle, float length, float step);
    void add_twig(const Line& branch, float angle, float length, float step);

    kit::Vec2 center_;
    bool big_;
    std::vector<Line> lines_;
    float progress_ = 0;
};

} // namespace ui
