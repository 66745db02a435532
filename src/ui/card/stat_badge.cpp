/*
 * Measures and paints a number with an optional word before it. The constructor settles text, size
 * and extent around the origin's corner; the owner can then move the place, and draw and write
 * follow it.
 */
#include "ui/card/stat_badge.h"

#include "i18n/i18n.h"
#include "ui/look/palette.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

// With the smallest word at 9, digits below 22.5 stand without one: 20 would give a word of 8.
constexpr float WORD = .4f; // of its digits
constexpr float SMALLEST_WORD = 9;

TextStyle style_of(float size)
{
    return {.size = size, .weight = 900, .outline = size * .16f, .outline_color = INK};
}

} // namespace

StatBadge::StatBadge(const char* said, int shown, const Fill& ground, float digits, float widest)
    : word(tr(said)), value(std::to_string(shown)), fill(ground), size(digits)
{
    // The word goes before the digits shrink, so digits are made smaller only when they stand
    // alone.
    if (WORD * size < SMALLEST_WORD || content_width() + .6f * size > widest)
        word.clear();
    // Taken before any shrinking, so a long number does not make its badge lower than others.
    place.h = 1.2f * size;
    // Text grows in step with its size, so one scaling is enough: 60 wide in a room of 45 gives
    // three quarters of the size.
    if (const float room = widest - .5f * size; content_width() > room)
        size *= room / content_width();
    // At least 1.7 times as wide as high, so a single digit still gets a broad badge.
    place.w = std::max(place.h * 1.7f, content_width() + .6f * size);
}

float StatBadge::word_width() const
{
    return word.empty() ? 0 : text_width(word, style_of(size * WORD)) + size * .08f;
}

float StatBadge::content_width() const
{
    return word_width() + text_width(value, style_of(size));
}

void StatBadge::draw(Painter& painter, float scale) const
{
    const float radius = .27f * place.h;
    Box box;
    box.fill = fill;
    box.border = std::max(1.f, 1.6f * scale);
    box.border_color = RIM;
    box.radius = radius;
    // The dark rim's radius grows by as much as its edge, which keeps the corners parallel.
    painter.rect(place.grown(1.2f * scale), INK, radius + 1.2f * scale);
    painter.box(box, place);
}

void StatBadge::write(Painter& painter) const
{
    const Vec2 middle = place.center();
    // Word and number are centered as one; without a word its width is 0 and the number stands in
    // the middle.
    const float left = middle.x - content_width() / 2;
    const TextStyle small = style_of(size * WORD);
    painter.text(word, {left, middle.y + .4f * small.size}, small);
    painter.text(value, {left + word_width(), middle.y + .365f * size}, style_of(size));
}

} // namespace ui
