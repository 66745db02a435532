#pragma once

#include "ui/game/screen_frame.h"

namespace workshop {

/// The makers' tools. Escape leads from each of them back to their list.
class WorkshopView : public kit::Control {
public:
    WorkshopView() : screens_(add<ui::ScreenFrame>()) {}

protected:
    void build() override;
    void on_late_input(kit::InputEvent& event) override;

private:
    void show_list();

    ui::ScreenFrame& screens_;
    bool in_list_ = true;
};

} // namespace workshop
