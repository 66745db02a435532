/*
 * Draws a round gold ring with shadow and glow, and holds the face as a child picture inside it.
 * Only the face moves in slam_in(); the ring stays put.
 */
#include "ui/battle/header/enemy_portrait.h"

#include "kit/drawing/painter.h"
#include "ui/look/palette.h"

namespace ui {

using namespace kit;

namespace {

constexpr float RING = 7.5f, FACE = 106;
constexpr Color GLOW = rgb(0xff7a30);

} // namespace

EnemyPortrait::EnemyPortrait()
    : face_(add<Picture>(Texture{}, Stretch::COVER).radius(FACE / 2).fill(RING))
{
}

void EnemyPortrait::draw(Painter& painter)
{
    // Painted from back to front, each disc covering the middle of the one before. Gold reaches
    // from 1.5 to 5.5 inside the edge, which leaves a ring 4 wide between two dark lines.
    const float radius = size().x / 2;
    painter.shadow(area(), radius, {SHADOW.with_alpha(.75f), {0, 8}, 12});
    painter.shadow(area().grown(4), radius + 4, {GLOW, {}, 32});
    painter.disc(size() / 2, radius, INK);
    painter.rect(area().shrunk(1.5f), {BRIGHT_GOLD, rgb(0xa8741c)}, radius - 1.5f);
    painter.disc(size() / 2, radius - 5.5f, INK);
}

void EnemyPortrait::slam_in(const Pace& pace, double delay)
{
    face_.scale(2.2f).opacity(0);
    pace.tween(face_).pause(delay).opacity(1, .08).scale(1, .2, BACK_OUT);
}

} // namespace ui
