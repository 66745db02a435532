/*
 * Edits one line kept as code points, so that cursor, selection and limit do not count bytes.
 * Typing, pasting and erasing change `text_` and end in `edited`, which scrolls to the cursor and
 * emits `changed`. What an input method is still composing stays apart in `composing_` and joins
 * the text only in `shown`. Drawing and pointer hits both use the layout of `shown` and its
 * `origin`, so a press finds the letter that is seen there.
 */
#include "kit/widgets/text_field.h"

#include "base/text.h"
#include "i18n/i18n.h"
#include "kit/machine/text_input.h"
#include "kit/tree/tree.h"
#include "kit/widgets/theme.h"

#include <algorithm>

namespace kit {

namespace {

constexpr double BLINK = .5;
constexpr float CROSS_ROOM = 26;

} // namespace

TextField::TextField(std::string placeholder) : placeholder_(std::move(placeholder))
{
    pointer(Pointer::TAKE);
    cursor(Cursor::TEXT);
}

std::string TextField::text() const
{
    return base::to_utf8(text_);
}

TextField& TextField::text(std::string text)
{
    // Emits no `changed`, and applies neither `limit_` nor `only_`: those count for what is typed
    // or pasted.
    text_ = base::to_code_points(text);
    cursor_ = anchor_ = int(text_.size());
    composing_.clear();
    follow_cursor();
    return *this;
}

TextField& TextField::limit(int letters)
{
    limit_ = letters;
    return *this;
}

TextField& TextField::masked(bool on)
{
    masked_ = on;
    redraw();
    return *this;
}

TextField& TextField::clear_button(bool on)
{
    clearable_ = on;
    redraw();
    return *this;
}

TextField& TextField::only(std::string letters)
{
    only_ = base::to_code_points(letters);
    return *this;
}

TextField& TextField::align(Align x)
{
    align_ = x;
    redraw();
    return *this;
}

void TextField::take_focus()
{
    tree().focus(this);
}

void TextField::select_all()
{
    // The cursor moves to the end while the anchor stays at 0, so the selection spans everything.
    anchor_ = 0;
    move_cursor(int(text_.size()), true);
}

// ---- What shows

/// The text with what the input method is still working on.
std::u32string TextField::shown() const
{
    // One dot for each code point, so positions in the masked text are also positions in the real
    // one.
    std::u32string shown = masked_ ? std::u32string(text_.size(), U'●') : text_;
    return shown.insert(size_t(from()), composing_);
}

TextLayout TextField::layout() const
{
    return TextLayout(base::to_utf8(shown()), theme().row.text);
}

Rect TextField::room() const
{
    Rect room = area().shrunk(theme().field.get().margin);
    // Taken off even while the field is empty and shows no cross, so the text does not shift when
    // the cross appears.
    if (clearable_)
        room.w -= CROSS_ROOM;
    return room;
}

Vec2 TextField::origin(const TextLayout& lines) const
{
    const Rect room = this->room();
    // Alignment counts only while the text is shorter than the room; a longer one has nothing free
    // and is moved by `scroll_` alone.
    const float free = std::max(room.w - lines.size().x, 0.f);
    return {room.x + aligned(align_, free, 0) - scroll_,
            room.y + (room.h - font_metrics(theme().row.text).line_height()) / 2};
}

Rect TextField::cross() const
{
    // What answers to a press is 30 wide and as high as the field, larger than the cross that is
    // drawn.
    return {size().x - CROSS_ROOM - 4, 0, CROSS_ROOM + 4, size().y};
}

Vec2 TextField::content_size() const
{
    // The width does not depend on the text, so typing does not make the field ask for more room.
    return Vec2{80, font_metrics(theme().row.text).line_height()} +
           theme().field.get().margin.size();
}

void TextField::draw(Painter& painter)
{
    painter.box(focused_ ? theme().focused_field : theme().field, area());
    const TextLayout lines = layout();
    const Vec2 at = origin(lines);
    const float height = font_metrics(theme().row.text).line_height();
    painter.save();
    // A scrolled text reaches beyond the room and is cut here. The clip is slightly wider, as a
    // caret at the edge stands out by .75.
    painter.clip(room().grown({2, 4}));
    if (text_.empty() && composing_.empty() && !placeholder_.empty()) {
        TextStyle style = theme().row.text;
        style.color = theme().placeholder;
        const TextLayout hint(tr(placeholder_), style);
        painter.text(hint, {room().x + aligned(align_, room().w, hint.size().x), at.y});
    }
    // Drawn before the text, so that the letters lie on top of it.
    if (focused_ && from() != to()) {
        const float left = lines.letter_position(from()).x, right = lines.letter_position(to()).x;
        painter.rect({at.x + left, at.y, right - left, height}, theme().selection, 2);
    }
    painter.text(lines, at);
    const float caret = lines.letter_position(this->caret()).x;
    if (!composing_.empty()) {
        const float left = lines.letter_position(from()).x;
        painter.rect({at.x + left, at.y + height - 1, caret - left, 2}, theme().text.color);
    }
    if (focused_ && blink_ < BLINK)
        painter.rect({at.x + caret - .75f, at.y + 1, 1.5f, height - 2}, theme().text.color);
    painter.restore();
    // Only after the restore, because the cross stands outside the clipped room.
    if (clearable_ && !text_.empty()) {
        const Vec2 middle{size().x - CROSS_ROOM / 2 - 6, size().y / 2};
        painter.line(middle - Vec2{4, 4}, middle + Vec2{4, 4}, 2, theme().placeholder, true);
        painter.line(middle + Vec2{-4, 4}, middle + Vec2{4, -4}, 2, theme().placeholder, true);
    }
}

/// Moves a text that is longer than the field, so that the cursor stays in view.
void TextField::follow_cursor()
{
    const TextLayout lines = layout();
    if (const float width = room().w; width > 0) {
        const float place = lines.letter_position(caret()).x;
        // The smallest scroll that shows the cursor: in a width of 100 with the cursor at 130, 0
        // becomes 30.
        scroll_ = std::clamp(scroll_, place - width, place);
        // When the text has become shorter, this takes back a scroll that would leave a gap at its
        // right.
        scroll_ = std::clamp(scroll_, 0.f, std::max(lines.size().x - width, 0.f));
    }
    blink_ = 0;
    redraw();
}

void TextField::on_frame(double)
{
    const double phase = std::fmod(tree().real_time(), 2 * BLINK);
    // The phase runs from 0 to 1 and the caret shows below .5; a redraw is needed only when it
    // crosses over.
    if ((phase < BLINK) != (blink_ < BLINK))
        redraw();
    blink_ = phase;
}

// ---- Typing

void TextField::on_focus(bool focused)
{
    focused_ = focused;
    composing_.clear();
    // Only the blinking caret needs frames, so they stop with the focus.
    every_frame(focused);
    if (focused)
        begin_text_input(canvas_rect());
    else
        end_text_input();
    redraw();
    // Comes last, so that listeners find the field already at rest.
    if (!focused)
        focus_lost.emit();
}

void TextField::edited()
{
    follow_cursor();
    changed.emit(text());
}

void TextField::erase_selection()
{
    // With nothing selected this erases nothing. It leaves `edited` to its callers, so that
    // replacing a selection emits `changed` once.
    text_.erase(size_t(from()), size_t(to() - from()));
    cursor_ = anchor_ = from();
}

void TextField::type(std::u32string_view typed)
{
    composing_.clear();
    erase_selection();
    for (const char32_t letter : typed) {
        // Checked anew for each letter, after the selection has made room: with a limit of 5 and 3
        // letters left, pasting 4 adds 2. A limit of 0 or less is none.
        const bool fits = limit_ <= 0 || int(text_.size()) < limit_;
        // Control characters are skipped, line breaks among them, so a pasted text stays on one
        // line.
        const bool allowed =
            letter >= U' ' && letter != 0x7f && (only_.empty() || only_.find(letter) != only_.npos);
        if (fits && allowed)
            text_.insert(size_t(cursor_++), 1, letter);
    }
    anchor_ = cursor_;
    edited();
}

void TextField::move_cursor(int letter, bool selecting)
{
    // Callers may pass places outside the text, such as -1 for a step left from the start. A
    // selecting move leaves the anchor, and the selection stretches from there.
    cursor_ = std::clamp(letter, 0, int(text_.size()));
    if (!selecting)
        anchor_ = cursor_;
    follow_cursor();
}

void TextField::on_key(InputEvent& event)
{
    const bool selected = from() != to();
    // Without a selection the neighbouring letter is selected first, before the cursor for -1 and
    // after it for 1. At either end the clamp leaves nothing to erase. Cutting passes 0, as it
    // needs a selection anyway.
    const auto erase = [&](int towards) {
        if (!selected)
            anchor_ = std::clamp(cursor_ + towards, 0, int(text_.size()));
        erase_selection();
        edited();
    };
    // Stands before the switch, so keys without a case here are taken as well.
    event.take();
    switch (event.key) {
    case Key::LEFT:
        // Without shift, a selection collapses to its left end instead of the cursor moving on by
        // one.
        move_cursor(selected && !event.shift ? from() : cursor_ - 1, event.shift);
        break;
    case Key::RIGHT:
        move_cursor(selected && !event.shift ? to() : cursor_ + 1, event.shift);
        break;
    case Key::HOME:
        move_cursor(0, event.shift);
        break;
    case Key::END:
        move_cursor(int(text_.size()), event.shift);
        break;
    case Key::BACKSPACE:
        erase(-1);
        break;
    case Key::DELETE_KEY:
        erase(1);
        break;
    case Key::ENTER:
        entered.emit(text());
        break;
    case Key::ESCAPE:
        tree().focus(nullptr);
        break;
    case Key::A:
        if (event.control)
            select_all();
        break;
    case Key::C:
    case Key::X:
        // What is hidden on the screen does not leave through the clipboard either.
        if (event.control && selected && !masked_) {
            set_clipboard_text(base::to_utf8(text_.substr(size_t(from()), size_t(to() - from()))));
            if (event.key == Key::X)
                erase(0);
        }
        break;
    case Key::V:
        if (event.control)
            type(base::to_code_points(clipboard_text()));
        break;
    default:
        break;
    }
}

void TextField::on_input(InputEvent& event)
{
    if (event.is_press()) {
        if (clearable_ && !text_.empty() && cross().contains(event.local)) {
            // The setter tells no one, so `edited` has to follow. The return leaves the focus as
            // it was.
            text({});
            edited();
            return;
        }
        take_focus();
        // Built after the focus is taken, because `on_focus` clears `composing_` and thereby
        // changes what is shown.
        const TextLayout lines = layout();
        selecting_ = true;
        if (event.double_click)
            select_all();
        else
            move_cursor(lines.letter_at(event.local - origin(lines)), event.shift);
    } else if (event.is_motion() && selecting_) {
        const TextLayout lines = layout();
        // `origin` includes the scroll, so a drag past the edge reaches hidden letters, and
        // `move_cursor` scrolls to them.
        move_cursor(lines.letter_at(event.local - origin(lines)), true);
    } else if (event.is_release()) {
        selecting_ = false;
    } else if (event.kind == InputEvent::TEXT) {
        type(base::to_code_points(event.text));
        event.take();
    } else if (event.kind == InputEvent::TEXT_EDITING) {
        // Replaces the earlier state of the composition; `text_` stays untouched until a TEXT
        // event brings the result to `type`.
        composing_ = base::to_code_points(event.text);
        follow_cursor();
        event.take();
    } else if (event.kind == InputEvent::KEY_PRESS && composing_.empty()) {
        // Reached only while nothing is being composed: otherwise backspace would erase finished
        // letters instead of those in progress.
        on_key(event);
    }
}

} // namespace kit
