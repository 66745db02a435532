#pragma once

#include "battle/battle_core.h"

namespace battle {

/// What effects do to cards outside the board.
class CardActions {
public:
    explicit CardActions(BattleCore& core) : core_(core) {}

    void run(const QueuedEffect& queued, EffectContext& context);
    void spend_all_ap();
    bool matches_filter(CardCopyId copy, CardFilter filter, TagId tag) const;

private:
    BattleCore& core_;
};

} // namespace battle
