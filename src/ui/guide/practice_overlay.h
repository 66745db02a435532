#pragma once

#include "kit/kit.h"

namespace ui {

/// What a practice battle has over its board: a way out, and at its end a way back or once more.
class PracticeOverlay : public kit::Control {
public:
    // One of them, and once.
    kit::Signal<> quit_requested;
    kit::Signal<> retry_requested;

    PracticeOverlay();

    void show_quit_button();
    void show_result(bool won);
    void quit() { choose(quit_requested); }
    void retry() { choose(retry_requested); }

private:
    void choose(kit::Signal<>& wish);

    kit::Button& quit_button_;
    kit::Control* result_ = nullptr;
    bool done_ = false;
};

} // namespace ui
