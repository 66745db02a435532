#pragma once

#include "ui/battle/battle_room.h"

namespace ui {

/// What the great blows of a battle bring: damage beyond the enemy's end cracks the screen and
/// rains coins, several enemies fall at once, one after the other, or a whole bar breaks.
class TriumphAnimator {
public:
    explicit TriumphAnimator(BattleRoom& room) : room_(room) {}

    kit::Task<> overkill(int amount);
    /// Over the board, with the sum of the money. Lasts as long as the banner.
    kit::Task<> smash(int money);
    /// The banner stays for a while after it ends.
    kit::Task<> combo(battle::event::KillCombo event);
    kit::Task<> break_bar(battle::event::HeroBreak event);
    /// For a new battle.
    void clear_cracks();

private:
    kit::Control& crack_layer();
    void crack_screen();
    /// As large as fits into that room, clear and not placed yet.
    kit::Label& add_banner(kit::Control& layer, const std::string& text, const kit::Color& color,
                           kit::Vec2 room) const;
    kit::Control& over_board() const;

    BattleRoom& room_;
    kit::Weak<kit::Control> cracks_;
    bool big_crack_shown_ = false;
    kit::Weak<kit::Control> words_, combo_;
};

} // namespace ui
