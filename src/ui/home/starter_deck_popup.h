#pragma once

#include "kit/kit.h"
#include "profile/sortie_plan.h"
#include "ui/look/popup.h"

namespace ui {

class CardDetailPopup;
class DeckTile;

/// The starter decks of a character, and the cards of the player's own that join the chosen one.
/// Every change is saved at once.
class StarterDeckPopup : public kit::Fluent<StarterDeckPopup, Popup> {
public:
    kit::Signal<> changed;

    StarterDeckPopup(const profile::ProfileData& data, profile::PlayerProfile& profile,
                     const std::string& character_id, bool pool_open = false);

    /// Whether the cards that may join are listed.
    bool pool_open() const { return pool_open_; }

private:
    void refresh();
    void add_decks(kit::Column& column);
    void add_deck_cards(kit::Column& column);
    void add_custom_head(kit::Column& column);
    void add_custom_cards(kit::Row& row);
    void add_pool(kit::Row& row);
    void add_text(kit::Row& row);
    /// Tells what the card does under the pointer.
    DeckTile& add_tile(kit::Control& row, const battle::CardDef& card, kit::Vec2 size, int count);
    /// Shows it large, and leads on to the others.
    void show_large(const std::vector<const battle::CardDef*>& cards, int at = 0);
    /// Beside the cards.
    void tell(std::string text);
    void save();

    const profile::ProfileData& data_;
    profile::PlayerProfile& profile_;
    profile::SortiePlan plan_;
    bool pool_open_;
    std::string told_; // last
    kit::Column* body_ = nullptr;
    kit::ScrollArea* pool_ = nullptr;
    kit::Label* text_ = nullptr;
    kit::ScrollArea* text_scroll_ = nullptr;
    CardDetailPopup* detail_ = nullptr;
};

} // namespace ui
