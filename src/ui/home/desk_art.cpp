#include "ui/home/desk_art.h"

#include "kit/drawing/painter.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

using Quad = std::array<Vec2, 4>; // top left, top right, bottom right, bottom left

constexpr Vec2 FRAME{1280, 720};
constexpr Color HOVER{1, .85f, .3f}, BACK{.12f, .16f, .36f};
constexpr Rect PLACES[]{{785, 92, 198, 238}, {1010, 92, 199, 238}, {150, 0, 580, 330},
                        {30, 200, 210, 395}, {265, 350, 750, 292}, {1045, 428, 222, 238}};

constexpr Quad MAT{{{343, 361}, {938, 361}, {1006, 622}, {273, 622}}};
constexpr Quad DECK{{{1057, 436}, {1222, 436}, {1255, 616}, {1078, 617}}};
constexpr Quad POCKET_CORNERS[DeskArt::POCKETS]{
    {{{174, -29}, {280, -62}, {280, 98}, {174, 131}}},
    {{{298, -61}, {400, -93}, {400, 67}, {298, 99}}},
    {{{171, 159}, {279, 133}, {278, 284}, {172, 312}}},
    {{{293, 127}, {398, 102}, {400, 252}, {293, 288}}},
    {{{467, -91}, {572, -58}, {572, 102}, {467, 69}}},
    {{{587, -60}, {694, -26}, {694, 134}, {587, 100}}},
    {{{469, 104}, {574, 129}, {574, 290}, {467, 254}}},
    {{{589, 135}, {696, 161}, {691, 316}, {589, 285}}},
};

Vec2 point_in(const Quad& quad, Vec2 share)
{
    const Vec2 top = quad[0] + (quad[1] - quad[0]) * share.x;
    const Vec2 bottom = quad[3] + (quad[2] - quad[3]) * share.x;
    return top + (bottom - top) * share.y;
}

/// Cut evenly at two sides, so that it fills the shape undistorted.
void lay(Painter& painter, const Texture& picture, const Quad& quad)
{
    constexpr int CELLS = 16, STEP = CELLS + 1;
    const float shape = ((quad[1] - quad[0]).length() + (quad[2] - quad[3]).length()) /
                        ((quad[3] - quad[0]).length() + (quad[2] - quad[1]).length());
    const float own = picture.size().x / picture.size().y;
    const Vec2 cut{std::max(0.f, 1 - shape / own) / 2, std::max(0.f, 1 - own / shape) / 2};

    std::vector<Painter::MeshCorner> corners;
    std::vector<uint16_t> triangles;
    for (int row = 0; row <= CELLS; ++row)
        for (int column = 0; column <= CELLS; ++column) {
            const Vec2 share = Vec2{float(column), float(row)} / float(CELLS);
            corners.push_back({point_in(quad, share), cut + share * (Vec2{1, 1} - cut * 2), WHITE});
            if (row == CELLS || column == CELLS)
                continue;
            for (const int corner : {0, 1, STEP + 1, 0, STEP + 1, STEP})
                triangles.push_back(uint16_t(row * STEP + column + corner));
        }
    painter.mesh(picture, corners, triangles);
}

void outline(Painter& painter, const Quad& quad)
{
    painter.polyline(quad, {.width = 3, .color = BLACK, .closed = true});
}

/// The fields of a plain mat.
void draw_fields(Painter& painter)
{
    for (int row = 0; row < 2; ++row)
        for (int column = 0; column < 5; ++column) {
            const float left = .1f + .165f * float(column), top = .14f + .4f * float(row);
            const Vec2 field[] = {point_in(MAT, {left, top}), point_in(MAT, {left + .13f, top}),
                                  point_in(MAT, {left + .13f, top + .32f}),
                                  point_in(MAT, {left, top + .32f})};
            painter.polyline(field,
                             {.width = 2, .color = Color{.55f, .85f, .75f, .45f}, .closed = true});
        }
}

} // namespace

// ---- The desk

DeskArt& DeskArt::show_things(Things things)
{
    things_ = std::move(things);
    redraw();
    return *this;
}

DeskArt& DeskArt::point_at(std::optional<DeskThing> thing)
{
    if (pointed_ != thing) {
        pointed_ = thing;
        redraw();
    }
    return *this;
}

Rect DeskArt::place_of(DeskThing thing)
{
    return PLACES[size_t(thing)];
}

