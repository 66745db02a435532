#pragma once

#include "ui/fx/fx_layer.h"

#include <string>

namespace ui {

/// Where an effect comes from and whom it strikes.
struct EffectAim {
    kit::Vec2 source{};
    std::vector<kit::Vec2> targets{};
    kit::Vec2 board_center{}; // struck where an effect needs a target and has none
    kit::Color color = kit::WHITE;
    kit::Vec2 target_size{150, 100};

    std::vector<kit::Vec2> targets_or_board() const
    {
        return targets.empty() ? std::vector{board_center} : targets;
    }
};

/// The effects that cards, abilities and hits call by name: "thunder", "arrow".
class EffectFx {
public:
    static constexpr double CLEAVE_HIT_SEC = .1; // until the blade strikes
    static constexpr double ARROW_FLY_SEC = .16;

    static bool has_fx(const std::string& id);
    /// Flies from the attacker to whom it strikes.
    static bool is_projectile(const std::string& id) { return id == "arrow"; }
    /// How long the battle waits for it; what still fades then is not waited for.
    static double duration(const std::string& id);
    static float shake(const std::string& id);
    /// A barrel blast is as large as its damage.
    static std::string barrel_blast_fx(const std::string& id, int damage);
    /// Draws nothing for an unknown name.
    static void play(const FxLayer& layer, const std::string& id, const EffectAim& aim);
};

} // namespace ui
