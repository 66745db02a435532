#pragma once

#include "kit/kit.h"

#include <string>
#include <vector>

namespace battle {
struct CardDef;
}
namespace kit {
class CheckBox;
class OptionList;
class TextField;
} // namespace kit

namespace ui {
class CardCutinView;
} // namespace ui

namespace workshop {

class PickList;
class SandboxBattle;
class ToolPanel;

/// The great moments of cards, alone or in a battle, where enemies can be put on the board.
class CardCutinTest : public kit::Control {
public:
    SandboxBattle& battle() { return *battle_; }

protected:
    void build() override;

private:
    void build_panel();
    void show_mode();
    void fill_cards();
    bool shows_enemies() const;
    const battle::CardDef* card() const; // the chosen one, or null
    void add_to_hand();
    void summon();
    void play_alone();

    SandboxBattle* battle_ = nullptr;
    ToolPanel* panel_ = nullptr;
    kit::OptionList* mode_ = nullptr;
    kit::OptionList* column_ = nullptr;
    kit::TextField* search_ = nullptr;
    kit::CheckBox* only_cutins_ = nullptr;
    PickList* list_ = nullptr;
    std::vector<kit::Control*> for_own_, for_enemies_; // only there in that mode
    std::vector<const battle::CardDef*> cards_;        // in the list's order
    kit::Weak<ui::CardCutinView> cutin_;
};

} // namespace workshop
