#pragma once

#include "ui/fx/fx_layer.h"

namespace ui {

/// Gold coins that fall, bounce once and fade where they lie. Frees itself after the last one.
class CoinShower : public kit::Fluent<CoinShower> {
public:
    /// Over the whole layer.
    static void play(const FxLayer& layer, int count);

    CoinShower(kit::Vec2 room, int count, float speed);

    /// One coin, turned by `spin` around its upright axis.
    static void draw_coin(kit::Painter& painter, kit::Vec2 at, float radius, float spin,
                          float opacity);

protected:
    void on_frame(double seconds) override;
    void draw(kit::Painter& painter) override;

private:
    struct Coin {
        float x, y, fall, floor, delay, radius, spin, spin_speed;
        bool bounced = false;
        float landed = -1; // seconds since; below 0: in the air
    };

    /// False when it has faded.
    bool step(Coin& coin, float seconds) const;

    std::vector<Coin> coins_;
    float speed_;
    float time_ = 0;
};

} // namespace ui
