#pragma once

#include "kit/kit.h"

namespace ui {

/// Money for a blow far beyond the enemy's last HP: it is counted up under a rain of coins. Ends by
/// itself, or by a press.
class JackpotView : public kit::Control {
public:
    kit::Signal<> closed; // once; the owner frees it

    explicit JackpotView(int money);

protected:
    void build() override;
    void on_input(kit::InputEvent& event) override;

private:
    kit::Task<> play();

    int money_;
    kit::Signal<> seen_;
};

} // namespace ui
