/*
 * Shows where a carried spell would land and what it would do there. aim is the way in: it
 * compares the command with the last one, finds its target, moves the marker through mark and,
 * when no playback runs, asks the battle preview for the damage. clear undoes marker and number.
 * The marker follows target_, while the number follows its own hurt_cell_, so each can be taken
 * away without the other.
 */
#include "ui/battle/moves/targeting.h"

#include "base/format.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/look/hp_bar.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace battle;
using namespace kit;

namespace {

// Passed to the preview along with the command; a result that it calls uncertain is written as
// "−?" instead of a number.
constexpr int OTHER_DRAWS = 3; // how often chance is asked again before a number counts as sure
constexpr int MARKER_DEPTH = 110;
constexpr Color MARKER_COLOR{1, .12f, .1f};

} // namespace

void Targeting::aim(const std::optional<BattleCommand>& command)
{
    if (!command || !room_.session || room_.session->is_finished()) {
        clear();
        return;
    }
    // During playback the count is replaced by -1. An aim held still meanwhile is stored with -1,
    // and once playback stops at, say, 7 commands, 7 differs from -1 and the damage is worked out
    // at last.
    const int now = room_.playback_state.playing ? -1 : room_.session->command_count();
    if (command == aimed_ && now == aimed_at_)
        return;
    aimed_ = command;
    aimed_at_ = now;
    // Goes before show_damage, which reads the cell that mark leaves in target_.
    mark(target_of(*command));
    hide_damage();
    if (!room_.playback_state.playing)
        show_damage(*command);
}

void Targeting::clear()
{
    // Makes repeated calls free, since aim comes here in each frame without a command.
    if (!aimed_)
        return;
    aimed_.reset();
    mark({});
    hide_damage();
}

const CardDef* Targeting::spell_of(const BattleCommand& command) const
{
    // Null for other commands, for a hand index without a card and for cards that are no spells;
    // both callers then show nothing.
    if (command.kind != CommandKind::PLAY_CARD)
        return nullptr;
    const CardCopyId id = room_.hand->copy_at(command.hand_index);
    if (id == NO_CARD)
        return nullptr;
    const CardDef* card = room_.session->state().cards[id].card;
    return card->type == CardType::SPELL ? card : nullptr;
}

Targeting::Target Targeting::target_of(const BattleCommand& command) const
{
    const CardDef* spell = spell_of(command);
    if (!spell || spell->target_mode == AimMode::NONE)
        return {};
    // The hero has no cell, so he is told apart first. A named unit comes next, and only a play
    // without one falls through to its row and column.
    if (command.target_unit_id == ENEMY_HERO)
        return {.hero = true};
    if (command.target_unit_id != NO_UNIT)
        return {room_.slot_of(command.target_unit_id)};
    // A negative row stands for the enemy's field, so row -1 with column 2 marks column 2 there.
    return {room_.slot(command.row < 0 ? ROW_ENEMY_FIELD : command.row, command.column)};
}

// ---- The marker

void Targeting::mark(Target target)
{
    // An unchanged target keeps its label, whose pop-in would otherwise start over.
    if (target == target_)
        return;
    if (target_.cell)
        target_.cell->target_glow(false);
    if (Label* old = marker_.get())
        old->free();
    target_ = target;
    if (target == Target{})
        return;
    if (target.cell)
        target.cell->target_glow(true);

    Control& layer = *room_.widgets.anim_layer;
    Label& marker = layer.add<Label>("TARGET");
    TextStyle style = title_style(30);
    style.color = MARKER_COLOR;
    style.outline = 8;
    style.outline_color = WHITE;
    marker.name("TargetMarker").style(style).depth(MARKER_DEPTH, true).pivot(BOTTOM_MIDDLE);
    const Vec2 size = marker.needed_size();
    const Rect goal =
        target.cell ? target.cell->canvas_rect() : room_.widgets.enemy->bar().canvas_rect();
    // Over a cell the label overlaps the upper edge by 4; for the hero it hangs 2 below the bar.
    const float y = target.cell ? goal.y - size.y + 4 : goal.bottom() + 2;
    // Keeps the label 4 from both sides: in a layer 1000 wide, a label of 120 has x from 4 to 876.
    // The inner max holds the upper bound at 4 or more when the label is wider than the layer,
    // because std::clamp needs ordered bounds.
    const Vec2 at{
        std::clamp(goal.center().x - size.x / 2, 4.f, std::max(4.f, layer.size().x - size.x - 4)),
        std::max(0.f, y)};
    marker.place({at.x, at.y, size.x, size.y});
    tween(marker).scale(1, .14, BACK_OUT).from(Vec2{.5f, .5f});
    tween(marker).y(at.y - 4, .35, SINE_IN_OUT).then().y(at.y, .35, SINE_IN_OUT).loop();
    marker_ = marker;
}

// ---- The damage

/// Only for plays that hit one enemy and leave nothing to choose.
void Targeting::show_damage(const BattleCommand& command)
{
    const CardDef* spell = spell_of(command);
    if (!spell || !spell->modes.empty() || command.target_unit_id == NO_UNIT)
        return;
    const bool at_hero = command.target_unit_id == ENEMY_HERO;
    const BattleUnit* unit = room_.session->find_unit(command.target_unit_id);
    // The number is drawn on a cell, so a unit must be the enemy's and have one.
    if (!at_hero && (!unit || unit->owner != Side::ENEMY || !target_.cell))
        return;

    const DamageSummary damage = preview_.preview_command(*room_.session, command, OTHER_DRAWS)
                                     .damage_to(at_hero ? HERO_TARGET : command.target_unit_id);
    // Under break_guard the hero gets a number even when it is "−0"; elsewhere a sure zero stays
    // hidden.
    const bool wasted = at_hero && room_.session->state().enemy_hero.break_guard;
    if (damage.damage <= 0 && !damage.uncertain && !wasted)
        return;
    const std::string text = damage.uncertain ? "−?" : format("−%d", damage.damage);
    if (at_hero) {
        room_.widgets.enemy->show_damage_preview(text + (damage.breaks ? " BREAK!" : ""),
                                                 damage.killed);
    } else {
        // Remembered apart from target_, which mark has already changed when aim hides the old
        // number.
        hurt_cell_ = target_.cell;
        hurt_cell_->show_damage_preview(text, damage.killed);
    }
}

void Targeting::hide_damage()
{
    if (hurt_cell_)
        hurt_cell_->hide_damage_preview();
    hurt_cell_ = nullptr;
    room_.widgets.enemy->hide_damage_preview();
}

} // namespace ui
