#include "ui/battle/battle_layout.h"

#include "base/platform.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/battle/battle_log.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/advance_arrows.h"
#include "ui/battle/board/battle_backdrop.h"
#include "ui/battle/board/board_grid.h"
#include "ui/battle/board/board_mat.h"
#include "ui/battle/board/enemy_damage_overlay.h"
#include "ui/battle/board/hint_frame.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board/status_aura_fx.h"
#include "ui/battle/board/status_badges.h"
#include "ui/battle/board/unit_numbers.h"
#include "ui/battle/detail_texts.h"
#include "ui/battle/events/playback.h"
#include "ui/battle/hand/ap_boost_label.h"
#include "ui/battle/hand/ap_panel.h"
#include "ui/battle/hand/deck_view.h"
#include "ui/battle/hand/energy_zone_view.h"
#include "ui/battle/hand/grave_view.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/header/chest_counter.h"
#include "ui/battle/header/end_turn_hint.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/battle/header/enemy_portrait.h"
#include "ui/battle/header/evolve_button.h"
#include "ui/battle/header/header_keeper.h"
#include "ui/battle/header/relic_bar.h"
#include "ui/battle/header/restore_button.h"
#include "ui/battle/header/speed_button.h"
#include "ui/battle/makers_button.h"
#include "ui/battle/moves/drop_rules.h"
#include "ui/battle/moves/end_turn_keeper.h"
#include "ui/battle/moves/evolve_drag.h"
#include "ui/battle/moves/hand_drag.h"
#include "ui/battle/moves/special_keeper.h"
#include "ui/card/keyword_popup.h"
#include "ui/card/pile_popup.h"
#include "ui/look/character_art.h"
#include "ui/look/ember_ui.h"
#include "ui/look/fixed_digits_label.h"
#include "ui/look/game_cursors.h"
#include "ui/look/hp_bar.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/readable.h"
#include "ui/look/text_styles.h"

#include <tuple>

namespace ui {

using namespace kit;

namespace {

// Regions at 1280 × 720. The side panel keeps to the right edge, the hand to the lower one. On a
// wider canvas the board, with all that stands above and below it, keeps to the middle of the rest.
constexpr float FIELD_WIDTH = 928, CANVAS_WIDTH = 1280;
constexpr Rect ENEMY{4, 2, 918, 106}, PORTRAIT{1.5f, .5f, 121, 121};
constexpr Rect BOARD{10, 112, 908, 349}, BUTTONS{10, 468, 908, 64};
constexpr Rect HAND{10, 538, 908, 182}; // and further down where there is room
constexpr float SIDE_WIDTH = 350;
constexpr Color LAMP_LIGHT = rgb(0xffcd82, .85f);
constexpr float HOME_LIGHT = .38f;
constexpr Color HERO_LIGHT{.8f, .76f, .86f}; // the eye shall find the enemy first
constexpr Rect CHARACTER{14, 226, 326, 484};

/// Around the character's window, which hides what would lie behind it.
Box side_cloth()
{
    constexpr float UNDER = 4; // the window's round corners
    Box box;
    box.border = {CHARACTER.x + UNDER, CHARACTER.y + UNDER, 10 + UNDER, 10 + UNDER};
    box.border_color = mix(CLOTH.top, CLOTH.bottom, .35f);
    return box;
}

Box character_window()
{
    Box box;
    box.border = 2;
    box.border_color = GOLD;
    box.radius = 10;
    box.margin = 2;
    return box;
}

class Layout {
public:
    explicit Layout(BattleRoom& room) : room_(room), widgets_(room.widgets), screen_(room.screen) {}

    void build()
    {
        widgets_.backdrop = &screen_.add<BattleBackdrop>();
        shaken_ = &screen_.add<Control>().fill();
        widgets_.shake_target = shaken_;
        field_ = &shaken_->add<Control>().span(
            {.5f, 0, 0, 1}, {-CANVAS_WIDTH / 2, 0, CANVAS_WIDTH / 2 - FIELD_WIDTH, 0});
        build_header();
        build_board();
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
        BoardGrid& board = field_->add<BoardGrid>(5).place(BOARD);
        widgets_.board_mat = &field_->add<BoardMat>(board, app().playmat).place(BOARD);
        widgets_.board_mat->to_before(board);
        field_->add<BoardDivider>(board, 1).fill().to_before(board);
        for (int row = 0; row < 3; ++row)
            for (int column = 0; column < board.columns(); ++column) {
                SlotView& slot = board.add<SlotView>(DropCell{row, column}, drops());
                slot.min_size(Vec2{170, 118} * BoardGrid::row_scale(row));
                slot.hovered.connect(&slot, [&room = room_](DropCell cell) {
                    room.details->show_unit(cell.row, cell.column);
                });
                slot.clicked.connect(&slot, [&room = room_](DropCell cell) {
                    room.details->click_cell(cell.row, cell.column);
                });
                slot.zoom_requested.connect(&slot, [&room = room_](DropCell cell) {
                    room.details->zoom_unit(cell.row, cell.column);
                });
                widgets_.slots.push_back(&slot);
            }
        widgets_.board = &board;
        widgets_.advance_arrows = &field_->add<AdvanceArrows>(board).fill();
    }

