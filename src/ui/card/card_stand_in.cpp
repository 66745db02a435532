/*
 * Paints a card picture out of plain shapes on a fixed 300 by 420 canvas, which is then scaled to
 * cover the wanted area. It works from back to front: sky, hills, the sign of the card's type, and
 * drifting motes. One Variety, seeded from the card's index, goes by reference through all the
 * steps, so a card looks the same at each repaint. For the same reason the number and order of
 * draws matter: one more call early on changes everything painted after it.
 */
#include "ui/card/card_stand_in.h"

#include "ui/look/palette.h"

#include <vector>

namespace ui {

using namespace kit;
using battle::CardDef;
using battle::CardType;

namespace {

constexpr Vec2 CANVAS{300, 420};
constexpr Color NIGHT = rgb(0x241a52), DAWN = rgb(0xffe3bf), GLOW = rgb(0xfff3d2);

Color class_color(int class_id)
{
    switch (class_id) {
    case 1:
        return rgb(0xe8502f);
    case 2:
        return rgb(0x67bf4f);
    case 3:
        return rgb(0xf0668c);
    case 4:
        return rgb(0x57d9dc);
    case battle::ENEMY_CLASS:
        return rgb(0x9a62c8);
    default:
        return rgb(0x9fb2d4);
    }
}

/// The same for a card each time, another for its neighbour.
class Variety {
public:
    // The product wraps at 32 bits, which unsigned arithmetic allows, so neighbouring indices
    // start far apart. Index 0 starts at 12345.
    explicit Variety(const CardDef& card) : state_(uint32_t(card.index) * 2654435761u + 12345) {}

