#pragma once

#include "profile/profile_data.h"
#include "ui/home/binder_view.h"
#include "ui/home/fading_notice.h"
#include "ui/look/page_view.h"

namespace ui {

class ShelfPopup;

/// The desk at home, where players arrange how their cards and battles look: the cloth on the
/// table, the backs of the cards, two photo stands and a binder. Every choice is saved at once.
class PrepareView : public PageView {
public:
    kit::Signal<> card_custom_pressed; // to the colours and frames of single cards
    kit::Signal<> looks_changed;

    /// The profile outlives the view, which changes and saves it.
    PrepareView(std::shared_ptr<const profile::ProfileData> data, profile::PlayerProfile& profile);

    void open_thing(DeskThing thing);
    void open_binder_shelf(int pocket);

protected:
    void build() override;

private:
    using Kind = collection::Cosmetics::Kind;

    void add_thing(kit::Sheet& sheet, DeskThing thing);
    void update_desk();
    void show_photos();

    void open_looks(Kind kind);
    void fill_looks(Kind kind);
    void choose_look(Kind kind, const std::string& id);
    void open_cards(std::string& place, bool photo);
    void choose_card(std::string& place, const std::string& card_id, bool photo);
    void open_binder();
    BinderView::Cards binder_cards() const;

    const battle::CardDef* card(const std::string& id) const;

    std::shared_ptr<const profile::ProfileData> data_;
    profile::PlayerProfile& profile_;
    int rank_level_;
    int spread_ = 0; // where the binder lies open

    DeskArt* desk_ = nullptr;
    kit::Control* photos_[profile::PlayerProfile::PHOTO_SLOTS]{};
    FadingNotice* notice_ = nullptr;
    kit::Weak<ShelfPopup> shelf_;
    kit::Weak<BinderView> binder_;
};

} // namespace ui
