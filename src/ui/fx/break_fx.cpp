/*
 * Plays a cut and a burst of the screen as a coroutine over a captured picture of the last frame.
 * The coroutine moves three values between 0 and 1, for glow, split and shatter, and asks for a
 * redraw; drawing only reads them. Shards, once made, replace the two halves. The order matters:
 * the word must be on screen before the capture, and the split finished before the shards are
 * made.
 */
#include "ui/fx/break_fx.h"

#include "base/random.h"
#include "kit/drawing/canvas.h"
#include "ui/fx/fx_shapes.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr Color TEXT_COLOR{1, .86f, .25f}, TEXT_OUTLINE{.45f, .02f, 0}, GAP_COLOR{.02f, 0, .03f};
// At speed 1 these add up to 1.8 seconds with the shattering, or 1.4 when there is no picture and
// the slash just fades, plus the wait for a drawn frame.
constexpr double TEXT_IN_SEC = .22, TEXT_HOLD_SEC = .32, SPLIT_SEC = .16, SPLIT_HOLD_SEC = .4,
                 BACK_SEC = .3, SHATTER_SEC = .7;
// Gap and slide apply to each half, in opposite directions, so the cut opens to 68 and the halves
// slip 52 along it.
constexpr float SLASH_ANGLE = -.38f, SPLIT_GAP = 34, SPLIT_SLIDE = 26;
constexpr int COLUMNS = 8, ROWS = 5;
constexpr float LEAST_AREA = 6, GRAVITY = 1500, SPIN = 7;
constexpr Range SHARD_SPEED{260, 720};

// Sums the cross products of neighbouring corners, the last one paired with the first. Corners
// (0,0), (4,0), (0,3) sum to 12, so the area is 6. The absolute value makes the winding order
// irrelevant.
float area_of(const std::vector<Vec2>& shape)
{
    float area = 0;
    for (size_t i = 0; i < shape.size(); ++i)
        area += cross(shape[i], shape[(i + 1) % shape.size()]);
    return std::abs(area) / 2;
}

} // namespace

// Waits are divided by the speed, so it is kept above zero.
BreakFx::BreakFx(float speed) : speed_(std::max(speed, .01f))
{
    fill().pointer(Pointer::TAKE);
}

void BreakFx::on_input(InputEvent& event)
{
    // A press only emits the signal; play() waits for it and does the freeing.
    if (event.is_press()) {
        event.take();
        tree().ignore_stray_presses();
        pressed_.emit();
    }
}

Task<> BreakFx::play(Moments moments)
{
    // The end of the run and a press race each other, and the object is freed either way. After a
    // press a later moment may not come, so callers should not rely on it for work that has to
    // happen.
    co_await first_of(run(std::move(moments)), pressed_);
    free();
}

