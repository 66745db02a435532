/*
 * Turns what an event speaks of into a control or a point on the canvas. A unit's record is looked
 * up in the session's log, and its row and column there lead to the cell; a hero leads to a health
 * bar.
 */
#include "ui/battle/events/event_places.h"

#include "ui/battle/board/slot_view.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/battle/header/player_side.h"
#include "ui/look/hp_bar.h"

namespace ui {

using namespace battle;

SlotView* EventPlaces::slot(UnitRecord record) const
{
    const UnitInfo* unit = room_.session->log().unit(record);
    return unit ? room_.slot(unit->row, unit->column) : nullptr;
}

HpBar& EventPlaces::bar(Side hero) const
{
    return hero == Side::PLAYER ? room_.widgets.side->bar() : room_.widgets.enemy->bar();
}

kit::Control* EventPlaces::control(const EventTarget& target) const
{
    if (target.kind == EventTarget::Kind::HERO)
        return &bar(target.owner);
    return slot(target.unit);
}

std::optional<kit::Vec2> EventPlaces::center(const EventTarget& target) const
{
    // A unit without a cell gives an empty optional here, so callers must check before they place
    // anything.
    const kit::Control* found = control(target);
    return found ? std::optional(found->canvas_center()) : std::nullopt;
}

kit::Vec2 EventPlaces::above_hand() const
{
    return room_.widgets.hand->fan().canvas_center() - kit::Vec2{200, 190};
}

} // namespace ui
