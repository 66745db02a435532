#pragma once

#include "ui/battle/battle_room.h"

namespace ui {

/// What happens where the AP are shown: they count up, jump when something earned them, and the
/// bonus of each turn slams into its place.
class ApAnimator {
public:
    explicit ApAnimator(BattleRoom& room) : room_(room) {}

    /// Nobody waits for it.
    void change(const battle::event::ApChanged& event);
    kit::Task<> raise_boost(battle::event::ApBoostChanged event);

private:
    void count_up(int from, int to);
    void count(int ap);
    void pulse(int gain);
    void pour_in();
    void grow(float scale);
    void stop_counting();
    void gain_banner(int boost, int previous);

    BattleRoom& room_;
    std::optional<kit::Tween> counting_, pulse_;
};

} // namespace ui
