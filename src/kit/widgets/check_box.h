#pragma once

#include "kit/widgets/button.h"

namespace kit {

/// A toggle that shows a box with a tick, or a switch, before its caption.
class CheckBox : public Fluent<CheckBox, Button> {
public:
    enum Kind : uint8_t { TICK, SWITCH };

    explicit CheckBox(std::string caption = {}, Kind kind = TICK);

    /// The same as `down`, for those who read settings.
    CheckBox& checked(bool on) { return down(on), *this; }
    bool checked() const { return down(); }

protected:
    void draw(Painter& painter) override;
    Vec2 content_size() const override;

private:
    Vec2 mark_size() const;

    Kind kind_;
};

} // namespace kit
