/*
 * Shows speech on a paper panel with an optional heading, a footnote and a tail towards the
 * speaker. say() puts in the whole text at once and starts a routine that uncovers it letter by
 * letter. The routine ends by itself or through finish(), and either way `typed` is emitted after
 * all letters show. The tail is painted apart from the panel, in the same paper colour.
 */
#include "ui/look/speech_bubble.h"

#include "kit/drawing/painter.h"
#include "ui/look/palette.h"

namespace ui {

using namespace kit;

namespace {

constexpr Color WRITING = rgb(0x3a2a3c), FAINT = rgb(0x8a7488), HEADING = rgb(0x8a3a24);
constexpr float TAIL = 20;

TextStyle writing(float size, const Color& color)
{
    return {.size = size, .weight = 800, .color = color, .line_gap = size * .25f};
}

} // namespace

SpeechBubble::SpeechBubble(Tail tail, float text_size)
    : tail_(tail), column_(add<Column>(4)), heading_(column_.add<Label>().hide()),
      text_(column_.add<Label>().expand_y()), footnote_(column_.add<Label>().hide())
{
    Box paper;
    paper.fill = PAPER;
    paper.radius = 16;
    paper.margin = {22, 16};
    paper.shadow = {SHADOW, {0, 6}, 10};
    box(std::move(paper));
    pointer(Pointer::PASS); // whoever clicks to hear more may well click on the words
    text_.style(writing(text_size, WRITING)).wrap(Wrap::PHRASES).align(BEGIN, BEGIN);
    footnote_.style(writing(15, FAINT)).align(END);
    heading_.style({.size = 1.5f * text_size, .font = Font::TITLE, .color = HEADING});
}

SpeechBubble& SpeechBubble::heading(const std::string& text)
{
    heading_.text(text).visible(!text.empty());
    return *this;
}

SpeechBubble& SpeechBubble::tail(Tail tail)
{
    tail_ = tail;
    redraw();
    return *this;
}

SpeechBubble& SpeechBubble::tail_at(float share)
{
    tail_at_ = share;
    redraw();
    return *this;
}

void SpeechBubble::say(std::string text)
{
    // The routine for the former text has to end first, or two would set the letter count. A text
    // cut off this way emits no `typed`.
    typing_.stop();
    text_.text(std::move(text)).letters(0);
    typing_ = start(type());
}

Task<> SpeechBubble::type()
{
    // Begins with no letters and waits after each step, so ten letters take 10 * .035 = .35
    // seconds.
    for (int shown = 0; shown < text_.letter_count(); ++shown) {
        text_.letters(shown);
        co_await wait(LETTER_SEC);
    }
    // -1 lifts the limit, so the last letter appears here.
    text_.letters(-1);
    typed.emit();
}

void SpeechBubble::finish()
{
    // Keeps `typed` from being emitted twice for one text.
    if (!is_typing())
        return;
    typing_.stop();
    text_.letters(-1);
    typed.emit();
}

void SpeechBubble::draw(Painter& painter)
{
    Panel::draw(painter);
    const Vec2 side = tail_ == LEFT    ? Vec2{0, size().y * .6f}
                      : tail_ == RIGHT ? Vec2{size().x, size().y * .6f}
                                       : Vec2{size().x * tail_at_, size().y};
    const Vec2 out = tail_ == LEFT    ? Vec2{-TAIL, 6}
                     : tail_ == RIGHT ? Vec2{TAIL, 6}
                                      : Vec2{8, TAIL};
    const Vec2 along = tail_ == DOWN ? Vec2{12, 0} : Vec2{0, 12};
    // The root lies a tenth of `out` inside the edge, so no seam shows. Hanging down at .7 of a
    // bubble of 400 by 200, the points are (267.2, 198), (288, 220) and (291.2, 198).
    const Vec2 points[] = {side - along - out * .1f, side + out, side + along - out * .1f};
    if (tail_ != NONE)
        painter.polygon(points, PAPER);
}

} // namespace ui
