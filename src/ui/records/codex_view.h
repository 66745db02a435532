#pragma once

#include "collection/codex.h"
#include "profile/profile_data.h"
#include "run/map/enemy_codex.h"
#include "ui/card/card_detail_popup.h"
#include "ui/card/card_search.h"
#include "ui/look/long_list.h"
#include "ui/look/page_view.h"
#include "ui/records/item_detail_popup.h"

namespace ui {

class CardCutinView;
class EnemyDetailPopup;

/// The codex: all cards, relics, marks, events and enemies. What the player has not met yet keeps
/// its place, but not its secret.
class CodexView : public PageView {
public:
    enum class Tab : uint8_t { CARDS, RELICS, MARKS, EVENTS, ENEMIES };
    using Enemy = run::EnemyCodex::Entry;

    /// To fight it for practice. Only offered while somebody listens.
    kit::Signal<Enemy> practice_pressed;

    /// The profile outlives the view.
    CodexView(std::shared_ptr<const profile::ProfileData> data,
              const profile::PlayerProfile& profile, Tab tab = Tab::CARDS);

    void show_tab(Tab tab);
    void search(const std::string& text); // several words must all occur
    // Large, by the place among those that can be opened.
    void open_card(int at);
    void open_item(int at); // a relic or a mark
    void open_enemy(int at);

protected:
    void build() override;

private:
    void add_head(kit::Column& column);
    void add_filters(kit::Column& column);
    void show_cards();
    bool matches(const battle::CardDef& card);
    void add_card(kit::Control& place, const battle::CardDef& card, int at);
    void add_entries(int count, LongList::Make make);
    void add_unknown(kit::Control& place, const char* note);
    void show_cutin(const battle::CardDef& card);
    void show_relics();
    void show_marks();
    void show_events();
    void show_enemies();
    void add_enemy(kit::Control& place, const Enemy& enemy, int at);
    void count(int found, int total, bool all_known);

    std::shared_ptr<const profile::ProfileData> data_;
    const profile::PlayerProfile& profile_;
    collection::Codex codex_;
    Tab tab_;

    int class_id_ = collection::Codex::ALL;
    std::optional<battle::CardType> type_;
    std::optional<battle::TagId> tag_;
    CardSearch search_;

    // What can be opened, in the order of the list.
    std::vector<const battle::CardDef*> shown_cards_;
    std::vector<ItemDetailPopup::Item> shown_items_;
    std::vector<Enemy> shown_enemies_;

    kit::ButtonGroup tabs_, classes_;
    kit::Row* filters_ = nullptr;
    LongList* list_ = nullptr;
    kit::Label* count_ = nullptr;
    CardDetailPopup* card_popup_ = nullptr;
    ItemDetailPopup* item_popup_ = nullptr;
    EnemyDetailPopup* enemy_popup_ = nullptr;
    kit::Weak<CardCutinView> cutin_;
};

} // namespace ui
