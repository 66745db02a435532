/*
 * Adds the AP panel, the graveyard and the restore, evolve and end-turn buttons in that order,
 * letting the AP panel alone expand sideways.
 */
#include "ui/battle/header/action_row.h"

#include "ui/battle/hand/ap_panel.h"
#include "ui/battle/hand/grave_view.h"
#include "ui/battle/header/end_turn_button.h"
#include "ui/battle/header/evolve_button.h"
#include "ui/battle/header/restore_button.h"

namespace ui {

ActionRow::ActionRow()
    : Fluent(8), ap_(add<ApPanel>().expand_x()), grave_(add<GraveView>().min_width(150)),
      restore_(add<RestoreButton>()), evolve_(add<EvolveButton>()), end_turn_(add<EndTurnButton>())
{
}

} // namespace ui
