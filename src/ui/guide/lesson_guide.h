#pragma once

#include "kit/kit.h"

#include <functional>

namespace ui {

class PointerFrame;
class Popup;
class SpeechBubble;

/// The guide at the side of a lesson. She talks, which holds the game up; she points at what to do
/// next, which does not; and all she has said can be read again.
class LessonGuide : public kit::Control {
public:
    kit::Signal<> quit;

    explicit LessonGuide(std::string picture) : picture_(std::move(picture)) { fill(); }

    /// Until the last line was read, or the talk was skipped. Nothing happens without lines.
    /// `place`: where on the canvas that is of which a line speaks, asked in every frame.
    kit::Task<> talk(std::vector<std::string> lines, std::function<kit::Rect(size_t line)> place);
    bool talking() const { return talking_; }
    /// Whether she stands there at all.
    bool speaks() const { return talking_ || !hint_text_.empty(); }
    /// Says what to do, with a frame around a place of the canvas. Her words stand on `ground`,
    /// which is read, too.
    void hint(const std::string& text, const kit::Rect& place, const kit::Rect& ground);
    void end_hint() { hint({}, {}, {}); }
    /// After a defeat: true to begin anew.
    kit::Task<bool> ask_again();
    /// The buttons that lead out and to the log, at the lower edge.
    void show_buttons(bool on);
    static constexpr float BUTTON_ROOM = 32;

    void tap();
    void skip();
    void open_log();
    bool log_open() const { return bool(log_view_); }

protected:
    void build() override;
    void on_early_input(kit::InputEvent& event) override;
    void on_frame(double seconds) override;

private:
    class TalkLayer;

    void say_line();
    void end_talk();

    std::string picture_;
    std::vector<std::string> lines_;
    std::function<kit::Rect(size_t line)> place_;
    size_t line_ = 0;
    bool talking_ = false;
    bool choosing_ = false;
    std::vector<std::string> log_; // an empty line between two talks
    std::string hint_text_;
    kit::Signal<> talk_over_;

    kit::Control* hint_layer_ = nullptr;
    PointerFrame* frame_ = nullptr;
    kit::Control* hint_side_ = nullptr;
    SpeechBubble* hint_bubble_ = nullptr;
    TalkLayer* talk_layer_ = nullptr;
    kit::Control* speech_ = nullptr; // her bubble, and what stands above it
    SpeechBubble* talk_bubble_ = nullptr;
    kit::Row* buttons_ = nullptr;
    kit::Button* log_button_ = nullptr;
    kit::Weak<Popup> log_view_;
};

} // namespace ui
