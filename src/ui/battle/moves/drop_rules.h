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

    bool accepts(const kit::DragData& data, DropCell cell) const;
    void drop(const kit::DragData& data, DropCell cell);
    /// Plays the card there, and asks which of its modes first. If it cannot be played, says why.
    void play(battle::CardCopyId card, DropCell cell);
    void convert(battle::CardCopyId card);

    /// Lets the player choose one of a card's modes; -1: changed their mind.
    kit::Task<int> ask_mode(const battle::CardDef& card);
    /// The player is being asked.
    bool asking() const;
    /// Where the spell was dropped whose presentation begins now.
    std::optional<kit::Vec2> take_spell_spot(const battle::CardDef& card);

    /// Where the card in the air may fall, and what taking the turn back would cost.
    void refresh();
    void restore_turn();
    void open_grave();
    void open_deck();

private:
    void show_hints();
    void show_price();
    kit::Task<> play_chosen(battle::BattleCommand command, DropCell cell);
    /// The hero lives on after paying for the turn that is taken back.
    bool survives_restore() const;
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
