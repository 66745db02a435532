/*
 * Carries a hand card from the press until it is let go and turns the pointer's place into a
 * command. begin() sets the state of the drag, update() passes the aimed cell through
 * drop_command() to drive arrow, cursor, ghost and teeth, and end() clears that state before it
 * acts. hear() works beside this: it watches the downward pull that turns a card into AP and lets
 * a press play the selected card. Plays and conversions both leave through room_.drops with the
 * card's id.
 */
#include "ui/battle/moves/hand_drag.h"

#include "i18n/i18n.h"
#include "kit/tree/tree.h"
#include "kit/widgets/color_rect.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/drop_command.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board/target_arrow.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/hand/ap_panel.h"
#include "ui/battle/hand/energy_zone_view.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/moves/drop_rules.h"
#include "ui/battle/moves/error_texts.h"
#include "ui/battle/moves/targeting.h"
#include "ui/fx/jaw_fx.h"
#include "ui/look/game_cursors.h"
#include "ui/look/palette.h"
#include "ui/settings/game_settings.h"

#include <algorithm>

namespace ui {

using namespace battle;
using namespace kit;

namespace {

constexpr float SNAP_MARGIN = 4;  // beside the board
constexpr float LIFT_MARGIN = 30; // upward: the card is meant for the board
constexpr float CONVERT_BOTTOM_MARGIN = 8;
constexpr Fill LARGE_CARD_CLOTH{rgb(0x2c2968), rgb(0x1c194a)};
constexpr double JAW_WAIT_SEC = 3;
constexpr float LARGE_CARD_MARGIN = 8;

} // namespace

// ---- Beginning and end

void HandDrag::begin(CardCopyId card)
{
    const int index = room_.hand->index_of(card);
    if (index < 0)
        return;
    card_ = card;
    pressed_y_ = tree().pointer().y;
    convertible_ = !room_.session->state().cards[card].ghost;
    room_.widgets.hand->energy().drop_active(convertible_);
    show_large_card();
    // card_ and convertible_ are already set here, so a card that costs too much to play can still
    // be pulled down into AP, while hand_state.dragged stays as it was.
    if (room_.session->play_cost_error(index) != CommandError::NONE)
        return; // it can only be pulled down
    room_.hand_state.dragged = card;
    room_.hand->mark_exiles();
    room_.changed();
}

void HandDrag::end(DragEnd how)
{
    // Emptying card_ first makes a second call, or the end of a drag that carried no hand card,
    // return at once.
    const CardCopyId dropped = std::exchange(card_, NO_CARD);
    if (dropped == NO_CARD)
        return;
    // Read before arm(false) and the reset below wipe both flags.
    const bool converts = armed_ && convertible_;
    arm(false);
    convertible_ = false;
    room_.hand_state.dragged = NO_CARD;
    room_.targeting->clear();
    room_.widgets.hand->energy().drop_active(false);
    GameCursors::set_drag_forbidden(true);
    GameCursors::set_drop_aim(false);
    show_ghost(nullptr);
    // Not done through show_jaw(nullptr), which would make the teeth retreat at once. They stay
    // for a while so that take_jaw() can still fetch them.
    jaw_slot_ = nullptr;
    if (JawFx* jaw = jaw_.get()) // unless it bites by then
        jaw->after(JAW_WAIT_SEC, [this, jaw] {
            // Meanwhile take_jaw() may have emptied jaw_, or a new drag may have put other teeth
            // there; in both cases this timer must leave them alone.
            if (jaw_ == jaw)
                take_jaw()->retreat();
        });
    if (Control* card = large_card_.get())
        card->free();
    room_.hand->mark_exiles();
    room_.changed();
    room_.widgets.hand->fan().hover_pointed();
    if (converts)
        room_.drops->convert(dropped);
    else if (how == DragEnd::MISSED)
        let_go(dropped, tree().pointer());
}

/// Not where it may go: what was meant?
void HandDrag::let_go(CardCopyId card, Vec2 at)
{
    EnergyZoneView& energy = room_.widgets.hand->energy();
    if (room_.session->state().cards[card].ghost && (at.y >= convert_line() || energy.contains(at)))
        return room_.effects->tell_refusal(error_text(CommandError::GHOST_CARD),
                                           Rect::around(at, {}));
    const DropCell cell = aimed_cell(card, at);
    // Only a hint; the play below is passed on all the same, with the invalid cell.
    if (!cell.valid() && room_.widgets.actions->ap().contains(at))
        energy.pulse_caption(*room_.widgets.anim_layer); // AP are made there, not here
    room_.drops->play(card, cell);
}

void HandDrag::refuse(int index)
{
    // Only a lack of AP is explained. For every other result of play_cost_error() the method stays
    // silent.
    if (!room_.session || room_.session->is_finished() ||
        room_.session->play_cost_error(index) != CommandError::NOT_ENOUGH_AP)
        return;
    room_.widgets.hand->energy().pulse_caption(*room_.widgets.anim_layer);
    if (const CardView* view = room_.hand->card_view(index))
        room_.effects->tell_refusal(tr("APが足りない!!"), view->canvas_rect());
}

// ---- Where it would fall

DropCell HandDrag::cell_near(Vec2 point) const
{
    for (const SlotView* slot : room_.widgets.board->slots())
        if (slot->contains(point))
            return slot->cell();
    if (room_.widgets.enemy->contains(point))
        return {HERO_ROW, 0};
    Rect board{};
    DropCell nearest;
    float least = 0;
    for (const SlotView* slot : room_.widgets.board->slots()) {
        const Rect rect = slot->canvas_rect();
        board = board.united(rect);
        // Clamping gives the point of the slot closest to the pointer. For a slot from x 100 to
        // 200 and a pointer at x 230 on the same height, that is x 200, so the distance is 30. On
        // a tie the earlier slot stays.
        const Vec2 inside{std::clamp(point.x, rect.x, rect.right()),
                          std::clamp(point.y, rect.y, rect.bottom())};
        const float distance = (point - inside).length();
        if (!nearest.valid() || distance < least) {
            nearest = slot->cell();
            least = distance;
        }
    }
    // The nearest slot counts only within SNAP_MARGIN of the rectangle around all slots, so gaps
    // between slots snap but a point far from the board gives an invalid cell.
    return board.grown(SNAP_MARGIN).contains(point) ? nearest : DropCell{};
}

/// A card that needs no place may also be let go anywhere above the hand.
DropCell HandDrag::aimed_cell(CardCopyId card, Vec2 point) const
{
    const DropCell cell = cell_near(point);
    return !cell.valid() && plays_anywhere(card) && in_free_area(point) ? DropCell{HERO_ROW, 0}
                                                                        : cell;
}

bool HandDrag::plays_anywhere(CardCopyId id) const
{
    const CardDef& card = *room_.session->state().cards[id].card;
    return card.type == CardType::SPELL &&
           (card.target_mode == AimMode::NONE || card.target_mode == AimMode::ENEMY_ANY);
}

// False for a spell aimed at the hero, whose command names neither unit nor column. The card is
// looked up by hand_index in the present hand, so pass a command that was built just now.
bool HandDrag::aims_at_card(const BattleCommand& command) const
{
    const CardDef& card =
        *room_.session->state().cards[room_.hand->copy_at(command.hand_index)].card;
    return card.type == CardType::SPELL && card.target_mode != AimMode::NONE &&
           (command.target_unit_id > NO_UNIT || command.column >= 0);
}

bool HandDrag::in_free_area(Vec2 point) const
{
    return point.x < room_.side_edge() && point.y >= 0 &&
           point.y < room_.widgets.hand->fan().canvas_rect().y;
}

void HandDrag::update()
{
    if (room_.hand->index_of(card_) < 0 || room_.session->is_finished()) {
        show_ghost(nullptr);
        return;
    }
    const DropCell cell = aimed_cell(card_, tree().pointer());
    const std::optional<BattleCommand> command = drop_command(*room_.session, card_, cell);
    room_.targeting->aim(command);
    // Without a valid cell the card is merely on its way, which shows as IDLE and not as
    // FORBIDDEN. A spell that plays anywhere is not marked as refused either.
    const bool refused = cell.valid() && !command && !plays_anywhere(card_);
    const bool at_card = command && aims_at_card(*command);
    GameCursors::set_drag_forbidden(refused, at_card);
    GameCursors::set_drop_aim(at_card);
    if (TargetArrow* arrow = TargetArrow::current()) {
        arrow->mode(command   ? TargetArrow::AIM
                    : refused ? TargetArrow::FORBIDDEN
                              : TargetArrow::IDLE);
    }
    const CardDef& card = *room_.session->state().cards[card_].card;
    const bool lands = command && card.type != CardType::SPELL && command->column >= 0 &&
                       room_.session->state().player_field[size_t(command->column)] == NO_UNIT;
    show_ghost(lands ? room_.slot(ROW_PLAYER_FIELD, command->column) : nullptr);
    // Asked apart from lands, which needs an empty place: the ghost shows a unit in a free column,
    // the teeth show one that devours the unit standing there.
    const bool eats = command && command->column >= 0 &&
                      room_.session->devour_target(card_, command->column) != NO_UNIT;
    show_jaw(eats ? room_.slot(ROW_PLAYER_FIELD, command->column) : nullptr);
}

void HandDrag::show_ghost(SlotView* slot)
{
    // update() asks again each time it runs, so an unchanged slot must return here or the ghost
    // would be rebuilt over and over.
    if (slot == ghost_slot_)
        return;
    if (ghost_slot_)
        ghost_slot_->place_ghost(nullptr);
    ghost_slot_ = slot;
    if (!slot)
        return;
    // Needs card_ to be the carried card. end() calls this after emptying card_, but with null,
    // which has returned above.
    CardInfo info = room_.hand->card_info_of(card_);
    info.cost = CardInfo::HIDDEN;
    slot->place_ghost(std::make_unique<CardFace>(std::move(info)));
}

void HandDrag::show_jaw(SlotView* slot)
{
    if (slot == jaw_slot_)
        return;
    jaw_slot_ = slot;
    if (JawFx* jaw = jaw_.get())
        jaw->retreat();
    jaw_ = {};
    if (!slot)
        return;
    JawFx& jaw = room_.widgets.anim_layer->add<JawFx>(slot->size());
    jaw.position(slot->canvas_center());
    jaw.threaten();
    jaw_ = jaw;
}

JawFx* HandDrag::take_jaw()
{
    // Emptying jaw_ hands the teeth to the caller and also stops the timer set in end() from
    // sending them away.
    return std::exchange(jaw_, {}).get();
}

/// The card fills the character's window, to be read while it is on its way.
void HandDrag::show_large_card()
{
    if (Control* old = large_card_.get())
        old->free();
    const Control& window = room_.widgets.side->window();
    const Vec2 room = window.size() - Vec2{2, 2} * LARGE_CARD_MARGIN;
    if (room.x < 10 || room.y < 10)
        return;
    Control& ground = room_.widgets.side->add<ColorRect>(LARGE_CARD_CLOTH, 8);
    ground.place(window.rect()).clip().name("DragCard");
    const Vec2 size = fitted(CardView::SIZE, {0, 0, room.x, room.y}).size();
    const CardInfo info = room_.hand->card_info_of(card_);
    CardView& card = ground.add<CardView>(info, CardView::State{.selected = true});
    // The text shrinks or grows with the card: at half of CardView::SIZE.x its scale is halved
    // too.
    card.face().text_scale(CardView::TEXT_SCALE * size.x / CardView::SIZE.x);
    card.pointer(Pointer::IGNORE)
        .place(MIDDLE, {-size.x / 2, -size.y / 2, size.x, size.y})
        .pivot(MIDDLE);
    tween(card).scale(1, .16, BACK_OUT).from(Vec2{.9f, .9f}).opacity(1, .1).from(0);
    large_card_ = ground;
}

// ---- Without a drag

void HandDrag::hear(InputEvent& event)
{
    if (event.is_press() && room_.hand->selected_index() >= 0)
        tap(event);
    if (card_ != NO_CARD && convertible_ && event.is_motion())
        check_convert(event.point.y);
}

/// Beside the card itself and every place for it, the player lets go of it.
void HandDrag::tap(InputEvent& event)
{
    const HandFan& fan = room_.widgets.hand->fan();
    if (fan.card_at(event.point) == fan.selected())
        return;
    // A press that plays the card is taken; one that only drops the selection stays free for the
    // controls.
    if (play_selected_at(event.point))
        event.take();
    else
        room_.hand->select(NO_CARD);
}

bool HandDrag::play_selected_at(Vec2 point)
{
    if (!room_.session || room_.session->is_finished() || room_.hand_blocked() || tree().dragging())
        return false;
    const CardCopyId card = room_.hand_state.selected;
    // Uses cell_near() and not aimed_cell(), so even a spell that plays anywhere needs a real cell
    // here. A tap on free ground drops the selection instead.
    const DropCell cell = cell_near(point);
    if (!drop_command(*room_.session, card, cell))
        return false;
    room_.hand->select(NO_CARD);
    room_.drops->play(card, cell);
    return true;
}

// ---- Down into AP

float HandDrag::convert_line() const
{
    // y grows downward. The cap keeps the line within reach for a card pressed near the lower
    // edge: at a height of 1080, a press at 1000 and a reach of 100, the line is at 1072 and not
    // at 1100.
    return std::min(pressed_y_ + game_settings().convert_reach(),
                    tree().size().y - CONVERT_BOTTOM_MARGIN);
}

void HandDrag::check_convert(float y)
{
    // The card must be above the fan and also LIFT_MARGIN above the press. With the fan's top at
    // 800 and a press at 820, the limit is 790. Passing it rules out conversion until the next
    // begin(), even if the card comes down again.
    if (y < std::min(room_.widgets.hand->fan().canvas_rect().y, pressed_y_ - LIFT_MARGIN)) {
        convertible_ = false; // it is on its way to the board
        arm(false);
        room_.widgets.hand->energy().drop_active(false);
    } else if (y < convert_line()) {
        arm(false);
    } else if (game_settings().convert_on_release()) {
        arm(true);
    } else {
        // Copied first, because end() empties card_ and cancelling the drag may bring that about
        // before convert() runs.
        const CardCopyId card = card_;
        tree().cancel_drag();
        room_.drops->convert(card);
    }
}

void HandDrag::arm(bool on)
{
    if (on == armed_)
        return;
    armed_ = on;
    room_.widgets.hand->energy().armed(on);
}

void HandDrag::drop_on_energy_zone(CardCopyId card)
{
    // Keeps one drag from converting twice. If end() ran before, convertible_ is already false; if
    // this runs first, disarming makes end() see no conversion to do.
    if (!convertible_)
        return;
    arm(false);
    room_.drops->convert(card);
}

} // namespace ui
