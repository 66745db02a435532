#pragma once

#include "battle/preview.h"
#include "ui/battle/battle_room.h"
#include "ui/battle/board/enemy_damage_overlay.h"

namespace ui {

/// Shows what the enemies will do once the turn ends: always, or while the player considers ending
/// it, as the settings say. With a finger, that is a long press on the button, which then does not
/// end the turn.
class EnemyForecast {
public:
    explicit EnemyForecast(BattleRoom& room) : room_(room) {}

    void update(double seconds); // each frame
    void hear(const kit::InputEvent& event);

private:
    bool is_wanted() const;
    bool is_stale();
    void watch_finger(double seconds);

    std::vector<battle::EnemyHit> shown_hits() const;
    EnemyDamageOverlay::Forecast forecast() const;
    EnemyDamageOverlay::Hit shown_hit(const battle::EnemyHit& hit) const;
    EnemyDamageOverlay::Victim victim(battle::UnitId unit) const;
    std::vector<EnemyDamageOverlay::Line> hero_lines(const battle::EnemyHit& hit) const;
    std::optional<EnemyDamageOverlay::Line> status_line(const battle::EnemyHit& hit) const;
    std::optional<EnemyDamageOverlay::Line> barrier_line(const battle::EnemyHit& hit) const;
    bool is_fatal(const battle::EnemyHit& hit) const;
    /// Where the attacker will stand; null when no unit strikes.
    const SlotView* source_cell(const battle::EnemyHit& hit) const;
    kit::Rect own_row() const; // on the canvas
    /// ATK and HP of all units, and what burns or has collapsed in the player's row.
    std::vector<kit::Rect> board_texts() const;

    BattleRoom& room_;
    bool by_finger_ = false;  // fingers do not hover
    double pressed_sec_ = -1; // a finger rests on the end-turn button; below 0: none
    bool held_ = false;       // … long enough

    // What the overlay was told from.
    battle::TurnOutlook told_;
    int told_hp_ = -1;
    kit::Rect told_row_{};
    std::vector<kit::Rect> told_texts_;
};

} // namespace ui
