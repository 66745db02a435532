/*
 * Paints a sky that passes through a whole day behind a title picture, with turning stars and, at
 * the camp, the glow of a fire. Each frame advances a clock and, unless frozen, the time of day.
 * show_time() then blends two neighbouring entries of a table and hands the result to the
 * gradient, the picture, the stars and the fire. Stars and fire are placed in coordinates of the
 * 1280 by 720 picture, so they keep their place on it in any window. The running time is kept
 * outside the object, so the next sky goes on from there.
 */
#include "ui/look/title_sky.h"

#include "base/random.h"
#include "kit/drawing/painter.h"
#include "kit/widgets/picture.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace ui {

using namespace kit;

namespace {

constexpr double DAY_LENGTH = 72;
constexpr float HORIZON = .65f;
constexpr Vec2 PICTURE_SIZE{1280, 720};

struct Hour {
    double time;
    Color top, bottom, picture;
    float night;
};
// Times must rise, since show_time() divides by their differences. The first and last entries are
// alike, so the day starts over without a jump, and the two equal ones from .72 to .92 hold the
// night.
constexpr Hour HOURS[] = {
    {0, {.4f, .55f, .85f}, {1, .8f, .62f}, {.95f, .88f, .86f}, .1f},
    {.12, {.42f, .66f, .95f}, {.82f, .91f, 1}, {1, 1, 1}, 0},
    {.38, {.22f, .52f, .93f}, {.68f, .85f, 1}, {1, 1, 1}, 0},
    {.52, {.38f, .38f, .68f}, {1, .58f, .32f}, {1, .82f, .7f}, 0},
    {.62, {.1f, .1f, .28f}, {.5f, .3f, .45f}, {.58f, .52f, .66f}, .5f},
    {.72, {.015f, .02f, .08f}, {.07f, .11f, .28f}, {.33f, .36f, .52f}, 1},
    {.92, {.015f, .02f, .08f}, {.07f, .11f, .28f}, {.33f, .36f, .52f}, 1},
    {1, {.4f, .55f, .85f}, {1, .8f, .62f}, {.95f, .88f, .86f}, .1f},
};

/// Where the last sky stood.
struct {
    double day_time = 0, clock = 0;
} kept;

/// The picture covers the area; this is where one of its points lies.
struct Cover {
    float scale;
    Vec2 corner;

    // The larger scale wins, so nothing stays uncovered, and the surplus is cut evenly. For 1280
    // by 800 the scale is 1.11 and the corner about (-71, 0).
    explicit Cover(Vec2 size)
        : scale(std::max(size.x / PICTURE_SIZE.x, size.y / PICTURE_SIZE.y)),
          corner((size - PICTURE_SIZE * scale) / 2)
    {
    }
    Vec2 operator()(Vec2 point) const { return corner + point * scale; }
};

} // namespace

class TitleSky::Stars : public Fluent<Stars> {
public:
    Stars() : sprite_(Texture::load("assets/fx/particles/star_06.png"))
    {
        fill().blend(Blend::ADDITIVE);
        constexpr int COUNT = 1400;
        constexpr double NEAREST = 200, FARTHEST = 1500;
        constexpr Color BLUE{.75f, .85f, 1}, WARM{1, .9f, .75f};
        // A fixed seed gives the same stars each time. The order of the draws below is part of
        // that: another draw in between changes the stars that follow.
        base::Random random(20261107);
        const auto between = [&random](double from, double to) {
            return from + random.real() * (to - from);
        };
        for (int i = 0; i < COUNT; ++i) {
            Star star;
            // Area grows with the square of the radius, so the square is drawn evenly and its root
            // taken. Half of the stars lie beyond about 1070, not 850.
            star.radius =
                float(std::sqrt(between(NEAREST * NEAREST, FARTHEST * FARTHEST))); // evenly spread
            const bool big = random.real() < .05;
            // One in twenty is big. The cube keeps most others small: a draw of .5 gives 8 + 14 *
            // .125 = 9.75.
            star.size = float(big ? between(30, 46) : 8 + 14 * std::pow(random.real(), 3));
            const Color& tint = random.real() < .5 ? BLUE : WARM;
            star.tint = mix(WHITE, tint, float(random.real() * .6));
            star.angle = float(random.real() * 2 * std::numbers::pi);
            star.light = float(between(.55, 1));
            star.twinkle = float(between(1, 3.5));
            star.phase = float(random.real() * 2 * std::numbers::pi);
            stars_.push_back(star);
        }
    }
    void show_time(double clock, float night)
    {
        clock_ = clock;
        night_ = night;
        visible(sprite_ && night > .01f);
        if (visible())
            redraw();
    }

protected:
    void draw(Painter& painter) override
    {
        constexpr Vec2 PIVOT{1100, -250};
        constexpr double TURN_SPEED = .01;
        constexpr float MARGIN = 40;
        const Cover cover(size());
        const Vec2 pivot = cover(PIVOT);
        for (const Star& star : stars_) {
            // .01 radians a second makes a full turn in about 628 seconds.
            const float angle = star.angle - float(clock_ * TURN_SPEED);
            const Vec2 at =
                pivot + Vec2{std::cos(angle), std::sin(angle)} * (star.radius * cover.scale);
            // Stars are skipped by their middle, so the margin has to hold half of a big one, up
            // to 23 times the scale.
            if (at.x < -MARGIN || at.y < -MARGIN || at.x > size().x + MARGIN ||
                at.y > size().y + MARGIN)
                continue;
            // Swings between .2 and 1, so no star goes out entirely.
            const float twinkle =
                .6f + .4f * float(std::sin(clock_ * star.twinkle + double(star.phase)));
            const float side = star.size * cover.scale;
            painter.picture(sprite_, Rect::around(at, {side, side}),
                            star.tint.with_alpha(night_ * star.light * twinkle));
        }
    }

private:
    struct Star {
        float angle, radius, size, light, twinkle, phase;
        Color tint;
    };
    Texture sprite_;
    std::vector<Star> stars_;
    double clock_ = 0;
    float night_ = 0;
};

