#pragma once

#include "kit/control.h"
#include "run/moment.h"

namespace ui {

/// One thing on the shop's shelves: shows what it is given, and tells when it is pressed.
class ShopSpot : public kit::Fluent<ShopSpot> {
public:
    kit::Signal<> pressed;

    explicit ShopSpot(run::Pick pick) : pick_(pick)
    {
        pointer(kit::Pointer::TAKE).cursor(kit::Cursor::HAND);
        outline_ = &add<Outline>(*this);
    }

    run::Pick pick() const { return pick_; }
    bool selected() const { return selected_; }
    void selected(bool on)
    {
        selected_ = on;
        outline_->redraw();
    }
    /// Where what shows is built anew.
    kit::Control& clear()
    {
        if (content_)
            content_->free();
        content_ = &add<kit::Control>();
        content_->fill();
        outline_->to_front();
        return *content_;
    }

protected:
    void on_input(kit::InputEvent& event) override;
    void on_hover(bool) override { outline_->redraw(); }

private:
    struct Outline : kit::Fluent<Outline> {
        explicit Outline(ShopSpot& spot) : spot(spot) { fill(); }
        void draw(kit::Painter& painter) override;
        ShopSpot& spot;
    };

    run::Pick pick_;
    bool selected_ = false;
    kit::Control* content_ = nullptr;
    Outline* outline_ = nullptr;
};

} // namespace ui
