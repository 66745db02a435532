/*
 * Paints the mat under the cells as a trapezoid in perspective, and hangs two lanterns beside its
 * back row. The ground is a picture, a plain colour or two shaded halves, whichever the playmat
 * provides; the lanterns' light and a golden rim go on top. All shapes are cut from one outline
 * that is derived from the board's rows 0 and 2, so the board needs its three rows before this
 * draws. Lighting the lanterns only changes two brightness values, which the next drawing reads.
 */
#include "ui/battle/board/board_mat.h"

#include "kit/drawing/painter.h"
#include "kit/widgets/particles_view.h"
#include "ui/battle/board/board_grid.h"
#include "ui/fx/fx_layer.h"
#include "ui/look/paper_lantern.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr float COVERAGE = .88f; // the place behind the board shines through a little
constexpr Sides RIM{5, 4};       // around the cells
constexpr float LANTERN_WIDTH = 48, HALO = 80, LIGHT_REACH = 300;
constexpr Color LANTERN_LIGHT = LAMPLIGHT.with_alpha(.27f);
/// Far and near, on the enemy's ground and on ours.
constexpr Color ENEMY_FAR = rgb(0x150b26), ENEMY_NEAR = rgb(0x3d2150), OWN_FAR = rgb(0x31569c),
                OWN_NEAR = rgb(0x14214e);

/// Sparks that rise from a lantern.
ParticleRecipe sparks()
{
    // Over a life of 5 seconds a spark fades in for 1.5, stays for 1.5 and fades out during the
    // last 2.
    return {.picture = FxLayer::soft_dot(),
            .amount = 5,
            .lifetime = 5,
            .prerun = 5,
            .from = {.shape = Emission::RECT, .extents = {26, 30}},
            .direction = -90,
            .spread = 20,
            .speed = {8, 16},
            .gravity = {},
            .size = FxLayer::sizes(FxLayer::soft_dot(), {5, 11}),
            .color = {1, .85f, .5f, .9f},
            .color_over_life = {{0, CLEAR}, {.3f, WHITE}, {.6f, WHITE}, {1, CLEAR}},
            .blend = Blend::ADDITIVE};
}

} // namespace

BoardMat::BoardMat(BoardGrid& board, Playmat playmat)
    : board_(board), playmat_(std::move(playmat)), left_lantern_(add_lantern(5)),
      right_lantern_(add_lantern(5.7)) // never in step
{
    // The lanterns hang relative to the back row, so they have to move whenever the board's size
    // changes.
    board.resized.connect(this, &BoardMat::hang_lanterns);
}

PaperLantern& BoardMat::add_lantern(double sway_sec)
{
    PaperLantern& lantern = add<PaperLantern>(LANTERN_LIGHT, HALO / LANTERN_WIDTH).sways(sway_sec);
    // The sparks are a child of the lantern, not of the mat, so they belong to its place.
    lantern.add<Particles>(sparks()).place(MIDDLE, {});
    return lantern;
}

void BoardMat::light_up(const Pace& pace)
{
    constexpr double FIRST_AT = .15, SECOND_AT = .55, SECONDS = .35;
    const auto burn = [&](PaperLantern& lantern, float& light, double at) {
        // Dark at once, not only when the pause is over; otherwise the mat would stay lit until
        // its lantern's turn.
        light = 0;
        lantern.put_out().light_up(pace.tween(lantern).pause(at));
        // The captured light refers to the member that was passed in, not to a local of burn, so
        // it stays valid while the mat lives. The left light grows from .15 to .5 seconds and the
        // right one from .55 to .9, one after the other.
        pace.tween(*this).pause(at).run(SECONDS, [this, &light](float progress) {
            light = progress;
            redraw();
        });
    };
    burn(left_lantern_, left_light_, FIRST_AT);
    burn(right_lantern_, right_light_, SECOND_AT);
}

void BoardMat::hang_lanterns()
{
    const Rect back = board_.row_rect(0);
    constexpr Vec2 LANTERN{LANTERN_WIDTH, 2 * LANTERN_WIDTH};
    left_lantern_.place(Rect::around({back.x - 37, back.y + 68}, LANTERN));
    right_lantern_.place(Rect::around({back.right() + 33, back.y + 54}, LANTERN));
    // The light on the mat starts at the lanterns' centres, so it has to be drawn anew when they
    // move.
    redraw();
}

