/*
 * Builds the battle screen's tree of controls, notes in the room's widgets the parts that others
 * need, and ties their signals to the room's jobs. A click or drag travels from the control
 * through a small lambda to a job such as `details`, `hand_drag` or `end_turn`. Header, board,
 * buttons and hand hang on a field near the middle; the field and the side panel hang on a layer
 * that shakes; the overlays hang on the screen itself. Later siblings lie over earlier ones, so
 * the order of building is also the order of depth.
 */
#include "ui/battle/battle_layout.h"

#include "base/platform.h"
#include "ui/app.h"
#include "ui/battle/battle_log.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/battle_backdrop.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/enemy_damage_overlay.h"
#include "ui/battle/board/hint_frame.h"
#include "ui/battle/board/unit_numbers.h"
#include "ui/battle/events/playback.h"
#include "ui/battle/hand/deck_view.h"
#include "ui/battle/hand/energy_zone_view.h"
#include "ui/battle/hand/grave_view.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/detail_bubble.h"
#include "ui/battle/header/end_turn_button.h"
#include "ui/battle/header/end_turn_hint.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/battle/header/enemy_portrait.h"
#include "ui/battle/header/evolve_button.h"
#include "ui/battle/header/header_keeper.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/header/relic_bar.h"
#include "ui/battle/header/restore_button.h"
#include "ui/battle/header/special_gauge.h"
#include "ui/battle/makers_button.h"
#include "ui/battle/moves/detail_texts.h"
#include "ui/battle/moves/drop_rules.h"
#include "ui/battle/moves/end_turn_keeper.h"
#include "ui/battle/moves/evolve_drag.h"
#include "ui/battle/moves/hand_drag.h"
#include "ui/battle/moves/restore_keeper.h"
#include "ui/battle/moves/special_keeper.h"
#include "ui/card/keyword_popup.h"
#include "ui/card/pile_popup.h"

namespace ui {

using namespace kit;

namespace {

// Regions at 1280 × 720. The side panel keeps to the right edge, the hand to the lower one. On a
// wider canvas the board, with all that stands above and below it, keeps to the middle of the rest.
constexpr float FIELD_WIDTH = 928, CANVAS_WIDTH = 1280;
constexpr Rect ENEMY{4, 2, 918, 106}, PORTRAIT{1.5f, .5f, 121, 121};
// The board ends at y 461, the buttons run from 468 to 532 and the hand starts at 538: a taller
// board has to push both down.
constexpr Rect BOARD{10, 112, 908, 349}, BUTTONS{10, 468, 908, 64};
constexpr Rect HAND{10, 538, 908, 182}; // and further down where there is room
constexpr float SIDE_WIDTH = 350;

// Lives only while `build` runs. That is why the handlers capture the room and not `this`: when a
// signal fires, the `Layout` is long gone.
class Layout {
public:
    explicit Layout(BattleRoom& room) : room_(room), widgets_(room.widgets), screen_(room.screen) {}

    void build()
    {
        widgets_.backdrop = &screen_.add<BattleBackdrop>();
        shaken_ = &screen_.add<Control>().fill();
        widgets_.shake_target = shaken_;
        // The last two offsets are insets, so a negative one reaches outwards: the field runs from
        // half the canvas width - 640 to half + 288. At 1280 that is 0 to 928, with the side panel
        // from 930. At 1480 it is 100 to 1028, with the panel from 1130, which leaves about 100
        // free on either side.
        field_ = &shaken_->add<Control>().span(
            {.5f, 0, 0, 1}, {-CANVAS_WIDTH / 2, 0, CANVAS_WIDTH / 2 - FIELD_WIDTH, 0});
        build_header();
        build_board();
        // Added after header and board because it overlaps both: it reaches down to y 121.5, while
        // the board begins at 112.
        widgets_.enemy_portrait = &field_->add<EnemyPortrait>().place(PORTRAIT);
        build_buttons();
        build_hand();
        build_side();
        build_overlays();
    }

private:
    void build_header()
    {
        widgets_.enemy = &field_->add<EnemyHeader>(drops()).place(ENEMY);
        widgets_.enemy->clicked.connect(&screen_,
                                        [&room = room_] { room.header->open_abilities(); });
        widgets_.enemy->order_wanted.connect(&screen_,
                                             [&room = room_] { room.details->open_spawn_order(); });
    }

