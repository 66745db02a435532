#pragma once

#include "kit/label.h"
#include "kit/panel.h"

namespace ui {

/// How many cards lie in the graveyard and how many are exiled. A click opens their lists.
class GraveView : public kit::Fluent<GraveView, kit::Panel> {
public:
    kit::Signal<> clicked;

    GraveView();

    void show(int buried, int exiled);

protected:
    void on_input(kit::InputEvent& event) override;

private:
    kit::Label& label_;
};

} // namespace ui