    void build_buttons()
    {
        Row& buttons = field_->add<Row>(8).place(BUTTONS);
        widgets_.ap_panel = &buttons.add<ApPanel>().expand_x();
        widgets_.grave_view = &buttons.add<GraveView>().min_width(150);
        widgets_.grave_view->clicked.connect(&screen_,
                                             [&room = room_] { room.drops->open_grave(); });
        widgets_.restore_button = &buttons.add<RestoreButton>();
        widgets_.restore_button->pressed.connect(&screen_,
                                                 [&room = room_] { room.drops->restore_turn(); });
        widgets_.evolve_button = &buttons.add<EvolveButton>();
        widgets_.evolve_button->pressed.connect(
            &screen_, [&room = room_] { room.evolve_drag->evolve_selected(); });
        widgets_.evolve_button->drag_started.connect(
            &screen_, [&room = room_] { room.evolve_drag->begin(); });
        widgets_.end_turn_button = &buttons.add<Button>(tr("戦闘開始！"));
        widgets_.end_turn_button
            ->look(RaisedButtonStyle::look(RaisedButtonStyle::END_TURN, TEXT, 28))
            .min_size({190, 64})
            .cursor(GameCursors::SWORD)
            .mark("no_click_sound");
        widgets_.end_turn_danger =
            &widgets_.end_turn_button->add<Picture>(Texture{}, Stretch::COVER);
        widgets_.end_turn_danger->tint({1, .75f, .75f}).hide();
        widgets_.end_turn_button->pressed.connect(&screen_,
                                                  [&room = room_] { room.end_turn->end_turn(); });
    }

    void build_hand()
    {
        Control& hand =
            field_->add<Control>().span({0, 0, 0, 1}, {HAND.x, HAND.y, -HAND.right(), 0});
        Row& row = hand.add<Row>().fill();
        widgets_.energy_view = &row.add<EnergyZoneView>();
        widgets_.energy_view->card_dropped.connect(
            &screen_, [&room = room_](int card) { room.hand_drag->drop_on_energy_zone(card); });
        row.add<Control>().expand_x();
        widgets_.deck_view = &row.add<DeckView>();
        widgets_.deck_view->special_hold_started.connect(
            &screen_, [&room = room_] { room.special->begin_hold(); });
        widgets_.deck_view->special_hold_canceled.connect(
            &screen_, [&room = room_] { room.special->cancel_hold(); });
        widgets_.deck_view->special_activated.connect(&screen_,
                                                      [&room = room_] { room.special->fire(); });
        widgets_.deck_view->clicked.connect(&screen_, [&room = room_] { room.drops->open_deck(); });
        widgets_.hand_fan = &hand.add<HandFan>().fill({158, 0, 146, 0});
        widgets_.hand_fan->hovered_changed.connect(
            &screen_, [&room = room_](int place) { room.hand->hover(place); });
        room_.hand->drag_started.connect(
            &screen_, [&room = room_](battle::CardCopyId card) { room.hand_drag->begin(card); });
        room_.hand->refused.connect(&screen_,
                                    [&room = room_](int card) { room.hand_drag->refuse(card); });
        widgets_.hand_fan->blocked_by([&room = room_] { return room.hand_blocked(); });
    }

