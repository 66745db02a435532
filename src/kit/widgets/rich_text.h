#pragma once

#include "kit/tree/control.h"

namespace kit {

/// Text with marks in it: see `parse_markup`. It wraps at its width and is as high as its lines;
/// put it into a `ScrollArea` to scroll it. Links also answer while the text passes the pointer on.
class RichText : public Fluent<RichText> {
public:
    Signal<std::string> link_clicked;

    /// What a tooltip says while the pointer rests on a link. The game sets it once.
    using Explain = std::string (*)(const std::string& link);
    static void explain_links(Explain explain);

    explicit RichText(std::string markup = {});

    RichText& text(std::string markup);
    const std::string& text() const { return markup_; }
    /// Adds a line below. Older lines are not set anew.
    RichText& append(std::string markup);
    RichText& clear() { return text({}); }

    /// `bold` is the look of what stands in [b]; without it: the same, but stronger.
    RichText& style(const TextStyle& plain);
    RichText& style(const TextStyle& plain, const TextStyle& bold);
    RichText& align(Align x, Align y = BEGIN);
    RichText& wrap(Wrap wrap);

protected:
    void draw(Painter& painter) override;
    Vec2 content_size() const override;
    void on_resized() override;
    void on_input(InputEvent& event) override;

private:
    struct Paragraph {
        std::string markup;
        mutable TextLayout layout;
        mutable bool known = false;
    };

    const TextLayout& layout(const Paragraph& paragraph) const;
    template <class F> void each_paragraph(F&& f) const;
    std::string link_at(Vec2 point) const;
    void point_at(const std::string& link);
    void text_changed();
    void restyled();

    std::string markup_;
    std::vector<Paragraph> paragraphs_;
    TextStyle plain_, bold_;
    Align align_x_ = BEGIN, align_y_ = BEGIN;
    Wrap wrap_ = Wrap::ANYWHERE;
    float width_ = 0;
    std::string pressed_link_, pointed_link_;
};

} // namespace kit
