#pragma once

#include "battle/data/card_def.h"
#include "kit/kit.h"
#include "ui/app.h"

namespace ui {

class CardTile;
class NightRays;

/// The premium cards that a run's floors have earned: one to choose of each offer. A choice cannot
/// be taken back.
class CardRewardView : public kit::Control {
public:
    struct Offer {
        int floor = 1;
        battle::Rarity rarity{};
        std::vector<const battle::CardDef*> choices;
        bool upgraded = false;
    };
    /// "プレミアム版 1枚 / 持ち物 3枚"
    using Holdings = std::function<std::string(const battle::CardDef&)>;

    kit::Signal<std::string> taken; // a card's id; the owner keeps it at once
    kit::Signal<> closed;

    CardRewardView(std::vector<Offer> offers, Holdings holdings)
        : offers_(std::move(offers)), holdings_(std::move(holdings))
    {
    }

    void select(const battle::CardDef& card);
    void confirm();

protected:
    void build() override;

private:
    void show_offer();
    void refresh();

    std::shared_ptr<const battle::BattleData> data_ = app().data; // the cards, in their language
    std::vector<Offer> offers_;
    Holdings holdings_;
    size_t index_ = 0;
    const battle::CardDef* selected_ = nullptr;
    std::vector<CardTile*> tiles_;
    NightRays* rays_ = nullptr;
    kit::Label* title_ = nullptr;
    kit::Label* note_ = nullptr;
    kit::Row* row_ = nullptr;
    kit::RichText* detail_ = nullptr;
    kit::Button* confirm_ = nullptr;
};

} // namespace ui
