#pragma once

#include "battle/data/ids.h"
#include "kit/kit.h"

namespace ui {

/// Light that stands over the mouth of a torn pack, swaying, in the colour of what is inside. Its
/// corner is the middle of the mouth.
class LightShaft : public kit::Fluent<LightShaft> {
public:
    /// `color` is left out for a rainbow.
    LightShaft(float mouth_width, std::optional<kit::Color> color);

protected:
    void on_frame(double seconds) override;
    void draw(kit::Painter& painter) override;

private:
    float width_;
    std::optional<kit::Color> color_;
    float time_ = 0;
};

/// A chest trembles before it opens. Light comes through its lid, and the colour already tells what
/// is inside. `lid` is the middle of the chest's upper edge.
kit::Task<> strain_chest(kit::Control& chest, kit::Vec2 lid, battle::Rarity rarity);

} // namespace ui
