#pragma once

#include "ui/battle/battle_room.h"
#include "ui/battle/events/event_places.h"

#include <set>

namespace ui {

class GreatScene;
class RainOverlay;

/// Moments that take the whole screen: the cut-ins of great cards, what bosses do, calamities, and
/// the enemies that end a battle.
class GreatMoments {
public:
    explicit GreatMoments(BattleRoom& room) : room_(room), places_(room) {}

    /// Shows nothing for cards without a picture of their own, and for other moments than the
    /// card's; true when it showed one. `when`: "play" or "super_evolve".
    kit::Task<bool> card(const battle::CardDef* card, std::string when);

    kit::Task<> boss_skill(battle::event::BossSkillTriggered event);
    kit::Task<> break_skill(battle::event::BossBreakSkill event);
    kit::Task<> phase_shift(battle::event::BossPhaseShift event);
    kit::Task<> calamity(battle::event::CalamityTriggered event);
    kit::Task<> meteor();
    bool stop_rain(); // false when there is none
    /// In a battle that goes on where it was interrupted, it falls as it did.
    void resume_rain();
    /// The first of each wave takes the screen; the others only step up.
    kit::Task<> game_ender(battle::event::GameEnderAppeared event);
    kit::Task<> heaven_strike();

    /// One of these scenes covers the board.
    bool showing() const { return bool(scene_); }
    /// For a new battle.
    void clear();

private:
    template <class Scene, class... Arguments> Scene& open(Arguments&&... arguments);
    void play_track(const std::string& id);
    void start_rain();
    /// With the enemy's picture, where there is one.
    kit::Task<> show_skill(std::string name, std::string text);
    kit::Task<> thunder(battle::Entries<battle::EventTarget> targets);

    BattleRoom& room_;
    EventPlaces places_;
    kit::Weak<GreatScene> scene_;
    kit::Weak<RainOverlay> rain_;
    std::set<std::string> shown_; // cards and waves that show only once a battle
};

} // namespace ui
