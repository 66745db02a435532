/*
 * Decides what it means to drop a hand card or an evolve touch on a cell, and carries it out.
 * accepts() only answers whether a drop would count. A dropped card goes through play(), which
 * validates the command, and play_chosen(), which asks for a mode if the card has any and then
 * submits to the command desk. The place where an accepted spell was dropped is kept until
 * take_spell_spot() collects it. refresh() lights the frames around the rows that the current drag
 * may concern.
 */
#include "ui/battle/moves/drop_rules.h"

#include "kit/tree/tree.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/drop_command.h"
#include "ui/battle/board/hint_frame.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/hand/card_view.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/battle/header/evolve_button.h"
#include "ui/battle/moves/choice_popup.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/battle/moves/end_turn_keeper.h"
#include "ui/battle/moves/error_texts.h"
#include "ui/battle/moves/evolve_drag.h"
#include "ui/battle/moves/targeting.h"

namespace ui {

using namespace battle;

namespace {

constexpr size_t MAX_SPELL_SPOTS = 5;
constexpr float FRAME_MARGIN = 8;

} // namespace

// ---- What a drop means

bool DropRules::accepts(const kit::DragData& data, DropCell cell) const
{
    if (!room_.session || room_.session->is_finished())
        return false;
    if (data.is<EvolveTouch>())
        return room_.evolve_drag->command_for(cell).has_value();
    const HandCard* card = data.get_if<HandCard>();
    return card && drop_command(*room_.session, card->copy, cell);
}

void DropRules::drop(const kit::DragData& data, DropCell cell)
{
    // Whatever is not a hand card is taken for an evolve drag, and without a command for the cell
    // nothing happens.
    if (const HandCard* card = data.get_if<HandCard>())
        play(card->copy, cell);
    else if (const std::optional<BattleCommand> command = room_.evolve_drag->command_for(cell)) {
        room_.targeting_state.selected_unit = command->unit_id;
        room_.commands->send(*command);
    }
}

void DropRules::play(CardCopyId card, DropCell cell)
{
    room_.targeting->clear();
    const std::optional<BattleCommand> command = intended_command(*room_.session, card, cell);
    if (!command || room_.session->is_finished())
        return;
    // Validated before any mode is asked for, so the player does not choose a way to play a card
    // that is then refused.
    if (const CommandError error = room_.session->validate(*command); error != CommandError::NONE)
        room_.effects->tell_refusal(error_text(error),
                                    kit::Rect::around(kit::tree().pointer(), {}));
    else
        room_.screen.start(play_chosen(*command, cell));
}

kit::Task<> DropRules::play_chosen(BattleCommand command, DropCell cell)
{
    const CardCopyId copy = room_.hand->copy_at(command.hand_index);
    const CardDef& card = *room_.session->state().cards[copy].card;
    if (!card.modes.empty()) {
        command.mode = co_await ask_mode(card);
        command.hand_index = room_.hand->index_of(copy); // others may have left the hand meanwhile
        // A negative mode is a choice called off, a negative index a card that has left the hand.
        // Neither is submitted.
        if (command.mode < 0 || command.hand_index < 0) {
            room_.end_turn->forget_wish();
            co_return;
        }
    }
    std::function<void()> accepted;
    // The centre is worked out now, before the command can change the board. The spot is stored
    // only if the command is accepted, so a refused spell leaves none behind.
    if (card.type == CardType::SPELL)
        accepted = [this, spot = SpellSpot{&card, center_of(cell)}] { remember(spot); };
    co_await room_.commands->submit(command, accepted);
}

void DropRules::remember(const SpellSpot& spot)
{
    spell_spots_.push_back(spot);
    // A sixth spot pushes out the oldest, so spots that nobody collects do not pile up.
    if (spell_spots_.size() > MAX_SPELL_SPOTS)
        spell_spots_.erase(spell_spots_.begin());
}

kit::Task<int> DropRules::ask_mode(const CardDef& card)
{
    ChoicePopup& popup = room_.screen.add<ChoicePopup>(card);
    choice_ = popup;
    // A popup that ends without an answer counts as called off.
    co_return (co_await popup.picked).value_or(-1);
}

bool DropRules::asking() const
{
    return choice_ && choice_->is_open();
}

kit::Vec2 DropRules::center_of(DropCell cell) const
{
    if (cell.is_hero())
        return room_.widgets.enemy->title_center();
    const SlotView* slot = room_.slot(cell.row, cell.column);
    return slot ? slot->canvas_center() : room_.widgets.board->canvas_center();
}

std::optional<kit::Vec2> DropRules::take_spell_spot(const CardDef& card)
{
    // Takes the oldest spot of this card and drops all before it: with spots for A, B and C,
    // asking for B returns B's and leaves only C's. Two plays of the same card are thus served in
    // the order they were made.
    for (size_t i = 0; i < spell_spots_.size(); ++i)
        if (spell_spots_[i].card == &card) {
            const kit::Vec2 center = spell_spots_[i].center;
            spell_spots_.erase(spell_spots_.begin(), spell_spots_.begin() + std::ptrdiff_t(i) + 1);
            return center;
        }
    return {};
}

void DropRules::convert(CardCopyId card)
{
    // A card no longer in the hand is passed over silently.
    if (const int index = room_.hand->index_of(card); index >= 0)
        room_.commands->send(BattleCommand::convert_card(index));
}

// ---- Where a drop may fall

void DropRules::refresh()
{
    CardDef::HintSides sides;
    // A dragged card that is still in the hand names its own sides. Otherwise only the ally side
    // can light up, for an evolve, and the enemy's hint goes out.
    if (const CardCopyId id = room_.hand_state.dragged; room_.hand->index_of(id) >= 0)
        sides = room_.session->state().cards[id].card->hint_sides();
    else
        sides.ally = room_.targeting_state.evolve_hint;
    const BattleWidgets& widgets = room_.widgets;
    const auto frame = [&](HintFrame& frame, int first_row, int last_row, bool on) {
        frame.place(room_.widgets.board->rows_rect(first_row, last_row).grown(FRAME_MARGIN))
            .visible(on);
    };
    widgets.enemy->hint(sides.enemy);
    frame(*widgets.enemy_frame, ROW_ENEMY_STANDBY, ROW_ENEMY_FIELD, sides.enemy);
    frame(*widgets.ally_frame, ROW_PLAYER_FIELD, ROW_PLAYER_FIELD, sides.ally);
}

} // namespace ui
