#pragma once

#include "kit/machine/sound.h"
#include "kit/tree/node.h"

#include <array>

namespace ui {

/// Lets every button click when it is pressed, but for those marked "no_click_sound". Add it once,
/// above all screens.
class UiClickSfx : public kit::Node {
public:
    UiClickSfx();
    ~UiClickSfx() override;

    /// For presses on what is no button. Silent where nothing makes buttons click.
    static void click();
    void play();
    void muted(bool on) { muted_ = on; }

protected:
    void on_entered() override;

private:
    void listen_to(kit::Node& node);

    kit::Sound click_;
    std::array<kit::Voice, 3> voices_;
    size_t next_ = 0;
    bool muted_ = false;
};

} // namespace ui
