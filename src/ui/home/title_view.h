#pragma once

#include "kit/widgets/label.h"

namespace ui {

class CreditsView;

/// The name of the game below its sky. Any press or key goes on.
class TitleView : public kit::Control {
public:
    kit::Signal<> start_pressed; // once

    static constexpr const char* LOGO_PATH = "assets/ui/title_logo.png";
    /// The game's logo, or its name where the picture is missing.
    static kit::Control& add_logo(kit::Control& parent);

protected:
    void build() override;
    void on_frame(double seconds) override;
    void on_input(kit::InputEvent& event) override;
    void on_late_input(kit::InputEvent& event) override;

private:
    void start_game();

    double time_ = 0;
    bool started_ = false;
    kit::Label* prompt_ = nullptr;
    CreditsView* credits_ = nullptr;
};

} // namespace ui
