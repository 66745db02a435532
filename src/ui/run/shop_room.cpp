#include "ui/run/shop_room.h"

#include "base/random.h"
#include "kit/kit.h"
#include "ui/look/palette.h"

#include <cmath>

namespace ui {

using namespace kit;

struct ShopRoom::Look {
    const char* type;
    Fill wall;
    Color plank;
    Color awning, stripe;
    Color wood;
    Fill sky;
    Color lamp;
    enum { POSTERS, SEALS, PILES, SHEETS, STARS } things;
};

namespace {

constexpr Vec2 FRAME{1280, 720};
constexpr Rect WINDOW{813, 52, 414, 376};
constexpr float COUNTER_TOP = 548;
constexpr float SHELVES[] = {330, 590};
constexpr float SHELF_END = 752;

/// Stands there in the same way each time.
float scattered(int index, float low, float high)
{
    return mix(low, high, float(base::mix_bits(uint64_t(index) + 7) % 1000) / 999);
}

void draw_board(Painter& painter, const Rect& board, const Color& wood)
{
    painter.shadow(board, 3, {SHADOW, {0, 8}, 8});
    painter.rect(board, {wood.lightened(.12f), wood.darkened(.25f)}, 3);
    painter.rect({board.x, board.y, board.w, 2}, wood.lightened(.35f).with_alpha(.7f));
}

} // namespace

const ShopRoom::Look& ShopRoom::look_of(const std::string& type)
{
    static const Look LOOKS[] = {
        {"curio",
         {rgb(0x43264a), rgb(0x2a1a38)},
         rgb(0x5a3a60),
         rgb(0xc8454a),
         rgb(0xe9b949),
         rgb(0x9a5c38),
         {rgb(0x14123c), rgb(0x3a2c5c)},
         rgb(0xffc46a),
         Look::PILES},
        {"hunter",
         {rgb(0x24403c), rgb(0x16262c)},
         rgb(0x35564c),
         rgb(0x3c7a54),
         rgb(0xf0dcae),
         rgb(0x7c5636),
         {rgb(0x0e1c38), rgb(0x24485a)},
         rgb(0xffb45a),
         Look::POSTERS},
        {"stamp",
         {rgb(0x4e2230), rgb(0x2c1424)},
         rgb(0x6a3040),
         rgb(0xb8343c),
         rgb(0xf6e6cc),
         rgb(0x6e3a34),
         {rgb(0x1a1238), rgb(0x54304c)},
         rgb(0xff8a5a),
         Look::SEALS},
        {"press",
         {rgb(0x2a3462), rgb(0x1a1e42)},
         rgb(0x3c4a80),
         rgb(0x3a66b8),
         rgb(0xf2efe4),
         rgb(0x8a6a48),
         {rgb(0x101438), rgb(0x2c3c70)},
         rgb(0xffd88a),
         Look::SHEETS},
        {"legend",
         {rgb(0x241a48), rgb(0x0e0c26)},
         rgb(0x342860),
         rgb(0x6a3c9c),
         rgb(0xc9c4ee),
         rgb(0x4e3a78),
         {rgb(0x08061c), rgb(0x3c2470)},
         rgb(0xc8a0ff),
         Look::STARS},
    };
    for (const Look& look : LOOKS)
        if (look.type == type)
            return look;
    return LOOKS[0];
}

ShopRoom::ShopRoom(const std::string& type, Texture painted)
    : look_(look_of(type)), painted_(std::move(painted))
{
    fill();
}

void ShopRoom::draw(Painter& painter)
{
    const float scale = std::min(size().x / FRAME.x, size().y / FRAME.y);
    const Vec2 corner = (size() - FRAME * scale) / 2;
    painter.save();
    painter.move(corner);
    painter.scale({scale, scale});
    const Rect all{-corner.x / scale, -corner.y / scale, size().x / scale, size().y / scale};
    if (painted_) {
        const float cover = std::max(all.w / FRAME.x, all.h / FRAME.y);
        const Vec2 shown = FRAME * cover;
        painter.picture(painted_,
                        {(FRAME.x - shown.x) / 2, (FRAME.y - shown.y) / 2, shown.x, shown.y});
    } else {
        draw_wall(painter, all);
        draw_window(painter);
        draw_things(painter);
        draw_awning(painter, all);
    }
    for (const float top : SHELVES)
        draw_board(painter, {all.x, top, SHELF_END - all.x, 15}, look_.wood);
    painter.restore();
}

void ShopRoom::draw_wall(Painter& painter, const Rect& all) const
{
    painter.rect(all, look_.wall);
    for (float y = 84; y < all.bottom(); y += 51)
        painter.rect({all.x, y, all.w, 2}, look_.plank.with_alpha(.55f));
    for (const Vec2 lamp : {Vec2{250, 104}, Vec2{540, 96}, Vec2{762, 120}})
        painter.glow(lamp, 190, look_.lamp.with_alpha(.34f), look_.lamp.with_alpha(0));
    painter.gradient({all.x, 430, all.w, all.bottom() - 430},
                     {SHADOW.with_alpha(0), SHADOW.with_alpha(0), SHADOW, SHADOW});
}

void ShopRoom::draw_window(Painter& painter) const
{
    const Rect pane = WINDOW.shrunk(14);
    painter.shadow(WINDOW, 4, {SHADOW, {0, 8}, 14});
    painter.rect(WINDOW, {look_.wood.lightened(.08f), look_.wood.darkened(.3f)}, 4);
    painter.rect(pane, look_.sky);
    painter.save();
    painter.clip(pane);
    const Vec2 moon{pane.right() - 92, pane.y + 92};
    painter.glow(moon, 130, rgb(0xffe9b0, .3f), rgb(0xffe9b0, 0));
    painter.disc(moon, 42, rgb(0xf4e2b4));
    painter.disc(moon + Vec2{-16, -8}, 9, rgb(0xd9c496, .7f));
    painter.disc(moon + Vec2{12, 16}, 6, rgb(0xd9c496, .7f));
    for (int i = 0; i < 26; ++i)
        painter.disc({scattered(i, pane.x, pane.right()), scattered(i + 50, pane.y, pane.y + 190)},
                     scattered(i + 90, .7f, 1.8f), rgb(0xfff3d2, scattered(i + 70, .3f, .9f)));
    for (int hill = 0; hill < 2; ++hill) {
        std::vector<Vec2> points{{pane.x, pane.bottom()}};
        for (int i = 0; i <= 16; ++i) {
            const float x = pane.x + pane.w * float(i) / 16;
            points.push_back({x, pane.bottom() - 96 + float(hill) * 46 -
                                     34 * std::sin(x * .013f + float(hill) * 2) -
                                     12 * std::sin(x * .05f)});
        }
        points.push_back({pane.right(), pane.bottom()});
        painter.polygon(points,
                        mix(look_.sky.bottom, look_.wall.bottom, .45f + .35f * float(hill)));
    }
    painter.restore();
}

void ShopRoom::draw_awning(Painter& painter, const Rect& all) const
{
    constexpr float WIDTH = 80, DEPTH = 38;
    const int first = int(std::floor(all.x / WIDTH));
    for (int i = first; float(i) * WIDTH < all.right(); ++i) {
        const Color color = i % 2 ? look_.stripe : look_.awning;
        const float x = float(i) * WIDTH;
        painter.disc({x + WIDTH / 2, DEPTH - 8}, WIDTH / 2 - 6, color.darkened(.12f));
        painter.rect({x, all.y, WIDTH, DEPTH - all.y}, {color.darkened(.2f), color});
    }
}

/// What only this shop has on its walls.
void ShopRoom::draw_things(Painter& painter) const
{
    const auto sheet = [&](Vec2 at, Vec2 size, float angle, const Color& color,
                           const Color& print) {
        painter.save();
        painter.move(at);
        painter.rotate(angle);
        const Rect paper{-size.x / 2, 0, size.x, size.y};
        painter.shadow(paper, 2, {SHADOW, {0, 4}, 5});
        painter.rect(paper, {color, color.darkened(.14f)}, 2);
        painter.rect({-size.x * .32f, size.y * .16f, size.x * .64f, size.y * .38f}, print);
        for (int line = 0; line < 3; ++line)
            painter.rect({-size.x * .32f, size.y * (.64f + .1f * float(line)),
                          size.x * (line == 2 ? .4f : .64f), 2},
                         print.with_alpha(.7f));
        painter.restore();
    };
    switch (look_.things) {
    case Look::POSTERS:
        for (int i = 0; i < 4; ++i)
            sheet({500 + 72 * float(i), 50 + scattered(i, 0, 10)}, {44, 52},
                  scattered(i + 9, -.09f, .09f), rgb(0xc9b184), rgb(0x5a4632, .8f));
        break;
    case Look::SHEETS:
        painter.line({456, 50}, {806, 62}, 2, rgb(0xd8c8a8, .7f));
        for (int i = 0; i < 6; ++i)
            sheet({486 + 56 * float(i), 52 + 2 * float(i)}, {40, 48}, scattered(i, -.05f, .05f),
                  rgb(0xe8e4d4), i % 2 ? rgb(0x3a66b8, .75f) : rgb(0xc8454a, .7f));
        break;
    case Look::SEALS:
        for (int i = 0; i < 5; ++i) {
            const float x = 490 + 62 * float(i);
            painter.line({x, 30}, {x, 62}, 2, rgb(0xf6e6cc, .5f));
            painter.rect({x - 17, 60, 34, 38}, {rgb(0xd8433f), rgb(0xa02830)}, 5);
            painter.frame({x - 11, 66, 22, 26}, 2, rgb(0xf6e6cc, .85f), 2);
            painter.disc({x, 79}, i % 2 ? 4 : 6, rgb(0xf6e6cc, .85f));
        }
        break;
    case Look::PILES:
        for (int i = 0; i < 7; ++i) {
            const float width = scattered(i, 30, 56), height = scattered(i + 20, 24, 62);
            painter.rect({470 + 46 * float(i), 98 - height, width, height},
                         mix(look_.wall.bottom, look_.wood, scattered(i + 40, .15f, .45f)), 4);
        }
        painter.rect({456, 96, 340, 7}, look_.wood.darkened(.3f), 2);
        break;
    case Look::STARS:
        for (int i = 0; i < 60; ++i)
            painter.disc({scattered(i, 10, 800), scattered(i + 200, 50, 620)},
                         scattered(i + 100, .8f, 2.2f),
                         rgb(0xe8dcff, scattered(i + 300, .15f, .7f)));
        break;
    }
}

ShopRoom::Counter::Counter(const std::string& type) : wood_(look_of(type).wood) {}

void ShopRoom::Counter::draw(Painter& painter)
{
    // Wider than the stage, for windows that are.
    const Rect front{760, COUNTER_TOP + 22, 1400, 700};
    painter.polygon(std::vector<Vec2>{{760, front.y}, {2160, front.y}, {2160, 1300}, {690, 1300}},
                    std::vector<Color>{wood_.darkened(.42f), wood_.darkened(.42f),
                                       wood_.darkened(.68f), wood_.darkened(.68f)});
    draw_board(painter, {748, COUNTER_TOP, 1412, 24}, wood_.lightened(.1f));
}

} // namespace ui
