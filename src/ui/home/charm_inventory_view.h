#pragma once

#include "ui/home/charm_list_view.h"
#include "ui/look/popup.h"
#include "ui/look/price_tag.h"

namespace ui {

/// Where the player sorts out charms and sells them, with two presses. It saves the profile.
class CharmInventoryView : public kit::Fluent<CharmInventoryView, Popup> {
public:
    kit::Signal<int, int> sold; // how many, for how much

    CharmInventoryView(profile::PlayerProfile& profile, const profile::RunRewards& rewards);

    CharmListView& list() { return *list_; }

private:
    void add_bulk_buttons();
    void select_more(const std::vector<int>& uids);
    void selection_changed();
    void sell();
    void refresh();

    profile::PlayerProfile& profile_;
    const profile::RunRewards& rewards_;
    bool confirming_ = false;

    PriceTag* money_ = nullptr;
    CharmListView* list_ = nullptr;
    kit::Button* unselect_ = nullptr;
    kit::Label* summary_ = nullptr;
    kit::Label* result_ = nullptr;
    kit::Button* sell_ = nullptr;
};

} // namespace ui
