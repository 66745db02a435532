#pragma once

#include "kit/widgets/label.h"

namespace ui {

/// The first thing to be seen, while the game's data is read. Keeps every press from what is being
/// built below.
class SplashView : public kit::Fluent<SplashView> {
public:
    SplashView();

    /// The game is ready: shows it and goes away.
    void lift();

protected:
    void on_frame(double seconds) override;

private:
    kit::Task<> fade();

    double time_ = 0;
    kit::Label& loading_;
};

} // namespace ui
