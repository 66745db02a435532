#pragma once

#include "battle/preview.h"
#include "battle/state/command.h"
#include "ui/battle/battle_room.h"

namespace ui {

/// What a spell in the air aims at: a marker over it, and the damage that letting go would do
/// there.
class Targeting {
public:
    explicit Targeting(BattleRoom& room) : room_(room) {}

    /// The play that letting go would make; nothing: there is none. May be told in each frame:
    /// things only move when the aim changes.
    void aim(const std::optional<battle::BattleCommand>& command);
    void clear();

private:
    /// A cell, or the enemy's hero, or nothing.
    struct Target {
        SlotView* cell = nullptr;
        bool hero = false;

        bool operator==(const Target&) const = default;
    };

    const battle::CardDef* spell_of(const battle::BattleCommand& command) const;
    Target target_of(const battle::BattleCommand& command) const;
    void mark(Target target);
    void show_damage(const battle::BattleCommand& command);
    void hide_damage();

    BattleRoom& room_;
    battle::BattlePreview preview_;
    std::optional<battle::BattleCommand> aimed_;
    int aimed_at_ = -1; // the aim was taken after so many commands
    Target target_;
    SlotView* hurt_cell_ = nullptr; // shows the damage
    kit::Weak<kit::Label> marker_;
};

} // namespace ui
