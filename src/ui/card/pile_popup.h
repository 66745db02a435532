#pragma once

#include "kit/widgets/scroll_area.h"
#include "ui/card/card_detail_popup.h"
#include "ui/look/popup.h"

#include <vector>

namespace ui {

/// One card of a pile, with what is known about this copy of it.
struct PileCard {
    CardInfo info{};
    std::string detail{}; // markup; empty: the card's own
};

/// The cards of one or two piles as small tiles, counted by type and by tag. A click on a tile
/// opens the card large, and from there one leafs through all of them.
class PilePopup : public kit::Fluent<PilePopup, Popup> {
public:
    /// A link that leads to no card. Without a listener the popup explains it itself.
    kit::Signal<std::string> keyword_meta_clicked;

    PilePopup();

    void open_grave(std::vector<PileCard> buried, std::vector<PileCard> exiled);
    /// Listed by type and cost: what comes next is not told.
    void open_deck(std::vector<PileCard> deck);
    void close() override;

    bool is_detail_open() const { return detail_.is_open(); }
    void show_detail(int index);
    int card_count() const { return int(cards_.size()); }
    const PileCard& card(int index) const { return cards_[size_t(index)]; }

    static void sort_for_display(std::vector<PileCard>& pile);
    /// "種類: モンスター 3枚　呪文 2枚　｜　タグ: 動物 2枚"
    static std::string summary(const std::vector<PileCard>& pile);

private:
    class Tile;

    void begin(const char* title, size_t count);
    void add_section(const char* caption, const char* note, std::vector<PileCard> pile);

    kit::ScrollArea& scroll_;
    kit::Column& list_;
    CardDetailPopup& detail_;
    std::vector<PileCard> cards_; // of all sections, as shown
    float tile_scale_ = 1;
};

} // namespace ui
