#pragma once

#include "ui/battle/battle_room.h"
#include "ui/battle/events/event_places.h"

#include <string>

namespace ui {

/// Cards as they are played: a spell is held up and flies to where it strikes, everything else
/// drops onto its cell. The rarer the card, the more is made of it.
class CastAnimator {
public:
    explicit CastAnimator(BattleRoom& room) : room_(room), places_(room) {}

    /// To the card's own piece, else to that of all game changers; other cards change nothing.
    void change_music(const battle::CardDef& card) const;
    /// `introduced`: a scene of its own has just told its name.
    kit::Task<> play(battle::event::CardPlayed event, bool introduced);
    /// Someone comes onto the board. The words tell how, when it is not the usual way.
    kit::Task<> arrive(battle::UnitRecord unit, std::string words = {},
                       kit::Color color = kit::WHITE);
    /// Stands ready behind the front; its entry is still to come.
    kit::Task<> announce(battle::UnitRecord unit);

private:
    kit::Task<> cast(const battle::CardDef* card, kit::Vec2 goal, bool introduced);
    kit::Task<> drop(SlotView* slot, battle::UnitInfo unit);
    void land(const battle::CardDef& card, kit::Vec2 at, kit::Vec2 size);
    kit::Vec2 aim(const battle::event::CardPlayed& event) const;
    /// The effect that the player chose for the card; false when there is none.
    bool play_own_fx(const battle::CardDef& card, kit::Vec2 at, float scale);
    void celebrate(const battle::CardDef& card, battle::Side side, kit::Vec2 at, float scale);

    BattleRoom& room_;
    EventPlaces places_;
    const battle::CardDef* coming_ = nullptr; // played onto a cell, its unit not there yet
};

} // namespace ui
