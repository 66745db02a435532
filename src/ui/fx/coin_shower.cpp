/*
 * Drops coins from above the layer onto floors at different heights. The constructor rolls each
 * coin's values once; from then on on_frame adds the scaled time to time_, lets step move each
 * coin and asks for a redraw. The first frame in which step wants no coin any more ends the
 * control.
 */
#include "ui/fx/coin_shower.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr float GRAVITY = 2200, BOUNCE = .38f, HOLD_SEC = .25f, FADE_SEC = .35f, START_SEC = .55f;
constexpr int DEPTH = 50;

} // namespace

void CoinShower::play(const FxLayer& layer, int count)
{
    layer.control().add<CoinShower>(layer.control().size(), count, layer.speed()).depth(DEPTH);
}

CoinShower::CoinShower(Vec2 room, int count, float speed) : speed_(speed)
{
    // Starts are spread evenly, plus a jitter of up to .1 s: of 10 coins the sixth waits .275 s
    // and its jitter.
    for (int i = 0; i < count; ++i)
        coins_.push_back({.x = random_between(.04f, .96f) * room.x,
                          .y = -30,
                          .fall = random_between(0, 200),
                          .floor = random_between(.52f, .93f) * room.y,
                          .delay = random_between(0, .1f) + START_SEC * float(i) / float(count),
                          .radius = random_between(13, 20),
                          .spin = random_between(0, 2 * PI),
                          .spin_speed = random_between(9, 17)});
    every_frame(true);
}

bool CoinShower::step(Coin& coin, float seconds) const
{
    // A waiting coin counts as alive, or the shower could end before the late ones start.
    if (time_ < coin.delay)
        return true;
    if (coin.landed >= 0) {
        coin.landed += seconds;
        return coin.landed < HOLD_SEC + FADE_SEC;
    }
    coin.fall += GRAVITY * seconds;
    coin.y += coin.fall * seconds;
    coin.spin += coin.spin_speed * seconds;
    if (coin.y < coin.floor)
        return true;
    coin.y = coin.floor;
    if (coin.bounced) {
        // Leaving -1 starts the clock for lying and fading; spin 0 shows the full face.
        coin.landed = coin.spin = 0;
    } else {
        coin.bounced = true;
        // A coin that hits at 1500 leaves upward at 570.
        coin.fall *= -BOUNCE;
    }
    return true;
}

void CoinShower::on_frame(double seconds)
{
    const float passed = float(seconds) * speed_;
    time_ += passed;
    bool any = false;
    // The |= does not short-circuit, so each coin moves even after one has answered true.
    for (Coin& coin : coins_)
        any |= step(coin, passed);
    redraw();
    if (!any)
        free();
}

void CoinShower::draw(Painter& painter)
{
    for (const Coin& coin : coins_) {
        // In the air landed is -1, which clamps to full opacity; .425 s after landing it is .5.
        const float opacity = 1 - std::clamp((coin.landed - HOLD_SEC) / FADE_SEC, 0.f, 1.f);
        if (time_ < coin.delay || opacity <= 0)
            continue;
        draw_coin(painter, {coin.x, coin.y}, coin.radius, coin.spin, opacity);
        if (coin.landed > HOLD_SEC / 2)
            painter.disc({coin.x, coin.y}, 1.4f * coin.radius * (1 - .4f * opacity),
                         {1, .95f, .6f, .25f * opacity});
    }
}

void CoinShower::draw_coin(Painter& painter, Vec2 at, float radius, float spin, float opacity)
{
    painter.save();
    painter.move(at);
    painter.scale({std::max(.18f, std::abs(std::cos(spin))), 1});
    painter.disc({}, radius, {.78f, .5f, .08f, opacity});
    painter.disc({}, .86f * radius, {1, .82f, .25f, opacity});
    painter.ring({}, .58f * radius, 2, {.85f, .58f, .1f, opacity});
    painter.disc(Vec2{-.3f, -.3f} * radius, .2f * radius, {1, 1, .85f, .9f * opacity});
    painter.restore();
}

} // namespace ui
