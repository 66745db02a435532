/*
 * Paints the desk and the open binder in a fixed frame of 1280 × 720, and the light on films and
 * glass. The slanted surfaces are tables of four corners: point_in turns a share of such a shape
 * into a place, and both the picture mesh and the woven cloth are built on it. DeskArt repaints
 * from the things and the pointed place it last received. What is painted later covers what came
 * before, so the order inside each draw matters.
 */
#include "ui/home/desk_art.h"

#include "kit/drawing/painter.h"
#include "ui/look/picture_edges.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

using Quad = std::array<Vec2, 4>; // top left, top right, bottom right, bottom left

constexpr Vec2 FRAME{1280, 720};
constexpr Color HOVER{1, .85f, .3f}, BACK{.12f, .16f, .36f};
// Indexed by the value of DeskThing, so the rows must stand in the order of the enum: the fourth,
// at {30, 200}, belongs to CUP. COUNT has no row.
constexpr Rect PLACES[]{{785, 92, 198, 238}, {1010, 92, 199, 238}, {150, 0, 580, 330},
                        {30, 200, 210, 395}, {265, 350, 750, 292}, {1045, 428, 222, 238}};

// The near edge is 733 wide and the far one 595, which makes the mat seem to lie flat.
constexpr Quad MAT{{{343, 361}, {938, 361}, {1006, 622}, {273, 622}}};
constexpr Quad DECK{{{1057, 436}, {1222, 436}, {1255, 616}, {1078, 617}}};
// Four pockets of the left page come first, then four of the right, each page row by row.
// BinderArt::pocket_place counts the same way, and the two must agree. Negative heights lie above
// the frame's upper edge.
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

// Goes along the upper and lower edges by share.x, then between those two points by share.y. The
// middle of MAT, {.5, .5}, lies between (640.5, 361) and (639.5, 622), at (640, 491.5). Shares
// outside 0 to 1 leave the shape.
Vec2 point_in(const Quad& quad, Vec2 share)
{
    const Vec2 top = quad[0] + (quad[1] - quad[0]) * share.x;
    const Vec2 bottom = quad[3] + (quad[2] - quad[3]) * share.x;
    return top + (bottom - top) * share.y;
}

/// Cut evenly at two sides, so that it fills the shape undistorted.
void lay(Painter& painter, const Texture& picture, const Quad& quad)
{
    // 16 cells need 17 corners a side, so STEP leads from a corner to the one below it. Just two
    // triangles would show a kink along the diagonal of a slanted shape. The 289 corners fit the
    // 16-bit indices.
    constexpr int CELLS = 16, STEP = CELLS + 1;
    // Width to height of the shape, from the sums of opposite sides. MAT comes to about 2.46; a
    // 16:9 picture, at 1.78, is then too tall and loses about 14% at the top and as much at the
    // bottom. At most one part of cut is above zero.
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
            // The last row and column only close the cells before them; a cell begun there would
            // point past the grid.
            if (row == CELLS || column == CELLS)
                continue;
            // Two triangles that share the diagonal from top left to bottom right: 0, 1, 18 and 0,
            // 18, 17 for the first cell.
            for (const int corner : {0, 1, STEP + 1, 0, STEP + 1, STEP})
                triangles.push_back(uint16_t(row * STEP + column + corner));
        }
    painter.mesh(picture, corners, triangles);
}

void outline(Painter& painter, const Quad& quad)
{
    painter.polyline(quad, {.width = 3, .color = BLACK, .closed = true});
}

