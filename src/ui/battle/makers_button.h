#pragma once

#include "battle/data/special_move.h"
#include "kit/widgets/button.h"

#include <functional>
#include <vector>

namespace kit {
class PopupMenu;
}

namespace ui {

struct BattleRoom;

/// Opens the makers' menu of a battle, for whoever wants to see a calamity or a full gauge at once.
class MakersButton : public kit::Fluent<MakersButton, kit::Button> {
public:
    explicit MakersButton(BattleRoom& room);

private:
    void open();
    void item(std::string text, std::function<void()> action);
    void add_specials();

    /// The run remembers that it was changed, even if the battle is too busy for it now.
    bool may_change();
    void arm(battle::CalamityType type);
    void fill_special(const battle::SpecialMove& special);

    void show_meteor();
    void show_rain();
    void show_notices();

    BattleRoom& room_;
    kit::PopupMenu& menu_;
    std::vector<std::function<void()>> actions_; // by the items' ids
};

} // namespace ui
