#pragma once

#include "kit/drawing/material.h"
#include "kit/tree/control.h"

namespace ui {

// What may lie over a card's picture, and below what is written on it. All of them fill the card
// face.

/// Rainbow light drifts over the card, and now and then a warm band crosses it.
class PremiumShine : public kit::Fluent<PremiumShine> {
public:
    PremiumShine();

protected:
    void draw(kit::Painter& painter) override;
    void on_resized() override;

private:
    kit::MaterialRef shine_;
};

/// The lines of a frame in colours that flow round the card.
class RainbowFrame : public kit::Fluent<RainbowFrame> {
public:
    struct Lines {
        float width = 3;
        float radius = 5;
        float inner_inset = 4.5f; // from the card's edge to the middle of the inner line
        float inner_width = 0;    // 0: none
        float inner_radius = 3;

        bool operator==(const Lines&) const = default;
    };

    RainbowFrame();
    void set_lines(const Lines& lines);

protected:
    void draw(kit::Painter& painter) override;
    void on_resized() override;

private:
    kit::MaterialRef colors_;
};

/// A blue glow from the edges, on cards that have been upgraded.
class UnlockGlow : public kit::Fluent<UnlockGlow> {
public:
    UnlockGlow() { fill(); }

protected:
    void on_entered() override;
    void on_resized() override { redraw(); }
    void draw(kit::Painter& painter) override;
};

/// Dark flames along the edges of a card made from two.
class FusedFlameFx : public kit::Fluent<FusedFlameFx> {
public:
    FusedFlameFx() { fill().clip(); }

protected:
    void on_resized() override;
    void draw(kit::Painter& painter) override;

private:
    kit::Vec2 built_for_{};
};

} // namespace ui
