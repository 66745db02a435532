/*
 * Paints marks and keywords as icons. The static functions look up the definition in the app's
 * data, choose rim colour and picture, and write a name or letter where no picture loads. Large
 * icons are round, or use a rarity frame if its picture exists; small marks are squares. An
 * AbilityIcon control holds one mark and its side, and paints itself through the same draw_icon.
 */
#include "ui/card/ability_icon.h"

#include "base/text.h"
#include "kit/drawing/painter.h"
#include "ui/app.h"
#include "ui/card/icon_picture.h"
#include "ui/look/palette.h"

#include <cmath>

namespace ui {

using namespace kit;
using battle::KeywordId;
using battle::MarkDef;
using battle::Rarity;

namespace {

constexpr const char* FOLDER = "assets/abilities/";
constexpr float FRAME_INSET = .13f;
constexpr Color GROUND{.08f, .1f, .16f, .92f}, CURSE_RIM{.78f, .22f, .42f};

Texture picture_of(std::string_view id)
{
    return Texture::load(FOLDER + std::string(id) + ".png");
}

Color color_of(const battle::KeywordDef* keyword)
{
    // A keyword without a definition gets a default colour, so callers may pass null.
    return rgb(keyword ? keyword->color : 0xffd966);
}

/// Short names are written larger; none is wider than the icon.
void paint_name(Painter& painter, Vec2 center, float radius, float limit, const std::string& name,
                const Color& color)
{
    // Up to two characters count as short. At radius 20 they start at size 12, longer names at 9,
    // and neither starts below 6.
    const bool is_short = base::text_length(name) <= 2;
    TextStyle style{.size = std::max(6.f, std::round(radius * (is_short ? .62f : .44f))),
                    .weight = 800,
                    .color = color};
    // The limit is a multiple of the radius: 1.6 at radius 20 leaves 32 of the 40 across.
    style.size = fitting_size(name, style, limit * radius, 6);
    // Uses the size after fitting, so the shift down shrinks with the text: 3.6 for size 10.
    painter.text(name, center + Vec2{0, .36f * style.size}, style, CENTER);
}

void paint_round_icon(Painter& painter, const Rect& place, const Color& rim, const Texture& picture,
                      const std::string& name)
{
    const float radius = std::min(place.w, place.h) / 2, inner = radius * .86f;
    painter.disc(place.center(), radius, rim);
    // Leaves only a ring of the rim disc: at radius 50 the inner one has 43 and the ring 7. GROUND
    // is made opaque here, or the rim would shine through.
    painter.disc(place.center(), inner, GROUND.with_alpha(1));
    // 1.414 times the radius is the side of the square that just fits into the inner disc, so the
    // corners of the picture stay within it.
    if (picture)
        painter.picture(picture, Rect::around(place.center(), Vec2{1, 1} * (inner * 1.414f)));
    else
        paint_name(painter, place.center(), radius, 1.6f, name, mix(rim, WHITE, .5f));
}

void paint_square(Painter& painter, const Rect& place, const Color& rim, const Texture& picture,
                  const std::string& letter)
{
    // A square 20 wide gets a line of 1.8 and corners of 4; tiny ones keep a line of at least 1.
    const float line = std::max(1.f, place.w * .09f), radius = place.w * .2f;
    painter.rect(place, GROUND, radius);
    if (picture) {
        // Shrunk by the line and rounded by that much less, 4 - 1.8 = 2.2, to follow the inner
        // edge of the frame.
        painter.picture(picture, place.shrunk(line), WHITE, radius - line);
    } else {
        const TextStyle style{.size = std::max(6.f, std::round(place.h * .72f)),
                              .weight = 800,
                              .color = mix(rim, WHITE, .55f)};
        painter.text(letter, place.center() + Vec2{0, .36f * style.size}, style, CENTER);
    }
    // Painted last, over the edges of ground and picture.
    painter.frame(place, line, rim, radius);
}

} // namespace

Color AbilityIcon::rim_color(const MarkDef& mark)
{
    // A curse hides its rarity here; draw_icon likewise gives it the bronze frame, whatever its
    // own rarity.
    return mark.curse ? CURSE_RIM : rarity_tint(mark.rarity);
}

void AbilityIcon::draw_icon(Painter& painter, const Rect& place, const battle::Mark& mark)
{
    const battle::AbilityDefs& marks = app().data->marks;
    const MarkDef& def = marks.get_def(mark.id);
    const Color rim = rim_color(def);
    const Texture picture = icon_picture("abilities/" + def.id, place.w);
    // A mark without a name shows its id, so the fallback text has something to write.
    const std::string name = def.name.empty() ? def.id : marks.display_name(mark);
    const std::string rarity(battle::name_of(def.curse ? Rarity::BRONZE : def.rarity));
    const Texture frame = icon_picture("rarity_frame/" + rarity, place.w, "assets/ui/");
    // Without a frame picture the round icon draws its own rim instead.
    if (!frame) {
        paint_round_icon(painter, place, rim, picture, name);
        return;
    }

    painter.picture(frame, place, def.curse ? mix(CURSE_RIM, WHITE, .35f) : WHITE);
    // Leaves room for the frame: 13 on each side of a place 100 wide, so 74 remain. A name may
    // then fill 1.8 times half of that, about 67.
    const Rect inner = place.shrunk(place.w * FRAME_INSET);
    if (picture)
        painter.picture(picture, inner);
    else
        paint_name(painter, inner.center(), inner.w / 2, 1.8f, name, mix(rim, WHITE, .5f));
}

void AbilityIcon::draw_keyword_icon(Painter& painter, const Rect& place, KeywordId keyword,
                                    int value)
{
    const battle::Keywords& keywords = app().data->keywords;
    paint_round_icon(painter, place, color_of(keywords.get_def(keyword)),
                     picture_of(keywords.id_of(keyword)), keywords.display_name(keyword, value));
}

void AbilityIcon::draw_mark(Painter& painter, const Rect& place, battle::MarkId mark)
{
    const battle::AbilityDefs& marks = app().data->marks;
    const MarkDef& def = marks.get_def(mark);
    paint_square(painter, place, rim_color(def), picture_of(def.id), marks.icon_char(mark));
}

void AbilityIcon::draw_keyword_mark(Painter& painter, const Rect& place, KeywordId keyword)
{
    const battle::Keywords& keywords = app().data->keywords;
    const battle::KeywordDef* const def = keywords.get_def(keyword);
    std::string letter = def ? def->mark : std::string();
    // The letter is the keyword's own mark, else the first character of its name, else that of its
    // id, which also serves when there is no definition.
    if (letter.empty())
        letter = base::text_part(def && !def->name.empty() ? std::string_view(def->name)
                                                           : keywords.id_of(keyword),
                                 0, 1);
    paint_square(painter, place, color_of(def), picture_of(keywords.id_of(keyword)), letter);
}

AbilityIcon::AbilityIcon(const battle::Mark& mark, float side) : mark_(mark), side_(side)
{
    pointer(Pointer::PASS);
    tooltip(app().data->marks.display_name(mark));
    size({side, side});
}

void AbilityIcon::draw(Painter& painter)
{
    draw_icon(painter, area(), mark_);
}

} // namespace ui
