#pragma once

#include "ui/fx/fx_layer.h"

namespace ui {

/// BREAK!! The screen, word and all, is cut in two by a glowing slash, and bursts into shards that
/// fall and uncover what has gone on below. A press ends it. Covers whom it is added to.
class BreakFx : public kit::Fluent<BreakFx> {
public:
    explicit BreakFx(float speed);

    struct Moments {
        std::function<void()> slash{};
        std::function<void()> shatter{};
    };
    /// Until it is gone; frees it.
    kit::Task<> play(Moments moments);

protected:
    void draw(kit::Painter& painter) override;
    void on_input(kit::InputEvent& event) override;

private:
    struct Shard {
        std::vector<kit::Vec2> corners; // around its middle
        std::vector<kit::Vec2> uvs;
        kit::Vec2 middle, velocity;
        float spin = 0;
    };

    kit::Task<> run(Moments moments);
    kit::Vec2 cut_side() const; // from the cut into the lower half
    kit::Vec2 shift() const;    // of the lower half
    void make_shards();
    void draw_halves(kit::Painter& painter) const;
    void draw_shards(kit::Painter& painter) const;

    kit::Signal<> pressed_;
    float speed_;
    kit::Texture screen_;
    std::vector<Shard> shards_;
    float split_ = 0, glow_ = 0, shatter_ = 0;
};

} // namespace ui
