/*
 * Turns each paragraph of markup into a layout when it is first needed and keeps it until style,
 * alignment, wrapping or width changes. Measuring, drawing and the search for links all use these
 * same layouts, so they agree on where a line stands. Motion over a link sets cursor and tooltip;
 * a click counts when press and release meet the same link.
 */
#include "kit/widgets/rich_text.h"

#include "i18n/i18n.h"
#include "kit/widgets/theme.h"

#include <algorithm>

namespace kit {

namespace {
// One function for all texts; while it is null, `point_at` leaves tooltips alone.
RichText::Explain explain = nullptr;
}

void RichText::explain_links(Explain explain)
{
    kit::explain = explain;
}

RichText::RichText(std::string markup) : plain_(theme().text), bold_(theme().bold_text)
{
    pointer(Pointer::PASS);
    text(std::move(markup));
}

RichText& RichText::text(std::string markup)
{
    // The same text is skipped only if nothing was appended, since `markup_` knows just the first
    // paragraph: after text("a") and append("b"), another text("a") has to drop "b".
    if (markup == markup_ && !markup_.empty() && paragraphs_.size() == 1)
        return *this;
    markup_ = std::move(markup);
    paragraphs_.clear();
    if (!markup_.empty())
        paragraphs_.push_back({markup_, {}, false});
    text_changed();
    point_at({}); // what the pointer rests on is another text now
    return *this;
}

RichText& RichText::append(std::string markup)
{
    paragraphs_.push_back({std::move(markup), {}, false});
    text_changed();
    return *this;
}

RichText& RichText::style(const TextStyle& plain)
{
    TextStyle bold = plain;
    bold.weight = 800;
    return style(plain, bold);
}

RichText& RichText::style(const TextStyle& plain, const TextStyle& bold)
{
    plain_ = plain;
    bold_ = bold;
    restyled();
    return *this;
}

RichText& RichText::align(Align x, Align y)
{
    align_x_ = x;
    align_y_ = y;
    restyled();
    return *this;
}

RichText& RichText::wrap(Wrap wrap)
{
    wrap_ = wrap;
    restyled();
    return *this;
}

void RichText::text_changed()
{
    redraw();
    content_changed();
}

void RichText::restyled()
{
    // Each layout was built with the old style, width and alignment, so all of them go stale
    // together.
    for (Paragraph& paragraph : paragraphs_)
        paragraph.known = false;
    text_changed();
}

const TextLayout& RichText::layout(const Paragraph& paragraph) const
{
    // The translation is looked up here too, so a kept layout keeps the words it was built with.
    if (!paragraph.known) {
        paragraph.known = true;
        const float width = wrap_ == Wrap::NONE ? 0 : size().x;
        paragraph.layout =
            TextLayout(parse_markup(tr(paragraph.markup), plain_, bold_), {width, wrap_, align_x_});
    }
    return paragraph.layout;
}

Vec2 RichText::content_size() const
{
    Vec2 needed{};
    for (const Paragraph& paragraph : paragraphs_) {
        const Vec2 lines = layout(paragraph).size();
        needed = {std::max(needed.x, lines.x), needed.y + lines.y};
    }
    // A wrapping text asks for no width: it takes what it is given, and its height follows from
    // that.
    return {wrap_ == Wrap::NONE ? needed.x : 0, needed.y};
}

void RichText::on_resized()
{
    // A new height alone keeps the layouts; the lines depend only on the width.
    if (width_ != size().x && wrap_ != Wrap::NONE) {
        width_ = size().x;
        restyled();
    }
}

/// Calls `f` with each paragraph and its upper left corner.
template <class F> void RichText::each_paragraph(F&& f) const
{
    float y = aligned(align_y_, size().y, needed_size().y);
    for (const Paragraph& paragraph : paragraphs_) {
        const TextLayout& lines = layout(paragraph);
        // A wrapping layout already knows its width and alignment and starts at 0; without
        // wrapping the paragraph is moved here as a block.
        f(lines, Vec2{wrap_ == Wrap::NONE ? aligned(align_x_, size().x, lines.size().x) : 0, y});
        y += lines.size().y;
    }
}

void RichText::draw(Painter& painter)
{
    each_paragraph([&](const TextLayout& lines, Vec2 corner) { painter.text(lines, corner); });
}

std::string RichText::link_at(Vec2 point) const
{
    std::string found;
    each_paragraph([&](const TextLayout& lines, Vec2 corner) {
        for (const TextLink& link : lines.links())
            if (link.rect.moved(corner).contains(point))
                found = link.link;
    });
    return found;
}

void RichText::point_at(const std::string& link)
{
    if (link == pointed_link_)
        return;
    pointed_link_ = link;
    cursor(link.empty() ? Cursor::ARROW : Cursor::HAND);
    if (explain)
        tooltip(link.empty() ? "" : explain(link));
}

void RichText::on_input(InputEvent& event)
{
    if (event.is_motion()) {
        point_at(link_at(event.local));
    } else if (event.is_press()) {
        pressed_link_ = link_at(event.local);
        if (!pressed_link_.empty())
            event.take();
    } else if (event.is_release() && !pressed_link_.empty()) {
        // Emptied first, so that this release ends the press whatever it meets.
        const std::string link = std::exchange(pressed_link_, {});
        event.take();
        if (link == link_at(event.local))
            link_clicked.emit(link);
    }
}

} // namespace kit
