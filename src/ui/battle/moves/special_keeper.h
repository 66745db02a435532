#pragma once

#include "battle/data/special_move.h"
#include "kit/machine/sound.h"
#include "ui/battle/battle_room.h"
#include "ui/fx/special_fx.h"

namespace ui {

/// The hero's special move: its gauge, and firing it by holding down the deck.
class SpecialKeeper {
public:
    explicit SpecialKeeper(BattleRoom& room) : room_(room) {}

    void refresh();
    /// What the move does, at a point of the canvas.
    void explain(kit::Vec2 point);

    void begin_hold();
    void cancel_hold();
    void fire();

    /// The move strikes. Ends when its damage may show; its light and title stay a little longer.
    kit::Task<> present(const battle::SpecialMove& move);
    /// Units that it defeats stand until the effect lets them fall.
    kit::Task<> until_fall();
    /// The gauge is full: its light gathers at the deck, which then offers the move.
    kit::Task<> present_full();

private:
    std::string title() const;
    kit::Task<> leap_out();
    std::vector<SpecialFx::Row> rows(const std::vector<std::string>& names) const;
    kit::Task<> show_title(std::string title, std::string text, bool over_cells);
    void gather_light(kit::Vec2 at);

    BattleRoom& room_;
    bool light_under_way_ = false; // from the gauge that was just filled to the deck
    double fall_at_ = 0;           // on the player's clock
    kit::Voice hold_sound_;
};

} // namespace ui
