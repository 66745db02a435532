#pragma once

#include "kit/tree/control.h"

namespace ui {

/// Something over a screen: dims it, keeps pointer, keys and pad from it, and stands in front of
/// all that was opened before. Escape and a press beside its content lead out.
class Overlay : public kit::Fluent<Overlay> {
public:
    kit::Signal<> closed;

    explicit Overlay(float dim = .6f);

    /// For one that is opened again and again: it begins hidden, and closing hides it. All others
    /// go away when they close.
    void stays();
    void open();
    virtual void close();
    bool is_open() const { return visible(); }

protected:
    /// What Escape and a press beside the content do.
    virtual void leave() { close(); }

    void on_entered() override;
    void draw(kit::Painter& painter) override;
    void on_input(kit::InputEvent& event) override;
    void on_late_input(kit::InputEvent& event) override;

private:
    void come_to_front();

    float dim_;
    bool stays_ = false;
};

} // namespace ui
