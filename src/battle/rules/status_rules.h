#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// Poison, freeze and stun, timed buffs and keywords, auras.
class StatusRules {
public:
    explicit StatusRules(BattleCore& core) : core_(core) {}

    void apply_status(Target target, Status status, int value);
    void remove_status(BattleUnit& unit, Status status, StatusReason reason);
    void tick_unit(UnitId unit); // poison, after the unit acted
    void tick_heroes();

    void buff_atk(BattleUnit& unit, int amount, int duration); // duration in turn ends, -1: lasting
    void refresh_auras();

    void grant_keyword(Target target, KeywordId keyword, int value, int duration = -1);
    void grant_keyword_hand(const Effect& effect, int value);
    void destroy_marks(BattleUnit& unit);
    void destroy_hand();

    void tick_awaken();
    void tick_countdowns();
    void tick_buffs();
    void tick_temp_keywords();
    void tick_debuffs();

private:
    bool has_auras() const;
    void apply_to_hero(BattleHero& hero, Status status, int value);
    int lower_keyword(BattleUnit& unit, KeywordId keyword, int by);
    /// Who counts down: fighters of both sides that have the keyword themselves.
    UnitList counting_units(KeywordId keyword);

    BattleCore& core_;
};

} // namespace battle
