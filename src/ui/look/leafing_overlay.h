#pragma once

#include "kit/widgets/button.h"
#include "ui/look/overlay.h"

namespace ui {

/// Shows one thing out of a list, large. Arrows beside it and on the keyboard lead to the others.
class LeafingOverlay : public kit::Fluent<LeafingOverlay, Overlay> {
public:
    explicit LeafingOverlay(float dim = .6f) : Fluent(dim) { stays(); }

    virtual int entry_count() const = 0;
    virtual void show_index(int at) = 0;
    int index() const { return index_; }
    /// Stays within the list.
    void step_detail(int step);

protected:
    kit::Button& add_arrow(kit::Control& parent, const kit::TextStyle& style, int step);
    void on_late_input(kit::InputEvent& event) override;

    int index_ = -1; // of what shows
};

} // namespace ui
