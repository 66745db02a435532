#pragma once

#include "battle/state/command.h"
#include "ui/battle/battle_room.h"
#include "ui/card/pile_popup.h"

namespace ui {

class ChoicePopup;

/// Which command a drop means, turning cards into AP, taking the turn back, and the lists of the
/// piles.
class DropRules {
public:
    explicit DropRules(BattleRoom& room) : room_(room) {}

    /// Nothing when the card cannot be dropped there.
    std::optional<battle::BattleCommand> command_for(int hand_index, DropCell cell) const;
    bool accepts(const kit::DragData& data, DropCell cell) const;
    void drop(const kit::DragData& data, DropCell cell);
    /// Plays the card there, if it can be; asks which of its modes first.
    void play(int hand_index, DropCell cell);
    void convert(int hand_index);

    /// Lets the player choose one of a card's modes; -1: changed their mind.
    kit::Task<int> ask_mode(const battle::CardDef& card);
    /// The player is being asked.
    bool asking() const { return bool(choice_); }
    /// Where the spell was dropped whose presentation begins now.
    std::optional<kit::Vec2> take_spell_spot(const battle::CardDef& card);

    void restore_turn();
    void refresh_restore_button();
    void open_grave();
    void open_deck();

private:
    /// What the card would do there, allowed or not.
    std::optional<battle::BattleCommand> intended(int hand_index, DropCell cell) const;
    kit::Task<> play_chosen(battle::BattleCommand command, DropCell cell);
    kit::Vec2 center_of(DropCell cell) const;
    std::vector<PileCard> pile_cards(const battle::CardList& pile) const;

    struct SpellSpot {
        const battle::CardDef* card = nullptr;
        kit::Vec2 center{};
    };

    BattleRoom& room_;
    std::vector<SpellSpot> spell_spots_; // of spells whose presentation is still to come
    kit::Weak<ChoicePopup> choice_;
};

} // namespace ui
