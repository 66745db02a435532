/*
 * Evolves monsters by a press on the button or by dragging it onto one. During a drag, update()
 * finds the unit under the pointer, lets hold() time how long it stays there, and marks the cell
 * if command_for() yields a valid command; end() clears it all. room_.targeting_state carries the
 * shared state: evolve_hint means that a drag runs, aimed_unit and super_armed what it is aimed
 * at. The session's validate() decides what is allowed, for buttons, drops and refusals alike.
 */
#include "ui/battle/moves/evolve_drag.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/tree/tree.h"
#include "ui/battle/battle_log.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/evolve_button.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/battle/moves/error_texts.h"
#include "ui/card/card_detail_text.h"
#include "ui/settings/game_settings.h"

namespace ui {

using namespace battle;

// ---- Who may evolve, and what it costs

std::vector<UnitId> EvolveDrag::candidates() const
{
    std::vector<UnitId> units;
    // No one is a candidate during playback, which also disables the button for that time.
    if (!room_.session || room_.session->is_finished() || room_.playback_state.playing)
        return units;
    for (const UnitId unit : room_.session->state().player_field)
        if (unit != NO_UNIT &&
            room_.session->validate(BattleCommand::evolve(unit)) == CommandError::NONE)
            units.push_back(unit);
    return units;
}

std::string EvolveDrag::price_text(const BattleUnit& unit, bool to_super) const
{
    const EvolveCost cost = room_.session->evolve_cost_for(unit, to_super);
    return cost_text(cost.kind == EvolveKind::SUPER_EVOLVE, cost.ap, cost.discard, cost.hp);
}

std::string EvolveDrag::button_tip(const std::vector<UnitId>& candidates) const
{
    const BattleSession& session = *room_.session;
    const BattleUnit* selected = session.find_unit(room_.targeting_state.selected_unit);
    // A selected enemy counts as no selection.
    if (selected && selected->owner != Side::PLAYER)
        selected = nullptr;
    // The reasons go from general to particular: the limit of the turn, then the selected unit's
    // own obstacle, then that nobody can evolve. Only after these come the instructions.
    if (session.state().evolved_this_turn)
        return tr("このターンはすでに進化/超進化しました(1ターンにどちらか1回)");
    if (selected)
        if (const CommandError error =
                session.validate(BattleCommand::evolve(selected->instance_id));
            error != CommandError::NONE)
            return format("%s: %s", price_text(*selected), error_text(error));
    if (candidates.empty())
        return tr("進化できるモンスターがいません(AP不足、手札・HP不足、または全員が超進化済み)");
    const Balance& balance = session.setup().data->balance;
    const std::string once =
        "\n" +
        format(
            tr("進化(AP%d)でATK+%d、超進化(さらにAP%d)でさらにATK+%d・HP+%d。1ターンにどちらか1回です"),
            balance.evolve_cost_ap, balance.evolve_atk_bonus, balance.sp_evolve_cost_ap,
            balance.sp_evolve_atk_bonus, balance.sp_evolve_hp_bonus);
    if (selected)
        return format(
                   tr("%s。押すか、ボタンをモンスターにドラッグ(未進化のモンスターの上で%s秒止めると、一気に超進化)"),
                   price_text(*selected), game_settings().super_hold_sec()) +
               once;
    return format(
               tr("進化できるモンスターを選んで押す、またはボタンをモンスターにドラッグ(進化済みなら超進化。未進化のモンスターの上で%s秒止めると、一気に超進化)"),
               game_settings().super_hold_sec()) +
           once;
}

void EvolveDrag::refresh()
{
    EvolveButton& button = room_.widgets.actions->evolve();
    const std::vector<UnitId> units = candidates();
    // all_of() is true for an empty list, so without the first test a button with no candidates
    // would turn to super mode.
    button.super_mode(!units.empty() && std::all_of(units.begin(), units.end(), [this](UnitId id) {
        return room_.session->find_unit(id)->evolved > 0;
    }));
    button.enabled(!units.empty()).tooltip(room_.at_rest() ? button_tip(units) : "");
    button.glow(button.enabled());
}

void EvolveDrag::evolve_selected()
{
    if (room_.playback_state.playing || !room_.session)
        return;
    const BattleCommand command = BattleCommand::evolve(room_.targeting_state.selected_unit);
    // The selection needs no test of its own: whatever validate() refuses leads to the same
    // advice.
    if (room_.session->validate(command) == CommandError::NONE)
        room_.commands->send(command);
    else {
        const std::string way =
            tr("進化させるモンスターを選ぶか、進化ボタンをモンスターにドラッグしてください");
        room_.widgets.log->write(way);
        room_.effects->tell_refusal(way, room_.widgets.actions->evolve().canvas_rect());
    }
}

void EvolveDrag::tell_why_not()
{
    if (!room_.at_rest())
        return;
    std::string reason = tr("進化できるモンスターがいません");
    // The last unit with a telling error decides the text. An empty cell has to give INVALID_UNIT,
    // since find_unit() is dereferenced for any other error.
    for (const UnitId id : room_.session->state().player_field) {
        const CommandError error = room_.session->validate(BattleCommand::evolve(id));
        if (error != CommandError::INVALID_UNIT)
            reason = error == CommandError::EVOLVE_LIMIT_THIS_TURN
                         ? error_text(error)
                         : price_text(*room_.session->find_unit(id)) + ": " + error_text(error);
    }
    room_.effects->tell_refusal(reason, room_.widgets.actions->evolve().canvas_rect());
}

void EvolveDrag::tell_why_not_here()
{
    const BattleUnit* const unit = unit_under_pointer();
    if (!unit)
        return;
    // Asks with the same super_armed as the drop, so that the reason fits what was tried.
    const CommandError error = room_.session->validate(
        BattleCommand::evolve(unit->instance_id, {}, room_.targeting_state.super_armed));
    if (error != CommandError::NONE)
        room_.effects->tell_refusal(error_text(error),
                                    room_.slot_of(unit->instance_id)->canvas_rect());
}

// ---- The drag

void EvolveDrag::begin()
{
    room_.targeting_state.evolve_hint = true;
    // The handle is about to be replaced, after which an older sound could no longer be faded.
    sound_.fade_out(.15f);
    sound_ = room_.effects->play_sound("evolve_drag");
    room_.changed();
}

std::optional<BattleCommand> EvolveDrag::command_for(DropCell cell) const
{
    // The column must not be negative when it is cast to an index below.
    if (room_.playback_state.playing || cell.row != ROW_PLAYER_FIELD || cell.column < 0)
        return {};
    const UnitId unit = room_.session->state().player_field[size_t(cell.column)];
    if (unit == NO_UNIT)
        return {};
    // The charge belongs to the unit it was built up on; a drop on another one means an ordinary
    // evolution.
    const BattleCommand command =
        BattleCommand::evolve(unit, {}, room_.targeting_state.super_armed && unit == aimed());
    return room_.session->validate(command) == CommandError::NONE ? std::optional(command)
                                                                  : std::nullopt;
}

const BattleUnit* EvolveDrag::unit_under_pointer() const
{
    if (!room_.session || room_.playback_state.playing)
        return nullptr;
    for (int column = 0; column < room_.session->plan().columns; ++column)
        if (room_.slot(ROW_PLAYER_FIELD, column)->canvas_rect().contains(kit::tree().pointer()))
            return room_.session->find_unit(room_.session->state().player_field[size_t(column)]);
    return nullptr;
}

void EvolveDrag::update(double seconds)
{
    if (!room_.targeting_state.evolve_hint)
        return;
    const BattleUnit* const unit = unit_under_pointer();
    // Must come before command_for(), which reads the aimed_unit and super_armed set here.
    hold(unit, seconds);
    const std::optional<BattleCommand> command =
        unit ? command_for({ROW_PLAYER_FIELD, unit->column}) : std::nullopt;
    if (!command) {
        show_ready(nullptr, NOT_READY);
        return;
    }
    // The kind comes from the session's cost and not from the flag alone, so the mark shows what
    // would really happen to this unit.
    const bool is_super =
        room_.session->evolve_cost_for(*unit, command->to_super).kind == EvolveKind::SUPER_EVOLVE;
    show_ready(room_.slot(ROW_PLAYER_FIELD, unit->column), is_super ? SUPER_EVOLVES : EVOLVES);
}

void EvolveDrag::hold(const BattleUnit* unit, double seconds)
{
    const UnitId id = unit ? unit->instance_id : NO_UNIT;
    // Moving to another unit, or off all of them, starts the time again and takes the charge back.
    if (id != aimed()) {
        room_.targeting_state.aimed_unit = id;
        held_ = 0;
        if (room_.targeting_state.super_armed)
            arm(false);
    }
    // Nothing is left to charge without a unit, once armed, or after the super evolution.
    if (!unit || room_.targeting_state.super_armed || unit->evolved > 1)
        return;
    const bool evolved = unit->evolved == 1; // its next step is the super evolution
    // An unevolved unit must ask for the jump to super; for an evolved one it is the normal next
    // step, so the flag stays false.
    const CommandError error = room_.session->validate(BattleCommand::evolve(id, {}, !evolved));
    // Both sides of the limit are kept so that a refusal is told once: with a limit of 1 s, a
    // frame from .95 to 1.05 tells it, and the next one is silent.
    const bool was_long = held_ >= game_settings().super_hold_sec();
    held_ += seconds;
    const bool is_long = held_ >= game_settings().super_hold_sec();
    // An evolved unit arms on the first frame, an unevolved one only after the full time.
    if (error == CommandError::NONE && (evolved || is_long))
        arm(true);
    else if (error != CommandError::NONE && is_long && !was_long)
        room_.effects->tell_refusal(price_text(*unit, true) + ": " + error_text(error),
                                    room_.slot_of(id)->canvas_rect());
}

void EvolveDrag::arm(bool on)
{
    room_.targeting_state.super_armed = on;
    room_.widgets.actions->evolve().drag_super(on);
    if (on)
        room_.effects->play_sound("evolve_charge");
    room_.changed();
}

void EvolveDrag::show_ready(SlotView* slot, Ready ready)
{
    // update() comes here again and again with the same answer; only a change may pass, or
    // room_.changed() would run each time.
    if (slot == ready_slot_ && ready == ready_)
        return;
    // The cell left behind is cleared before its pointer is overwritten.
    if (ready_slot_ && ready_slot_ != slot)
        ready_slot_->evolve_ready(NOT_READY);
    ready_slot_ = slot;
    ready_ = ready;
    if (slot)
        slot->evolve_ready(ready);
    room_.widgets.actions->evolve().drop_ready(ready > NOT_READY, ready == SUPER_EVOLVES);
    // Relies on NOT_READY being the lowest value of Ready. Without a ready unit the price falls
    // back to 0.
    const BattleUnit* const unit = ready > NOT_READY ? room_.session->find_unit(aimed()) : nullptr;
    room_.targeting_state.evolve_price =
        unit ? room_.session->evolve_cost_for(*unit, ready == SUPER_EVOLVES).ap : 0;
    room_.changed();
}

void EvolveDrag::end(kit::DragEnd how)
{
    // Without a drag under way there is nothing to clear.
    if (!room_.targeting_state.evolve_hint)
        return;
    // Has to come before the resets, because the reason depends on super_armed.
    if (how == kit::DragEnd::MISSED)
        tell_why_not_here();
    sound_.fade_out(.15f);
    room_.targeting_state.aimed_unit = NO_UNIT;
    held_ = 0;
    // Also takes back the mark on the cell, the button's readiness and the price.
    show_ready(nullptr, NOT_READY);
    room_.targeting_state.super_armed = false;
    room_.targeting_state.evolve_hint = false;
    room_.changed();
}

} // namespace ui
