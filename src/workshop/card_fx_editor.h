#pragma once

#include "kit/kit.h"
#include "workshop/effect_draft.h"

#include <array>

namespace kit {
class OptionList;
class TextField;
} // namespace kit

namespace workshop {

class PickList;
class SandboxBattle;
class ToolPanel;

/// Effects, sounds and hits of cards: picked from their catalogues, seen at once on a battle that
/// runs behind the panel, and saved into the file of cards.
class CardFxEditor : public kit::Control {
public:
    CardFxEditor();

    const EffectDraft& draft() const { return draft_; }
    SandboxBattle& battle() { return *battle_; }

protected:
    void build() override;
    void on_late_input(kit::InputEvent& event) override;

private:
    struct Choice {
        std::string value;
        std::string text;
    };
    using Field = EffectDraft::Field;

    void build_battle();
    void build_panel();
    void read_catalogue();
    std::string line_of(const battle::CardDef& card) const;
    std::string line_of(const EffectDraft::Slot& slot) const;
    const battle::CardDef* card() const;
    const EffectDraft::Slot* slot() const;

    void fill_cards();
    void fill_slots();
    void show_slot();
    void select(Field field, const std::string& value);
    std::string summary() const;
    void edit(Field field, int choice);
    void refresh_marks();

    void look();
    void save();
    void revert();
    void add_to_hand();

    EffectDraft draft_;

    SandboxBattle* battle_ = nullptr;
    ToolPanel* panel_ = nullptr;
    kit::TextField* search_ = nullptr;
    PickList* card_list_ = nullptr;
    PickList* slot_list_ = nullptr;
    std::array<kit::OptionList*, EffectDraft::FIELDS.size()> lists_{};
    kit::Label* summary_ = nullptr;
    kit::OptionList* aim_ = nullptr;
    kit::Button* save_button_ = nullptr;

    std::array<std::vector<Choice>, EffectDraft::FIELDS.size()> choices_;
    std::map<std::string, std::string> summaries_; // by effect
    std::vector<std::string> cards_;               // in the list's order
    std::string card_id_;
    std::vector<EffectDraft::Slot> slots_;
};

} // namespace workshop
