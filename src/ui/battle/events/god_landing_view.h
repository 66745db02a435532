#pragma once

#include "ui/cutin/great_scene.h"
#include "ui/look/speech_bubble.h"

namespace ui {

/// A boss's next phase: its picture drops onto the darkened screen, then it speaks. A press
/// completes the line being written or turns to the next one; after the last the battle goes on.
class GodLandingView : public GreatScene {
public:
    static constexpr double HUSH_SEC = 1.6;

    struct Options {
        std::string picture; // path
        std::string speaker;
        std::vector<std::string> lines;
        float speed = 1;
        std::function<void()> impact{};
        std::function<void()> hush{};  // the music, at the landing
        std::function<void()> music{}; // of the phase, at the end
    };
    explicit GodLandingView(Options options);

    void advance();
    bool is_typing() const { return speech_.is_typing(); }

protected:
    kit::Task<> run() override;
    void settle_up() override;
    void on_press() override { advance(); }

private:
    kit::Task<> drop();
    void land();
    void jolt();
    void talk();
    void show_line(size_t index);

    Options options_;
    kit::ColorRect& dim_;
    kit::Control& sky_; // as wide as the window
    kit::Picture& picture_;
    kit::Control& words_;
    SpeechBubble& speech_;
    kit::Signal<> talked_out_;
    kit::Routine drop_;
    int line_ = -1; // before it speaks
    bool landed_ = false;
};

} // namespace ui
