/*
 * Turns text into lines of placed glyphs, with underlines, rules, link areas and a place for each
 * letter. A Setter works in passes: it shapes the spans into one list of letters with their
 * glyphs, cuts that list into ranges, gives each range its coordinates, and sums up the size.
 * Later passes refer to letters by index, so the list must be complete before it is cut.
 * TextLayout shares the result; texts in one style go through a cache, lists of spans are set
 * anew.
 */
#include "kit/drawing/shaped_text.h"
#include "kit/drawing/typeface.h"

#include "base/text.h"

#include <unordered_map>
#include <utility>

namespace kit {

namespace {

// Japanese typesetting keeps these from the start of a line. Those that are not kana also end a
// phrase in may_break.
constexpr std::u32string_view NEVER_FIRST =
    U"、。，．・：；？！ー―…‥）」』】》〉］｝〕’”ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ々ゝゞ"
    U"ヽヾ゛゜,.:;!?)]}%％°→～×";
constexpr std::u32string_view NEVER_LAST = U"（「『【《〈［｛〔‘“([{◎＋－+";

/// Dots after it would look like one too many.
bool is_stop(char32_t c)
{
    return c == U'.' || c == U',' || c == U'。' || c == U'、';
}

bool is_blank(char32_t c)
{
    return c == ' ' || c == '\t' || c == 0x3000;
}
bool is_hiragana(char32_t c)
{
    return c >= 0x3041 && c <= 0x309f;
}
bool is_katakana(char32_t c)
{
    // The first range takes in the long vowel mark ー and the middle dot ・, so neither counts as
    // the end of a phrase.
    return (c >= 0x30a0 && c <= 0x30ff) || (c >= 0xff66 && c <= 0xff9f);
}
bool is_wide(char32_t c)
{
    // A rough border for East Asian scripts and full-width forms. Marks such as “ and … lie below
    // it and count as narrow.
    return c >= 0x2e80 && c != 0xfeff;
}
bool holds(std::u32string_view list, char32_t c)
{
    return list.find(c) != std::u32string_view::npos;
}

/// One code point on its way to a line.
struct Letter {
    // The width includes the letter gap. A letter can have no glyphs, when the glyph of the letter
    // before covers it, too.
    char32_t code = 0;
    uint32_t span = 0;
    float width = 0;
    uint32_t first_glyph = 0, glyphs = 0;
};

// The first test that applies decides, so the order matters: blanks come before scripts, and
// forbidden pairs before the freedom of ANYWHERE.
bool may_break(char32_t before, char32_t after, Wrap wrap)
{
    if (is_blank(after))
        return false; // blanks hang over the end of the line
    if (is_blank(before))
        return true;
    if (before == '-' && !is_wide(after))
        return !(after >= '0' && after <= '9'); // a number keeps its sign
    if (!is_wide(before) && !is_wide(after))
        return false;
    if (holds(NEVER_FIRST, after) || holds(NEVER_LAST, before))
        return false;
    if (wrap == Wrap::ANYWHERE)
        return true;
    // A phrase ends with its particle or mark; the next begins with a kanji, a foreign word or a
    // bracket.
    if (holds(NEVER_FIRST, before) && !is_katakana(before) && !is_hiragana(before))
        return true;
    const bool polite = before == U'お' || before == U'ご'; // belongs to its noun
    // 私は学校へ行く can break as 私は|学校へ|行く, since は and へ are hiragana before a kanji. お茶 would break by
    // the same test, which polite prevents.
    return is_hiragana(before) && !is_hiragana(after) && !polite;
}

// Sets one text, once: the passes append to members that are never reset. Spans and flow are held
// by reference and must outlive the call to set().
class Setter {
public:
    Setter(const std::vector<TextSpan>& spans, const TextFlow& flow) : spans_(spans), flow_(flow) {}

