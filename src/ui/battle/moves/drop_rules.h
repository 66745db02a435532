#pragma once

#include "battle/state/command.h"
#include "ui/battle/battle_room.h"

namespace ui {

class ChoicePopup;

/// Which command a drop means, and what becomes of it.
class DropRules {
public:
    explicit DropRules(BattleRoom& room) : room_(room) {}

    bool accepts(const kit::DragData& data, DropCell cell) const;
    void drop(const kit::DragData& data, DropCell cell);
    /// Plays the card there, and asks which of its modes first. If it cannot be played, says why.
    void play(battle::CardCopyId card, DropCell cell);
    void convert(battle::CardCopyId card);

    /// The player is being asked which of a card's modes they want.
    bool asking() const;
    /// Where the spell was dropped whose presentation begins now.
    std::optional<kit::Vec2> take_spell_spot(const battle::CardDef& card);
    void forget_spells() { spell_spots_.clear(); }

    void refresh(); // the frames round the sides that the card in the air means

private:
    struct SpellSpot {
        const battle::CardDef* card = nullptr;
        kit::Vec2 center{};
    };

    kit::Task<> play_chosen(battle::BattleCommand command, DropCell cell);
    void remember(const SpellSpot& spot);
    /// -1: they changed their mind.
    kit::Task<int> ask_mode(const battle::CardDef& card);
    kit::Vec2 center_of(DropCell cell) const;

    BattleRoom& room_;
    std::vector<SpellSpot> spell_spots_; // of spells whose presentation is still to come
    kit::Weak<ChoicePopup> choice_;
};

} // namespace ui