    float between(float low, float high)
    {
        // Each draw moves the state on. The low 8 bits are dropped because they repeat soonest in
        // a generator of this kind; the other 24 fit a float exactly, so the fraction stays below
        // 1.
        state_ = state_ * 1664525u + 1013904223u;
        return low + (high - low) * float(state_ >> 8) / float(1 << 24);
    }
    // A count of 3 gives 0, 1 or 2: a draw of 1.5 is cut to 1. The min holds the result in range
    // should float rounding reach the count, which must be at least 1.
    int of(int count) { return std::min(int(between(0, float(count))), count - 1); }

private:
    uint32_t state_;
};

void paint_sky(Painter& painter, const Color& main, Variety& variety)
{
    // Both halves of the sky use the middle colour where they meet at y 210, so no edge shows
    // there.
    const Color top = mix(NIGHT, main, .22f), middle = mix(main, NIGHT, .25f),
                low = mix(main, DAWN, .62f);
    painter.rect({0, 0, 300, 210}, {top, middle});
    painter.rect({0, 210, 300, 210}, {middle, low});

    const Vec2 moon{variety.between(70, 230), variety.between(120, 190)};
    painter.glow(moon, 150, GLOW.with_alpha(.55f), GLOW.with_alpha(0));
    painter.disc(moon, variety.between(58, 84), mix(GLOW, main, .18f).with_alpha(.9f));

    for (int i = 0; i < 4; ++i) {
        // Drawn before the call because the height also sets the corner radius: half of it gives
        // the bar round ends.
        const float width = variety.between(70, 150), height = variety.between(9, 15);
        painter.rect({variety.between(-40, 260), variety.between(90, 290), width, height},
                     WHITE.with_alpha(.2f), height / 2);
    }
    for (int i = 0; i < 16; ++i)
        painter.disc({variety.between(8, 292), variety.between(8, 200)}, variety.between(.7f, 1.8f),
                     GLOW.with_alpha(.8f));
}

void paint_hills(Painter& painter, const Color& main, Variety& variety)
{
    for (int row = 0; row < 3; ++row) {
        // The rows start at 310, 344 and 378. Each covers the foot of the one before and takes
        // more of NIGHT, .3, .57 and .84, so the nearest is the darkest.
        const float height = 310 + float(row) * 34, wave = variety.between(60, 130),
                    shift = variety.between(0, 6);
        // The outline starts and ends in the bottom corners, which closes the hill below its
        // crest. Steps of 12 land exactly on x 300, so no gap is left at the right.
        std::vector<Vec2> line{{0, 420}};
        for (int x = 0; x <= 300; x += 12)
            line.push_back(
                {float(x), height + 13 * std::sin(float(x) / wave * 3 + shift) +
                               5 * std::sin(float(x) / 17 + shift * 2) * (row == 0 ? 1.f : .3f)});
        line.push_back({300, 420});
        painter.polygon(line, mix(mix(main, DAWN, .35f), NIGHT, .3f + .27f * float(row)));
    }
}

void paint_star(Painter& painter, Vec2 center, float radius, const Color& color, int rays = 4,
                float waist = .3f)
{
    std::vector<Vec2> points;
    // Tips and notches take turns, so 4 rays make 8 points, 45 degrees apart. The quarter turn
    // taken off puts the first tip straight up.
    for (int i = 0; i < rays * 2; ++i)
        points.push_back(center + Vec2::polar(PI * float(i) / float(rays) - PI / 2,
                                              i % 2 ? radius * waist : radius));
    painter.polygon(points, color);
}

/// A spirit in the dusk: only its outline and its eyes can be seen.
void paint_spirit(Painter& painter, const Color& main, Variety& variety)
{
    const Color body = mix(main, NIGHT, .78f), rim = mix(main, GLOW, .55f);
    const float ear = variety.between(34, 62), lean = variety.between(4, 26),
                width = variety.between(66, 84);
    // 0 gives pointed ears, 1 pointed ears with a ball on each tip, 2 round ones.
    const int ears = variety.of(3);
    const auto shape = [&](float grow, const Color& color) {
        for (const float side : {-1.f, 1.f}) {
            const Vec2 root{150 + side * width * .55f, 196};
            if (ears == 2)
                painter.disc(root + Vec2{side * 8, -16}, 22 + grow, color);
            else
                painter.polygon(std::vector<Vec2>{root + Vec2{-24 - grow, 18},
                                                  root + Vec2{side * lean, -ear - grow * 2},
                                                  root + Vec2{24 + grow, 18}},
                                color);
            if (ears == 1)
                painter.disc(root + Vec2{side * lean, -ear}, 8 + grow, color);
        }
        // The radius of 56 is half the height, which makes the ends of the head fully round. It
        // grows along with the shape, so that the rim keeps its width round the corners. The body
        // below reaches y 420, the canvas's lower edge.
        painter.rect(Rect::around({150, 232}, {width * 2, 112}).grown(grow), color, 56 + grow);
        painter.rect(Rect{150 - width * .8f, 240, width * 1.6f, 180}.grown(grow), color, 48 + grow);
    };
    // The whole figure is painted twice: first 3 larger in the light rim colour, then at its own
    // size in the dark one. What stays visible of the first is the outline. The other way round
    // the rim would hide the body.
    shape(3, rim);
    shape(0, body);
    const float eye = variety.between(8, 12), apart = width * .45f;
    for (const float side : {-1.f, 1.f}) {
        const Vec2 at{150 + side * apart, 232};
        painter.glow(at, 30, GLOW.with_alpha(.5f), GLOW.with_alpha(0));
        painter.disc(at, eye, rgb(0xffe08a));
        painter.disc(at + Vec2{-eye * .25f, -eye * .3f}, eye * .32f, WHITE);
    }
}

/// A falling star with its coloured tail.
void paint_spell(Painter& painter, const Color& main, Variety& variety)
{
    const Vec2 heart{variety.between(125, 165), variety.between(225, 250)};
    painter.ring(heart, 104, 2, GLOW.with_alpha(.35f));
    painter.ring(heart, 92, 1, GLOW.with_alpha(.35f));
    const Color tail[] = {rgb(0xffc65c), mix(main, WHITE, .25f), rgb(0x8fd8ff)};
    for (int i = 0; i < 3; ++i) {
        // The step from ray to ray runs roughly across the tail's direction. Half of it at the
        // heart and 2.1 times at the far end spread the outer rays from about 11 to 46 away from
        // the middle one.
        const Vec2 side = Vec2{.72f, .7f} * (float(i - 1) * 22);
        const std::vector<Vec2> ray{heart + side * .5f + Vec2{-7, -7},
                                    heart + Vec2{150, -190} + side * 2.1f + Vec2{-15, -15},
                                    heart + Vec2{150, -190} + side * 2.1f + Vec2{15, 15},
                                    heart + side * .5f + Vec2{7, 7}};
        // One colour for each corner, in the order of the points above: solid at the heart, clear
        // at the far end.
        const std::vector<Color> colors{tail[i].with_alpha(.95f), tail[i].with_alpha(0),
                                        tail[i].with_alpha(0), tail[i].with_alpha(.95f)};
        painter.polygon(ray, colors);
    }
    painter.glow(heart, 96, GLOW.with_alpha(.8f), GLOW.with_alpha(0));
    paint_star(painter, heart, 86, WHITE.with_alpha(.9f), 4, .13f);
    paint_star(painter, heart, 47, rgb(0xb8642a), 5, .5f);
    paint_star(painter, heart, 42, rgb(0xffb340), 5, .5f);
    paint_star(painter, heart + Vec2{-2, -3}, 24, rgb(0xffe9a8), 5, .5f);
}

/// A paper lantern on its hook.
void paint_object(Painter& painter, const Color& main, Variety& variety)
{
    const Vec2 middle{150, 236};
    const float width = variety.between(100, 130), height = variety.between(110, 130);
    const Color paper = mix(main, rgb(0xff9a4a), .35f), dark = mix(main, NIGHT, .75f);
    // The cord ends at the lantern's top edge, so it follows the height drawn: 120 gives y 176.
    painter.line({150, 90}, {150, middle.y - height / 2}, 4, dark);
    painter.glow(middle, 150, rgb(0xffd28a, .75f), rgb(0xffd28a, 0));
    painter.rect(Rect::around(middle, {width + 8, height + 8}), dark, 44);
    painter.rect(Rect::around(middle, {width, height}), {mix(paper, GLOW, .55f), paper}, 40);
    for (int i = -2; i <= 2; ++i)
        painter.line(middle + Vec2{-width / 2 + 4, float(i) * height * .17f},
                     middle + Vec2{width / 2 - 4, float(i) * height * .17f}, 2,
                     dark.with_alpha(.35f));
    paint_star(painter, middle, 32, GLOW.with_alpha(.95f));
    for (const float side : {-1.f, 1.f})
        painter.rect(Rect::around(middle + Vec2{0, side * height / 2}, {width * .56f, 13}), dark,
                     4);
    painter.line(middle + Vec2{0, height / 2}, middle + Vec2{0, height / 2 + 34}, 5, rgb(0xe9b949));
}

} // namespace

void paint_stand_in(Painter& painter, const Rect& area, const CardDef& card, float radius)
{
    Variety variety(card);
    // The first draw tints the class colour, so that cards of one class differ. Above 0 it leans
    // to violet, else to orange: .1 mixes in 20 percent, and the limit is 24.
    const float turn = variety.between(-.12f, .12f);
    Color main = class_color(card.class_id);
    main = turn > 0 ? mix(main, rgb(0x8a5cff), turn * 2) : mix(main, rgb(0xffa040), -turn * 2);

    painter.rect(area, mix(main, NIGHT, .5f), radius);
    painter.save();
    painter.clip(area.shrunk(1));
    // The larger ratio leaves no bare strip, and the clip cuts what hangs over. An area of 150 by
    // 140 gets .5, so the scene is 150 by 210 and loses 35 above and below.
    const float scale = std::max(area.w / CANVAS.x, area.h / CANVAS.y);
    // The move is in the area's units and so has to come before the scaling. It lays the middle of
    // the canvas on the middle of the area.
    painter.move(area.center() - CANVAS * (scale / 2));
    painter.scale({scale, scale});
    paint_sky(painter, main, variety);
    paint_hills(painter, main, variety);
    if (card.type == CardType::MONSTER)
        paint_spirit(painter, main, variety);
    else if (card.type == CardType::SPELL)
        paint_spell(painter, main, variety);
    else
        paint_object(painter, main, variety);
    for (int i = 0; i < 9; ++i) {
        const Vec2 mote{variety.between(12, 288), variety.between(170, 400)};
        painter.glow(mote, variety.between(4, 9), rgb(0xffe08a, .9f), rgb(0xffe08a, 0));
    }
    // Ends the clip, the move and the scale together, or they would go on to whatever is painted
    // next.
    painter.restore();
}

} // namespace ui
