#pragma once

#include "kit/kit.h"

#include <vector>

namespace ui {

/// A screen whose parts come one after the other. A press shows all of them at once.
class UnfoldingView : public kit::Control {
protected:
    kit::Tween& moves(kit::Control& control) { return shows_.emplace_back(tween(control)); }

    void on_input(kit::InputEvent& event) override
    {
        if (event.is_press())
            for (kit::Tween& show : shows_)
                show.finish();
    }

private:
    std::vector<kit::Tween> shows_;
};

} // namespace ui