    /// The player's side of things, on a cloth of its own.
    void build_side()
    {
        Control& side = shaken_->add<Control>().span({1, 0, 0, 1}, {-SIDE_WIDTH, 0, 0, 0});
        widgets_.side_panel = &side;
        side.add<Panel>(side_cloth()).fill();
        side.add<ColorRect>(GOLD).place({0, 0, 2, 2000});

        Column& column = side.add<Column>(6).place({14, 10, 326, 210});
        Row& top = column.add<Row>(2);
        widgets_.turn_label = &top.add<Label>().style(title_style(21)).expand_x().shrink_y();
        widgets_.chest_counter = &top.add<ChestCounter>();
        if (base::is_development_build())
            top.add<MakersButton>(room_);
        top.add<Button>("設定", EmberUi::button(ButtonSize::SMALL, 17))
            .min_width(readable(110))
            .name("settings_button")
            .pressed.connect(&screen_, [&room = room_] { room.screen.open_settings(); });
        Row& hp = column.add<Row>(8);
        widgets_.player_hp_label = &hp.add<Label>().style(strong_style(22)).expand_x();
        widgets_.run_time_label = &hp.add<FixedDigitsLabel>(strong_style(16, SECOND_TEXT));
        widgets_.run_time_label->shrink_y().hide();
        widgets_.player_bar = &column.add<HpBar>(Color{.3f, .8f, .45f}).min_height(22);
        widgets_.player_aura = &widgets_.player_bar->add<StatusAuraFx>();
        widgets_.player_badges = &widgets_.player_bar->add<StatusBadges>().fill({8, 0});
        Button& arts = column.add<Button>("", ButtonLook::bare()).min_height(20);
        arts.cursor(Cursor::HAND).pressed.connect(&screen_, [&room = room_] {
            room.special->explain(tree().pointer());
        });
        widgets_.special_row = &arts;
        Row& special = arts.add<Row>(8);
        widgets_.special_label = &special.add<Label>().style(strong_style(16)).shrink_y();
        widgets_.special_bar =
            &special.add<ProgressBar>().color(AP).min_height(12).expand_x().shrink_y();
        const auto stat = [&column](const char* tip) {
            Row& row = column.add<Row>(8);
            Label& label = row.add<Label>().style(body_style(14, SECOND_TEXT)).min_width(162);
            return std::pair(&label.shrink_y(), &row.add<ApBoostLabel>("BOOST+%d", tip, 15));
        };
        std::tie(widgets_.draw_stat_label, widgets_.draw_boost_label) =
            stat("ターン開始時に引く枚数が+%d(お守り・遺物)");
        std::tie(widgets_.next_ap_label, widgets_.ap_boost_label) =
            stat("ターン開始時のAP回復が+%d(ターン経過・お守り・遺物の合計)");
        widgets_.run_label = &column.add<Label>().style(body_style(14, SECOND_TEXT));

        Control& window = side.add<Panel>(character_window())
                              .span({0, 0, 1, 1}, {CHARACTER.x, CHARACTER.y, 10, 10})
                              .clip();
        widgets_.character_area = &window;
        widgets_.character_home = &window.add<Picture>(Texture{}, Stretch::COVER);
        widgets_.character_home->radius(8).tint(WHITE.darkened(1 - HOME_LIGHT));
        widgets_.character_picture =
            &window.add<CharacterArt>().lit(LAMP_LIGHT).rests_in(HERO_LIGHT);
        Panel& bubble = side.add<Panel>(EmberUi::bubble().faded(.9f))
                            .place(BOTTOM_LEFT, {20, -180, 314, 164})
                            .keep(BEGIN, END);
        bubble.pointer(Pointer::IGNORE);
        widgets_.relic_bar = &side.add<RelicBar>(CHARACTER.w - 12);
        widgets_.relic_bar->place({CHARACTER.x + 6, CHARACTER.y + 6, 190, 44});
        widgets_.relic_bar->list_wanted.connect(&screen_,
                                                [&room = room_] { room.details->open_relics(); });
        Row& buttons = side.add<Row>(4).place(TOP_RIGHT, {-16, CHARACTER.y + 6, 0, 34});
        buttons.add<SpeedButton>();
        buttons.add<Button>("LOG", EmberUi::button(ButtonSize::SMALL, readable(15)))
            .tooltip("戦闘ログを開く")
            .min_width(58)
            .pressed.connect(&screen_, [&room = room_] { room.widgets.log->open(); });
        widgets_.detail_label = &bubble.add<RichText>("");
        room_.details->show_hint();
        widgets_.detail_label->link_clicked.connect(
            &screen_, [&room = room_](const std::string& link) { room.details->open_link(link); });
    }

    void build_overlays()
    {
        widgets_.enemy_frame = &screen_.add<HintFrame>(Color{1, .32f, .32f});
        widgets_.ally_frame = &screen_.add<HintFrame>(Color{.38f, .62f, 1});
        widgets_.enemy_damage = &screen_.add<EnemyDamageOverlay>().fill();
        widgets_.end_turn_hint = &screen_.add<EndTurnHint>();
        widgets_.end_turn_hint
            ->place(TOP_MIDDLE, {BUTTONS.right() + 6 - CANVAS_WIDTH / 2, BUTTONS.y - 13, 0, 0})
            .keep(END, BEGIN);
        widgets_.blow_layer = &screen_.add<Control>().fill();
        screen_.add<UnitNumbers>(*widgets_.blow_layer, widgets_.slots).fill();
        widgets_.anim_layer = &screen_.add<Control>().fill();
        widgets_.log = &screen_.add<BattleLog>();
        widgets_.pile_popup = &screen_.add<PilePopup>();
        widgets_.pile_popup->keyword_meta_clicked.connect(
            &screen_, [&room = room_](const std::string& link) { room.details->open_link(link); });
        widgets_.zoom = &screen_.add<CardDetailPopup>();
        widgets_.keyword_popup = &screen_.add<KeywordPopup>();
        widgets_.zoom->keyword_meta_clicked.connect(
            &screen_, [&room = room_](const std::string& link) { room.details->open_link(link); });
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
