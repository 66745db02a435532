#pragma once

#include "battle/data/card_def.h"
#include "kit/kit.h"
#include "ui/home/desk_art.h"
#include "ui/look/overlay.h"

namespace ui {

/// The binder with the cards that the player likes to look at, two pages at a time.
class BinderView : public kit::Fluent<BinderView, Overlay> {
public:
    static constexpr int SPREADS = 4;

    kit::Signal<int> pocket_pressed; // of all pages, from 0
    kit::Signal<int> turned;         // to these two pages

    /// Null for an empty pocket.
    using Cards = std::vector<const battle::CardDef*>;
    BinderView(Cards cards, int spread);

    void show_cards(Cards cards);
    void turn(int step);

private:
    void refresh();

    Cards cards_;
    int spread_;
    std::vector<kit::Button*> pockets_;
    kit::Label* pages_ = nullptr;
    kit::Button* previous_ = nullptr;
    kit::Button* next_ = nullptr;
};

} // namespace ui
