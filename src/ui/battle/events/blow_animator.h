#pragma once

#include "ui/battle/battle_room.h"
#include "ui/battle/events/event_places.h"

#include <optional>
#include <string>

namespace ui {

class CardFace;

/// Attacks, and what every hit does to the one it strikes: the lunge or the shot, the effect, the
/// jolt, the shaking board, the moment in which all stands still, and the numbers.
class BlowAnimator {
public:
    explicit BlowAnimator(BattleRoom& room) : room_(room), places_(room) {}

    /// Until the blow lands; the attacker returns by itself.
    kit::Task<> attack(battle::UnitInfo attacker, battle::EventTarget target);
    kit::Task<> advance_blocked(battle::event::AdvanceBlocked event);
    /// Everything but the number. Nobody waits for it.
    void hit(const battle::event::Damage& event);
    kit::Task<> damage_number(battle::event::Damage event);
    kit::Task<> heal_number(battle::event::Healed event);

    /// The effect whose damage comes next, for what its hits look like; null: none.
    void under_effect(const battle::event::EffectTriggered* event);
    const std::optional<battle::event::EffectTriggered>& effect() const { return effect_; }
    /// Of several hits of one moment only the first is heard.
    void quiet(bool on) { quiet_ = on; }
    /// Empty: nothing shows where it lands.
    std::string hit_style(const battle::event::Damage& event) const;

    static int number_size(int amount);

private:
    kit::Task<> shoot(SlotView& slot, battle::UnitInfo attacker, std::string style, kit::Vec2 aim);
    kit::Picture& lift_off(SlotView& slot);
    std::string attack_sound(const battle::UnitInfo& attacker,
                             const battle::EventTarget& target) const;
    void hit_sound(const battle::event::Damage& event, const std::string& style,
                   battle::Side striker) const;
    /// How much the board shakes with it.
    float show_hit_style(const battle::event::Damage& event, const std::string& style,
                         kit::Vec2 point) const;
    const battle::CardDef* source_card(int unit) const;
    void hit_stop(double seconds);
    void squash(CardFace& face);

    struct Number {
        int amount;
        kit::Color color;
        kit::Vec2 at;
        std::string tag;
        kit::Color tag_color;
    };
    void show_number(const Number& number);
    kit::Vec2 hero_number_place(battle::Side hero) const;
    /// Several hits on one target in a row add up below the numbers.
    void count_combo(const battle::EventTarget& target, int amount, kit::Vec2 number_place);

    struct Combo {
        int turn = 0;
        battle::Side hero = battle::Side::PLAYER;
        battle::UnitId unit = battle::NO_UNIT; // else the hero
        int total = 0;
        int hits = 0;
        double last_hit = 0; // on the player's clock
    };

    BattleRoom& room_;
    EventPlaces places_;
    std::optional<battle::event::EffectTriggered> effect_;
    bool quiet_ = false;
    Combo combo_;
    kit::Weak<kit::Control> number_; // the latest
    kit::Weak<kit::Label> combo_label_;
    std::optional<kit::Tween> combo_motion_;
    kit::TimeFactor time_;
    kit::Routine hit_stop_end_;
};

} // namespace ui
