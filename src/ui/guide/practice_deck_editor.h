#pragma once

#include "kit/kit.h"
#include "kit/widgets/row.h"
#include "tutorial/practice_decks.h"
#include "ui/card/card_search.h"
#include "ui/look/overlay.h"

namespace kit {
class Flow;
class Label;
class Row;
class ScrollArea;
class TextField;
} // namespace kit

namespace ui {

class CardDetailPopup;
class DeckTile;

/// Fills one practice deck with the player's own cards. Every change is saved at once; a deck that
/// is left empty is thrown away.
class PracticeDeckEditor : public kit::Fluent<PracticeDeckEditor, Overlay> {
public:
    /// The profile outlives the editor and has the deck.
    PracticeDeckEditor(const battle::CardDatabase& cards, profile::PlayerProfile& profile,
                       std::string deck_id);

    void set_search_text(const std::string& text); // several words must all occur
    bool add_card(const std::string& card_id);
    bool remove_card(const std::string& card_id);
    void show_detail(const std::string& card_id);
    void show_card_zoom(const std::string& card_id);
    void close() override;

protected:
    void build() override;

private:
    void add_head(kit::Column& page);
    void add_deck(kit::Row& page);
    void add_pool(kit::Column& page);
    void refresh();
    void fill_deck();
    void take_name();
    DeckTile& add_tile(kit::Control& row, const std::string& card_id);
    profile::PracticeDeck& deck() const;

    const battle::CardDatabase& cards_;
    profile::PlayerProfile& profile_;
    std::string deck_id_;
    int class_id_;
    CardSearch search_;

    std::vector<std::pair<std::string, DeckTile*>> pool_;
    kit::TextField* name_ = nullptr;
    kit::Label* count_ = nullptr;
    kit::ScrollArea* deck_scroll_ = nullptr;
    kit::Flow* deck_tiles_ = nullptr;
    kit::Label* deck_empty_ = nullptr;
    kit::ScrollArea* detail_scroll_ = nullptr;
    kit::Label* detail_ = nullptr;
    kit::ScrollArea* pool_scroll_ = nullptr;
    kit::Label* pool_empty_ = nullptr;
    CardDetailPopup* zoom_ = nullptr;
};

} // namespace ui
