#pragma once

#include "kit/kit.h"
#include "profile/profile_data.h"
#include "ui/look/page_view.h"

namespace ui {

class CardDetailPopup;
class CardFace;
class DeckTile;

/// Where cards get looks of their own: light, inks, frames, effects, other pictures. What the card
/// does not have yet can be tried on before it is exchanged for the card's premium tickets.
class CardCustomView : public PageView {
public:
    /// The profile stays as long as the screen.
    CardCustomView(std::shared_ptr<const profile::ProfileData> data,
                   profile::PlayerProfile& profile)
        : data_(std::move(data)), custom_(data_->custom), profile_(profile)
    {
    }

    void select_card(const std::string& card_id);

protected:
    void build() override;

private:
    using Kind = collection::CardCustom::Kind;
    using Item = collection::CardCustom::Item;

    void add_list(kit::Row& body);
    void add_preview(kit::Row& body);
    void add_options(kit::Row& body);
    void fill_list();
    void mark_list();

    void refresh();
    struct Heading {
        kit::Weak<kit::Label> name;
        Item now;

        void tell(const Item& item) const;
        void follow(kit::Control& chip, const Item& item) const;
    };
    Heading add_heading(const char* heading, const Item& now);
    void show_items(Kind kind, const char* heading, const char* none);
    void add_item(kit::Flow& row, Kind kind, const Item& item, const Heading& heading);
    void show_arts();

    const Item* trial() const;
    void choose(Kind kind, const std::string& id);
    void buy();
    std::string bonus_hint(const Item& item) const;
    void put_on(const profile::CardLook& look);
    void play_effect(const Item& item);
    void show_detail(const std::string& card_id);

    std::shared_ptr<const profile::ProfileData> data_;
    const collection::CardCustom& custom_;
    profile::PlayerProfile& profile_;
    std::string card_id_;
    Kind trial_kind_ = Kind::COUNT; // COUNT: nothing is tried on
    std::string trial_id_;
    std::string message_text_;

    std::vector<std::pair<std::string, DeckTile*>> tiles_;
    kit::Flow* list_ = nullptr;
    CardFace* face_ = nullptr;
    kit::Label* name_ = nullptr;
    kit::Label* counts_ = nullptr;
    kit::Column* options_ = nullptr;
    kit::Label* message_ = nullptr;
    kit::Button* buy_ = nullptr;
    kit::Control* effects_ = nullptr;
    CardDetailPopup* detail_ = nullptr;
};

} // namespace ui
