/*
 * Draws a text in cells: a digit gets the width of the widest digit, another letter its own. The
 * constructor measures that width once, and content_size() and draw() both go by cell(), so the
 * room asked for and the room used agree.
 */
#include "ui/look/fixed_digits_label.h"

#include "kit/drawing/painter.h"

#include <algorithm>

namespace ui {

using namespace kit;

FixedDigitsLabel::FixedDigitsLabel(const TextStyle& style) : style_(style)
{
    for (char digit = '0'; digit <= '9'; ++digit)
        digit_width_ = std::max(digit_width_, text_width({&digit, 1}, style_));
}

FixedDigitsLabel& FixedDigitsLabel::text(std::string text)
{
    if (text == text_)
        return *this;
    // Going from "9:59" to "10:00" needs a new layout; from "10:00" to "10:01" a redraw is enough.
    const bool same_room = text.size() == text_.size();
    text_ = std::move(text);
    redraw();
    if (!same_room)
        content_changed();
    return *this;
}

float FixedDigitsLabel::cell(char letter) const
{
    return letter >= '0' && letter <= '9' ? digit_width_ : text_width({&letter, 1}, style_);
}

Vec2 FixedDigitsLabel::content_size() const
{
    float width = style_.outline;
    for (const char letter : text_)
        width += cell(letter);
    return {width, font_metrics(style_).line_height()};
}

void FixedDigitsLabel::draw(Painter& painter)
{
    const FontMetrics metrics = font_metrics(style_);
    const float baseline = (size().y - metrics.line_height()) / 2 + metrics.ascent;
    // Half the outline stays free at either end: with width 100, content 64 and outline 4, the
    // cells run from 38 to 98.
    float x = size().x - content_size().x + style_.outline / 2;
    for (const char letter : text_) {
        const float room = cell(letter);
        painter.text({&letter, 1}, {x + room / 2, baseline}, style_, CENTER);
        x += room;
    }
}

} // namespace ui
