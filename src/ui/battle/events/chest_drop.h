#pragma once

#include "battle/data/rarity.h"
#include "kit/tree/control.h"
#include "kit/widgets/particles_view.h"

#include <functional>

namespace ui {

/// Without rays, and with a plain line in the list.
bool is_plain_chest(battle::Rarity rarity);
kit::Color chest_color(battle::Rarity rarity);
kit::ParticleRecipe chest_sparkles(int amount, const kit::Color& color);

/// Light behind a chest; rays turn slowly in that of a fine one.
class ChestAura : public kit::Fluent<ChestAura> {
public:
    explicit ChestAura(battle::Rarity rarity);

protected:
    void draw(kit::Painter& painter) override;

private:
    kit::Color color_;
    bool rainbow_, plain_;
};

/// A chest hops out of a beaten enemy, hovers and flies to where it is counted.
void drop_chest(kit::Control& layer, battle::Rarity rarity, kit::Vec2 from, kit::Vec2 to,
                float speed, std::function<void()> arrived);

} // namespace ui
