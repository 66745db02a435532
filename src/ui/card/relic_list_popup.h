#pragma once

#include "ui/card/relic_shelf.h"
#include "ui/look/popup.h"

namespace ui {

class CardDetailPopup;

/// All relics of a run. The chosen one is explained, and the cards that it speaks of can be opened.
class RelicListPopup : public kit::Fluent<RelicListPopup, Popup> {
public:
    explicit RelicListPopup(std::vector<ShownRelic> relics);

private:
    void select(int index);
    void open_related_cards();

    RelicShelf& shelf_;
    kit::Button& related_;
    CardDetailPopup* cards_ = nullptr;
    int selected_ = -1;
};

} // namespace ui
