/*
 * Draws the ground under the board's rows as one slanted shape, narrow or wide as the rows
 * themselves are, and hangs a swaying lantern at each end of the back row. Everything is measured
 * from the board's row rectangles, which are used without conversion, so mat and board must share
 * one origin. A resize moves the lanterns and asks for a redraw; drawing then works out the
 * outline afresh and fills it with a picture, a plain colour or two shaded halves.
 */
#include "ui/battle/board_mat.h"

#include "kit/painter.h"
#include "kit/particles_view.h"
#include "kit/picture.h"
#include "ui/battle/board_grid.h"
#include "ui/battle/effects/fx_layer.h"
#include "ui/look/palette.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr float COVERAGE = .88f; // the place behind the board shines through a little
constexpr Sides RIM{5, 4};       // around the cells
constexpr float LIGHT_RADIUS = 80;
constexpr Color LANTERN_LIGHT{1, .62f, .2f, .5f};
constexpr float SWAY = .035f; // 2 degrees to either side

/// Sparks that rise from a lantern.
ParticleRecipe sparks()
{
    // The prerun is as long as a spark's life, so the lantern already has its sparks in the air
    // when it first appears.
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

/// Sways in its own light.
class BoardMat::Lantern : public Fluent<Lantern> {
public:
    // The paper turns about its top middle, as if hung there. It starts at -SWAY and each round
    // ends there, so the loop has no jump; a full swing to and fro takes `sway_sec`.
    explicit Lantern(double sway_sec)
    {
        Picture& paper = add<Picture>("assets/ui/lantern.png").place(MIDDLE, {-24, -48, 48, 96});
        paper.pivot(TOP_MIDDLE).rotation(-SWAY);
        tween(paper)
            .rotation(SWAY, sway_sec / 2, SINE_IN_OUT)
            .then()
            .rotation(-SWAY, sway_sec / 2, SINE_IN_OUT)
            .loop();
        add<Particles>(sparks()).place(MIDDLE, {});
    }

    // The square is 160 wide, twice the radius, so the glow drawn from its middle just fits.
    void hang(Vec2 center) { place(Rect::around(center, Vec2{2, 2} * LIGHT_RADIUS)); }

protected:
    void draw(Painter& painter) override
    {
        painter.glow(size() / 2, LIGHT_RADIUS, LANTERN_LIGHT, LANTERN_LIGHT.with_alpha(0));
    }
};

BoardMat::BoardMat(const BoardGrid& board, Playmat playmat)
    : board_(board), playmat_(std::move(playmat)), left_lantern_(add<Lantern>(5)),
      right_lantern_(add<Lantern>(5.7)) // never in step
{
}

void BoardMat::on_resized()
{
    const Rect back = board_.row_rect(0);
    // The paper reaches 24 to either side of its middle, so at rest it ends 13 short of the row
    // here and 9 short on the right, while the light still falls on the cells.
    left_lantern_.hang({back.x - 37, back.y + 68});
    right_lantern_.hang({back.right() + 33, back.y + 54});
    redraw();
}

void BoardMat::draw(Painter& painter)
{
    const Rect back = board_.row_rect(0).grown(RIM), front = board_.row_rect(2).grown(RIM);
    // The two halves meet midway in the gap between the enemy's front row and the player's row.
    const float middle_y = (board_.row_rect(1).bottom() + board_.row_rect(2).y) / 2;
    const float slope = (back.x - front.x) / (front.bottom() - back.y);
    const float inset = slope * (front.bottom() - middle_y);
    const Vec2 far_left = back.position(), far_right{back.right(), back.y};
    const Vec2 left{front.x + inset, middle_y}, right{front.right() - inset, middle_y};
    const Vec2 near_left{front.x, front.bottom()}, near_right{front.right(), front.bottom()};
    const Vec2 outline[] = {far_left, far_right, near_right, near_left};

    // With no image named, or when the texture comes out empty, the mat falls back to its colour,
    // and without one to the two halves.
    if (const Texture picture =
            playmat_.image.empty() ? Texture() : Texture::load(playmat_.image)) {
        const Rect place = back.united(front);
        const Vec2 pixels = picture.size();
        const Rect shown = covering(pixels, place.size());
        // From a point on the mat to a share of the picture, by way of the part that is shown.
        // With a picture 1000 wide of which 800 are shown from 100 on, a point a quarter across
        // gives (100 + 200) / 1000 = .3.
        const auto uv = [&](Vec2 point) {
            return Vec2{(shown.x + shown.w * (point.x - place.x) / place.w) / pixels.x,
                        (shown.y + shown.h * (point.y - place.y) / place.h) / pixels.y};
        };
        // Each corner takes what lies at its own place, so the slanted sides cut the picture
        // instead of squeezing it. The order must be that of `outline`.
        const Vec2 uvs[] = {uv(far_left), uv(far_right), uv(near_right), uv(near_left)};
        const Color light[] = {WHITE.darkened(std::clamp(playmat_.dim, 0.f, 1.f))};
        painter.polygon(picture, outline, uvs, light);
    } else if (playmat_.color) {
        painter.polygon(outline, playmat_.color->with_alpha(COVERAGE));
    } else {
        const Color enemy = ENEMY_GROUND.with_alpha(COVERAGE),
                    own = OWN_GROUND.with_alpha(COVERAGE);
        const Vec2 upper[] = {far_left, far_right, right, left};
        // One colour for each corner, in the order of the points: the far pair is darker, so the
        // ground grows lighter towards the player.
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
