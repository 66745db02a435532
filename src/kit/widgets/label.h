#pragma once

#include "kit/tree/control.h"

namespace kit {

/// Text in one style. It is looked up in the player's language when it shows; names that players
/// typed are set with `as_typed`.
class Label : public Fluent<Label> {
public:
    explicit Label(std::string text = {}) : Label(std::move(text), {}) {}
    Label(std::string text, const TextStyle& style);

    Label& text(std::string text);
    Label& as_typed(std::string text);
    const std::string& text() const { return text_; }

    Label& style(const TextStyle& style);
    const TextStyle& style() const { return style_; }
    Label& color(const Color& color);
    Label& text_size(float size);
    /// Changes single parts: `label.restyle([](TextStyle& style) { style.outline = 6; });`
    template <class Change> Label& restyle(Change&& change)
    {
        TextStyle changed = style_;
        change(changed);
        return style(changed);
    }

    /// Where the text stands in the label.
    Label& align(Align x, Align y = CENTER);
    /// Breaks lines at the label's width; the height follows.
    Label& wrap(Wrap wrap = Wrap::ANYWHERE);
    /// Ends in "…" where the label is too narrow, or after so many lines.
    Label& ellipsis(int max_lines = 0);
    /// Takes a smaller size, down to this one, so that a line fits the label's width.
    Label& shrink_to(float min_text_size);

    /// Shows only the first letters, without setting the lines anew. Negative: all.
    Label& letters(int count);
    int letter_count() const;
    const TextLayout& layout() const;

protected:
    void draw(Painter& painter) override;
    Vec2 content_size() const override;
    void on_resized() override;

private:
    bool yields() const { return wrap_ != Wrap::NONE || ellipsis_ || smallest_ > 0; }
    TextLayout set_lines(float width) const;
    void text_changed();

    std::string text_;
    TextStyle style_;
    Align align_x_ = BEGIN, align_y_ = CENTER;
    Wrap wrap_ = Wrap::NONE;
    int max_lines_ = 0;
    int letters_ = -1;
    float smallest_ = 0;
    bool ellipsis_ = false;
    bool typed_ = false;
    mutable bool layout_known_ = false;
    mutable TextLayout layout_;
};

} // namespace kit
