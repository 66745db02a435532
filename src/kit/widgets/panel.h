#pragma once

#include "kit/tree/control.h"

namespace kit {

/// A box with content inside its margins. Takes the pointer, so nothing below is touched through
/// it.
class Panel : public Fluent<Panel> {
public:
    Panel() { pointer(Pointer::TAKE); } // in the look of the theme
    explicit Panel(Box box) : Panel(SharedBox(std::move(box))) {}
    explicit Panel(SharedBox box) : Panel() { this->box(std::move(box)); }

    Panel& box(Box box) { return this->box(SharedBox(std::move(box))); }
    Panel& box(SharedBox box);
    const SharedBox& box() const;
    /// Changes single parts of what the panel shows; no one else's box changes with it:
    /// `panel.edit([](Box& box) { box.border_color = GOLD; });`
    template <class Change> Panel& edit(Change&& change)
    {
        Box copy = box().get();
        change(copy);
        return box(std::move(copy));
    }

protected:
    void draw(Painter& painter) override;
    Vec2 content_size() const override;
    void place_children() override;

private:
    std::optional<SharedBox> own_box_;
};

} // namespace kit
