#include "ui/battle/board_mat.h"

#include "kit/painter.h"
#include "ui/battle/board_grid.h"
#include "ui/look/palette.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr float COVERAGE = .88f; // the place behind the board shines through a little
constexpr Sides RIM{5, 4};       // around the cells
constexpr Vec2 LANTERN_SIZE{160, 176};
constexpr float SWAY = .035f; // 2 degrees to either side

void sway(Control& lantern, double seconds)
{
    lantern.pivot({.5f, .25f}).rotation(-SWAY);
    tween(lantern)
        .rotation(SWAY, seconds / 2, SINE_IN_OUT)
        .then()
        .rotation(-SWAY, seconds / 2, SINE_IN_OUT)
        .loop();
}

} // namespace

BoardMat::BoardMat(const BoardGrid& board, Playmat playmat)
    : board_(board), playmat_(std::move(playmat)),
      left_lantern_(add<Picture>("assets/ui/lantern.png")),
      right_lantern_(add<Picture>("assets/ui/lantern.png"))
{
    sway(left_lantern_, 5);
    sway(right_lantern_, 5.7); // never in step
}

void BoardMat::on_resized()
{
    const Rect back = board_.row_rect(0);
    left_lantern_.place(Rect::around({back.x - 37, back.y + 68}, LANTERN_SIZE));
    right_lantern_.place(Rect::around({back.right() + 33, back.y + 54}, LANTERN_SIZE));
    redraw();
}

void BoardMat::draw(Painter& painter)
{
    const Rect back = board_.row_rect(0).grown(RIM), front = board_.row_rect(2).grown(RIM);
    const float middle_y = (board_.row_rect(1).bottom() + board_.row_rect(2).y) / 2;
    const float slope = (back.x - front.x) / (front.bottom() - back.y);
    const float inset = slope * (front.bottom() - middle_y);
    const Vec2 far_left = back.position(), far_right{back.right(), back.y};
    const Vec2 left{front.x + inset, middle_y}, right{front.right() - inset, middle_y};
    const Vec2 near_left{front.x, front.bottom()}, near_right{front.right(), front.bottom()};
    const Vec2 outline[] = {far_left, far_right, near_right, near_left};

    if (const Texture picture =
            playmat_.image.empty() ? Texture() : Texture::load(playmat_.image)) {
        const Rect place = back.united(front);
        const Vec2 pixels = picture.size();
        const Rect shown = covering(pixels, place.size());
        const auto uv = [&](Vec2 point) {
            return Vec2{(shown.x + shown.w * (point.x - place.x) / place.w) / pixels.x,
                        (shown.y + shown.h * (point.y - place.y) / place.h) / pixels.y};
        };
        const Vec2 uvs[] = {uv(far_left), uv(far_right), uv(near_right), uv(near_left)};
        const Color light[] = {WHITE.darkened(std::clamp(playmat_.dim, 0.f, 1.f))};
        painter.polygon(picture, outline, uvs, light);
    } else if (playmat_.color) {
        painter.polygon(outline, playmat_.color->with_alpha(COVERAGE));
    } else {
        const Color enemy = ENEMY_GROUND.with_alpha(COVERAGE),
                    own = OWN_GROUND.with_alpha(COVERAGE);
        const Vec2 upper[] = {far_left, far_right, right, left};
        const Color dusk[] = {enemy.darkened(.5f), enemy.darkened(.5f), enemy.darkened(.15f),
                              enemy.darkened(.15f)};
        painter.polygon(upper, dusk);
        const Vec2 lower[] = {left, right, near_right, near_left};
        const Color blue[] = {own.darkened(.3f), own.darkened(.3f), own.darkened(.1f),
                              own.darkened(.1f)};
        painter.polygon(lower, blue);
    }
    painter.polyline(outline, {.width = 1.5f, .color = GOLD.with_alpha(.45f), .closed = true});
}

} // namespace ui
