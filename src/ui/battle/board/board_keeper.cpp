/*
 * Brings the board's cells up to date with the battle view. For each slot a refresh collects the
 * marks of the cell and its unit, then shows one of three faces: the unit, a faint preview of the
 * next warlord, or an empty cell; the arrows for enemy moves come last. What is displayed comes
 * from the room's view, while hints about what the player may do are asked of the session. The
 * keeper remembers nothing between refreshes, so each pass also has to undo what the last one left
 * on a slot.
 */
#include "ui/battle/board/board_keeper.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/drop_command.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/enemy_texts.h"
#include "ui/battle/event_colors.h"

#include <algorithm>

namespace ui {

using namespace battle;
using namespace kit;

namespace {

// Indexed by the row of a cell, so the order has to follow the row numbers.
constexpr const char* ROW_NAMES[] = {"敵・後衛", "敵・前衛", "味方の場"};
constexpr Color ENEMY_GROUND_TINT{1, .6f, .6f}, OWN_GROUND_TINT{.6f, .8f, 1};
constexpr Color DARK_CAPTION{.38f, .4f, .39f}; // tint of the row names on a light mat

constexpr Color SELECTED_EDGE{1, .85f, .2f}, HINT_EDGE{1, .95f, .5f};

constexpr Color FROZEN_TINT{.7f, .88f, 1.25f}, ZOMBIE_TINT{.75f, 1, .7f},
    ENDER_TINT{1.2f, .78f, .78f}, COPY_TINT{.85f, .95f, 1.2f};
constexpr float WARLORD_OPACITY = .3f;

/// An empty cell keeps quiet. While a card looks for its place, it tells on any mat whose it is.
SlotView::Look empty_look(int row, bool dragging)
{
    const bool light = app().playmat.is_light();
    if (!dragging)
        return {.border = (light ? BLACK : WHITE).with_alpha(.07f), .corners = true};
    const Color tint = row == ROW_PLAYER_FIELD ? OWN_GROUND_TINT : ENEMY_GROUND_TINT;
    const Color shown = light ? tint.darkened(.7f) : tint;
    return {.fill = shown.with_alpha(light ? .06f : .14f), .border = shown.with_alpha(.3f)};
}

/// A line round a unit, and some of its light between the two.
SlotView::Look ring(const Color& color, float width)
{
    // The fill takes 30% of the colour's own alpha, so a translucent colour keeps a fill weaker
    // than its line.
    return {.fill = color.with_alpha(.3f * color.a), .border = color, .border_width = width};
}

StatusBadges::Badge badge(const BattleData& data, Status status, int value)
{
    // Only a status that stacks carries its number, the others show the bare icon. Fire has a
    // fixed colour here, the rest take theirs from the data.
    const StatusDef& def = data.keywords.status_def(status);
    return {def.stack ? base::format(tr("%s%d"), def.icon, value) : def.icon,
            status == Status::FIRE ? FIRE_COLOR : rgb(def.color)};
}

std::string shown_name(const ViewUnit& unit)
{
    // The warning sign stays beside the card's name, behind the prefix. Copy is asked first, so a
    // zombie that is also a copy is named as a copy.
    const std::string name = (unit.alert_spawn ? "⚠" : "") + tr(unit.card->card_name);
    return unit.copy ? tr("コピー") + name : unit.zombie ? tr("ゾンビ") + name : name;
}

Color unit_tint(const ViewUnit& unit)
{
    // One tint at a time, and the first match wins: a frozen zombie looks frozen until its freeze
    // is down to 0.
    return unit.statuses[Status::FREEZE] > 0 ? FROZEN_TINT
           : unit.zombie                     ? ZOMBIE_TINT
           : unit.game_ender                 ? ENDER_TINT
           : unit.copy                       ? COPY_TINT
                                             : WHITE;
}

ThreatAuraFx::Level threat_of(const ViewUnit& unit, const Keywords& keywords)
{
    const CardDef& card = *unit.card;
    if (unit.owner != Side::ENEMY)
        return ThreatAuraFx::NONE;
    // Rarity is asked from the top, since >= GOLD would take in legends as well. A gold card with
    // abilities stays GOLD; EFFECT is left to the lower rarities.
    if (card.rarity >= Rarity::LEGEND)
        return ThreatAuraFx::LEGEND;
    if (card.rarity >= Rarity::GOLD)
        return ThreatAuraFx::GOLD;
    // A unit whose keywords are all debuffs does not count as able.
    const bool able =
        std::any_of(unit.keywords.begin(), unit.keywords.end(),
                    [&](const KeywordMap::Entry& entry) { return !keywords.is_debuff(entry.id); });
    return able || !unit.abilities.empty() || !card.effects.empty() || card.aura_weapon_damage != 0
               ? ThreatAuraFx::EFFECT
               : ThreatAuraFx::NONE;
}

} // namespace

void BoardKeeper::refresh()
{
    for (SlotView* slot : room_.widgets.board->slots())
        refresh_slot(*slot);
    refresh_arrows();
}

// ---- Cells

void BoardKeeper::refresh_slot(SlotView& slot)
{
    const DropCell cell = slot.cell();
    const ViewUnit* unit = room_.view.unit_at(cell.row, cell.column);
    // The search does not look at the column, so every open cell of the enemy's field shows the
    // same preview.
    const EnemyBuff* warlord = !unit && cell.row == ROW_ENEMY_FIELD ? next_warlord() : nullptr;
    CellMarks marks = cell_marks(cell);
    if (unit)
        add_unit_marks(marks, *unit);
    slot.show_marks(std::move(marks));
    // Slots are reused: without this reset a dark caption tint or a warlord's faintness would stay
    // on the next unit. It has to come before the show functions, because show_empty sets a tint
    // of its own.
    slot.face().tint(WHITE).opacity(warlord ? WARLORD_OPACITY : 1);
    if (unit)
        show_unit(slot, *unit);
    else if (warlord)
        show_warlord(slot, *warlord);
    else
        show_empty(slot);
    // Only show_warlord fills these two, so the other faces have to clear what it left behind.
    if (!warlord)
        slot.tooltip({}).announce({});
}

CardInfo BoardKeeper::card_info_of(const ViewUnit& unit) const
{
    CardInfo info;
    info.card = unit.card;
    info.name = shown_name(unit);
    // A card that is no monster gets HIDDEN instead of a number; a negative attack is shown as 0.
    info.atk = unit.card->type == CardType::MONSTER ? std::max(0, unit.atk) : CardInfo::HIDDEN;
    info.hp = std::max(0, unit.hp);
    info.marks = unit.abilities;
    info.keywords = unit.keywords;
    // This shortens the card's list only. threat_of reads the unit's own keywords and still counts
    // these.
    for (const KeywordMap::Entry& entry :
         room_.session->setup().data->marks.keywords_of(unit.abilities))
        info.keywords.remove(entry.id); // the mark tells it already
    info.evolved = unit.evolved;
    info.close_up = unit.evolved > 1;
    return info;
}

void BoardKeeper::show_unit(SlotView& slot, const ViewUnit& unit)
{
    slot.face().show_card(card_info_of(unit)).own_tint(unit_tint(unit));
    slot.look(look_of(unit));
}

void BoardKeeper::show_empty(SlotView& slot)
{
    const DropCell cell = slot.cell();
    const bool dragging = room_.hand_state.dragged != NO_CARD;
    // The row's name appears once, in the first column, and only during a drag.
    slot.face().show_empty(dragging && cell.column == 0 ? tr(ROW_NAMES[cell.row]) : "");
    slot.face().tint(app().playmat.is_light() ? DARK_CAPTION : WHITE);
    SlotView::Look look = empty_look(cell.row, dragging);
    // A hint replaces the border alone; the ground tint of the drag stays.
    if (is_hinted(cell, NO_UNIT)) {
        look.border = HINT_EDGE;
        look.border_width = 4;
    }
    slot.look(look);
}

void BoardKeeper::show_warlord(SlotView& slot, const EnemyBuff& warlord)
{
    const BattleSession& session = *room_.session;
    CardInfo info;
    info.card = session.setup().data->cards.card(warlord.card);
    info.name = tr(warlord.unit_name);
    info.atk = warlord.atk + session.enemy_atk_bonus();
    info.hp = std::max(1, warlord.hp + session.enemy_hp_bonus());
    slot.face().show_card(std::move(info)).own_tint(ALERT_COLOR.lightened(.4f));
    // Not negative, because next_warlord skips turns that are over. A warlord due on turn 8 is 3
    // turns away on turn 5, and on turn 8 it is announced as arriving now.
    const int left = warlord.turn - room_.view.turn;
    slot.tooltip(format("%s: %s", buff_label(warlord),
                        buff_notice(warlord, session.enemy_atk_bonus(), session.enemy_hp_bonus())));
    slot.announce(left > 0 ? format(tr("あと%dターン"), left) : tr("このターン出現"), left <= 0);
    if (is_hinted(slot.cell(), NO_UNIT))
        slot.look(ring(HINT_EDGE, 4));
    else
        slot.look(
            {.border = left > 0 ? ALERT_COLOR.darkened(.55f) : ALERT_COLOR, .border_width = 2});
}

const EnemyBuff* BoardKeeper::next_warlord() const
{
    const std::vector<EnemyBuff>& buffs = room_.session->plan().enemy_buffs;
    const EnemyBuff* next = nullptr;
    // Goes by index because warlord_came identifies a warlord by its place in the plan's list.
    // With the strict < the earlier entry wins when two share a turn. The result points into that
    // list, so it must not be kept beyond a change of the plan.
    for (size_t i = 0; i < buffs.size(); ++i)
        if (buffs[i].kind == EnemyBuffKind::WARLORD && buffs[i].turn >= room_.view.turn &&
            !room_.view.warlord_came(i) && (!next || buffs[i].turn < next->turn))
            next = &buffs[i];
    return next;
}

CellMarks BoardKeeper::cell_marks(DropCell cell) const
{
    const BattleData& data = *room_.session->setup().data;
    const int fire = room_.view.fire[cell.row][cell.column];
    const int cataclysm = room_.view.cataclysm[cell.row][cell.column];
    CellMarks marks;
    marks.fire = fire;
    marks.cataclysm = cataclysm > 0;
    // Fire goes into the list that add_unit_marks later appends to, so its badge comes first.
    // Cataclysm has a separate list for the cell.
    if (fire > 0)
        marks.badges.push_back(badge(data, Status::FIRE, fire));
    if (cataclysm > 0)
        marks.cell_badges.push_back(badge(data, Status::CATACLYSM, cataclysm));
    return marks;
}

void BoardKeeper::add_unit_marks(CellMarks& marks, const ViewUnit& unit) const
{
    const BattleData& data = *room_.session->setup().data;
    for (const Status status : {Status::POISON, Status::FREEZE, Status::STUN})
        if (const int value = unit.statuses[status]; value > 0)
            marks.badges.push_back(badge(data, status, value));
    marks.poison = unit.statuses[Status::POISON];
    marks.barrier = unit.keywords.value(KeywordId::BARRIER);
    marks.evolved = unit.evolved;
    marks.threat = threat_of(unit, data.keywords);
}

SlotView::Look BoardKeeper::look_of(const ViewUnit& unit) const
{
    // A unit gets one ring, and the order decides which: the target of an armed super evolution,
    // the selection, a hint, then the game ender. A selected game ender therefore shows only the
    // selection.
    const TargetingState& state = room_.targeting_state;
    if (state.super_armed && unit.id == state.aimed_unit)
        return ring(SUPER_EVOLVE_COLOR, 5);
    if (unit.id == state.selected_unit)
        return ring(SELECTED_EDGE, 3);
    if ((state.evolve_hint && can_evolve(unit)) || is_hinted({unit.row, unit.column}, unit.id))
        return ring(HINT_EDGE, 4);
    if (unit.game_ender)
        return ring(ENDER_COLOR, 4);
    return {};
}

// ---- What the player may do

bool BoardKeeper::is_hinted(DropCell cell, UnitId shown) const
{
    const std::optional<BattleCommand> command =
        drop_command(*room_.session, room_.hand_state.dragged, cell);
    // The hero stands on no cell, and a spell without a target is not tied to one, so neither
    // lights up a cell.
    if (!command || command->target_unit_id == ENEMY_HERO)
        return false;
    const BattleState& state = room_.session->state();
    const CardDef& card = *state.cards[room_.hand_state.dragged].card;
    if (card.type == CardType::SPELL && card.target_mode == AimMode::NONE)
        return false;
    // The session may be ahead of the view. If it has already removed a unit that the cell still
    // shows, the ids differ and no hint appears; an open cell has to match NO_UNIT in the same
    // way.
    return state.row(cell.row)[size_t(cell.column)] == shown; // it may be gone already
}

bool BoardKeeper::can_evolve(const ViewUnit& unit) const
{
    // Asks the session about the very command that evolving would send, so the hint follows the
    // actual rules.
    return unit.owner == Side::PLAYER &&
           room_.session->validate(BattleCommand::evolve(unit.id)) == CommandError::NONE;
}

// ---- What the enemies will do

/// Straight on into an open cell.
bool BoardKeeper::advances(const ViewUnit& unit) const
{
    return !unit.dying && !unit.keywords.has(KeywordId::REAR) && unit.statuses[Status::STUN] <= 0 &&
           !room_.view.unit_at(ROW_ENEMY_FIELD, unit.column) &&
           room_.view.cataclysm[ROW_ENEMY_FIELD][unit.column] <= 0;
}

void BoardKeeper::refresh_arrows()
{
    std::vector<AdvanceArrows::Move> moves;
    // While a card is in the air or evolving is hinted at, the list stays empty and the arrows
    // make room for those hints.
    const bool aiming = room_.hand_state.dragged != NO_CARD || room_.targeting_state.evolve_hint;
    if (!room_.session->is_finished() && !aiming) {
        for (int column = 0; column < room_.widgets.board->columns(); ++column)
            if (const ViewUnit* unit = room_.view.unit_at(ROW_ENEMY_STANDBY, column);
                unit && advances(*unit))
                moves.push_back({column, column});
        // Adds the sideways moves, as the loop above has the straight ones: an advance from 2 to 3
        // gives an arrow, one from 2 to 2 is skipped. The id check drops a forecast when another
        // unit, or none, is now shown in that column.
        for (const EnemyAdvance& advance : room_.outlook.advances) {
            const ViewUnit* unit = room_.view.unit_at(ROW_ENEMY_STANDBY, advance.from_column);
            if (unit && unit->id == advance.unit_id && advance.to_column >= 0 &&
                advance.to_column != advance.from_column)
                moves.push_back({advance.from_column, advance.to_column});
        }
    }
    // Called with an empty list too, so that arrows from an earlier refresh do not stay.
    room_.widgets.board->arrows().show_moves(std::move(moves));
}

} // namespace ui
