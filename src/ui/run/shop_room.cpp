/*
 * Draws the backdrop of a shop: a painted room or a wall of two tones, two shelf boards, and as a
 * control of its own the counter. The shop's type picks the colours through `look_of`. The room is
 * drawn in the units of the 1280 × 720 sheet, scaled and centred, so the shelves keep their place
 * on it in a window of another shape.
 */
#include "ui/run/shop_room.h"

#include "kit/kit.h"
#include "ui/look/palette.h"

#include <algorithm>

namespace ui {

using namespace kit;

struct ShopRoom::Look {
    const char* type;
    Fill wall; // where its picture is missing
    Color wood;
};

namespace {

constexpr Vec2 FRAME{1280, 720};
constexpr float COUNTER_TOP = 548;
constexpr float SHELVES[] = {330, 590};
constexpr float SHELF_END = 752;

void draw_board(Painter& painter, const Rect& board, const Color& wood)
{
    painter.shadow(board, 3, {SHADOW, {0, 8}, 8});
    painter.rect(board, {wood.lightened(.12f), wood.darkened(.25f)}, 3);
    painter.rect({board.x, board.y, board.w, 2}, wood.lightened(.35f).with_alpha(.7f));
}

} // namespace

// An unknown type gets the first look. The table is static, so the reference a room keeps stays
// valid.
const ShopRoom::Look& ShopRoom::look_of(const std::string& type)
{
    static const Look LOOKS[] = {
        {"curio", {rgb(0x43264a), rgb(0x2a1a38)}, rgb(0x9a5c38)},
        {"hunter", {rgb(0x24403c), rgb(0x16262c)}, rgb(0x7c5636)},
        {"stamp", {rgb(0x4e2230), rgb(0x2c1424)}, rgb(0x6e3a34)},
        {"press", {rgb(0x2a3462), rgb(0x1a1e42)}, rgb(0x8a6a48)},
        {"legend", {rgb(0x241a48), rgb(0x0e0c26)}, rgb(0x4e3a78)},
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
    // The whole window in sheet units: 1600 × 720 has a scale of 1 and gives a rect from -160,
    // 1600 wide.
    const Rect all{-corner.x / scale, -corner.y / scale, size().x / scale, size().y / scale};
    if (painted_) {
        // Fills the window undistorted and lets the rest jut out: in that window 1.25 makes the
        // picture 1600 × 900, starting at -90.
        const float cover = std::max(all.w / FRAME.x, all.h / FRAME.y);
        const Vec2 shown = FRAME * cover;
        painter.picture(painted_,
                        {(FRAME.x - shown.x) / 2, (FRAME.y - shown.y) / 2, shown.x, shown.y});
    } else
        painter.rect(all, look_.wall);
    for (const float top : SHELVES)
        draw_board(painter, {all.x, top, SHELF_END - all.x, 15}, look_.wood);
    painter.restore();
}

ShopRoom::Counter::Counter(const std::string& type) : wood_(look_of(type).wood) {}

void ShopRoom::Counter::draw(Painter& painter)
{
    // Wider than the sheet, for windows that are.
    const Rect front{760, COUNTER_TOP + 22, 1400, 700};
    // The left edge slants out to 690. The board comes afterwards and covers the topmost 2 units.
    painter.polygon(std::vector<Vec2>{{760, front.y}, {2160, front.y}, {2160, 1300}, {690, 1300}},
                    std::vector<Color>{wood_.darkened(.42f), wood_.darkened(.42f),
                                       wood_.darkened(.68f), wood_.darkened(.68f)});
    draw_board(painter, {748, COUNTER_TOP, 1412, 24}, wood_.lightened(.1f));
}

} // namespace ui
