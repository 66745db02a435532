#pragma once

#include "kit/widgets/label.h"
#include "ui/look/click_panel.h"

namespace ui {

/// How many cards lie in the graveyard and how many are exiled. A click opens their lists.
class GraveView : public kit::Fluent<GraveView, ClickPanel> {
public:
    GraveView();

    void show(int buried, int exiled);

private:
    kit::Label& label_;
};

} // namespace ui
