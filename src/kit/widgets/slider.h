#pragma once

#include "kit/tree/control.h"

namespace kit {

class Slider : public Fluent<Slider> {
public:
    Signal<float> changed; // while the player moves it
    Signal<> let_go;       // also when the value stayed

    explicit Slider(float min = 0, float max = 1, float step = 0);

    /// Tells no one.
    Slider& value(float value);
    float value() const { return value_; }

protected:
    void draw(Painter& painter) override;
    Vec2 content_size() const override;
    void on_input(InputEvent& event) override;
    void on_hover(bool) override { redraw(); }
    bool uses_motion() const override { return true; }

private:
    void move_to(float x);
    float rounded(float value) const;

    float min_, max_, step_, value_;
    bool held_ = false;
};

} // namespace kit
