/*
 * Shows text in one style and keeps the finished lines until something that shapes them changes.
 * Changes that can alter the size go through `text_changed`, which drops the layout, redraws and
 * reports new content; the next call of `layout` sets the lines for the present width. Colour and
 * the count of shown letters take shorter paths.
 */
#include "kit/widgets/label.h"

#include "i18n/i18n.h"

namespace kit {

Label::Label(std::string text, const TextStyle& style) : text_(std::move(text)), style_(style) {}

Label& Label::text(std::string text)
{
    // An equal string still counts as a change after `as_typed`, because from now on it is
    // translated.
    if (text != text_ || typed_) {
        text_ = std::move(text);
        typed_ = false;
        text_changed();
    }
    return *this;
}

Label& Label::as_typed(std::string text)
{
    if (text != text_ || !typed_) {
        text_ = std::move(text);
        typed_ = true;
        text_changed();
    }
    return *this;
}

Label& Label::style(const TextStyle& style)
{
    style_ = style;
    text_changed();
    return *this;
}

Label& Label::color(const Color& color)
{
    if (style_.color != color) {
        style_.color = color;
        // The layout is made from the whole style, colour included, so it has to go; the size
        // stays, so the parent need not hear of it.
        layout_known_ = false;
        redraw();
    }
    return *this;
}

Label& Label::text_size(float size)
{
    if (style_.size != size) {
        style_.size = size;
        text_changed();
    }
    return *this;
}

Label& Label::align(Align x, Align y)
{
    align_x_ = x;
    align_y_ = y;
    text_changed();
    return *this;
}

Label& Label::wrap(Wrap wrap)
{
    wrap_ = wrap;
    text_changed();
    return *this;
}

Label& Label::ellipsis(int max_lines)
{
    ellipsis_ = true;
    max_lines_ = max_lines;
    text_changed();
    return *this;
}

Label& Label::shrink_to(float min_text_size)
{
    smallest_ = min_text_size;
    text_changed();
    return *this;
}

Label& Label::letters(int count)
{
    if (letters_ != count) {
        letters_ = count;
        redraw();
    }
    return *this;
}

int Label::letter_count() const
{
    // Counted in the layout, so in the translated text and not in `text_`.
    return layout().letters();
}

void Label::text_changed()
{
    layout_known_ = false;
    redraw();
    content_changed();
}

const TextLayout& Label::layout() const
{
    if (!layout_known_) {
        layout_known_ = true;
        layout_ = set_lines(size().x);
    }
    return layout_;
}

TextLayout Label::set_lines(float width) const
{
    const std::string shown = typed_ ? text_ : tr(text_);
    TextStyle style = style_;
    // Without a width there is nothing to fit into, so the style keeps its own size.
    if (smallest_ > 0 && width > 0)
        style.size = fitting_size(shown, style, width, smallest_);
    // A label that does not yield passes 0 instead of its width, so its lines do not depend on the
    // room it gets. That is why `on_resized` can ignore it.
    return TextLayout(shown, style, {yields() ? width : 0, wrap_, align_x_, max_lines_, ellipsis_});
}

Vec2 Label::content_size() const
{
    // What can be broken, cut or made smaller asks for no width of its own.
    return {yields() ? 0 : layout().size().x, layout().size().y};
}

void Label::on_resized()
{
    if (yields())
        text_changed();
}

void Label::draw(Painter& painter)
{
    const Vec2 lines = layout().size();
    // Yielding lines were already aligned within the full width, so they start at 0; others are
    // moved as one block.
    painter.text(
        layout(),
        {yields() ? 0 : aligned(align_x_, size().x, lines.x), aligned(align_y_, size().y, lines.y)},
        letters_);
}

} // namespace kit
