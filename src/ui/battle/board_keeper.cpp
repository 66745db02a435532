/*
 * Fills the board's cells from the room's view and translates canvas points back into cells. A
 * refresh builds each cell anew from the unit that stands in it, so nothing is remembered between
 * two calls.
 */
#include "ui/battle/board_keeper.h"

#include "ui/battle/board_grid.h"
#include "ui/battle/hero_drop_zone.h"
#include "ui/battle/slot_view.h"
#include "ui/card/card_cloth.h"

namespace ui {

using namespace kit;

void BoardKeeper::refresh()
{
    for (SlotView* slot : room_.widgets.slots)
        refresh_slot(*slot);
}

void BoardKeeper::refresh_slot(SlotView& slot)
{
    const DropCell cell = slot.cell();
    const ViewUnit* unit = room_.view.unit_at(cell.row, cell.column);
    const Color cloths[] = {ENEMY_BACK_CLOTH, ENEMY_FRONT_CLOTH, OWN_CLOTH};
    // The row is the index: 0 and 1 are the enemy's back and front, 2 is the player's own, so a
    // slot's row must stay within 0 to 2.
    const Color cloth = cloths[cell.row];
    if (!unit) {
        slot.face().show_empty();
        slot.look(cloth.with_alpha(.35f), cloth.lightened(.2f).with_alpha(.5f));
        return;
    }
    CardInfo info;
    info.card = unit->card;
    info.atk = unit->card->type == battle::CardType::MONSTER ? unit->atk : CardInfo::HIDDEN;
    // A unit struck down to -3 shows 0.
    info.hp = std::max(0, unit->hp);
    info.marks = unit->abilities;
    info.keywords = unit->keywords;
    info.evolved = unit->evolved;
    slot.face().show_card(std::move(info));
    slot.look(cloth, cloth.lightened(.35f));
}

void BoardKeeper::refresh_arrows() {}
void BoardKeeper::update_hints() {}

Rect BoardKeeper::rows_rect(int first_row, int last_row) const
{
    const BoardGrid& board = *room_.widgets.board;
    const Rect first = board.row_rect(first_row), last = board.row_rect(last_row);
    // From the top of the first row to the bottom of the last, over the board's full width; the
    // first row must be the upper one, or the height comes out wrong.
    return board.to_canvas().bounds({0, first.y, board.size().x, last.y + last.h - first.y});
}

DropCell BoardKeeper::cell_at(Vec2 point) const
{
    for (const SlotView* slot : room_.widgets.slots)
        if (slot->contains(point))
            return slot->cell();
    if (room_.widgets.enemy_zone->contains(point))
        return {HERO_ROW, 0};
    return {};
}

} // namespace ui
