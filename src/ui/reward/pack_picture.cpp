/*
 * Draws a closed pack and the frame around it. PackPicture loads its art once, falls back to a
 * default picture, and paints a box with a star if neither loads. PackFrame draws a band with gems
 * in the colours of its pack type. For SKILL it asks for a call every frame, and on_frame() sets
 * time_, from which draw() derives the running colours; for the other types time_ stays 0 and the
 * look does not change.
 */
#include "ui/reward/pack_picture.h"

#include "i18n/i18n.h"
#include "ui/look/color_code.h"
#include "ui/look/text_styles.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;
using run::PackType;

// ---- PackPicture

PackPicture::PackPicture(const run::PackInfo& pack)
    : art_(Texture::load("assets/packs/" + pack.art)), name_(tr(pack.name)),
      title_(pack.art_title ? tr(pack.name) : std::string()), color_(color_of(pack.color))
{
    // If this does not load either, art_ stays empty and draw() takes the painted box.
    if (!art_)
        art_ = Texture::load("assets/packs/_default.png");
}

void PackPicture::draw(Painter& painter)
{
    if (!art_) {
        painter.box({.fill = color_.darkened(.35f),
                     .border = 6,
                     .border_color = color_.lightened(.5f),
                     .radius = 14},
                    area());
        painter.text("★", area().center() + Vec2{0, 10},
                     {.size = size().x * .42f, .color = color_.lightened(.6f)}, CENTER);
        painter.text(name_, area().center() + Vec2{0, 50}, strong_style(size().x * .087f), CENTER);
        return;
    }
    const Vec2 picture = art_.size();
    // The smaller ratio lets the whole picture fit. Art of 400 by 400 in an area of 200 by 300
    // gets .5, so it is drawn 200 by 200 with 50 free above and below.
    const float scale = std::min(size().x / picture.x, size().y / picture.y);
    const Vec2 drawn = picture * scale;
    const Rect image{(size().x - drawn.x) / 2, (size().y - drawn.y) / 2, drawn.x, drawn.y};
    painter.picture(art_, image);
    if (!title_.empty())
        draw_title(painter, image);
}

// Measures from the drawn picture and not from the control, so the band stays on the art when
// there is free space around it. On a picture 300 high the band is 39 high and reaches from 207 to
// 246.
void PackPicture::draw_title(Painter& painter, const Rect& image) const
{
    const float height = image.h * .13f, inset = image.w * .07f;
    const Rect band{image.x + inset, image.y + image.h * .82f - height, image.w - 2 * inset,
                    height};
    painter.rect(band, BLACK.with_alpha(.62f));
    for (const float y : {band.y, band.y + band.h})
        painter.line({band.x, y}, {band.x + band.w, y}, std::max(1.f, height * .04f),
                     WHITE.with_alpha(.55f));
    TextStyle style{.size = std::floor(height * .62f),
                    .font = Font::TITLE,
                    .color = {1, .95f, .85f},
                    .outline = 4,
                    .outline_color = {.08f, .04f, .02f}};
    // The text gets 80% of the width and the band has 86%, which leaves a margin. The shift below
    // uses the fitted size, so shrunken titles are moved less.
    style.size = fitting_size(title_, style, image.w * .8f, style.size * .3f);
    painter.text(title_, band.center() + Vec2{0, style.size * .36f}, style, CENTER);
}

// ---- PackFrame

namespace {

constexpr float BAND = 6, ROUND_SECONDS = 3;

void outline(Painter& painter, const Rect& rect, const Color& color, float width)
{
    const Vec2 corners[] = {{rect.x, rect.y},
                            {rect.x + rect.w, rect.y},
                            {rect.x + rect.w, rect.y + rect.h},
                            {rect.x, rect.y + rect.h}};
    painter.polyline(corners, {.width = width, .color = color, .closed = true});
}

} // namespace

PackFrame::PackFrame(PackType type) : type_(type)
{
    fill();
    every_frame(type == PackType::SKILL);
}

// `seconds` runs through the hues: 1.5 is half the circle, and at 3 the colour is back at its
// start.
Color PackFrame::main_color(PackType type, float seconds)
{
    return type == PackType::SKILL   ? Color::hsv(seconds / ROUND_SECONDS, .65f, 1)
           : type == PackType::RELIC ? Color{.66f, .38f, 1}
                                     : Color{.74f, .76f, .82f};
}

