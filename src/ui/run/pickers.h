#pragma once

#include "kit/kit.h"
#include "run/run_core.h"

namespace ui {

/// Asks for some of the options of a moment: cards of the deck, relics, cards of a pack.
class OptionPicker : public kit::Control {
public:
    explicit OptionPicker(const run::RunCore& run) : run_(run) {}
    kit::Task<run::Answer> ask(const run::Moment& moment);

private:
    void show_options();
    void add_tile(kit::Control& grid, int index, const run::Option* option);
    void toggle(int index);
    void refresh();

    const run::RunCore& run_;
    run::Moment moment_;
    kit::Signal<run::Answer> answered;
    std::vector<int> picks_;
    std::vector<std::pair<int, kit::Control*>> frames_;
    kit::Button* confirm_ = nullptr;
    kit::Label* money_ = nullptr;
};

} // namespace ui