/// A plain mat: waves woven into the cloth, and its fields.
void draw_cloth(Painter& painter, const Quad& mat, const Color& cloth)
{
    painter.polygon(mat, cloth);
    constexpr int ROWS = 15, COLUMNS = 22, STEPS = 10;
    // Odd rows are shifted by half a column, so that the arcs interlock. Column 22 is included to
    // fill the right edge of the even rows.
    for (int row = 1; row <= ROWS; ++row)
        for (int column = 0; column <= COLUMNS; ++column)
            for (const float radius : {.5f, .28f}) {
                std::array<Vec2, STEPS + 1> wave;
                for (int i = 0; i <= STEPS; ++i) {
                    // Half a circle from left to right, in units of columns and rows: with radius
                    // .5 it spans one column and rises one row.
                    const float angle = float(M_PI) * float(i) / STEPS;
                    const float x = float(column) + (row % 2 ? .5f : 0) - std::cos(angle) * radius;
                    const float y = float(row) - std::sin(angle) * radius * 2;
                    // Arcs that reach past the mat are pressed onto its edge. In column 0 of an
                    // even row the larger one starts at x = -.5, which becomes 0.
                    wave[size_t(i)] = point_in(
                        mat, {std::clamp(x / COLUMNS, 0.f, 1.f), std::clamp(y / ROWS, 0.f, 1.f)});
                }
                painter.polyline(wave,
                                 {.width = 1.5f, .color = cloth.lightened(.3f).with_alpha(.35f)});
            }
    for (int row = 0; row < 2; ++row)
        for (int column = 0; column < 5; ++column) {
            const float left = .1f + .165f * float(column), top = .14f + .4f * float(row);
            const Vec2 field[] = {point_in(mat, {left, top}), point_in(mat, {left + .13f, top}),
                                  point_in(mat, {left + .13f, top + .32f}),
                                  point_in(mat, {left, top + .32f})};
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
    // The pointer may report the same thing again; only a change is worth a repaint.
    if (pointed_ != thing) {
        pointed_ = thing;
        redraw();
    }
    return *this;
}

Rect DeskArt::place_of(DeskThing thing)
{
    // COUNT must not be asked for, as it would read past the table.
    return PLACES[size_t(thing)];
}

Rect DeskArt::photo_place(int stand)
{
    return stand == 0 ? Rect{829, 137, 111, 147} : Rect{1053, 135, 111, 147};
}

void DeskArt::draw(Painter& painter)
{
    const Texture desk = Texture::load("assets/ui/prepare/background.png");
    draw_beyond(painter, desk, {0, 0, FRAME.x, FRAME.y});
    painter.picture(desk, {0, 0, FRAME.x, FRAME.y});
    // A pocket without a picture is skipped, and the background shows there as it is.
    for (int i = 0; i < POCKETS; ++i)
        if (const Texture& card = things_.binder[size_t(i)]) {
            lay(painter, card, POCKET_CORNERS[i]);
            painter.polygon(POCKET_CORNERS[i], WHITE.with_alpha(.12f));
            outline(painter, POCKET_CORNERS[i]);
        }
    // As large as the whole frame and painted after the cards, so that the cup stays in front of
    // them.
    painter.picture(Texture::load("assets/ui/prepare/pen_cup.png"), {0, 0, FRAME.x, FRAME.y});

    if (things_.playmat) {
        lay(painter, things_.playmat, MAT);
    } else {
        draw_cloth(painter, MAT, things_.playmat_color);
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

void PlainMat::draw(Painter& painter)
{
    const Vec2 all = size();
    draw_cloth(painter, {{{0, 0}, {all.x, 0}, all, {0, all.y}}}, cloth_);
}

// ---- The open binder

Rect BinderArt::pocket_place(int pocket)
{
    // Takes 0 to 7. Pocket 6 is on the second page, in its first column and second row: {704, 342,
    // 176, 262}.
    constexpr float PAGES[] = {204, 704}, COLUMN = 196, TOP = 60, ROW = 282;
    const int at = pocket % 4;
    return {PAGES[pocket / 4] + COLUMN * float(at % 2), TOP + ROW * float(at / 2), 176, 262};
}

void BinderArt::draw(Painter& painter)
{
    painter.picture(Texture::load("assets/ui/prepare/binder.png"), {0, 0, FRAME.x, FRAME.y});
}

void PocketFilm::draw(Painter& painter)
{
    const float w = size().x, h = size().y;
    if (empty_) { // there is room for a card
        const Vec2 middle{w / 2, h / 2};
        std::array<Vec2, 48> ring;
        for (size_t i = 0; i < ring.size(); ++i) {
            const float angle = float(i) * 2 * float(M_PI) / float(ring.size());
            ring[i] = middle + Vec2{std::cos(angle), std::sin(angle)} * 31;
        }
        painter.polyline(
            ring,
            {.width = 3, .color = rgb(0xc99a3a, .8f), .closed = true, .dash = 7, .dash_gap = 5});
        const Rect bars[] = {Rect::around(middle, {31, 8}), Rect::around(middle, {8, 31})};
        // Both dark bars come before both golden ones; bar by bar, the dark rim of the second
        // would cut through the first.
        for (const Rect& bar : bars)
            painter.rect(bar.grown(2), rgb(0x8a5a14), 2);
        for (const Rect& bar : bars)
            painter.rect(bar, rgb(0xf0bd3a));
    }
    painter.line({5, 14}, {w - 5, 14}, 2, WHITE.with_alpha(.75f));
    // Fainter over a card, so that its picture stays clear.
    const Color light = WHITE.with_alpha(empty_ ? .3f : .13f);
    const Vec2 broad[] = {
        {.55f * w, h - 2}, {w - 2, .58f * h}, {w - 2, .76f * h}, {.74f * w, h - 2}};
    const Vec2 narrow[] = {
        {.83f * w, h - 2}, {w - 2, .84f * h}, {w - 2, .89f * h}, {.88f * w, h - 2}};
    painter.polygon(broad, light);
    painter.polygon(narrow, light);
}

void PhotoGlass::draw(Painter& painter)
{
    const float w = size().x, h = size().y;
    // The corners are shares of the control's own size, so the bands run from the top to the right
    // edge at any size.
    const Vec2 broad[] = {{0, 0}, {.22f * w, 0}, {w, .62f * h}, {w, .82f * h}};
    const Vec2 narrow[] = {{.42f * w, 0}, {.55f * w, 0}, {w, .35f * h}, {w, .47f * h}};
    painter.polygon(broad, WHITE.with_alpha(.22f));
    painter.polygon(narrow, WHITE.with_alpha(.22f));
}

} // namespace ui
