/*
 * Makes the chips that show a card's ink, frame, effect or art, with an optional price at the
 * foot. The static makers each return a function that paints into a given room; the chip keeps
 * that function and calls it on every draw, between the button's own box and the price. What a
 * painter needs, such as colours and textures, is taken from the item when it is made and held by
 * value, so the item need not outlive the call. The state only decides the box around the picture,
 * and is fixed when the chip is built.
 */
#include "ui/island/style_chip.h"

#include "i18n/i18n.h"
#include "ui/look/palette.h"
#include "ui/look/text_styles.h"

#include <cmath>
#include <vector>

namespace ui {

using namespace kit;

namespace {

constexpr Color TRIED = rgb(0x99d9ff), LINE = rgb(0x5a549e), GROUND = rgb(0x151138),
                PRICE_GROUND = rgb(0x120c26, .9f);
constexpr float RADIUS = 8, NARROW = 50; // without a box of its own

// WORN and TRIED replace the border of either kind of chip, so even one without a box gets a
// glowing edge.
ButtonLook look_of(StyleChip::State state, bool boxed)
{
    Box box{.border = 2, .radius = RADIUS};
    if (boxed) {
        box.fill = GROUND.with_alpha(.55f);
        box.border_color = LINE;
    }
    if (state != StyleChip::State::PLAIN) {
        const Color& light = state == StyleChip::State::WORN ? BRIGHT_GOLD : TRIED;
        box.border = 3;
        box.border_color = light;
        box.glow = {light.with_alpha(.5f), {}, 9};
    }
    ButtonLook look = ButtonLook::quiet(box, strong_style(14));
    look.hover.box.edit([state](Box& hover) {
        hover.fill = rgb(0x4a44a0, .8f);
        // Only a plain chip changes its border under the pointer; otherwise the colour that tells
        // worn from tried would be lost.
        if (state == StyleChip::State::PLAIN)
            hover.border_color = SECOND_TEXT;
    });
    return look;
}

/// Its tip first, then round to the right; 26 wide, 35 high.
std::vector<Vec2> drop_shape()
{
    constexpr int STEPS = 10;
    std::vector<Vec2> right;
    for (int i = 0; i < STEPS; ++i) { // a curve from the tip to the widest place
        // A cubic curve through the control points (0, 0), (3, 8), (13, 14) and (13, 23). The loop
        // stops before t = 1, because the arc below begins at that very point.
        const float t = float(i) / STEPS, u = 1 - t;
        right.push_back({3 * u * u * t * 3 + 3 * u * t * t * 13 + t * t * t * 13,
                         3 * u * u * t * 8 + 3 * u * t * t * 14 + t * t * t * 23});
    }
    std::vector<Vec2> shape = right;
    // The lower half of an ellipse, from (13, 23) through the lowest point (0, 35) to (-13, 23).
    for (int i = 0; i <= STEPS * 2; ++i) {
        const float angle = float(M_PI) * float(i) / (STEPS * 2);
        shape.push_back({13 * std::cos(angle), 23 + 12 * std::sin(angle)});
    }
    // The right side mirrored, from the bottom up. It leaves out index 0: the tip lies on the axis
    // and is already in the shape, which closes itself.
    for (size_t i = right.size() - 1; i > 0; --i)
        shape.push_back({-right[i].x, right[i].y});
    return shape;
}

void draw_card(Painter& painter, const Rect& card, const Texture& art)
{
    const Rect inner = card.shrunk(5);
    const Vec2 own = art.size();
    // The height of the art that has the inner room's proportions at full width; what is more is
    // cut off equally above and below. Art of 360 by 600 in a room of 36 by 52 shows 520 rows,
    // beginning at row 40. Art that is too flat for this is used whole. A texture without a width
    // gives 0 instead of a division that matters.
    const float height = own.x > 0 ? own.x * inner.h / inner.w : 0;
    painter.rect(inner.grown(1), INK, 2);
    painter.picture(art, {0, std::max(0.f, (own.y - height) / 2), own.x, std::min(height, own.y)},
                    inner, WHITE, 2);
}

} // namespace

StyleChip::StyleChip(Vec2 size, Picture picture, State state, std::string price)
    : Fluent("", look_of(state, size.x > NARROW)), picture_(std::move(picture)),
      price_(std::move(price))
{
    min_size(size).cursor(Cursor::HAND);
}

void StyleChip::draw(Painter& painter)
{
    Button::draw(painter);
    picture_(painter, area());
    if (price_.empty())
        return;
    TextStyle style{.size = 14, .weight = 800, .color = BRIGHT_GOLD};
    // The size must be settled before the width is measured, as the dark ground behind the price
    // is cut to the text.
    style.size = fitting_size(price_, style, size().x - 2, 12);
    const float width = text_width(price_, style) + 6;
    painter.rect({(size().x - width) / 2, size().y - 19, width, 18}, PRICE_GROUND, 5);
    painter.text(price_, {size().x / 2, size().y - 5}, style, CENTER);
}

// ---- What there is

StyleChip::Picture StyleChip::ink(const Item& item)
{
    return [color = rgb(item.color), foil = item.foil](Painter& painter, const Rect& room) {
        // The far end of the gradient is dark for common ink but still lighter for foil, which
        // makes it gleam.
        const Color light = color.lightened(.45f),
                    dark = foil ? color.lightened(.7f) : color.darkened(.3f);
        std::vector<Vec2> shape = drop_shape();
        std::vector<Color> colors;
        for (Vec2& point : shape) {
            // Runs from upper left to lower right: x + 13 is at most 26 and y at most 35, hence
            // 61. The tip (0, 0) gets .21, between light and plain colour; (13, 23) gets .80,
            // toward the far end. It has to be worked out before the point is moved into the room.
            const float t = (point.x + 13 + point.y) / 61;
            colors.push_back(t < .5f ? mix(light, color, t * 2) : mix(color, dark, t * 2 - 1));
            point += Vec2{room.w / 2, 3};
        }
        // Drawn before the filling, which covers the inner half of the line and leaves an even rim
        // outside.
        painter.polyline(shape, {.width = 4, .color = INK, .closed = true});
        painter.polygon(shape, colors);
        const Vec2 middle{room.w / 2, 3 + 23};
        painter.arc(middle, 8, 2.9f, 4.1f, 2.6f, WHITE.with_alpha(.8f), true);
        if (!foil)
            return;
        const Vec2 spark = middle + Vec2{5, 3};
        const Vec2 rays[] = {{0, -7}, {1.6f, -1.6f}, {7, 0},  {1.6f, 1.6f},
                             {0, 7},  {-1.6f, 1.6f}, {-7, 0}, {-1.6f, -1.6f}};
        std::vector<Vec2> star;
        for (const Vec2& ray : rays)
            star.push_back(spark + ray);
        painter.polygon(star, WHITE);
    };
}

StyleChip::Picture StyleChip::frame(const Item& item, Texture art)
{
    // The frame's image is loaded once here, not on each draw. An item without one keeps an empty
    // texture, and the drawn frame alone is seen.
    return [item, art, image = item.image.empty() ? Texture() : Texture::load(item.image)](
               Painter& painter, const Rect& room) {
        const Rect card{room.w / 2 - 23, 5, 46, 62};
        const Color color = rgb(item.color);
        painter.shadow(card, 4, {SHADOW, {0, 3}, 4});
        if (item.rainbow)
            painter.gradient(card, {rgb(0xff6a6a), rgb(0xffd04a), rgb(0xc07aff), rgb(0x5ab0ff)});
        else
            painter.rect(card, {color.lightened(.4f), color.darkened(.45f)}, 4);
        if (item.double_line)
            painter.frame(card.shrunk(1.5f), 1, WHITE.with_alpha(.85f), 3);
        draw_card(painter, card, art);
        // Laid over the art, so the image has to leave the middle open for it to be seen.
        if (image)
            painter.picture(image, card.grown(1));
    };
}

StyleChip::Picture StyleChip::effect(const Item& item)
{
    if (item.id.empty())
        return [none = tr(item.name)](Painter& painter, const Rect& room) {
            painter.text(none, room.center() + Vec2{0, 6}, strong_style(16), CENTER);
        };
    constexpr std::pair<const char*, const char*> STILLS[] = {
        {"thunder", "spark_05"}, {"slash", "slash_01"},     {"stardust", "star_07"},
        {"blaze", "flame_01"},   {"scratch", "scratch_01"}, {"magic", "magic_03"},
        {"gale", "twirl_01"},    {"raijin", "spark_01"},    {"descent", "flare_01"},
        {"meteor", "trace_01"}};
    // Stays for an id that the table does not have.
    std::string still = "star_01";
    for (const auto& [id, name] : STILLS)
        if (item.id == id)
            still = name;
    return [color = rgb(item.color), slanted = item.id == "meteor",
            picture = Texture::load("assets/fx/particles/" + still + ".png")](Painter& painter,
                                                                              const Rect& room) {
        const Rect inner = room.shrunk(3);
        // Clip, origin, rotation and blend all last until restore; without it they would reach the
        // price, which is drawn afterwards.
        painter.save();
        painter.clip(inner);
        painter.rect(inner, GROUND, 5);
        painter.glow(inner.center(), inner.w * .5f, color.with_alpha(.45f), color.with_alpha(0));
        // With the origin in the middle, the still is placed around zero and turns about its own
        // centre.
        painter.move(inner.center() - Vec2{0, 3});
        if (slanted)
            painter.rotate(.84f);
        painter.blend(Blend::ADDITIVE);
        painter.picture(picture, Rect::around({}, {66, 66}), mix(color, WHITE, .35f));
        painter.restore();
    };
}

StyleChip::Picture StyleChip::art(Texture art)
{
    return [art](Painter& painter, const Rect& room) {
        draw_card(painter, {room.w / 2 - 29, 2, 58, 76}, art);
    };
}

} // namespace ui
