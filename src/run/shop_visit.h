#pragma once

#include "run/run_core.h"

namespace run {

/// The player in a shop. The stock stays in the run, so that a way back finds it as it was.
class ShopVisit {
public:
    explicit ShopVisit(RunCore& core) : core_(core) {}

    void roll(const std::string& type);
    Flow<> stay();

private:
    ShopLogic logic() const { return {*core_.data, core_.state}; }
    std::vector<Option> offers() const;
    Flow<> buy(ShopItem& item);
    Flow<> place_mark(ShopItem& item);
    Flow<> hand_over(ShopItem& item);
    Flow<> sell_relics(ShopItem& item);
    Flow<> show_relic(std::string relic, int money);
    void reroll();
    void pay(ShopItem& item, const char* talk);

    RunCore& core_;
    std::string talk_ = "enter"; // what the keeper says next
};

} // namespace run
