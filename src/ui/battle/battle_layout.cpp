#include "ui/battle/battle_layout.h"

#include "i18n/i18n.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board_grid.h"
#include "ui/battle/detail_texts.h"
#include "ui/battle/drop_rules.h"
#include "ui/battle/end_turn_keeper.h"
#include "ui/battle/hand_drag.h"
#include "ui/battle/hand_fan.h"
#include "ui/battle/hand_keeper.h"
#include "ui/battle/playback.h"
#include "ui/battle/slot_view.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

// Regions of the design size; what is right of the board keeps to the right edge.
constexpr Rect HEADER{10, 10, 908, 58}, BOARD{10, 112, 908, 349}, BUTTONS{10, 468, 908, 64}, HAND{10, 538, 908, 182};
constexpr float SIDE_LEFT = 930;

void build_board(BattleRoom& room, Control& screen)
{
    const DropHandler drops{
        [&room](const DragData& data, DropCell cell) { return room.drops->accepts(data, cell); },
        [&room](const DragData& data, DropCell cell) { room.drops->drop(data, cell); },
    };
    BoardGrid& board = screen.add<BoardGrid>(5).place(BOARD);
    screen.add<BoardDivider>(board, 1).fill();
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < board.columns(); ++column) {
            SlotView& slot = board.add<SlotView>(DropCell{row, column}, drops);
            slot.min_size(Vec2{170, 112} * BoardGrid::row_scale(row));
            slot.hovered.connect(&slot, [&room](DropCell cell) { room.details->show_unit(cell.row, cell.column); });
            slot.zoom_requested.connect(&slot, [&room](DropCell cell) { room.details->zoom_unit(cell.row, cell.column); });
            room.widgets.slots.push_back(&slot);
        }
    room.widgets.board = &board;
}

} // namespace

void build_battle_layout(BattleRoom& room)
{
    BattleWidgets& widgets = room.widgets;
    Control& screen = room.screen;
    screen.add<ColorRect>(Fill{rgb(0x2a1f5c), rgb(0x14102f)}).fill();
    Control& shaken = screen.add<Control>();
    shaken.fill();
    widgets.shake_target = &shaken;

    Row& header = shaken.add<Row>(10).place(HEADER);
    widgets.enemy_label = &header.add<Label>().style(title_style(30));
    widgets.remaining_label = &header.add<Label>().style(strong_style(14));
    build_board(room, shaken);

    Row& buttons = shaken.add<Row>(8).place(BUTTONS);
    widgets.turn_label = &buttons.add<Label>().style(strong_style(22, AP)).expand_x();
    widgets.end_turn_button = &buttons.add<Button>(tr("戦闘開始！"));
    widgets.end_turn_button->look(RaisedButtonStyle::look(RaisedButtonStyle::END_TURN, TEXT, 28)).min_size({190, 64});
    widgets.end_turn_button->pressed.connect(&screen, [&room] { room.end_turn->end_turn(); });

    widgets.hand_fan = &shaken.add<HandFan>().place(HAND);
    widgets.hand_fan->blocked_by([&room] { return room.player->hand_input_blocked(); });

    Column& side = shaken.add<Column>(6).place({SIDE_LEFT, 10, 340, 700});
    widgets.player_hp_label = &side.add<Label>().style(strong_style(22));
    widgets.detail_label = &side.add<RichText>();

    widgets.anim_layer = &screen.add<Control>();
    widgets.anim_layer->fill();
    widgets.input_blocker = &screen.add<Control>();
    widgets.input_blocker->fill().pointer(Pointer::TAKE).cursor(Cursor::WAIT).hide();
}

} // namespace ui
