#pragma once

#include "kit/widgets/particles_view.h"

#include <vector>

namespace ui {

/// Particles along the edge of whatever it fills: sparks, mist.
class EdgeAura : public kit::Fluent<EdgeAura> {
public:
    struct Look {
        std::vector<const char*> pictures{}; // each is thrown by itself
        kit::ParticleRecipe recipe{};        // `size` in shares of the shorter side
        int points = 24;
        bool outward = false; // away from the middle
    };

    explicit EdgeAura(const Look& look);

    /// Of an evolved unit's second step.
    static EdgeAura::Look super_evolved();
    /// Letting the evolve button go here would evolve the unit.
    static EdgeAura::Look evolve_ready(bool is_super);

protected:
    void on_resized() override;

private:
    kit::Range size_;
    int points_;
    bool outward_;
    std::vector<kit::Particles*> emitters_;
};

} // namespace ui