    // Header and board each get such a pair: the first function answers whether a cell takes what
    // is carried, the second carries it out. Both go to the same `DropRules`, so the two targets
    // follow one set of rules.
    DropHandler drops()
    {
        return {
            [&room = room_](const DragData& data, DropCell cell) {
                return room.drops->accepts(data, cell);
            },
            [&room = room_](const DragData& data, DropCell cell) { room.drops->drop(data, cell); },
        };
    }

    void build_board()
    {
        BoardView& board = field_->add<BoardView>(app().playmat, drops()).place(BOARD);
        widgets_.board = &board;
        board.hovered.connect(&screen_, [&room = room_](DropCell cell) {
            room.details->show_unit(cell.row, cell.column);
        });
        board.clicked.connect(&screen_, [&room = room_](DropCell cell) {
            room.details->click_cell(cell.row, cell.column);
        });
        board.zoom_requested.connect(&screen_, [&room = room_](DropCell cell) {
            room.details->zoom_unit(cell.row, cell.column);
        });
    }

    void build_buttons()
    {
        ActionRow& row = field_->add<ActionRow>().place(BUTTONS);
        widgets_.actions = &row;
        row.grave().clicked.connect(&screen_, [&room = room_] { room.details->open_grave(); });
        row.restore().pressed.connect(&screen_, [&room = room_] { room.restore->restore_turn(); });
        // Evolving works in two ways: a press goes to the unit already selected, a drag carries
        // the button to a unit. A press in vain gets the reason told.
        row.evolve().pressed.connect(&screen_,
                                     [&room = room_] { room.evolve_drag->evolve_selected(); });
        row.evolve().drag_started.connect(&screen_, [&room = room_] { room.evolve_drag->begin(); });
        row.evolve().pressed_in_vain.connect(&screen_,
                                             [&room = room_] { room.evolve_drag->tell_why_not(); });
        row.end_turn().pressed.connect(&screen_, [&room = room_] { room.end_turn->end_turn(); });
    }

    void build_hand()
    {
        // Tied to the top and bottom of the field, so only the height grows: 182 on a canvas 720
        // high, 262 on one of 800. The right inset of -918 puts the right edge at x 918.
        HandZone& zone =
            field_->add<HandZone>().span({0, 0, 0, 1}, {HAND.x, HAND.y, -HAND.right(), 0});
        widgets_.hand = &zone;
        zone.energy().card_dropped.connect(
            &screen_, [&room = room_](int card) { room.hand_drag->drop_on_energy_zone(card); });
        DeckView& deck = zone.deck();
        deck.clicked.connect(&screen_, [&room = room_] { room.details->open_deck(); });
        deck.special_hold_started.connect(&screen_,
                                          [&room = room_] { room.special->begin_hold(); });
        deck.special_hold_canceled.connect(&screen_,
                                           [&room = room_] { room.special->cancel_hold(); });
        deck.special_activated.connect(&screen_, [&room = room_] { room.special->fire(); });
        // The fan knows only places. `HandKeeper` takes the place and answers with its own signals
        // below, which name the card for the details and the drag.
        zone.fan().hovered_changed.connect(&screen_,
                                           [&room = room_](int place) { room.hand->hover(place); });
        // Handed over as a question to ask later, not as a value: the input blocker does not exist
        // until `build_overlays`, and it comes and goes during the battle.
        zone.fan().blocked_by([&room = room_] { return room.hand_blocked(); });
        HandKeeper& hand = *room_.hand;
        hand.pointed.connect(&screen_,
                             [&room = room_](int card) { room.details->show_hand_card(card); });
        hand.zoom_wanted.connect(&screen_,
                                 [&room = room_](int card) { room.details->zoom_hand_card(card); });
        hand.refused.connect(&screen_, [&room = room_](int card) { room.hand_drag->refuse(card); });
        hand.drag_started.connect(
            &screen_, [&room = room_](battle::CardCopyId card) { room.hand_drag->begin(card); });
    }

