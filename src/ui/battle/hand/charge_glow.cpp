/*
 * Paints light around the control's origin from two values: progress_, set by charge, and time_,
 * which on_frame advances. draw does nothing at progress 0. burst does not depend on either: it
 * adds pictures that animate and free themselves, so it can follow when the charge is already back
 * at 0. Both use streaks_, so the burst throws its streaks out at the angles at which the drawn
 * ones came in.
 */
#include "ui/battle/hand/charge_glow.h"

#include "base/random.h"
#include "kit/drawing/painter.h"
#include "kit/widgets/picture.h"
#include "ui/fx/fx_layer.h"

#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr float RING_FROM = 900, RING_TO = 250; // diameters
constexpr int ECHO_RINGS = 2;
constexpr float ECHO_SPEED = 1.6f;
constexpr float STREAK_FAR = 340, STREAK_NEAR = 85;
constexpr Vec2 STREAK_SIZE{72, 240};
constexpr float STREAK_SPEED = 2.4f;
constexpr Vec2 CARD{112, 150};

void draw_round(Painter& painter, const Texture& picture, float diameter, float alpha)
{
    painter.picture(picture, Rect::around({}, {diameter, diameter}), WHITE.with_alpha(alpha));
}

} // namespace

ChargeGlow::ChargeGlow()
{
    base::Random random(7); // the same light every time
    for (size_t i = 0; i < streaks_.size(); ++i) {
        // Twenty streaks stand 18 degrees apart. With real() between 0 and 1 the shift stays
        // within .12 radians, about 7 degrees, so neighbours do not change places.
        streaks_[i].angle =
            2 * PI * float(i) / float(streaks_.size()) + float(random.real() * .24 - .12);
        streaks_[i].phase = float(random.real());
    }
    blend(Blend::ADDITIVE);
}

void ChargeGlow::charge(float progress)
{
    if (progress == progress_)
        return;
    progress_ = progress;
    // Frames are needed only while there is light. The redraw is needed at 0 too, to remove the
    // last picture.
    every_frame(progress > 0);
    redraw();
}

void ChargeGlow::on_frame(double seconds)
{
    time_ += float(seconds);
    redraw();
}

void ChargeGlow::draw(Painter& painter)
{
    if (progress_ <= 0)
        return;
    draw_streaks(painter);
    draw_rings(painter);
    // Squared, so that the core and the card stay faint until late: half a charge gives a quarter
    // of their light.
    const float late = progress_ * progress_;
    draw_round(painter, FxLayer::picture("light_01"), mix(140, 320, progress_), .85f * late);
    painter.rect(Rect::around({}, CARD), WHITE.with_alpha(.45f * late), 5);
}

/// They fly inward, the faster the nearer the move is.
void ChargeGlow::draw_streaks(Painter& painter) const
{
    const Texture picture = FxLayer::picture("trace_01");
    for (const Streak& streak : streaks_) {
        // flow runs from 0 to 1 and wraps. The sine below is 0 at both ends, which hides the jump
        // from near back to far.
        const float flow = std::fmod(time_ * STREAK_SPEED * (1 + progress_) + streak.phase, 1.f);
        const float alpha = std::sin(flow * PI) * (.25f + .75f * progress_);
        painter.save();
        painter.move(Vec2::polar(streak.angle, mix(STREAK_FAR, STREAK_NEAR, flow)));
        // The picture is tall, so a quarter turn more lays it along its radius.
        painter.rotate(streak.angle + PI / 2);
        for (int layer = 0; layer < 2; ++layer)
            painter.picture(picture, Rect::around({}, STREAK_SIZE), WHITE.with_alpha(alpha));
        painter.restore();
    }
}

void ChargeGlow::draw_rings(Painter& painter) const
{
    const Texture picture = FxLayer::picture("circle_02");
    for (int echo = 0; echo < ECHO_RINGS; ++echo) {
        // The two echoes are half a cycle apart, and a cycle takes 1 / 1.6 = .625 seconds.
        const float flow = std::fmod(time_ * ECHO_SPEED + float(echo) / ECHO_RINGS, 1.f);
        // The last factor reaches full strength at a third of the charge.
        const float alpha = std::sin(flow * PI) * .45f * std::min(1.f, 3 * progress_);
        draw_round(painter, picture, mix(RING_FROM * .8f, RING_TO, std::pow(flow, 1.6f)), alpha);
    }
    // This ring follows the charge and not the clock: it closes from 900 to 250 and stands still
    // when progress does.
    draw_round(painter, picture, mix(RING_FROM, RING_TO, std::pow(progress_, 1.3f)),
               .35f + .65f * progress_);
}

// ---- The burst

void ChargeGlow::burst_picture(const char* name, float alpha, float from, float to, double seconds,
                               float spin)
{
    // Laid out at its final size and scaled down to begin with: from 260 to 900 starts at about
    // .29 and grows to 1.
    Picture& picture = add<Picture>(FxLayer::picture(name), Stretch::FILL);
    picture.blend(Blend::ADDITIVE)
        .opacity(alpha)
        .place({-to / 2, -to / 2, to, to})
        .scale(from / to);
    tween(picture).scale(1, seconds, QUART_OUT).rotation(spin, seconds).opacity(0, seconds).free();
}

void ChargeGlow::burst()
{
    burst_picture("light_01", 1, 260, 900, .45, 0);
    burst_picture("circle_02", 1, 250, 1100, .5, 0);
    burst_picture("flare_01", .9f, 200, 800, .4, .6f);
    burst_picture("star_06", .9f, 120, 520, .35, 1.2f);
    after(.08, [this] { burst_picture("circle_02", .7f, 200, 1500, .6, 0); });

    constexpr Vec2 SIZE{72, 336};
    for (const Streak& streak : streaks_) {
        Picture& picture = add<Picture>(FxLayer::picture("trace_01"), Stretch::FILL);
        const auto corner = [&](float distance) {
            // polar gives the middle of the streak, while place and position want its upper left
            // corner.
            return Vec2::polar(streak.angle, distance) - SIZE / 2;
        };
        picture.blend(Blend::ADDITIVE).rotation(streak.angle + PI / 2);
        picture.place({corner(STREAK_NEAR).x, corner(STREAK_NEAR).y, SIZE.x, SIZE.y});
        tween(picture)
            .position(corner(STREAK_FAR * 1.6f), .4, QUART_OUT)
            .opacity(0, .4, QUART_OUT)
            .free();
    }
}

} // namespace ui
