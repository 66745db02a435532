#pragma once

#include "battle/data/relic_def.h"
#include "kit/tree/control.h"

namespace ui {

/// One relic, framed by its rarity. A limited one shows how often it still works.
class RelicIcon : public kit::Fluent<RelicIcon> {
public:
    kit::Signal<> clicked;

    /// The relic outlives the icon. Uses below 0: unlimited.
    RelicIcon(const battle::RelicDef& relic, float side, int uses_left = -1);

    const battle::RelicDef& relic() const { return relic_; }
    int uses_left() const { return uses_left_; }

protected:
    void draw(kit::Painter& painter) override;
    void on_input(kit::InputEvent& event) override;

private:
    const battle::RelicDef& relic_;
    int uses_left_;
};

} // namespace ui