Task<> BreakFx::run(Moments moments)
{
    Label& word = add<Label>(
        "BREAK!!", TextStyle{.size = 112,
                             .font = Font::TITLE,
                             .color = TEXT_COLOR,
                             .outline = 22,
                             .outline_color = TEXT_OUTLINE,
                             .shadow = {.color = BLACK.with_alpha(.6f), .offset = {6, 6}}});
    word.align(CENTER, CENTER).place(MIDDLE, {-450, -90, 900, 180}).scale(2.6f).opacity(0);
    co_await Tween(word, speed_).scale(1, TEXT_IN_SEC, BACK_OUT).opacity(1, .6 * TEXT_IN_SEC);
    // Tweens are given the speed, but a plain wait is not, so its time is divided here.
    co_await wait(TEXT_HOLD_SEC / speed_);
    // Lets a frame with the finished word be drawn first, since that frame becomes the picture to
    // be cut.
    co_await frame_drawn();
    screen_ = last_frame();
    word.visible(!screen_); // else the picture shows it
    // Called after the capture, so whatever it changes below is not in the picture.
    if (moments.slash)
        moments.slash();

    // Makes a tween step that moves one of the three values and redraws. The step holds its own
    // copies of the range, as it is used after this call has returned.
    const auto change = [this](float BreakFx::*value, float from, float to) {
        return [this, value, from, to](float progress) {
            this->*value = mix(from, to, progress);
            redraw();
        };
    };
    // Not awaited, so the slash lights up while the halves part.
    Tween(*this, speed_).run(.05, change(&BreakFx::glow_, 0, 1));
    co_await Tween(*this, speed_).run(SPLIT_SEC, change(&BreakFx::split_, 0, 1), EXPO_OUT);
    co_await wait(SPLIT_HOLD_SEC / speed_);
    // Without a picture there is nothing to break: word and slash fade, and the shatter moment is
    // never called.
    if (!screen_) {
        Tween(word, speed_).opacity(0, BACK_SEC);
        co_await Tween(*this, speed_).run(BACK_SEC, change(&BreakFx::glow_, 1, 0));
        co_return;
    }
    // The split stands at 1 here, so shift() is at its full length and the shards start exactly
    // where the halves stood.
    make_shards();
    if (moments.shatter)
        moments.shatter();
    Tween(*this, speed_).run(.25 * SHATTER_SEC, change(&BreakFx::glow_, 1, 0));
    co_await Tween(*this, speed_).run(SHATTER_SEC, change(&BreakFx::shatter_, 0, 1));
}

Vec2 BreakFx::cut_side() const
{
    return Vec2::polar(SLASH_ANGLE, 1).side();
}

Vec2 BreakFx::shift() const
{
    return (cut_side() * SPLIT_GAP + Vec2::polar(SLASH_ANGLE, SPLIT_SLIDE)) * split_;
}

/// Triangles of a ragged grid, each cut where the slash runs through it.
void BreakFx::make_shards()
{
    const Vec2 room = size(), cell = room * Vec2{1.f / COLUMNS, 1.f / ROWS}, middle = room / 2;
    std::vector<Vec2> grid;
    for (int column = 0; column <= COLUMNS; ++column)
        for (int row = 0; row <= ROWS; ++row) {
            // Points on the border do not leave it, so the grid still covers the whole screen.
            // Inner points move at most .35 of a cell, so neighbours stay at least .3 of a cell
            // apart and in order.
            const bool at_side = column == 0 || column == COLUMNS, at_end = row == 0 || row == ROWS;
            grid.push_back(
                (Vec2{float(column), float(row)} + Vec2{at_side ? 0 : random_between(-.35f, .35f),
                                                        at_end ? 0 : random_between(-.35f, .35f)}) *
                cell);
        }
    const auto add_half = [&](const std::vector<Vec2>& triangle, float side) {
        const std::vector<Vec2> shape = cut_shape(triangle, middle, cut_side() * side);
        // Drops triangles that do not reach this side, and slivers too small to see.
        if (shape.size() < 3 || area_of(shape) < LEAST_AREA)
            return;
        Shard shard;
        for (const Vec2 corner : shape)
            shard.middle += corner / float(shape.size());
        for (const Vec2 corner : shape) {
            // Corners are kept around the middle so that the shard can spin in place; the picture
            // coordinates come from the place before the split, so each shard carries its own
            // piece of the image.
            shard.corners.push_back(corner - shard.middle);
            shard.uvs.push_back({corner.x / room.x, corner.y / room.y});
        }
        // Mostly away from the cut, and partly away from the screen's middle, a part that grows to
        // 1 at the left and right edges.
        const Vec2 away = cut_side() * (1.2f * side) + (shard.middle - middle) * (2 / room.x);
        shard.velocity = away.normalized() * random_between(SHARD_SPEED.from, SHARD_SPEED.to) -
                         Vec2{0, random_between(80, 260)};
        shard.spin = random_between(-SPIN, SPIN);
        // Moved last, because the direction above is reckoned from the unsplit place.
        shard.middle += shift() * side;
        shards_.push_back(std::move(shard));
    };
    for (int column = 0; column < COLUMNS; ++column)
        for (int row = 0; row < ROWS; ++row) {
            // Points are stored column by column, six to a column: column 2, row 3 is point 15,
            // and its right neighbour is 21.
            const size_t at = size_t(column * (ROWS + 1) + row), right = at + ROWS + 1;
            const Vec2 corners[] = {grid[at], grid[right], grid[right + 1], grid[at + 1]};
            // Picks which diagonal divides the cell. With 1 the triangles are corners 1, 2, 3 and
            // 1, 3, 0, hence the wrap in the last index.
            const size_t turn = base::cosmetic_random().chance(50) ? 1 : 0;
            for (const float side : {-1.f, 1.f}) {
                add_half({corners[turn], corners[turn + 1], corners[turn + 2]}, side);
                add_half({corners[turn], corners[turn + 2], corners[(turn + 3) % 4]}, side);
            }
        }
}

