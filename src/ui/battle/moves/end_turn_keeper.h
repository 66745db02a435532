#pragma once

#include "battle/preview.h"
#include "kit/widgets/button.h"
#include "ui/battle/battle_room.h"

namespace ui {

/// The end-turn button: what ending the turn would lead to, the look that says so, and its key.
class EndTurnKeeper {
public:
    explicit EndTurnKeeper(BattleRoom& room) : room_(room) {}

    void refresh();
    void end_turn();
    /// A press now is kept until the cards that still land lie there.
    bool can_wait() const;
    /// Whoever asked for it has changed their mind.
    void forget_wish() { wanted_ = false; }
    /// Every event, before the controls get it.
    void hear(kit::InputEvent& event);
    /// The enemy's turn will be skipped: the button turns to the colours of an extra turn.
    kit::Task<> present_extra_turn(const battle::CardDef* card, battle::Side side);

private:
    bool may_end_by_key() const;
    bool is_covered() const;
    void look_ahead();
    /// The enemy shows through the button when something bad comes after the turn.
    void tell_dangers();
    std::vector<std::string> find_dangers() const;
    bool enemy_is_guarded() const;
    std::string tip() const;

    BattleRoom& room_;
    battle::BattlePreview preview_;
    const battle::BattleSession* asked_ = nullptr; // the outlook belongs to this battle …
    int asked_at_ = -1;                            // … after so many events
    std::vector<std::string> dangers_;             // a line each
    bool ending_ = false;                          // what plays is the end of the turn
    bool wanted_ = false;                          // pressed too early
};

} // namespace ui
