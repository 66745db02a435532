/*
 * Paints a picture scaled to cover the window and lays a speech bubble over it. Drawing and bubble
 * placement share one scale and are both measured from the bottom right corner, so a resize moves
 * the bubble along with the picture.
 */
#include "ui/records/campfire_notice.h"

#include "kit/drawing/painter.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr Vec2 PICTURE{1280, 720};
constexpr Vec2 EARS{106, 286}; // from the picture's right foot
constexpr float BUBBLE_WIDTH = 560, BUBBLE_HEIGHT = 160;
constexpr Color NIGHT = rgb(0x0e0c26);

} // namespace

CampfireNotice::CampfireNotice() : bubble_(add<SpeechBubble>(SpeechBubble::DOWN))
{
    fill();
    bubble_.tail_at(.88f).edit([](Box& paper) { paper.margin = {32, 18}; });
}

void CampfireNotice::say(const std::string& title, const std::string& text)
{
    bubble_.heading(title).say(text);
    bubble_.finish();
}

float CampfireNotice::picture_scale() const
{
    // The larger ratio leaves no gap on either axis: 1920 by 1200 gives max(1.5, 1.67), so the
    // picture is 2133 wide and its left 213 are cut off.
    return std::max(size().x / PICTURE.x, size().y / PICTURE.y);
}

void CampfireNotice::on_resized()
{
    // The .88 must match tail_at: at scale 1 the left edge lies 106 + 492.8 from the right, which
    // puts the tail 106 from it.
    const Vec2 foot = EARS * picture_scale() + Vec2{.88f * BUBBLE_WIDTH, 36 + BUBBLE_HEIGHT};
    bubble_.place(BOTTOM_RIGHT, {-foot.x, -foot.y, BUBBLE_WIDTH, BUBBLE_HEIGHT}).keep(BEGIN, END);
}

void CampfireNotice::draw(Painter& painter)
{
    const Vec2 shown = PICTURE * picture_scale();
    const Texture picture = Texture::load("assets/ui/wallpapers/campfire.png");
    const Vec2 all = picture.size();
    painter.picture(picture, Rect{0, 0, -all.x, all.y}, // the fox looks in from the right
                    Rect{size().x - shown.x, size().y - shown.y, shown.x, shown.y});
    const Color clear = NIGHT.with_alpha(0), dusk = NIGHT.with_alpha(.6f);
    painter.gradient({0, 0, .6f * size().x, size().y}, {dusk, clear, clear, dusk});
    painter.rect({0, 0, size().x, 150}, {NIGHT.with_alpha(.85f), clear});
}

} // namespace ui
