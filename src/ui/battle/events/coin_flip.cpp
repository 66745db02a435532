/*
 * Draws a coin that spins through the air onto a point of the table and then shows its result in
 * words. toss() drives it: a tween feeds pose(), which stores height and angle for draw(), and
 * afterwards show_result() adds the labels. Which side comes up is fixed by the constructor's
 * argument. Presses arrive through on_early_input(), which reads flight_ and holding_ to tell
 * whether to finish the flight or end the pause.
 */
#include "ui/battle/events/coin_flip.h"

#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/battle/board_fx.h"
#include "ui/show_data.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr Color GOOD{1, .85f, .3f}, BAD{1, .4f, .35f};
constexpr Color EDGE{.85f, .65f, .2f};

/// For a design without a picture: gold with a darker rim.
Texture plain_side()
{
    // Built on first use and then shared, so the pixels are computed once.
    static const Texture side = [] {
        constexpr int SIZE = 256;
        Image image(SIZE, SIZE);
        for (int y = 0; y < SIZE; ++y)
            for (int x = 0; x < SIZE; ++x) {
                // Distance of the pixel's center from the middle, as a share of the radius of 128.
                // Beyond 1 is transparent, and from .92 on lies the rim, about 10 pixels wide.
                const float way =
                    Vec2{float(x) + .5f - SIZE / 2, float(y) + .5f - SIZE / 2}.length() /
                    (SIZE / 2);
                const Color gold = mix(Color{1, .85f, .35f}, Color{.9f, .68f, .2f}, way);
                image.set(x, y, way > 1 ? CLEAR : way > .92f ? Color{.75f, .52f, .12f} : gold);
            }
        return Texture(std::move(image));
    }();
    return side;
}

void play_file(const std::string& path, float volume_db)
{
    // An empty path or a missing file means silence, not an error.
    if (!path.empty() && Sound::exists(path))
        play(Sound::load(path), {.volume_db = volume_db});
}

} // namespace

CoinFlip::CoinFlip(Side up) : up_(std::move(up)), config_(app().shows->coin)
{
    if (Texture::exists(config_.art))
        art_ = Texture::load(config_.art);
    hear_early_input(true);
}

Turn CoinFlip::resting(bool heads)
{
    // Tails is the same coin turned upside down by half a turn.
    return heads ? Turn{} : Turn::about({0, 0, 1}, PI);
}

Task<> CoinFlip::toss(Vec2 land_at)
{
    co_await next_frame(); // until then it has no size
    // Finds the point of the table that is seen at land_at. If there is none, landing_ keeps its
    // earlier value, the origin.
    landing_ = TableView(size(), 0, 0).camera.on_level(land_at).value_or(landing_);
    const float turns = 2 * PI * float(config_.spins);
    play_file(config_.toss_sound, config_.toss_volume);
    Tween flight(*this, 1);
    // The height is a parabola: at p = .25 it is 3/4 of the full height, at .5 all of it, and at 1
    // zero. The angle runs from minus all spins up to 0, so the coin ends on its resting side
    // whatever the number of spins.
    flight.run(config_.flip_seconds, [this, turns](float p) {
        pose(config_.height * 4 * p * (1 - p), -turns * (1 - p));
    });
    // Kept so that a press can finish this tween; empty again once the coin is down.
    flight_ = flight;
    co_await flight;
    flight_.reset();
    // A press that cut the flight short also leaves out the sound of landing.
    if (!skipped_)
        play_file(config_.land_sound, config_.land_volume);
    pose(0, 0);
    show_result();
    holding_ = true;
    // The result stays until a press or until the time is up, whichever comes first.
    co_await first_of(pressed_, kit::wait(config_.hold_seconds));
    holding_ = false;
}

void CoinFlip::on_early_input(InputEvent& event)
{
    // Presses before the flight and after the pause are not taken, so they remain for others.
    if (!event.is_press() || (!flight_ && !holding_))
        return;
    event.take();
    if (flight_) {
        skipped_ = true;
        // Finishing the tween lets toss() go on to the result; the coin is not removed here.
        flight_->finish();
    } else {
        pressed_.emit();
    }
}

void CoinFlip::pose(float height, float angle)
{
    height_ = height;
    angle_ = angle;
    redraw();
}

void CoinFlip::draw(Painter& painter)
{
    const TableView table(size(), .6f, 1);
    SolidPainter solids(painter, table.camera, table.light);
    table.shadow(solids, landing_, 2.6f * config_.radius, height_, .15f, .5f);

    // The coin's own side is applied first, then the spin. Half the thickness is added because the
    // pose is that of its center: at height 0 the lower face lies on the table.
    const Pose coin{Turn::about({1, 0, 0}, angle_) * resting(up_.heads),
                    landing_ + Vec3{0, config_.thickness / 2 + height_, 0}};
    solids.cylinder(coin, config_.radius, config_.thickness, {.color = EDGE, .gloss = .6f});
    draw_side(solids, coin, true);
    draw_side(solids, coin, false);
}

void CoinFlip::draw_side(SolidPainter& painter, const Pose& coin, bool heads) const
{
    // Tails reads the right way round once the coin has turned over.
    const Turn tails{{-1, 0, 0}, {0, 0, -1}, {0, -1, 0}};
    // Slightly off the metal, so that the picture does not coincide with the end of the cylinder.
    const float lift = config_.thickness / 2 + .001f;
    // One picture holds both sides, heads in the left half and tails in the right. The plain side
    // is used whole for either.
    const Surface surface{.picture = art_ ? art_ : plain_side(),
                          .part = art_ ? Rect{heads ? 0 : .5f, 0, .5f, 1} : Rect{0, 0, 1, 1},
                          .gloss = .4f};
    painter.face(coin * Pose{heads ? FACE_UP : tails, {0, heads ? lift : -lift, 0}},
                 Vec2{2, 2} * config_.radius, surface);
}

void CoinFlip::show_result()
{
    const Vec2 at = TableView(size(), 0, 0).camera.project(landing_);
    const Color color = up_.bad ? BAD : GOOD;
    // Beside the outermost columns, long words move away from the edge of the screen.
    const auto put = [&](Label& label, float below, Vec2 room) {
        // Half the width of the words, not of their box, is kept inside the screen. With a half of
        // 100, a coin at x 30 gets its words centered at 100. The screen must be at least twice
        // this half wide, since std::clamp needs its lower bound not above the upper.
        const float half = std::min(label.needed_size().x, room.x) / 2 + WORDS_MARGIN;
        const float middle = std::clamp(at.x, half, size().x - half);
        label.wrap().align(CENTER, CENTER).position({middle - room.x / 2, at.y + below}).size(room);
    };
    put(add<Label>(up_.heads ? tr("表!") : tr("裏!"))
            .style({.size = 56,
                    .font = Font::TITLE,
                    .color = color,
                    .outline = 12,
                    .outline_color = {.1f, .05f, .02f}}),
        -130, {400, 70});
    if (!up_.label.empty())
        put(add<Label>(up_.label).style({.size = 22,
                                         .weight = 800,
                                         .color = color,
                                         .outline = 8,
                                         .outline_color = {.05f, .03f, .02f}}),
            50, {520, 60});
}

} // namespace ui