/// However fast the game runs.
void PackFrame::on_frame(double)
{
    // The remainder is taken while the time is still a double, as a large float would lose the
    // small steps; 10.5 becomes 1.5. The jump back to 0 does not show, since the hue has come full
    // circle.
    time_ = float(std::fmod(tree().real_time(), ROUND_SECONDS));
    redraw();
}

void PackFrame::draw(Painter& painter)
{
    const Rect band = area().grown(-2);
    if (type_ == PackType::SKILL) {
        draw_rainbow(painter, band);
    } else {
        const Color color = main_color(type_);
        // The darker stroke is wider by 2 and goes first, so it remains visible as a rim beside
        // the coloured one.
        outline(painter, band, color.darkened(.35f), BAND + 2);
        outline(painter, band, color, BAND);
        outline(painter, band.grown(1 - BAND / 2), color.lightened(.6f), 1.5f);
    }
    outline(painter, area().grown(-BAND - 5), main_color(type_, time_).lightened(.35f), 1.5f);
    // The shift is in seconds. In a frame 204 wide the band runs from 2 to 202, so the gems on the
    // right are .8 ahead of those on the left; this shows for SKILL alone.
    for (const float x : {band.x, band.x + band.w})
        for (const float y : {band.y, band.y + band.h})
            draw_gem(painter, {x, y}, 9, .004f * x);
    draw_gem(painter, {band.center().x, band.y}, 7, .5f);
    draw_gem(painter, {band.center().x, band.y + band.h}, 7, 1);
}

/// Its colours run around the frame.
void PackFrame::draw_rainbow(Painter& painter, const Rect& band) const
{
    constexpr int PIECES = 96;
    const float around = 2 * (band.w + band.h);
    // Turns a distance along the band into a point, clockwise from the top left. `way` is a copy
    // that loses each side it has passed: in a band of 200 by 300, 600 becomes 400 and then 100, a
    // point on the lower edge, 100 from its right end.
    const auto point = [&](float way) {
        if (way < band.w)
            return Vec2{band.x + way, band.y};
        if ((way -= band.w) < band.h)
            return Vec2{band.x + band.w, band.y + way};
        if ((way -= band.h) < band.w)
            return Vec2{band.x + band.w - way, band.y + band.h};
        return Vec2{band.x, band.y + band.h - (way - band.w)};
    };
    std::vector<Vec2> points;
    std::vector<Color> dark, bright;
    // One point more than pieces: the last lies .01 short of the starting corner and has the hue
    // of the first, so the colours meet.
    for (int i = 0; i <= PIECES; ++i) {
        const float share = float(i) / PIECES;
        points.push_back(point(std::min(share * around, around - .01f)));
        // Subtracting the time moves the hues clockwise. The result can be negative, and floor()
        // brings it back to between 0 and 1: share .25 at 1.5 seconds gives -.25, then .75.
        const float hue = share - time_ / ROUND_SECONDS;
        const float turn = hue - std::floor(hue);
        dark.push_back(Color::hsv(turn, .55f, .45f));
        bright.push_back(Color::hsv(turn, .6f, 1));
    }
    painter.polyline(points, {.width = BAND + 2, .colors = dark});
    painter.polyline(points, {.width = BAND, .colors = bright});
    outline(painter, band.grown(1 - BAND / 2), WHITE.with_alpha(.55f), 1.5f);
}

void PackFrame::draw_gem(Painter& painter, Vec2 center, float radius, float shift) const
{
    const Color color = main_color(type_, time_ + shift);
    const Vec2 top = center - Vec2{0, radius}, bottom = center + Vec2{0, radius};
    const Vec2 left = center - Vec2{radius, 0}, right = center + Vec2{radius, 0};
    // The whole diamond goes first, then the lighter triangle covers its upper half.
    painter.polygon(std::vector{top, right, bottom, left}, color.darkened(.25f));
    painter.polygon(std::vector{top, right, left}, color.lightened(.45f));
    painter.polyline(std::vector{top, right, bottom, left},
                     {.width = 1.5f, .color = WHITE.with_alpha(.9f), .closed = true});
}

} // namespace ui
