#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// Turns moments of the battle into queued effects. Nothing runs here: the queue does that.
class TriggerRules {
public:
    explicit TriggerRules(BattleCore& core) : core_(core) {}

    // An empty context makes a new one. Effects queued by one firing share theirs.
    void fire(UnitId unit, Trigger trigger, ContextId context = ContextId::NONE);
    void fire(UnitId unit, Trigger trigger, const EffectContext& context)
    {
        fire(unit, trigger, core_.add_context(context));
    }
    void fire_all(Trigger trigger);
    void fire_opponent_summon(UnitId played);
    void fire_relics(Trigger trigger, ContextId context = ContextId::NONE);
    void fire_relics(Trigger trigger, const EffectContext& context)
    {
        fire_relics(trigger, core_.add_context(context));
    }
    void fire_battle_effects(Trigger trigger);
    void fire_turn_effects(Trigger trigger, const CardDef& card, UnitId played);
    void fire_card_hit(const CardDef& card, Target victim);
    void fire_graveyard_turn_start();

    /// Filter and use limit of a relic's effect. Asked when the effect is about to be used: a yes
    /// counts as a use.
    bool use_relic_effect(const Effect& effect, const EffectContext& context);

    /// Sums over the active relics, and the reports that a modifier counted.
    int relic_modifier_sum(ModifierKind kind) const;
    int relic_tag_sum(ModifierKind kind, TagMask tags) const;
    int relic_type_sum(ModifierKind kind, CardType type) const;
    int dice_fixed_face() const;
    void report_modifier(ModifierKind kind);
    void report_tag_modifier(ModifierKind kind, TagMask tags);

private:
    bool passes(const EffectFilter& filter, const EffectContext& context) const;
    void push_battle_effect(int index, const EffectContext& context);

    BattleCore& core_;
};

} // namespace battle