    void build_side()
    {
        PlayerSide& side = shaken_->add<PlayerSide>().span({1, 0, 0, 1}, {-SIDE_WIDTH, 0, 0, 0});
        widgets_.side = &side;
        if (base::is_development_build())
            side.top().add<MakersButton>(room_).to_index(2);
        side.settings_wanted.connect(&screen_, [&room = room_] { room.screen.open_settings(); });
        side.log_wanted.connect(&screen_, [&room = room_] { room.widgets.log->open(); });
        side.relics().list_wanted.connect(&screen_,
                                          [&room = room_] { room.details->open_relics(); });
        // The pointer is read when the press arrives, not when the handler is connected.
        side.special().pressed.connect(
            &screen_, [&room = room_] { room.special->explain(kit::tree().pointer()); });
        side.bubble().link_clicked.connect(
            &screen_, [&room = room_](const std::string& link) { room.details->open_link(link); });
        room_.details->show_hint();
    }

    void build_overlays()
    {
        // From here on the parts hang on the screen and not on `shaken_`, so they stay still while
        // the board shakes.
        widgets_.enemy_frame = &screen_.add<HintFrame>(Color{1, .32f, .32f});
        widgets_.ally_frame = &screen_.add<HintFrame>(Color{.38f, .62f, 1});
        widgets_.enemy_damage = &screen_.add<EnemyDamageOverlay>().fill();
        widgets_.end_turn_hint = &screen_.add<EndTurnHint>();
        // Measured from the middle of the canvas, as the field is, so that it moves along with the
        // buttons: 284 right of the middle is x 924 at 1280 and x 1024 at 1480, each time 924 from
        // the field's left edge.
        widgets_.end_turn_hint
            ->place(TOP_MIDDLE, {BUTTONS.right() + 6 - CANVAS_WIDTH / 2, BUTTONS.y - 13, 0, 0})
            .keep(END, BEGIN);
        // Blows, then numbers, then the other effects: in this order a blow never hides the number
        // of the unit it strikes. `UnitNumbers` also needs the board's slots, so `build_board`
        // must have run.
        widgets_.blow_layer = &screen_.add<Control>().fill();
        screen_.add<UnitNumbers>(*widgets_.blow_layer, widgets_.board->slots()).fill();
        widgets_.anim_layer = &screen_.add<Control>().fill();
        widgets_.log = &screen_.add<BattleLog>();
        widgets_.pile_popup = &screen_.add<PilePopup>();
        widgets_.pile_popup->keyword_meta_clicked.connect(
            &screen_, [&room = room_](const std::string& link) { room.details->open_link(link); });
        widgets_.zoom = &screen_.add<CardDetailPopup>();
        widgets_.keyword_popup = &screen_.add<KeywordPopup>();
        widgets_.zoom->keyword_meta_clicked.connect(
            &screen_, [&room = room_](const std::string& link) { room.details->open_link(link); });
        // Added last to cover all the rest, pop-ups included. It starts hidden; while it is
        // visible, `hand_blocked` holds the hand back, and pressing anywhere on it hurries the
        // playback, already as the button goes down.
        Button& blocker = screen_.add<Button>("", ButtonLook::bare()).fill().hide();
        blocker.cursor(Cursor::WAIT).mark("no_click_sound");
        blocker.went_down.connect(&screen_, [&room = room_] { room.playback->hurry(); });
        widgets_.input_blocker = &blocker;
    }

    BattleRoom& room_;
    BattleWidgets& widgets_;
    Control& screen_;
    Control* shaken_ = nullptr;
    Control* field_ = nullptr;
};

} // namespace

void build_battle_layout(BattleRoom& room)
{
    Layout(room).build();
}

} // namespace ui
