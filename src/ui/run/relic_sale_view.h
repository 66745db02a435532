#pragma once

#include "run/rules/run_core.h"
#include "ui/card/relic_shelf.h"
#include "ui/look/popup.h"

namespace ui {

/// Which relics to sell, exactly so many. One too many drops the oldest pick.
class RelicSaleView : public kit::Fluent<RelicSaleView, Popup> {
public:
    explicit RelicSaleView(const run::RunCore& run) : run_(run) {}

    kit::Task<run::Answer> ask(const run::Moment& moment);

protected:
    void leave() override { answered_.emit({}); }

private:
    void toggle(int place);
    void refresh();

    const run::RunCore& run_;
    run::Moment moment_;
    kit::Signal<run::Answer> answered_;
    RelicShelf* shelf_ = nullptr;
    kit::Button* sell_ = nullptr;
    std::vector<int> picks_; // places on the shelf, the oldest first
};

} // namespace ui
