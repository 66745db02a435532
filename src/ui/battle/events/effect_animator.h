#pragma once

#include "ui/battle/battle_room.h"
#include "ui/battle/events/event_places.h"
#include "ui/fx/effect_fx.h"

namespace ui {

class DeathAnimator;

/// What a card's effect looks like: which one of the catalogue, from where, and upon whom. Effects
/// of one moment that look the same are drawn once, over all whom they strike.
class EffectAnimator {
public:
    EffectAnimator(BattleRoom& room, DeathAnimator& deaths)
        : room_(room), places_(room), deaths_(deaths)
    {
    }

    /// The event of that number is an effect.
    kit::Task<> show(int number);
    /// Drawn by an earlier effect, and takes no time.
    bool is_follower(int number) const;

private:
    using Effect = battle::event::EffectTriggered;

    const Effect* effect(int number) const;
    /// The effect before it of the same moment and source, with no new beginning in between; null:
    /// none.
    const Effect* leader_of(int number) const;
    std::vector<battle::EventTarget> all_targets(int number) const;
    std::vector<kit::Vec2> target_points(int number,
                                         const std::vector<battle::EventTarget>& targets) const;
    std::vector<kit::Vec2> hero_points(const std::vector<battle::EventTarget>& targets) const;
    std::vector<kit::Vec2> cell_centers(int row, int column = -1) const; // -1: all
    void draw(int number, const std::string& id, kit::Vec2 origin, bool from_unit);
    kit::Task<> cleave(int number);
    std::vector<kit::Vec2> special_points(int number) const;
    kit::Task<> show_special(int number);
    /// Null when nothing saves the unit.
    const battle::event::DestroyPrevented* saved_ahead(int number, battle::UnitId unit) const;
    void tell_unbreakable(battle::KeywordId keyword) const;

    BattleRoom& room_;
    EventPlaces places_;
    DeathAnimator& deaths_;
};

} // namespace ui