    std::shared_ptr<ShapedText> set()
    {
        shape_spans();
        // Without spans there is no style to measure with, so there are no lines. A span with
        // empty text goes on and yields one empty line.
        if (letters_.empty() && spans_.empty())
            return text_;
        size_t from = 0;
        // Going one past the end closes the last paragraph. For a, break, b the ranges are 0 to 1
        // and 2 to 3; the break itself is in neither.
        for (size_t i = 0; i <= letters_.size(); i++)
            if (i == letters_.size() || letters_[i].code == '\n') {
                break_paragraph(from, i);
                from = i + 1;
            }
        if (flow_.max_lines > 0 && lines_.size() > size_t(flow_.max_lines)) {
            lines_.resize(size_t(flow_.max_lines));
            text_->cut = true;
        }
        // Lines are aligned within this width. If none is given, the widest line sets it, so all
        // lines must be broken before the first is placed.
        widest_ = flow_.width;
        if (flow_.width <= 0)
            for (const Piece& line : lines_)
                widest_ = std::max(widest_, width_of(line));
        // Read before placing, because place_line also sets cut when a line is too wide, and that
        // alone must not put dots on the last line.
        const bool more = text_->cut; // than the lines that show
        for (size_t i = 0; i < lines_.size(); i++)
            place_line(lines_[i], i + 1 == lines_.size() && more);
        finish();
        return text_;
    }

private:
    struct Piece {
        size_t from, to;
    };

    const TextStyle& style(uint32_t span) const { return spans_[span].style; }

    void shape_spans()
    {
        bool after_rule = false;
        for (uint32_t s = 0; s < spans_.size(); s++) {
            const TextSpan& span = spans_[s];
            // A rule breaks the line by itself; breaks written around it leave no empty lines.
            if (span.rule > 0) {
                // A rule hangs on the index of a line break and borrows the one just written, if
                // there is one.
                if (letters_.empty() || letters_.back().code != '\n')
                    letters_.push_back({'\n', s, 0, 0, 0});
                rules_.push_back({letters_.size() - 1, s});
                after_rule = true;
                continue;
            }
            std::string_view rest = span.text;
            if (std::exchange(after_rule, false) && rest.starts_with('\n'))
                rest.remove_prefix(1);
            while (!rest.empty()) {
                const size_t end = std::min(rest.find('\n'), rest.size());
                shape_part(rest.substr(0, end), s);
                if (end < rest.size())
                    letters_.push_back({'\n', s, 0, 0, 0});
                rest.remove_prefix(std::min(end + 1, rest.size()));
            }
        }
    }

    // Takes a stretch without line breaks. The letters go in first, because glyphs name them by
    // their index within the stretch and one glyph can cover several: 24 wide for three letters
    // gives each 8. The letter gap is added once for each glyph.
    void shape_part(std::string_view text, uint32_t span)
    {
        const TextStyle& look = style(span);
        const size_t first = letters_.size();
        for (const char32_t code : base::to_code_points(text))
            letters_.push_back({code, span, 0, uint32_t(glyphs_.size()), 0});
        for (const ShapedLine::Glyph& glyph : shape_line(text, look.font, look.weight).glyphs) {
            Letter& letter = letters_[first + size_t(glyph.letter)];
            const float width = glyph.advance * look.size + look.letter_gap;
            if (letter.glyphs++ == 0)
                letter.first_glyph = uint32_t(glyphs_.size());
            // A glyph for several letters gives each an equal share, so that a cursor can stand
            // between.
            for (int i = 0; i < glyph.letters; i++)
                letters_[first + size_t(glyph.letter + i)].width += width / float(glyph.letters);
            glyphs_.push_back(glyph);
        }
    }

    // In wrapped text, blanks at the end do not count, so a line is aligned by its last visible
    // letter.
    float width_of(const Piece& line) const
    {
        float width = 0, inked = 0;
        for (size_t i = line.from; i < line.to; i++) {
            width += letters_[i].width;
            if (!is_blank(letters_[i].code))
                inked = width;
        }
        return flow_.wrap == Wrap::NONE ? width : inked;
    }

    // Adds letters until one no longer fits, then ends the line at the last allowed break. With
    // letters 10 wide and a width of 35, "ab cd" reaches 40 at c; the last break is index 3, so
    // the lines are 0 to 3 and 3 to 5.
    void break_paragraph(size_t from, size_t to)
    {
        if (flow_.wrap == Wrap::NONE || flow_.width <= 0)
            return lines_.push_back({from, to});
        size_t start = from, last_break = from;
        float width = 0;
        for (size_t i = from; i < to; i++) {
            if (i > start && may_break(letters_[i - 1].code, letters_[i].code, flow_.wrap))
                last_break = i;
            width += letters_[i].width;
            // The small surplus forgives rounding. The first letter stays even if it is too wide
            // by itself, or an empty line would be pushed before it.
            if (width <= flow_.width + 0.01f || i == start || is_blank(letters_[i].code))
                continue;
            size_t end = last_break;
            if (end == start) { // too long for a line: it breaks where the line is full, or before
                end = i;
                // Goes back to where ANYWHERE would break, which may split a phrase. A word
                // without such a place is split right before letter i.
                while (end > start &&
                       !may_break(letters_[end - 1].code, letters_[end].code, Wrap::ANYWHERE))
                    end--;
                if (end == start)
                    end = i;
            }
            lines_.push_back({start, end});
            start = last_break = end;
            width = 0;
            // The letters from the new start through i have already been passed, so their widths
            // are summed again for the new line.
            for (size_t k = start; k <= i; k++)
                width += letters_[k].width;
        }
        lines_.push_back({start, to});
    }

