#pragma once

#include "kit/tree/control.h"

#include <array>

namespace ui {

/// Light that gathers around its upper left corner while a special move is being charged, and
/// bursts when it is set free.
class ChargeGlow : public kit::Fluent<ChargeGlow> {
public:
    ChargeGlow();

    /// From 0, where nothing shows, to 1.
    void charge(float progress);
    void burst();

protected:
    void draw(kit::Painter& painter) override;
    void on_frame(double seconds) override;

private:
    struct Streak {
        float angle = 0;
        float phase = 0;
    };

    void draw_streaks(kit::Painter& painter) const;
    void draw_rings(kit::Painter& painter) const;
    void burst_picture(const char* name, float alpha, float from, float to, double seconds,
                       float spin);

    std::array<Streak, 20> streaks_;
    float progress_ = 0;
    float time_ = 0;
};

} // namespace ui
