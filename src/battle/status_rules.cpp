/*
 * Defines the operations on statuses, attack buffs, auras, granted keywords, marks and countdowns
 * with empty bodies. A call returns at once and changes neither its arguments nor the battle, and
 * with void results the caller learns nothing from it.
 */
#include "battle/status_rules.h"

namespace battle {

void StatusRules::apply_status(Target, Status, int)
{
}

void StatusRules::remove_status(BattleUnit&, Status, StatusReason)
{
}

void StatusRules::tick_unit(UnitId)
{
}

void StatusRules::tick_heroes()
{
}

void StatusRules::buff_atk(BattleUnit&, int, int)
{
}

void StatusRules::refresh_auras()
{
}

void StatusRules::grant_keyword(Target, KeywordId, int, int)
{
}

void StatusRules::grant_keyword_hand(const Effect&, int)
{
}

void StatusRules::destroy_marks(BattleUnit&)
{
}

void StatusRules::destroy_hand()
{
}

void StatusRules::tick_awaken()
{
}

void StatusRules::tick_countdowns()
{
}

void StatusRules::tick_buffs()
{
}

void StatusRules::tick_temp_keywords()
{
}

void StatusRules::tick_debuffs()
{
}

} // namespace battle
