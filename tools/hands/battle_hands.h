#pragma once

#include "hands/hands.h"
#include "ui/battle/battle_screen.h"

/// Gives a battle's commands by pointer and keys, as players do.
class BattleHands {
public:
    BattleHands(Hands& hands, ui::BattleScreen& battle, base::Random& random);

    const battle::BattleSession& session() { return *room().session; }

    /// In the part of the card that its neighbours leave free.
    kit::Vec2 card_point(int place);
    ui::SlotView& any_slot();

    /// What a beginner would do, and now and then anything that is allowed.
    battle::BattleCommand choose_command(int wild_percent);

    /// What went wrong; empty when the engine got just this command.
    std::string give(const battle::BattleCommand& command);

private:
    ui::BattleRoom& room() { return battle_.room(); }
    ui::BattleWidgets& widgets() { return room().widgets; }

    kit::Vec2 goal_of(const battle::BattleCommand& command);

    void choose_mode(int mode);

    Hands& hands_;
    ui::BattleScreen& battle_;
    base::Random& random_;
};