class TitleSky::FireGlow : public Fluent<FireGlow> {
public:
    FireGlow() { fill().blend(Blend::ADDITIVE); }

protected:
    void draw(Painter& painter) override
    {
        constexpr Vec2 FIRE{475, 560}, GLOW{620, 340};
        constexpr Color LIGHT{1, .55f, .2f, .85f};
        const Cover cover(size());
        // Moved first, so that the flattening is about the fire. The circle of radius 310 becomes
        // an ellipse 620 wide and 340 high, before the cover's scale.
        painter.move(cover(FIRE));
        painter.scale({1, GLOW.y / GLOW.x});
        painter.glow({}, GLOW.x / 2 * cover.scale, LIGHT, LIGHT.with_alpha(0));
    }
    void on_resized() override { redraw(); }
};

TitleSky::TitleSky(bool camp)
    : camp_(camp), day_time_(kept.day_time), clock_(kept.clock), stars_(add<Stars>()),
      picture_(add<Picture>(camp ? "assets/ui/title/title_bg.png" : "assets/ui/title/hill.png",
                            Stretch::COVER)
                   .fill()),
      fire_(add<FireGlow>())
{
    fill();
    every_frame(true);
    show_time();
}

TitleSky& TitleSky::freeze(double day_time)
{
    // Only the time of day stands still: the clock goes on for stars and fire, and the kept time
    // is no longer written.
    running_ = false;
    day_time_ = day_time;
    show_time();
    return *this;
}

TitleSky& TitleSky::follow_sheet()
{
    picture_.focus({.5f, 0}).span({0, .5f, 1, .5f}, {0, -PICTURE_SIZE.y / 2, 0, 0});
    return *this;
}

void TitleSky::on_frame(double seconds)
{
    clock_ += seconds;
    if (running_) {
        day_time_ = std::fmod(day_time_ + seconds / DAY_LENGTH, 1);
        kept = {day_time_, clock_};
    }
    show_time();
}

void TitleSky::show_time()
{
    const Hour* hour = HOURS;
    // Stops at the last but one entry, so hour[1] exists.
    while (hour < std::end(HOURS) - 2 && day_time_ >= hour[1].time)
        ++hour;
    // Clamped, as freeze() may be given a time outside the table. At .57, between .52 and .62,
    // part and weight are both .5 and night is .25.
    const double part =
        std::clamp((day_time_ - hour[0].time) / (hour[1].time - hour[0].time), 0., 1.);
    // Eases in and out, so the colours do not change pace abruptly at an entry.
    const float weight = float(part * part * (3 - 2 * part));
    top_ = mix(hour[0].top, hour[1].top, weight);
    bottom_ = mix(hour[0].bottom, hour[1].bottom, weight);
    night_ = hour[0].night + (hour[1].night - hour[0].night) * weight;
    picture_.own_tint(mix(hour[0].picture, hour[1].picture, weight));
    stars_.show_time(clock_, night_);
    // Two sines of different pace hide the repetition; together they stay between .7 and 1.
    const double flicker = .85 + .1 * std::sin(7 * clock_) + .05 * std::sin(13 * clock_);
    fire_.visible(camp_ && picture_.texture() && night_ > 0)
        .opacity(std::min(1.f, night_ * 1.2f) * float(flicker));
    redraw();
}

void TitleSky::draw(Painter& painter)
{
    const float horizon = size().y * HORIZON;
    painter.rect({0, 0, size().x, horizon}, Fill(top_, bottom_));
    painter.rect({0, horizon, size().x, size().y - horizon}, bottom_);
}

} // namespace ui
