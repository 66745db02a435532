#pragma once

#include "ui/battle/battle_room.h"

#include <optional>
#include <string>

namespace ui {

/// Names whatever takes effect: its name jumps up over the board, and its text stands in a short
/// list beside the player's character until everything has been shown.
class TriggerPops {
public:
    explicit TriggerPops(BattleRoom& room) : room_(room) {}

    /// Ends a beat after the name has come. Events that name nothing end at once.
    kit::Task<> show(int number);
    bool names(int number) const { return pop_of(room_.event(number)).has_value(); }
    /// The text of whatever acts, also of what is not called out.
    void explain(const std::string& title, const kit::Color& color, const std::string& markup);
    /// The list fades once nothing more comes.
    void clear();

private:
    class Entry;
    struct Pop {
        std::string text;
        kit::Color color;
        std::string source; // twice in a row it is named once
        std::string explanation;
    };

    std::optional<Pop> pop_of(const battle::Event& event) const;
    std::optional<Pop> ability_pop(const battle::event::EvolveAbility& event) const;
    std::optional<Pop> effect_pop(const battle::event::EffectTriggered& event) const;
    std::optional<Pop> relic_pop(const battle::event::RelicTriggered& event) const;
    /// Chains of many names go faster.
    double interval() const;
    void spawn(const Pop& pop);
    void place_feed();

    BattleRoom& room_;
    int batch_ = -1; // the one that `interval_` and `last_source_` belong to
    double interval_ = 0;
    std::string last_source_;
    double last_time_ = -100; // on the player's clock
    int lane_ = 0;
    kit::Weak<kit::Column> feed_;
};

} // namespace ui
