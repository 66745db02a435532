#pragma once

#include "kit/drawing/font.h"

#include <memory>

namespace kit {

enum class Wrap : uint8_t {
    NONE,     // one line for each line of the text
    ANYWHERE, // between any two Japanese letters, at blanks elsewhere
    PHRASES,  // as above, but Japanese breaks only before a new phrase (kana to kanji, after marks)
};

enum class Align : uint8_t { BEGIN, CENTER, END };

struct TextFlow {
    float width = 0; // 0: as wide as the text
    Wrap wrap = Wrap::NONE;
    Align align = Align::BEGIN;
    int max_lines = 0;     // 0: no limit
    bool ellipsis = false; // a text that is cut, in width or lines, ends in "…"
};

/// One stretch of a text with a look of its own.
struct TextSpan {
    std::string text;
    TextStyle style;
    std::string link; // what a click reports
    bool underline = false;
    bool rainbow = false;
    bool centered = false; // its whole line
    float rule = 0;        // a horizontal line this thick in place of text
    float rule_width = 1;  // share of the full width
};

/// `[b] [i] [u] [center] [color=#rrggbb] [font_size=n] [url=…] [hr …] [rainbow …] [lb]`.
/// Anything else in brackets stays as it is written. `bold` is the look inside [b].
std::vector<TextSpan> parse_markup(std::string_view markup, const TextStyle& plain,
                                   const TextStyle& bold);
/// The text as it will be read, without its marks.
std::string plain_text(std::string_view markup);
/// Makes any text safe to stand inside markup.
std::string escape_markup(std::string_view text);

struct TextLink {
    std::string link;
    Rect rect;
};

struct TextLine {
    float top = 0;
    float baseline = 0;
    float height = 0;
    float left = 0;
    float width = 0;
    int first_letter = 0;
    int letters = 0;

    float bottom() const { return top + height; }
};

struct ShapedText;

/// A text set in lines, ready to be measured and drawn. Copies are cheap; equal texts share their
/// work.
class TextLayout {
public:
    TextLayout() = default;
    TextLayout(std::string_view text, const TextStyle& style, const TextFlow& flow = {});
    TextLayout(const std::vector<TextSpan>& spans, const TextFlow& flow = {});

    Vec2 size() const;
    int letters() const; // code points that show, for revealing them one by one
    const std::vector<TextLine>& lines() const;
    const std::vector<TextLink>& links() const; // one for each line a link runs over
    bool cut() const;                           // an ellipsis or the line limit took something away
    /// The letter gap nearest to a point, for a text cursor: 0 before the first letter.
    int letter_at(Vec2 point) const;
    /// Left edge of letter number `letter`, on its line.
    Vec2 letter_position(int letter) const;

    const std::shared_ptr<const ShapedText>& shaped() const { return shaped_; }

private:
    std::shared_ptr<const ShapedText> shaped_;
};

/// The largest size from `style.size` down to `min_size` at which the lines are no higher than
/// that.
float fitting_size(std::string_view text, TextStyle style, const TextFlow& flow, float height,
                   float min_size);

} // namespace kit
