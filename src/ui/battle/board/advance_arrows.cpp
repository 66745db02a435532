#include "ui/battle/board/advance_arrows.h"

#include "battle/state/unit.h"
#include "kit/drawing/material.h"
#include "kit/drawing/painter.h"
#include "ui/battle/board/board_grid.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr float SHAFT_HALF = 6, HEAD_HALF = 20, HEAD_LENGTH = 22;
constexpr float REACH = .7f; // how far into the cell, as a share of its height

/// The red part of the colour tells the place between tail (0) and tip (1). A crest of light with a
/// steep front and a long tail runs along it, on all arrows in step.
constexpr const char* FLOW = R"(
vec4 shade(Pixel pixel)
{
    float t = pixel.color.r;
    float crest = mix(-0.1, 1.6, fract(time / 1.4));
    float glow = clamp(t > crest ? 1.0 - (t - crest) / 0.1 : 1.0 - (crest - t) / 0.6, 0.0, 1.0);
    vec4 color = mix(vec4(1.0, 0.42, 0.3, 0.22), vec4(1.0, 0.85, 0.7, 0.6), glow * glow);
    return vec4(color.rgb, color.a * smoothstep(0.0, 0.25, t) * pixel.color.a);
}
)";

} // namespace

AdvanceArrows::AdvanceArrows(const BoardGrid& board) : board_(board)
{
    blend(Blend::ADDITIVE).material(std::make_shared<Material>(FLOW));
}

void AdvanceArrows::show_moves(std::vector<Move> moves)
{
    if (moves == moves_)
        return;
    moves_ = std::move(moves);
    redraw();
}

void AdvanceArrows::draw(Painter& painter)
{
    for (const Move& move : moves_) {
        const Rect back = board_.cell_rect(battle::ROW_ENEMY_STANDBY, move.from);
        const Rect front = board_.cell_rect(battle::ROW_ENEMY_FIELD, move.to);
        const Vec2 tail = board_.position() + Vec2{back.center().x, back.bottom()};
        const Vec2 tip = board_.position() + Vec2{front.center().x, front.y + front.h * REACH};
        const float length = (tip - tail).length();
        if (length <= 1)
            continue;
        const Vec2 along = (tip - tail) / length, side = along.side();
        const float shaft = length - std::min(HEAD_LENGTH, length * .45f);
        const Vec2 neck = tail + along * shaft;
        const Vec2 shape[] = {
            tail - side * SHAFT_HALF, neck - side * SHAFT_HALF, neck - side * HEAD_HALF, tip,
            neck + side * HEAD_HALF,  neck + side * SHAFT_HALF, tail + side * SHAFT_HALF};
        const Color start{0, 0, 0}, bend{shaft / length, 0, 0}, end{1, 0, 0};
        const Color places[] = {start, bend, bend, end, bend, bend, start};
        painter.polygon(shape, places);
    }
}

} // namespace ui
