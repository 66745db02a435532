#pragma once

#include "kit/widgets/label.h"
#include "kit/widgets/panel.h"
#include "kit/widgets/rich_text.h"
#include "kit/widgets/row.h"
#include "kit/widgets/scroll_area.h"
#include "ui/card/card_face.h"
#include "ui/look/leafing_overlay.h"

#include <functional>
#include <vector>

namespace ui {

class KeywordPopup;

/// A button under the card.
struct CardAction {
    std::string label{};
    std::string tooltip{};
    kit::Color fill{.95f, .75f, .2f};
    std::function<void()> run{};
    bool keep_open = false; // else the popup closes first
};

/// One of the cards to page through.
struct CardEntry {
    CardInfo info{};
    std::string detail{};       // markup; empty: `detail_text` of the card
    bool level_buttons = false; // shows the card's upgrades to choose from
    std::vector<CardAction> actions{};
};

/// Shows a card large, beside all there is to know about it. Names of other cards in the text lead
/// to them and back again; keywords are explained.
class CardDetailPopup : public kit::Fluent<CardDetailPopup, LeafingOverlay> {
public:
    static constexpr float TEXT_SIZE = 17; // of what stands beside the card

    /// A link that leads to no card. Without a listener the popup explains it itself.
    kit::Signal<std::string> keyword_meta_clicked;
    /// Says in front of the card what the clicked words mean, as it does when nobody listens.
    void explain(const std::string& meta);

    CardDetailPopup();
    ~CardDetailPopup() override;

    void open(std::vector<CardEntry> entries, int at = 0);
    void open_card(const battle::CardDef& card);
    /// Follows a link to a card. False when there is no such card, or when it is the one shown.
    bool open_related(std::string_view card_id);
    int related_depth() const { return int(behind_.size()); }
    int entry_count() const override { return int(entries_.size()); }

    void show_index(int at) override;
    void select_level(int level);
    /// 0 where there is none to choose.
    int shown_level() const { return level_; }
    /// To the card whose link was followed, or out.
    void back();
    void close() override;

protected:
    void leave() override { back(); }

private:
    struct Page {
        std::vector<CardEntry> entries;
        int index = 0;
    };

    const CardEntry& entry() const { return entries_[size_t(index_)]; }
    void follow_link(const std::string& meta);
    void show_text();
    void show_levels();
    void show_actions();
    void pop_in();

    std::vector<CardEntry> entries_;
    std::vector<Page> behind_; // where `back` leads, the newest last
    int level_ = 0;

    kit::Control* content_ = nullptr;
    kit::Panel* card_panel_ = nullptr;
    CardFace* face_ = nullptr;
    kit::Row* actions_ = nullptr;
    kit::Row* levels_ = nullptr;
    kit::ScrollArea* scroll_ = nullptr;
    kit::RichText* text_ = nullptr;
    kit::Label* position_ = nullptr;
    kit::Button* previous_ = nullptr;
    kit::Button* next_ = nullptr;
    kit::Label* hint_ = nullptr;
    KeywordPopup* keywords_ = nullptr;
};

} // namespace ui
