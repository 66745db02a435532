/*
 * Turns bracketed markup into a flat list of styled text spans. One pass gathers text under the
 * present look and pushes a span whenever a mark changes that look; the look before each opened
 * mark lies on a stack, so closing brings it back. Brackets that form no known mark stay in the
 * text. The plain text comes from the same parse, and escaping relies on a mark that the parse
 * turns back into a bracket.
 */
#include "kit/drawing/text_layout.h"

#include "base/text.h"

#include <cstdlib>

namespace kit {

namespace {

/// What one opened mark changes; closing it brings back the look before.
struct Opened {
    std::string name;
    TextSpan before;
};

/// "hr color=#445566 height=2" gives "2" for "height".
std::string option(std::string_view tag, std::string_view name)
{
    for (const std::string& part : base::split(tag, " "))
        if (part.starts_with(std::string(name) + "="))
            return part.substr(name.size() + 1);
    return {};
}

class Reader {
public:
    Reader(const TextStyle& plain, const TextStyle& bold) : plain_(plain), bold_(bold)
    {
        look_.style = plain;
    }

    // A bracket that is no mark is written alone and reading goes on right behind it, so "[x [b]y"
    // still finds the b. The spans are moved out at the end, so a reader serves for one text.
    std::vector<TextSpan> read(std::string_view markup)
    {
        while (!markup.empty()) {
            const size_t open = markup.find('[');
            write(markup.substr(0, open));
            if (open == std::string_view::npos)
                break;
            markup.remove_prefix(open);
            const size_t close = markup.find(']');
            if (close != std::string_view::npos && apply(markup.substr(1, close - 1)))
                markup.remove_prefix(close + 1);
            else {
                write("[");
                markup.remove_prefix(1);
            }
        }
        flush();
        return std::move(spans_);
    }

private:
    void write(std::string_view text) { look_.text += text; }

    void flush()
    {
        if (!look_.text.empty())
            spans_.push_back(look_);
        look_.text.clear();
    }

    /// False when this is no mark but text in brackets.
    bool apply(std::string_view tag)
    {
        // Joins the running text without a flush, so an escaped bracket does not split its span.
        if (tag == "lb" || tag == "rb") {
            write(tag == "lb" ? "[" : "]");
            return true;
        }
        if (tag.starts_with('/'))
            return close(tag.substr(1));
        const std::string name(tag.substr(0, tag.find_first_of("= ")));
        const std::string value(
            tag.size() > name.size() && tag[name.size()] == '=' ? tag.substr(name.size() + 1) : "");
        if (name == "hr") {
            flush();
            // The rule takes a copy of the look and opens nothing, so it needs no closing mark.
            TextSpan rule = look_;
            const std::string height = option(tag, "height"), width = option(tag, "width");
            // Unreadable numbers count as 0 and end up as 0.5.
            rule.rule =
                height.empty() ? 1 : std::clamp(float(std::atof(height.c_str())), 0.5f, 40.f);
            rule.rule_width = width.ends_with('%')
                                  ? std::clamp(float(std::atof(width.c_str())) / 100, 0.f, 1.f)
                                  : 1;
            if (const auto color = parse_color(option(tag, "color")))
                rule.style.color = *color;
            spans_.push_back(rule);
            return true;
        }
        TextSpan next = look_;
        if (tag == "b") {
            // Bold replaces the whole style, so a size set by a mark and a colour other than the
            // plain one are carried over.
            const Color color = next.style.color;
            const float size = font_size_ > 0 ? font_size_ : bold_.size;
            next.style = bold_;
            next.style.size = size;
            if (color != plain_.color)
                next.style.color = color;
        } else if (tag == "i")
            next.style.slanted = true;
        else if (tag == "u")
            next.underline = true;
        else if (tag == "center")
            next.centered = true;
        else if (name == "rainbow")
            next.rainbow = true;
        else if (name == "color" && parse_color(value))
            next.style.color = *parse_color(value);
        else if (name == "font_size" && std::atof(value.c_str()) > 0)
            next.style.size = font_size_ = std::min(float(std::atof(value.c_str())), 400.f);
        else if (name == "url" && !value.empty()) {
            next.link = value;
            next.underline = true;
        } else
            return false;
        flush();
        // Must follow the flush, else the look brought back would hold the old text again.
        opened_.push_back({name, look_});
        // The copy was taken before the flush and still has that text.
        next.text.clear();
        look_ = next;
        return true;
    }

    bool close(std::string_view name)
    {
        // The innermost match wins and takes all marks opened after it along: in "[b][i]x[/b]"
        // both end.
        for (size_t i = opened_.size(); i-- > 0;)
            if (opened_[i].name == name) {
                flush();
                look_ = opened_[i].before;
                if (name == "font_size")
                    font_size_ = 0;
                opened_.resize(i);
                return true;
            }
        return false;
    }

    // Both styles are referred to, not copied, and must outlive the reader.
    const TextStyle& plain_;
    const TextStyle& bold_;
    std::vector<TextSpan> spans_;
    std::vector<Opened> opened_;
    TextSpan look_;
    float font_size_ = 0;
};

} // namespace

std::vector<TextSpan> parse_markup(std::string_view markup, const TextStyle& plain,
                                   const TextStyle& bold)
{
    return Reader(plain, bold).read(markup);
}

std::string plain_text(std::string_view markup)
{
    std::string text;
    for (const TextSpan& span : parse_markup(markup, {}, {}))
        text += span.rule > 0 ? "\n" : span.text;
    return text;
}

std::string escape_markup(std::string_view text)
{
    // A closing bracket alone is plain text, so "a[b]" becomes "a[lb]b]" and reads back unchanged.
    return base::replace_all(std::string(text), "[", "[lb]");
}

} // namespace kit
