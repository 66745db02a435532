#pragma once

#include "ui/battle/battle_room.h"
#include "ui/battle/events/event_places.h"
#include "ui/fx/death_fx.h"

#include <map>
#include <set>

namespace ui {

class BlowAnimator;

/// Units that die break as their card stood before the blow. Its picture is taken when whatever
/// will kill them begins.
class DeathAnimator {
public:
    DeathAnimator(BattleRoom& room, const BlowAnimator& blows)
        : room_(room), places_(room), blows_(blows)
    {
    }

    /// Takes the pictures of all whom the blows that follow will kill.
    void look_ahead();
    /// The blow that kills decides how the card breaks.
    void struck(const battle::event::Damage& event);
    kit::Task<> die(battle::event::UnitDied event);
    /// A blade goes through the card at once; its death then shows no more.
    void cut_down(const battle::UnitInfo& unit);
    /// The cell is empty now and shows itself again.
    void taken_off(battle::UnitRecord unit);
    void forget_pictures() { shots_.clear(); }

private:
    struct Shot {
        kit::Texture picture;
        DeathStyle style = DeathStyle::FLY;
    };

    BattleRoom& room_;
    EventPlaces places_;
    const BlowAnimator& blows_;
    std::map<battle::UnitId, Shot> shots_;
    std::set<battle::UnitId> cut_down_;
};

} // namespace ui
