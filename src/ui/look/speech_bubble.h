#pragma once

#include "kit/widgets/label.h"
#include "kit/widgets/panel.h"
#include "kit/widgets/row.h"

namespace ui {

/// What somebody says, on paper. It types itself, letter by letter:
///
///     SpeechBubble& bubble = add<SpeechBubble>(SpeechBubble::RIGHT).place({180, 430, 820, 0});
///     bubble.say("いらっしゃい。");
class SpeechBubble : public kit::Fluent<SpeechBubble, kit::Panel> {
public:
    enum Tail { NONE, LEFT, RIGHT, DOWN }; // where the speaker is

    kit::Signal<> typed; // all letters show

    explicit SpeechBubble(Tail tail = NONE, float text_size = 20);

    /// Looked up in the player's language.
    void say(std::string text);
    /// Shows all of it at once.
    void finish();
    bool is_typing() const { return typing_.running(); }
    /// Above the text, in the brush font.
    SpeechBubble& heading(const std::string& text);
    /// Below the text.
    kit::Label& footnote() { return footnote_; }
    SpeechBubble& tail(Tail tail);
    /// Where a tail that hangs down begins, as a share of the width.
    SpeechBubble& tail_at(float share);

    static constexpr double LETTER_SEC = .035;

protected:
    void draw(kit::Painter& painter) override;

private:
    kit::Task<> type();

    Tail tail_;
    float tail_at_ = .7f;
    kit::Column& column_;
    kit::Label& heading_;
    kit::Label& text_;
    kit::Label& footnote_;
    kit::Routine typing_;
};

} // namespace ui
