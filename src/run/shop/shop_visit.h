#pragma once

#include "run/rules/run_core.h"
#include "run/shop/shop_logic.h"
#include "run/shop/shop_scenes.h"

namespace run {

/// The player in a shop. The stock stays in the run, so that a way back finds it as it was.
class ShopVisit {
public:
    explicit ShopVisit(RunCore& core) : core_(core) {}

    /// Fills the shelves. A type that the data does not know becomes one that it does.
    void roll(std::string type);
    Flow<> stay();

private:
    ShopLogic logic() const { return ShopLogic(core_); }
    std::vector<Option> offers() const;
    Flow<> buy(ShopItem& item);
    Flow<> place_mark(ShopItem& item);
    Flow<> hand_over(ShopItem& item);
    Flow<> sell_relics(ShopItem& item);
    Flow<> show_relic(RelicOrMoney found);
    Flow<> gain_relic(std::string id);
    void buy_card(const ShopItem& item);
    void reroll();
    void pay(ShopItem& item, ShopTalk talk);
    void say_bought(const std::string& line) { core_.say(Tone::GOOD, line, "shop_buy"); }

    RunCore& core_;
    ShopOpen scene_{.talk = ShopTalk::ENTER}; // what the keeper says next
};

} // namespace run
