#pragma once

#include "kit/tree/control.h"
#include "run/rules/moment.h"
#include "ui/card/zoom_press.h"

#include <memory>

namespace ui {

/// One thing on the shop's shelves: shows what it is given, and tells when it is pressed.
class ShopSpot : public kit::Fluent<ShopSpot> {
public:
    kit::Signal<> pressed;
    kit::Signal<> zoom_pressed; // after `enable_zoom`

    ShopSpot(run::Pick pick, const kit::Rect& rect);

    run::Pick item() const { return pick_; }
    kit::Vec2 room() const { return rect_.size(); }
    bool selected() const { return selected_; }
    void selected(bool on);
    /// Where what shows is built anew.
    kit::Control& clear();
    /// Of what shows now; empty where there is no display.
    kit::Texture picture() { return content_ ? content_->snapshot() : kit::Texture(); }
    /// Also hears right clicks and long presses.
    void enable_zoom();
    /// No.
    void shake();

protected:
    void on_input(kit::InputEvent& event) override;
    void on_hover(bool) override { outline_->redraw(); }

private:
    struct Outline;

    run::Pick pick_;
    kit::Rect rect_;
    bool selected_ = false;
    std::unique_ptr<ZoomPress> zoom_;
    kit::Control* content_ = nullptr;
    kit::Control* outline_ = nullptr;
};

} // namespace ui