void BreakFx::draw(Painter& painter)
{
    if (!shards_.empty())
        draw_shards(painter);
    else if (screen_)
        draw_halves(painter);
    if (glow_ <= 0)
        return;
    // A full screen diagonal each way from the middle, so the line runs past the edges at any
    // screen shape.
    const Vec2 reach = Vec2::polar(SLASH_ANGLE, size().length());
    painter.line(size() / 2 - reach, size() / 2 + reach, 26 * glow_ + 4,
                 {1, .75f, .35f, .35f * glow_});
    painter.line(size() / 2 - reach, size() / 2 + reach, 4 * glow_ + 1, WHITE.faded(.95f * glow_));
}

void BreakFx::draw_halves(Painter& painter) const
{
    const Vec2 room = size();
    painter.rect(area(), GAP_COLOR);
    for (const float side : {-1.f, 1.f}) {
        std::vector<Vec2> half =
            cut_shape({{0, 0}, {room.x, 0}, room, {0, room.y}}, room / 2, cut_side() * side);
        std::vector<Vec2> uvs;
        for (Vec2& corner : half) {
            // Read before the corner is moved, so the image travels with its half instead of
            // sliding inside it.
            uvs.push_back({corner.x / room.x, corner.y / room.y});
            corner += shift() * side;
        }
        const Color colors[] = {WHITE};
        painter.polygon(screen_, half, uvs, colors);
    }
}

void BreakFx::draw_shards(Painter& painter) const
{
    // The dark behind the shards is gone at a shatter of .2, which uncovers the screen below early
    // in the fall.
    if (const float gap = 1 - 5 * shatter_; gap > 0)
        painter.rect(area(), GAP_COLOR.with_alpha(gap));
    // Seconds at normal speed. The tween already applies the speed, so shards fly the same paths
    // at any pace.
    const float time = shatter_ * float(SHATTER_SEC);
    const float fade = std::clamp((shatter_ - .55f) / .45f, 0.f, 1.f);
    // A smooth step from .55 on: at .775 the fade is .5 and the opacity .5.
    const float opacity = 1 - fade * fade * (3 - 2 * fade), shrink = 1 - .35f * shatter_;
    const Color edge{1, .95f, .8f, .8f * (1 - shatter_)}, colors[] = {WHITE.with_alpha(opacity)};
    for (const Shard& shard : shards_) {
        // Gravity alone carries a shard 367.5 down by the end, at .7 seconds.
        const Vec2 at = shard.middle + shard.velocity * time + Vec2{0, .5f * GRAVITY * time * time};
        std::vector<Vec2> corners;
        for (const Vec2 corner : shard.corners)
            corners.push_back(at + corner.rotated(shard.spin * time) * shrink);
        painter.polygon(screen_, corners, shard.uvs, colors);
        painter.polyline(corners, {.width = 2, .color = edge, .closed = true});
    }
}

} // namespace ui
