/*
 * Defines the begin, update and end of a drag.
 */
#include "ui/battle/hand_drag.h"

namespace ui {

void HandDrag::begin(int)
{
}

void HandDrag::update()
{
}

void HandDrag::end()
{
}

} // namespace ui