    // Lines must come in order, as y_, the runs and the link areas build on the line before. The
    // range is a copy, which the dots may shorten.
    void place_line(Piece line, bool cut_here)
    {
        uint32_t span =
            line.from < letters_.size() ? letters_[line.from].span : uint32_t(spans_.size()) - 1;
        float ascent = 0, descent = 0, gap = 0;
        bool centered = false;
        // An empty line measures the break that ends it, and so gets the height of the style in
        // which that break was written.
        const size_t measured_to = std::max(line.to, std::min(line.from + 1, letters_.size()));
        for (size_t i = line.from; i < measured_to; i++) {
            if (i > line.from && letters_[i].span == span && ascent > 0)
                continue;
            span = letters_[i].span;
            measure(span, ascent, descent, gap);
            centered = centered || spans_[span].centered;
        }
        if (ascent == 0 && !spans_.empty())
            measure(span, ascent, descent, gap);

        const bool too_wide = flow_.width > 0 && width_of(line) > flow_.width + 0.01f;
        float dots_width = 0;
        const bool dots = flow_.ellipsis && (cut_here || too_wide) && !spans_.empty();
        if (dots) {
            const TextStyle& look = style(line.to > line.from ? letters_[line.to - 1].span : span);
            dots_width = text_width("…", look);
            // Goes on over blanks and stops, so that "Well, then" can become "Well…" but not
            // "Well,…".
            while (line.to > line.from &&
                   (width_of(line) + dots_width > flow_.width ||
                    is_blank(letters_[line.to - 1].code) || is_stop(letters_[line.to - 1].code)))
                line.to--;
            text_->cut = true;
        }

        const float width = width_of(line) + dots_width;
        // Negative when a line without dots is wider than widest_. Centered, it then hangs over
        // both sides: 120 on 100 starts at -10.
        const float room = widest_ - width;
        const Align align = centered ? Align::CENTER : flow_.align;
        TextLine placed;
        placed.top = y_ + (text_->lines.empty() ? 0 : gap);
        placed.height = ascent + descent;
        placed.baseline = placed.top + ascent;
        placed.left = align == Align::BEGIN ? 0 : align == Align::CENTER ? room / 2 : room;
        placed.width = width;
        placed.first_letter = int(line.from);
        placed.letters = int(line.to - line.from);
        y_ = placed.top + placed.height;

        float x = placed.left;
        for (size_t i = line.from; i < line.to; i++)
            x = place_letter(i, {x, placed.baseline}, placed);
        // The place behind the last letter. After a wrapped line this index is the next line's
        // first letter, which overwrites it.
        places_set(line.to, {x, placed.top});
        if (dots) {
            const uint32_t last = line.to > line.from ? letters_[line.to - 1].span : span;
            const TextStyle& look = style(last);
            for (const ShapedLine::Glyph& glyph : shape_line("…", look.font, look.weight).glyphs) {
                add_glyph(last, glyph, {x, placed.baseline}, int(line.to));
                x += glyph.advance * look.size;
            }
        }
        text_->lines.push_back(placed);
        // A rule belongs to the line that ends at its break, with 4 left free above and below.
        // With widest_ 200 and a share of 0.5 it is 100 long and starts at 50.
        for (const auto& [letter, rule] : rules_)
            if (letter == line.to && letter < letters_.size()) {
                const TextSpan& s = spans_[rule];
                const float length = widest_ * s.rule_width;
                text_->rules.push_back(
                    {{(widest_ - length) / 2, placed.bottom() + 4, length, s.rule},
                     s.style.color,
                     int(letter)});
                y_ += 8 + s.rule;
            }
    }

    void measure(uint32_t span, float& ascent, float& descent, float& gap) const
    {
        const FontMetrics metrics = font_metrics(style(span));
        ascent = std::max(ascent, metrics.ascent);
        descent = std::max(descent, metrics.descent);
        gap = style(span).line_gap;
    }

