/*
 * Takes an aim or a clear and changes nothing for either.
 */
#include "ui/battle/targeting.h"

namespace ui {

void Targeting::aim(const std::optional<battle::BattleCommand>&)
{
}

void Targeting::clear()
{
}

} // namespace ui
