#pragma once

#include "battle/state/battle_core.h"
#include "battle/state/command.h"

namespace battle {

/// The special move and its gauge, cards turned into AP, and the price of taking a turn back.
class ResourceRules {
public:
    explicit ResourceRules(BattleCore& core) : core_(core) {}

    bool special_ready() const;
    int special_points_of(const CardDef& card) const;
    void charge_special(const BattleUnit& dead);
    CommandError validate_special() const;
    void use_special();
    CommandError validate_convert(const BattleCommand& command) const;
    void convert_card(const BattleCommand& command);
    int restore_turn_damage() const;
    void pay_restore();

private:
    BattleCore& core_;
};

} // namespace battle
