#pragma once

#include "kit/kit.h"
#include "profile/profile_data.h"
#include "ui/look/page_view.h"

#include <map>

namespace ui {

class CardDetailPopup;
class DeckTile;
class LongList;

/// The cards that the player owns, and where spare ones are sold. Copies in starter decks stay.
class CardCollectionView : public PageView {
public:
    /// The profile stays as long as the screen.
    CardCollectionView(std::shared_ptr<const profile::ProfileData> data,
                       profile::PlayerProfile& profile)
        : data_(std::move(data)), profile_(profile)
    {
    }

protected:
    void build() override;

private:
    static constexpr int ALL_CLASSES = -1;

    void add_head(kit::Column& page);
    void add_footer(kit::Column& page);
    void fill_list();
    void add_tile(kit::Control& place, const battle::CardDef& card);
    void mark_tile(const std::string& card_id, DeckTile& tile);
    void change_selection(const std::string& card_id, int by);
    void click(const std::string& card_id, bool shift);
    void select_duplicates();
    void selection_changed();
    void sell();
    void refresh();
    void show_detail(const std::string& card_id);
    std::string owned_text(const battle::CardDef& card) const;

    std::shared_ptr<const profile::ProfileData> data_;
    profile::PlayerProfile& profile_;
    kit::ButtonGroup filters_;
    int class_id_ = ALL_CLASSES;
    std::map<std::string, int> selection_; // to sell, by card
    bool confirming_ = false;

    std::vector<const battle::CardDef*> cards_; // in the list
    float tile_scale_ = 1;
    std::map<std::string, kit::Weak<DeckTile>> tiles_; // those that were in sight
    kit::Label* money_ = nullptr;
    kit::Label* empty_ = nullptr;
    LongList* list_ = nullptr;
    kit::Label* text_ = nullptr; // of the card under the pointer
    kit::ScrollArea* text_scroll_ = nullptr;
    kit::Label* info_ = nullptr;
    kit::Button* sell_ = nullptr;
    CardDetailPopup* detail_ = nullptr;
};

} // namespace ui
