/*
 * Breaks a name into two lines of similar length by trying sizes from large to small and, at each
 * size, widths from narrow to wide, until a layout has at most two lines.
 */
#include "ui/card/name_lines.h"

#include "base/text.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

/// Words of letters stay whole; Japanese has none that wide.
float longest_word(std::string_view name, const TextStyle& style)
{
    std::string_view letters = name;
    for (const std::string_view sign : {"★", "◆"})
        while (letters.starts_with(sign))
            letters.remove_prefix(sign.size());
    float longest = 0;
    // In UTF-8 a first byte below 0x80 is ASCII. Only the first letter after the signs decides: a
    // name that begins in Japanese yields 0, even if Latin words follow.
    if (!letters.empty() && static_cast<unsigned char>(letters.front()) < 0x80)
        for (const std::string& word : base::split(name, " "))
            longest = std::max(longest, text_width(word, style));
    return longest;
}

} // namespace

TextLayout set_in_two_lines(const std::string& name, TextStyle style, float width)
{
    const float full = style.size;
    for (const float smaller : {.88f, .8f, .72f, .64f}) {
        style.size = smaller * full;
        style.line_gap = -.3f * style.size;
        const float word = longest_word(name, style), whole = text_width(name, style);
        // A name 200 wide with a longest word of 90, in a width of 150, is tried at 110 and 130;
        // 160 and 200 are too wide, so the next smaller size follows.
        for (const float share : {.55f, .65f, .8f, 1.f})
            if (const float narrow = std::max(word, share * whole); narrow <= width) {
                TextLayout lines(name, style, {.width = narrow, .wrap = Wrap::PHRASES});
                if (lines.lines().size() <= 2)
                    return lines;
            }
    }
    // The style still has the smallest size and its line gap from the last round.
    return {name, style, {.width = width, .wrap = Wrap::PHRASES, .max_lines = 2, .ellipsis = true}};
}

} // namespace ui
