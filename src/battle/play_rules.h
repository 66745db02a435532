#pragma once

#include "battle/battle_core.h"
#include "battle/command.h"

namespace battle {

/// Playing a card from the hand: may it be played, what does it cost, what happens.
class PlayRules {
public:
    explicit PlayRules(BattleCore& core) : core_(core) {}

    CommandError validate(const BattleCommand& command);
    CommandError play_cost_error(int hand_index);
    int card_cost(const CardDef& card, CardCopyId copy = NO_CARD);
    int count_weapons(const CardList& cards) const;
    int count_tag(const CardList& cards, TagId tag) const;
    /// Whom the card would devour, or trade places with, in that column.
    UnitId devour_target(CardCopyId copy, int column);
    UnitId change_target(CardCopyId copy, int column);
    void play(const BattleCommand& command);

private:
    BattleCore& core_;
};

} // namespace battle