    // Growing fills skipped indices with the same place, so letters hidden by an ellipsis have
    // one, too.
    void places_set(size_t letter, Vec2 place)
    {
        if (text_->letter_places.size() <= letter)
            text_->letter_places.resize(letter + 1, place);
        text_->letter_places[letter] = place;
    }

    float place_letter(size_t index, Vec2 pen, const TextLine& line)
    {
        const Letter& letter = letters_[index];
        places_set(index, {pen.x, line.top});
        float x = pen.x;
        for (uint32_t g = letter.first_glyph; g < letter.first_glyph + letter.glyphs; g++) {
            add_glyph(letter.span, glyphs_[g], {x, pen.y}, int(index));
            x += glyphs_[g].advance * style(letter.span).size;
        }
        const TextSpan& span = spans_[letter.span];
        const Rect place{pen.x, line.top, letter.width, line.height};
        if (span.underline)
            extend(text_->rules, {{pen.x, pen.y + span.style.size * 0.12f, letter.width,
                                   std::max(1.f, span.style.size / 16)},
                                  span.style.color,
                                  int(index)});
        if (!span.link.empty()) {
            // The area grows letter by letter while span and line stay the same; a different top
            // means a new line and a new area.
            if (link_span_ == letter.span && !text_->links.empty() &&
                text_->links.back().rect.y == line.top)
                text_->links.back().rect.w = place.right() - text_->links.back().rect.x;
            else
                text_->links.push_back({span.link, place});
            link_span_ = letter.span;
        }
        return pen.x + letter.width;
    }

    // Joins rules of one color that touch at the same height, so a word underlined letter by
    // letter ends as one rule, which keeps the index of its first letter.
    static void extend(std::vector<ShapedText::Rule>& rules, const ShapedText::Rule& rule)
    {
        if (!rules.empty()) {
            ShapedText::Rule& last = rules.back();
            if (last.rect.y == rule.rect.y && last.color == rule.color &&
                std::abs(last.rect.right() - rule.rect.x) < 0.1f) {
                last.rect.w = rule.rect.right() - last.rect.x;
                return;
            }
        }
        rules.push_back(rule);
    }

    void add_glyph(uint32_t span, const ShapedLine::Glyph& glyph, Vec2 pen, int letter)
    {
        const TextStyle& look = style(span);
        // run_span_ starts as 0, which is also the first span, so an empty list has to be tested
        // by itself.
        if (text_->runs.empty() || run_span_ != span) {
            text_->runs.push_back({look, uint32_t(text_->glyphs.size()), 0, spans_[span].rainbow});
            run_span_ = span;
        }
        text_->glyphs.push_back({glyph.typeface, glyph.id,
                                 pen + Vec2{glyph.offset.x, -glyph.offset.y} * look.size, letter});
        text_->runs.back().count++;
    }

    void finish()
    {
        text_->letters = int(letters_.size());
        places_set(letters_.size(),
                   text_->letter_places.empty() ? Vec2{} : text_->letter_places.back());
        text_->size = {0, y_};
        for (const TextLine& line : text_->lines)
            text_->size.x = std::max(text_->size.x, line.width);
        if (flow_.width > 0 && flow_.wrap != Wrap::NONE)
            text_->size.x = flow_.width;
        // How far paint may go beyond the text. Outline 4 and size 40 give 2 + 10 = 12 on each
        // side; a sharp shadow moved 3 to the right makes that 9 left and 15 right.
        Sides reach;
        for (const ShapedText::Run& run : text_->runs) {
            const float around = run.style.outline / 2 + run.style.size * 0.25f +
                                 run.style.shadow.width / 2 + run.style.shadow.blur;
            const Vec2 shadow = run.style.shadow.color.a > 0 ? run.style.shadow.offset : Vec2{};
            reach = {std::max(reach.left, around - shadow.x),
                     std::max(reach.top, around - shadow.y),
                     std::max(reach.right, around + shadow.x),
                     std::max(reach.bottom, around + shadow.y)};
        }
        text_->ink = Rect{0, 0, std::max(widest_, text_->size.x), y_}.grown(reach);
    }

