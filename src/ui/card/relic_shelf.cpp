/*
 * Lays relics out as a scrolling grid of tiles above a panel of text. A press on a tile only emits
 * its index; the owner answers by calling mark and describe, so the shelf itself remembers no
 * selection. Tiles are made once, in the order of the list, and one index serves for relics and
 * tiles alike.
 */
#include "ui/card/relic_shelf.h"

#include "base/format.h"
#include "battle/data/rarity.h"
#include "kit/widgets/button.h"
#include "kit/widgets/flow.h"
#include "kit/widgets/label.h"
#include "kit/widgets/panel.h"
#include "kit/widgets/scroll_area.h"
#include "ui/card/relic_icon.h"
#include "ui/look/color_code.h"
#include "ui/look/ember_ui.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr Vec2 TILE_SIZE{166, 128};
constexpr float ICON = 72, GAP = 10;
// Six tiles and five gaps take 6 * 166 + 5 * 10 = 1046, which fits into WIDTH. Change tile size,
// gap, columns and WIDTH together.
constexpr int COLUMNS = 6, FEW_ROWS = 2;
constexpr Fill TILE{rgb(0x2c2f4a), rgb(0x20223a)}, CHOSEN{rgb(0x6b4a1c), rgb(0x4a3212)};

Box tile_box(const Color& rarity, bool marked)
{
    Box box;
    box.fill = marked ? CHOSEN : TILE;
    box.radius = 8;
    box.border = marked ? 3 : 1;
    box.border_color = marked ? GOLD : rarity.darkened(.3f);
    box.margin = 6;
    if (marked)
        box.glow = {GOLD.with_alpha(.4f), {}, 14};
    return box;
}

} // namespace

class RelicShelf::Tile : public Fluent<Tile, Button> {
public:
    // Keeps the rarity's color, because mark builds the whole box anew each time.
    explicit Tile(const ShownRelic& shown) : Fluent(""), color_(rarity_tint(shown.relic->rarity))
    {
        min_size(TILE_SIZE).cursor(Cursor::HAND);
        Column& column = add<Column>(2);
        column.align(CENTER).fill(6);
        // The icon would take presses itself, so it ignores the pointer and leaves them to the
        // tile.
        column.add<RelicIcon>(*shown.relic, ICON, shown.uses_left)
            .pointer(Pointer::IGNORE)
            .shrink_x();
        column.add<Label>(shown.relic->relic_name, strong_style(14))
            .wrap(Wrap::PHRASES)
            .ellipsis(2)
            .align(CENTER);
        mark(false);
    }
    void mark(bool on)
    {
        const Box box = tile_box(color_, on);
        look(EmberUi::tile(box, box.lightened(.12f)));
    }

private:
    Color color_;
};

RelicShelf::RelicShelf(std::vector<ShownRelic> relics) : Fluent(10.f), relics_(std::move(relics))
{
    // Rounds up to whole rows and stops at two: 7 relics give (7 + 5) / 6 = 2, and 30 give 5, cut
    // to 2. Beyond that the area scrolls unless it is given more height. Without relics it asks
    // for none.
    const int rows = std::min((count() + COLUMNS - 1) / COLUMNS, FEW_ROWS);
    ScrollArea& area = add<ScrollArea>().expand();
    area.min_height(float(rows) * (TILE_SIZE.y + GAP));
    Flow& tiles = area.add<Flow>(Vec2{GAP, GAP});
    for (int i = 0; i < count(); ++i) {
        Tile& tile = tiles.add<Tile>(relics_[size_t(i)]);
        tile.name(format("relic%d", i));
        // The index is captured by value, as the loop variable is gone by the time of a press.
        tile.pressed.connect(this, [this, i] { pressed.emit(i); });
        tiles_.push_back(&tile);
    }
    Panel& detail = add<Panel>(EmberUi::inset_panel(12));
    detail.min_height(96);
    detail_ = &detail.add<RichText>().style(body_style(18), strong_style(20));
}

// Up to 12 relics, the number that the two rows of minimum height can show.
bool RelicShelf::has_few() const
{
    return count() <= COLUMNS * FEW_ROWS;
}

// Leaves the other tiles as they are, so the caller takes the old mark away first. The index must
// lie within count(), as it is not checked.
void RelicShelf::mark(int index, bool on)
{
    tiles_[size_t(index)]->mark(on);
}

// Builds markup for the overload that takes text: name and rarity on one line in the rarity's
// color, the effect with its remaining uses below.
void RelicShelf::describe(int index)
{
    const ShownRelic& shown = relic(index);
    describe(format("[color=%s][b]%s[/b]  %s[/color]\n%s",
                    color_code(battle::rarity_color(shown.relic->rarity)), shown.relic->relic_name,
                    battle::rarity_name(shown.relic->rarity),
                    shown.relic->display_text(shown.uses_left)));
}

} // namespace ui
