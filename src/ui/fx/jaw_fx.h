#pragma once

#include "ui/fx/fx_layer.h"

namespace ui {

/// Two rows of teeth around a card. It breathes while a card that eats others is held over its
/// prey, and bites when it eats.
class JawFx : public kit::Fluent<JawFx> {
public:
    static constexpr double CRUNCH_HIT_SEC = .2, BITE_HIT_SEC = .15; // until the teeth meet
    static constexpr double BITE_FADE_SEC = .3;                      // from there on

    /// Around a card of that size, with its own centre in the middle.
    explicit JawFx(kit::Vec2 prey);

    /// Opens, and waits hungrily.
    void threaten();
    /// Lets go and frees itself.
    void retreat();
    /// Snaps shut, then frees itself.
    void bite(const FxLayer& layer, const kit::Color& chips);

    /// Opens wide, snaps shut and stays so, for a scene of its own.
    void clap(const FxLayer& layer, double open_sec, double bite_sec);

    /// Teeth that come and bite at once.
    static void crunch(const FxLayer& layer, kit::Vec2 at, kit::Vec2 size,
                       const kit::Color& chips = {.85f, .8f, .9f});

    /// Of what was bitten, from all along a mouth of that width to one side: -1 or 1. Amount, size
    /// and colours are up to the scene.
    static kit::ParticleRecipe splinters(float side, float width);

private:
    void be_still();
    void gap(float gap); // half the height of the open mouth
    void move_gap(kit::Tween& motion, float from, float to, double seconds,
                  kit::Ease ease = kit::LINEAR);
    void snap(kit::Tween& motion, float from, double seconds);

    kit::Vec2 prey_;
    class Teeth;
    Teeth& upper_;
    Teeth& lower_;
    float tooth_;
    float gap_ = 0;
    std::vector<kit::Tween> idle_;
};

} // namespace ui