Rect DeskArt::photo_place(int stand)
{
    return stand == 0 ? Rect{829, 137, 111, 147} : Rect{1053, 135, 111, 147};
}

void DeskArt::draw(Painter& painter)
{
    painter.clip({0, 0, FRAME.x, FRAME.y});
    painter.picture(Texture::load("assets/ui/prepare/background.png"), {0, 0, FRAME.x, FRAME.y});
    for (int i = 0; i < POCKETS; ++i)
        if (const Texture& card = things_.binder[size_t(i)]) {
            lay(painter, card, POCKET_CORNERS[i]);
            painter.polygon(POCKET_CORNERS[i], WHITE.with_alpha(.12f));
            outline(painter, POCKET_CORNERS[i]);
        }
    painter.picture(Texture::load("assets/ui/prepare/pen_cup.png"), {0, 0, FRAME.x, FRAME.y});

    if (things_.playmat) {
        lay(painter, things_.playmat, MAT);
    } else {
        painter.polygon(MAT, things_.playmat_color);
        draw_fields(painter);
    }
    outline(painter, MAT);

    if (things_.sleeve) {
        lay(painter, things_.sleeve, DECK);
    } else {
        painter.polygon(DECK, BACK);
        painter.text("★", point_in(DECK, {.5f, .5f}) + Vec2{-22, 20}, {.size = 56, .color = HOVER});
    }
    outline(painter, DECK);

    if (pointed_) {
        Box box;
        box.fill = HOVER.with_alpha(.08f);
        box.border = 4;
        box.border_color = HOVER;
        box.radius = 18;
        painter.box(box, place_of(*pointed_).grown(4));
    }
}

// ---- The open binder

Rect BinderArt::pocket_place(int pocket)
{
    constexpr float SPINE = 46, GAP = 24;
    constexpr Vec2 SIZE{160, 236};
    const float page_width = (COVER.w - SPINE) / 2;
    const Vec2 margin = (Vec2{page_width, COVER.h} - SIZE * 2 - Vec2{GAP, GAP}) / 2;
    const int page = pocket / 4, at = pocket % 4;
    return {std::round(COVER.x + float(page) * (page_width + SPINE) + margin.x +
                       float(at % 2) * (SIZE.x + GAP)),
            std::round(COVER.y + margin.y + float(at / 2) * (SIZE.y + GAP)), SIZE.x, SIZE.y};
}

void BinderArt::draw(Painter& painter)
{
    constexpr float SPINE = 46;
    const float middle = COVER.x + COVER.w / 2;
    painter.rect({COVER.x + 8, COVER.y + 10, COVER.w, COVER.h}, BLACK.with_alpha(.35f));
    painter.rect(COVER, Color{.39f, .38f, .58f});
    painter.rect({middle - SPINE / 2, COVER.y, SPINE, COVER.h}, Color{.6f, .6f, .6f});
    for (const float at : {.2f, .5f, .8f}) {
        const Rect ring{middle - SPINE / 2 - 6, COVER.y + COVER.h * at - 9, SPINE + 12, 18};
        painter.rect(ring, Color{.78f, .78f, .8f});
        painter.frame(ring, 2, Color{.3f, .3f, .34f});
    }
    painter.frame(COVER, 3, Color{.12f, .12f, .2f});
}

void PocketFilm::draw(Painter& painter)
{
    const float w = size().x, h = size().y;
    painter.rect(area(), WHITE.with_alpha(.06f));
    painter.line({6, 16}, {w - 6, 16}, 2, WHITE.with_alpha(.5f));
    const Vec2 light[] = {{.55f * w, h}, {.75f * w, h}, {w, .7f * h}, {w, .5f * h}};
    painter.polygon(light, WHITE.with_alpha(.12f));
}

void PhotoGlass::draw(Painter& painter)
{
    const float w = size().x, h = size().y;
    const Vec2 broad[] = {{0, 0}, {.22f * w, 0}, {w, .62f * h}, {w, .82f * h}};
    const Vec2 narrow[] = {{.42f * w, 0}, {.55f * w, 0}, {w, .35f * h}, {w, .47f * h}};
    painter.polygon(broad, WHITE.with_alpha(.22f));
    painter.polygon(narrow, WHITE.with_alpha(.22f));
}

} // namespace ui
