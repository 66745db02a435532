#pragma once

#include "battle/state/battle_core.h"
#include "battle/state/command.h"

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
    CardList would_exile(CardCopyId copy) const;
    UnitId change_target(CardCopyId copy, int column);
    void play(const BattleCommand& command);

private:
    /// What a devoured or exchanged unit leaves to the one that takes its place.
    struct Legacy {
        int atk = 0;
        int hp = 0;
    };

    CommandError validate_aim(const CardDef& card, const BattleCommand& command);
    CommandError validate_cell(CardCopyId copy, int column);
    KeywordMap keywords_of(CardCopyId copy) const;

    bool devour(UnitId eaten, CardCopyId copy, int column);
    void count_play(const CardDef& card);
    int pay(const CardDef& card, CardCopyId copy, int price_cap);
    void pay_for_marks(const CardCopy& copy);

    void play_spell(CardCopyId copy, const BattleCommand& command, int hand_index);
    void play_unit(CardCopyId copy, int column, const Legacy* devoured);
    void queue_cast(const CardCopy& copy, int mode, ContextId context, bool again);
    void queue_replay(const BattleUnit& unit, bool first_card);
    void queue_play_keywords(const CardDef& card, const KeywordMap& keywords);
    void queue_builtin(KeywordId keyword, UnitId source, ContextId context, int value = 1);
    void fire_card_played(const CardDef& card, UnitId unit);
    void return_unit_to_hand(BattleUnit& unit);

    BattleCore& core_;
};

} // namespace battle
