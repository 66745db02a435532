#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// Hand, deck, graveyard and exile, and the AP that cards are paid with.
class PileRules {
public:
    explicit PileRules(BattleCore& core) : core_(core) {}

    /// The card as it is on this floor; null for an id that the data lacks.
    const CardDef* player_card(CardId id) const;
    /// A full hand sends the card to the graveyard and gives false.
    bool add_to_hand(CardCopyId copy, DrawReason reason, Pile from = Pile::NONE);
    /// `weapon_cost` above -1 sets what drawn weapons cost from now on.
    void draw_cards(int count, DrawReason reason, int weapon_cost = -1);
    /// Changes what this copy costs from now on.
    void change_cost(CardCopy& copy, int change);
    /// Queues the effects that a card outside the board has for a moment, each with its own
    /// context.
    void fire_card(CardCopyId copy, Trigger trigger, Pile from = Pile::NONE);
    void fatigue();
    int next_fatigue_damage() const;
    bool try_recycle_discard();
    void exile_card(CardCopyId copy, Pile from, bool eaten = false);
    void return_cards_turn_start();
    void change_ap(int delta, ApReason reason);
    void set_ap_boost(int value);
    int item_ap_boost() const;

    /// The opening hand's steps.
    void put_on_deck_top(const std::vector<std::string>& card_ids);
    CardCopyId take_from_deck(std::string_view card_id);
    CardList take_revelation_cards();

private:
    BattleCore& core_;
};

} // namespace battle
