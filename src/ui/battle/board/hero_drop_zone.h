#pragma once

#include "kit/kit.h"
#include "ui/battle/board/drop_cell.h"

namespace ui {

/// The enemy's header: cards dropped there hit the hero itself.
class HeroDropZone : public kit::Fluent<HeroDropZone> {
public:
    kit::Signal<> clicked;

    explicit HeroDropZone(DropHandler drops);

    /// The card in the air may be dropped here.
    void hint(bool on);

protected:
    void draw(kit::Painter& painter) override;
    void on_input(kit::InputEvent& event) override;
    bool accepts_drop(const kit::DragData& data) const override
    {
        return drops_.accepts && drops_.accepts(data, {HERO_ROW, 0});
    }
    void on_drop(const kit::DragData& data) override { drops_.drop(data, {HERO_ROW, 0}); }

private:
    DropHandler drops_;
    bool hinted_ = false;
};

} // namespace ui
