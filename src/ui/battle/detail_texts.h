#pragma once

#include "ui/battle/battle_room.h"

namespace ui {

/// What hovering, clicking and zooming tell about cards and units.
class DetailTexts {
public:
    explicit DetailTexts(BattleRoom& room) : room_(room) {}

    void show_hand_card(int hand_index); // -1: nothing
    void show_unit(int row, int column);
    void zoom_hand_card(int hand_index);
    void zoom_unit(int row, int column);
    void open_spawn_order();
    void open_link(const std::string& link);
    void hide_popups();

private:
    BattleRoom& room_;
};

} // namespace ui
