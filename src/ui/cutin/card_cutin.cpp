/*
 * Holds what a card says about its great moment and works out how its words look. Records come
 * from the app's loaded shows by card id, and a card without one gets the defaults. text_size()
 * first picks a size by the number of letters and then shrinks it until the measured line fits.
 */
#include "ui/cutin/card_cutin.h"

#include "base/text.h"
#include "kit/drawing/font.h"
#include "kit/drawing/texture.h"
#include "ui/app.h"
#include "ui/show_data.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

struct TextColor {
    std::string_view name;
    Color color;
};
// The first entry also serves for names that are not in the list. "rainbow" has only its starting
// colour here; the view changes it as it plays.
constexpr TextColor TEXT_COLORS[] = {
    {"red", {.86f, .05f, .08f}}, {"orange", {.95f, .42f, .02f}}, {"gold", {.85f, .6f, .05f}},
    {"blue", {.1f, .3f, .95f}},  {"green", {.05f, .6f, .2f}},    {"purple", {.55f, .12f, .85f}},
    {"rainbow", {1, .2f, .2f}},
};

} // namespace

CardCutin CardCutin::read(const Json& record)
{
    CardCutin cutin;
    cutin.when = base::get_text(record, "when", cutin.when);
    cutin.once_per_battle = base::get_bool(record, "once_per_battle");
    cutin.text1 = base::get_text(record, "text1");
    cutin.text2 = base::get_text(record, "text2");
    cutin.color = base::get_text(record, "color", cutin.color);
    cutin.fx = base::get_text(record, "fx");
    return cutin;
}

CardCutin CardCutin::of(const std::string& card_id)
{
    const auto& cutins = app().shows->cutins;
    const auto found = cutins.find(card_id);
    return found == cutins.end() ? CardCutin() : found->second;
}

std::string CardCutin::image_path(const std::string& card_id)
{
    return "assets/cutin/cards/" + card_id + ".png";
}

bool CardCutin::available(const std::string& card_id)
{
    return !card_id.empty() && Texture::exists(image_path(card_id));
}

Color CardCutin::text_color() const
{
    for (const TextColor& entry : TEXT_COLORS)
        if (entry.name == color)
            return entry.color;
    return TEXT_COLORS[0].color;
}

float CardCutin::text_size(const std::string& text, bool upper)
{
    constexpr float ROOM = 1160, SMALLEST = 36;
    constexpr int SHORT = 4, LONG = 8; // letters
    const float usual = upper ? 64 : 84, large = upper ? 150 : 170, outline = upper ? 18 : 22;
    // In UTF-8 only ASCII has bytes below 0x80. The parameter must be unsigned, since a signed
    // char would count the bytes of other letters too.
    const auto narrow =
        std::count_if(text.begin(), text.end(), [](unsigned char c) { return c < 0x80; });
    // An ASCII letter counts as half a letter. Six wide letters lie midway between 4 and 8, so an
    // upper text gets 107, midway between 150 and 64; six ASCII letters count as 3 and get the
    // full 150.
    const float letters = float(base::text_length(text)) - .5f * float(narrow);
    const float length = std::clamp((letters - SHORT) / (LONG - SHORT), 0.f, 1.f);
    float size = std::round(mix(large, usual, length));
    // Reads size afresh at each call, and the outline shrinks along with the letters.
    const auto width = [&] {
        return text_width(text, {.size = size, .font = Font::TITLE}) + 2 * outline * size / usual;
    };
    while (size > SMALLEST && width() > ROOM)
        size -= 2;
    // Steps of 2 can pass the limit, as from 37 to 35.
    return std::max(size, SMALLEST);
}

} // namespace ui
