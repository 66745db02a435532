#pragma once

#include "tutorial/practice_decks.h"
#include "ui/look/popup.h"

namespace ui {

/// The player's practice decks, to fight an enemy with one of them. Here they are also made, named
/// and thrown away; every change is saved at once.
class PracticeDeckSelect : public kit::Fluent<PracticeDeckSelect, Popup> {
public:
    kit::Signal<profile::PracticeDeck> sortie_requested;

    /// Cards and profile outlive it.
    PracticeDeckSelect(const battle::CardDatabase& cards, profile::PlayerProfile& profile,
                       const battle::EnemyDef& enemy);

    void sortie(const std::string& deck_id);
    void open_character_picker();
    void create_deck(const std::string& character_id);
    void open_editor(const std::string& deck_id);
    void open_rename(const std::string& deck_id);
    void open_delete(const std::string& deck_id);

private:
    void refresh();
    void add_deck(const profile::PracticeDeck& deck);

    const battle::CardDatabase& cards_;
    profile::PlayerProfile& profile_;
    kit::Column* list_ = nullptr;
    kit::Label* message_ = nullptr;
    kit::Button* create_ = nullptr;
};

} // namespace ui
