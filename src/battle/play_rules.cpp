/*
 * Counts the cards of a list by weapon or tag through the core's card copies; the calls for
 * validation, cost, targets and play return defaults and change nothing.
 */
#include "battle/play_rules.h"

#include "battle/card_def.h"

#include <algorithm>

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

// Counts copies, not different cards: two copies of one weapon give 2, an empty list 0.
int PlayRules::count_weapons(const CardList& cards) const
{
    return int(std::count_if(cards.begin(), cards.end(),
                             [&](CardCopyId copy) { return core_.card(copy).card->is_weapon(); }));
}

int PlayRules::count_tag(const CardList& cards, TagId tag) const
{
    return int(std::count_if(cards.begin(), cards.end(),
                             [&](CardCopyId copy) { return core_.card(copy).card->has_tag(tag); }));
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
