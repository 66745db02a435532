#pragma once

#include "kit/kit.h"
#include "ui/battle/damage_number.h"
#include "ui/battle/drop_cell.h"
#include "ui/battle/tremble.h"
#include "ui/card/card_face.h"

namespace ui {

/// One cell of the board: the unit that stands there and all that is marked on the cell. It shows
/// what it is told, and reports what the pointer does.
class SlotView : public kit::Fluent<SlotView, kit::Panel> {
public:
    kit::Signal<DropCell> clicked; // at the press
    kit::Signal<DropCell> hovered;
    kit::Signal<DropCell> zoom_requested;

    SlotView(DropCell cell, DropHandler drops);

    DropCell cell() const { return cell_; }
    CardFace& face() { return face_; }

    /// The cloth round the unit, or the ground of an empty cell.
    void look(const kit::Color& fill, const kit::Color& border, float border_width = 1);
    /// A drag aims here.
    void target_glow(bool on);
    /// The evolve button held over it would evolve its unit (1) or super-evolve it (2); 0: neither.
    void evolve_ready(int level);
    /// What the cell would look like with this card on it; null: nothing.
    void place_ghost(std::unique_ptr<CardFace> face);
    /// The big number that a play would do. Its unit trembles, more so when it would die.
    void show_damage_preview(const std::string& text, bool kill);
    void hide_damage_preview();

protected:
    void on_input(kit::InputEvent& event) override;
    void on_hover(bool hovered) override;
    bool accepts_drop(const kit::DragData& data) const override
    {
        return drops_.accepts && drops_.accepts(data, cell_);
    }
    void on_drop(const kit::DragData& data) override { drops_.drop(data, cell_); }

private:
    void repaint();

    DropCell cell_;
    DropHandler drops_;
    CardFace& face_;
    DamageNumber& damage_;
    kit::Color fill_, border_;
    float border_width_ = 1;
    bool targeted_ = false;
    int evolve_ready_ = 0;
    std::optional<kit::Tween> glow_;
    Tremble fear_;
    kit::Weak<CardFace> ghost_;
};

} // namespace ui
