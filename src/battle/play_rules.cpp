#include "battle/play_rules.h"

namespace battle {

CommandError PlayRules::validate(const BattleCommand&)
{
    return {};
}

CommandError PlayRules::play_cost_error(int)
{
    return {};
}

int PlayRules::card_cost(const CardDef&, CardCopyId)
{
    return {};
}

int PlayRules::count_weapons(const CardList&) const
{
    return {};
}

int PlayRules::count_tag(const CardList&, TagId) const
{
    return {};
}

UnitId PlayRules::devour_target(CardCopyId, int)
{
    return NO_UNIT;
}

UnitId PlayRules::change_target(CardCopyId, int)
{
    return NO_UNIT;
}

void PlayRules::play(const BattleCommand&)
{
}

} // namespace battle