    const std::vector<TextSpan>& spans_;
    const TextFlow& flow_;
    std::shared_ptr<ShapedText> text_ = std::make_shared<ShapedText>();
    std::vector<Letter> letters_;
    std::vector<ShapedLine::Glyph> glyphs_;
    std::vector<Piece> lines_;
    std::vector<std::pair<size_t, uint32_t>> rules_; // the line break it stands for, its span
    float widest_ = 0;
    float y_ = 0;
    uint32_t run_span_ = 0;
    uint32_t link_span_ = ~0u;
};

// Copies the bytes as they lie in memory, so Value must be plain data without padding, or equal
// values could give different keys.
template <class Value> void append(std::string& key, const Value& value)
{
    key.append(reinterpret_cast<const char*>(&value), sizeof value);
}

std::string key_of(std::string_view text, const TextStyle& style, const TextFlow& flow)
{
    // A new field does not compile before it stands here, and then it belongs into the key, too.
    const auto& [size, weight, font, color, outline, outline_color, shadow, letter_gap, line_gap,
                 slanted] = style;
    const auto& [shadow_color, offset, shadow_width, blur] = shadow;
    const auto& [width, wrap, align, max_lines, ellipsis] = flow;
    std::string key;
    key.reserve(text.size() + 112);
    for (const Color& c : {color, outline_color, shadow_color})
        for (const float part : {c.r, c.g, c.b, c.a})
            append(key, part);
    // The numbers have fixed lengths and the text comes last, so the key needs no separators.
    for (const float v : {size, float(weight), float(font), outline, offset.x, offset.y,
                          shadow_width, blur, letter_gap, line_gap, width, float(max_lines)})
        append(key, v);
    append(key, font_revision());
    // Wrap has bits 2 and 3, align those from 4: ellipsis with PHRASES and CENTER gives 2 + 8 + 16
    // = 26. A fifth Wrap value would run into align.
    append(key, uint8_t(int(slanted) | int(ellipsis) << 1 | int(wrap) << 2 | int(align) << 4));
    key += text;
    return key;
}

} // namespace

TextLayout::TextLayout(std::string_view text, const TextStyle& style, const TextFlow& flow)
{
    // Screens set the same few hundred texts over and over.
    static std::unordered_map<std::string, std::shared_ptr<const ShapedText>> known;
    // A reference into the map, so shaped_ must take its share before clear() destroys the entry.
    // Layouts made earlier keep their text through their own pointers.
    std::shared_ptr<const ShapedText>& entry = known[key_of(text, style, flow)];
    if (!entry)
        entry = Setter({{std::string(text), style, {}}}, flow).set();
    shaped_ = entry;
    if (known.size() > 4000)
        known.clear();
}

TextLayout::TextLayout(const std::vector<TextSpan>& spans, const TextFlow& flow)
    : shaped_(Setter(spans, flow).set())
{
}

Vec2 TextLayout::size() const
{
    return shaped_ ? shaped_->size : Vec2{};
}
int TextLayout::letters() const
{
    return shaped_ ? shaped_->letters : 0;
}
bool TextLayout::cut() const
{
    return shaped_ && shaped_->cut;
}

const std::vector<TextLine>& TextLayout::lines() const
{
    static const std::vector<TextLine> NONE;
    return shaped_ ? shaped_->lines : NONE;
}

const std::vector<TextLink>& TextLayout::links() const
{
    static const std::vector<TextLink> NONE;
    return shaped_ ? shaped_->links : NONE;
}

// Takes the last line whose top is not below the point, so a gap between lines belongs to the line
// above. Then the nearest letter edge wins: of 0, 10 and 20, x = 14 picks 10.
int TextLayout::letter_at(Vec2 point) const
{
    if (!shaped_ || shaped_->lines.empty())
        return 0;
    const TextLine* line = &shaped_->lines[0];
    for (const TextLine& other : shaped_->lines)
        if (point.y >= other.top)
            line = &other;
    int best = line->first_letter;
    for (int i = line->first_letter; i <= line->first_letter + line->letters; i++)
        if (std::abs(letter_position(i).x - point.x) < std::abs(letter_position(best).x - point.x))
            best = i;
    return best;
}

Vec2 TextLayout::letter_position(int letter) const
{
    if (!shaped_ || shaped_->letter_places.empty())
        return {};
    return shaped_
        ->letter_places[size_t(std::clamp(letter, 0, int(shaped_->letter_places.size()) - 1))];
}

float fitting_size(std::string_view text, TextStyle style, const TextFlow& flow, float height,
                   float min_size)
{
    // Sets the text again for each size, one unit smaller at a time. If none fits, the size at
    // which the loop stops is returned all the same.
    while (style.size > min_size && TextLayout(text, style, flow).size().y > height)
        --style.size;
    return style.size;
}

} // namespace kit
