/*
 * Calls on the piles, the hand and the action points change nothing, and their results say so:
 * null, false, 0, NO_CARD or an empty list.
 */
#include "battle/pile_rules.h"

namespace battle {

// Null for any id, so a caller must check before it reads the definition.
const CardDef* PileRules::player_card(CardId) const
{
    return {};
}

void PileRules::shuffle(CardList&)
{
}

bool PileRules::add_to_hand(CardCopyId, DrawReason, Pile)
{
    return {};
}

void PileRules::draw_cards(int, DrawReason, int)
{
}

void PileRules::fire_card_drawn(CardCopyId)
{
}

void PileRules::fatigue()
{
}

int PileRules::next_fatigue_damage() const
{
    return {};
}

bool PileRules::try_recycle_discard()
{
    return {};
}

void PileRules::exile_card(CardCopyId, Pile, bool)
{
}

void PileRules::return_cards_turn_start()
{
}

void PileRules::change_ap(int, ApReason)
{
}

void PileRules::set_ap_boost(int)
{
}

int PileRules::item_ap_boost() const
{
    return {};
}

void PileRules::put_on_deck_top(const std::vector<CardId>&)
{
}

// NO_CARD means that no copy left the deck.
CardCopyId PileRules::take_from_deck(CardId)
{
    return NO_CARD;
}

CardList PileRules::take_revelation_cards()
{
    return {};
}

} // namespace battle
