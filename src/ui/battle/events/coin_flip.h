#pragma once

#include "kit/kit.h"
#include "kit/machine/sound.h"
#include "ui/chance/table_view.h"
#include "ui/chance/throw_data.h"

#include <string>

namespace ui {

/// Tosses a coin onto a point of the screen and tells what came up. A press shows it at once, the
/// next one ends the show.
class CoinFlip : public kit::Fluent<CoinFlip> {
public:
    struct Side {
        bool heads = true;
        std::string label{}; // what it brings
        bool bad = false;
    };

    explicit CoinFlip(Side up);

    /// Until the player has seen the result.
    kit::Task<> toss(kit::Vec2 land_at);

    /// How the coin lies on the table.
    static kit::Turn resting(bool heads);

protected:
    void draw(kit::Painter& painter) override;
    void on_early_input(kit::InputEvent& event) override;

private:
    void pose(float height, float angle);
    void draw_side(kit::SolidPainter& painter, const kit::Pose& coin, bool heads) const;
    void show_result();

    Side up_;
    CoinData config_;
    kit::Texture art_;
    kit::Vec3 landing_{};
    float height_ = 0, angle_ = 0;
    std::optional<kit::Tween> flight_;
    bool skipped_ = false;
    bool holding_ = false;
    kit::Signal<> pressed_;
};

} // namespace ui
