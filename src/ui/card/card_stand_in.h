#pragma once

#include "battle/card_def.h"
#include "kit/painter.h"

namespace ui {

/// The picture of a card that nobody has painted yet: a scene in the colours of its class, with the
/// sign of its type.
void paint_stand_in(kit::Painter& painter, const kit::Rect& area, const battle::CardDef& card,
                    float radius);

} // namespace ui
