#pragma once

#include "base/search_words.h"
#include "kit/widgets/button.h"
#include "kit/widgets/label.h"
#include "kit/widgets/row.h"
#include "kit/widgets/text_field.h"
#include "profile/run_rewards.h"

#include <functional>
#include <span>
#include <unordered_map>

namespace ui {

/// The player's charms in pages, to look through, search and sort. Rows can be ticked, for selling,
/// or refused with a reason, for a slot that they may not fill.
class CharmListView : public kit::Fluent<CharmListView, kit::Column> {
public:
    static constexpr int PAGE_ROWS = 7;

    kit::Signal<int> charm_pressed;    // uid
    kit::Signal<int> favorite_toggled; // uid
    kit::Signal<> selection_changed;

    /// The profile stays as long as the list.
    CharmListView(profile::PlayerProfile& profile, const std::string& title);

    kit::Row& head() { return *head_; } // title and count; room for more at its end
    kit::Row& foot() { return *foot_; } // beside the arrows that turn the page

    // ---- What its owner wants; `refresh` after a change
    const profile::RunRewards* rewards = nullptr; // given: rows can be ticked, and show their price
    std::function<std::string(int uid)> block_reason;
    int class_id = charm::Charm::ANY_CLASS; // greys skills of other classes
    std::vector<int> marked_uids;           // worn by the character

    void refresh();
    /// After filters and search, in their order.
    std::vector<const charm::Charm*> visible_charms() const;
    int page_count(int total) const { return std::max(1, (total + PAGE_ROWS - 1) / PAGE_ROWS); }

    const std::vector<int>& selected_uids() const { return selected_; }
    void toggle_selected(int uid);
    void set_selection(const std::vector<int>& uids);
    std::vector<int> page_uids() const;

private:
    void add_filters();
    void add_row(const charm::Charm& charm);
    void begin_again();
    /// What the present page shows of the list.
    std::span<const charm::Charm* const>
    page_of(const std::vector<const charm::Charm*>& list) const;
    const std::string& search_text(const charm::Charm& charm) const;
    bool is_sellable(int uid) const;
    bool is_selected(int uid) const;
    void press(int uid);

    profile::PlayerProfile& profile_;
    kit::ButtonGroup rarities_, orders_;
    int rarity_ = -1; // all
    bool favorites_only_ = false;
    bool newest_first_ = false;
    base::SearchWords words_;
    mutable std::unordered_map<int, std::string> texts_; // to search in, by uid
    int page_ = 0;
    std::vector<int> selected_;

    kit::Row* head_ = nullptr;
    kit::Label* count_ = nullptr;
    kit::Row* foot_ = nullptr;
    kit::Column* rows_ = nullptr;
    kit::Button* previous_ = nullptr;
    kit::Label* page_label_ = nullptr;
    kit::Button* next_ = nullptr;
};

} // namespace ui