/// The part between two heights, as it lies in perspective.
BoardMat::Corners BoardMat::corners(float top, float bottom) const
{
    const Rect back = board_.row_rect(0).grown(RIM), front = board_.row_rect(2).grown(RIM);
    const auto corner = [&](float side, float y) {
        // 0 at the mat's upper edge and 1 at its lower one. The width is mixed by this share, so
        // parts cut at any height lie on the same slanted sides; halfway down, the width is the
        // mean of both.
        const float near = (y - back.y) / (front.bottom() - back.y);
        return Vec2{back.center().x + side * mix(back.w, front.w, near) / 2, y};
    };
    return {corner(-1, top), corner(1, top), corner(1, bottom), corner(-1, bottom)};
}

void BoardMat::draw(Painter& painter)
{
    const float top = board_.row_rect(0).y - RIM.top;
    // The middle of the gap between rows 1 and 2, where the two grounds meet without a seam.
    const float middle = (board_.row_rect(1).bottom() + board_.row_rect(2).y) / 2;
    const float bottom = board_.row_rect(2).bottom() + RIM.bottom;
    const Corners whole = corners(top, bottom);
    const Texture picture = playmat_.image.empty() ? Texture() : Texture::load(playmat_.image);
    // A picture that gives no texture falls back to the colour, and without a colour to the two
    // grounds. COVERAGE applies to these two but not to the picture.
    if (picture) {
        draw_picture(painter, picture, whole);
    } else if (playmat_.color) {
        painter.polygon(whole, playmat_.color->with_alpha(COVERAGE));
    } else {
        const auto ground = [&](const Color& far, const Color& near, const Corners& place) {
            const Color back = far.with_alpha(COVERAGE), front = near.with_alpha(COVERAGE);
            painter.polygon(place, std::array{back, back, front, front});
        };
        ground(ENEMY_FAR, ENEMY_NEAR, corners(top, middle));
        ground(OWN_FAR, OWN_NEAR, corners(middle, bottom));
    }
    draw_light(painter, left_lantern_.rect().center(), left_light_, top, bottom);
    draw_light(painter, right_lantern_.rect().center(), right_light_, top, bottom);
    painter.polyline(whole, {.width = 1.5f, .color = GOLD.with_alpha(.45f), .closed = true});
}

/// What falls on the mat from a lantern beside it.
void BoardMat::draw_light(Painter& painter, Vec2 lantern, float light, float top,
                          float bottom) const
{
    // The light ends 300 below the lantern or at the mat's edge, whichever comes first.
    Corners lit = corners(top, std::min(bottom, lantern.y + LIGHT_REACH));
    const bool left = lantern.x < size().x / 2;
    // Moves the two corners on the far side from the lantern to its reach. The other two stay on
    // the mat's slanted side, which keeps the light from spilling over the edge.
    for (const size_t inner : left ? std::array{1, 2} : std::array{0, 3})
        lit[inner].x = lantern.x + (left ? LIGHT_REACH : -LIGHT_REACH);
    std::array<Vec2, 4> uvs;
    // The dot's middle lies on the lantern and the texture spans twice the reach: a corner 300 to
    // the right gets 300 / 600 + .5 = 1.
    for (size_t i = 0; i < lit.size(); ++i)
        uvs[i] = (lit[i] - lantern) / (2 * LIGHT_REACH) + Vec2{.5f, .5f};
    painter.polygon(FxLayer::soft_dot(), lit, uvs, std::array{LANTERN_LIGHT.faded(light)});
}

/// Fills the mat and is cut at its slanted sides.
void BoardMat::draw_picture(Painter& painter, const Texture& picture, const Corners& mat) const
{
    // The box around the mat, taken from the lower corners because the front is the widest part.
    const Rect place{mat[3].x, mat[0].y, mat[2].x - mat[3].x, mat[2].y - mat[0].y};
    const Vec2 pixels = picture.size();
    const Rect shown = covering(pixels, place.size());
    std::array<Vec2, 4> uvs;
    // Each corner gets the point of the picture that lies at its place in the box, so the upper
    // corners are cut off and the picture is not squeezed. If the full width is shown, a corner 5%
    // in from the left gets .05.
    for (size_t i = 0; i < mat.size(); ++i)
        uvs[i] = {(shown.x + shown.w * (mat[i].x - place.x) / place.w) / pixels.x,
                  (shown.y + shown.h * (mat[i].y - place.y) / place.h) / pixels.y};
    const Color light = WHITE.darkened(std::clamp(playmat_.dim, 0.f, 1.f));
    painter.polygon(picture, mat, uvs, std::array{light});
}

} // namespace ui
