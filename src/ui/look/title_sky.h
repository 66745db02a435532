#pragma once

#include "kit/tree/control.h"

namespace kit {
class Picture;
}

namespace ui {

/// The view from the camp below the hill: a day goes by in 72 seconds, with turning stars and a
/// campfire at night. The next sky goes on where the last one stood.
class TitleSky : public kit::Fluent<TitleSky> {
public:
    /// Without the camp nobody is there, as on days when a god comes down.
    explicit TitleSky(bool camp = true);

    /// Always this time of the day, from 0 (dawn) over 0.38 (noon) to 0.8 (night).
    TitleSky& freeze(double day_time);
    /// The summit stays behind the same part of a sheet, whatever the window's shape.
    TitleSky& follow_sheet();
    /// From 0 to 1.
    float night_amount() const { return night_; }

protected:
    void draw(kit::Painter& painter) override;
    void on_frame(double seconds) override;

private:
    class Stars;
    class FireGlow;

    void show_time();

    bool camp_;
    double day_time_;
    double clock_;
    bool running_ = true;
    kit::Color top_, bottom_;
    float night_ = 0;
    Stars& stars_;
    kit::Picture& picture_;
    FireGlow& fire_;
};

} // namespace ui
