/*
 * Puts the energy view and the deck into one row, then adds the fan as a sibling of that row.
 */
#include "ui/battle/hand/hand_zone.h"

#include "ui/battle/hand/deck_view.h"
#include "ui/battle/hand/energy_zone_view.h"
#include "ui/battle/hand/hand_fan.h"

namespace ui {

using namespace kit;

HandZone::HandZone()
    : row_(add<Row>().fill()), energy_(row_.add<EnergyZoneView>().expand_x().shrink_x(BEGIN)),
      deck_(row_.add<DeckView>()), fan_(add<HandFan>().fill({158, 0, 146, 0}))
{
}

} // namespace ui
