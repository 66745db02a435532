/*
 * Draws one relic as a square icon that scales with its side, and reports presses through its
 * signal. Frame and motif are pictures looked up by rarity and by relic id; where one is missing,
 * a drawn box or the first letter of the name takes its place. The number of uses left is fixed at
 * construction and decides both the tint and the count in the corner.
 */
#include "ui/card/relic_icon.h"

#include "base/format.h"
#include "base/text.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "kit/kit.h"
#include "ui/card/icon_picture.h"
#include "ui/look/palette.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

// Share of the side that the frame takes on each edge: a side of 72 is inset by 9, which leaves 54
// for the motif.
constexpr float FRAME_INSET = .13f;
constexpr Color GROUND{.1f, .11f, .15f}, SPENT{.45f, .45f, .5f};

} // namespace

RelicIcon::RelicIcon(const battle::RelicDef& relic, float side, int uses_left)
    : relic_(relic), uses_left_(uses_left)
{
    min_size({side, side}).pointer(Pointer::TAKE).cursor(Cursor::HAND);
    tooltip(relic.relic_name + base::format(tr("(%s)"), battle::rarity_name(relic.rarity)));
    // A used up relic is greyed as a whole and shows no count; below 0 it has no limit and shows
    // neither.
    if (uses_left == 0)
        tint(SPENT);
}

void RelicIcon::draw(Painter& painter)
{
    const Rect place = area();
    const Color color = rarity_tint(relic_.rarity);
    const std::string rarity(battle::name_of(relic_.rarity));
    // Without a frame picture the border scales with the side but stays at least 2 wide: 72 gives
    // a border of 5 and a radius of 14.
    if (const Texture frame = icon_picture("rarity_frame/" + rarity, place.w, "assets/ui/"))
        painter.picture(frame, place);
    else
        painter.box({.fill = GROUND,
                     .border = std::max(2.f, std::round(place.w / 16)),
                     .border_color = color,
                     .radius = std::round(place.w / 5)},
                    place);

    const Rect inner = place.shrunk(std::round(place.w * FRAME_INSET));
    // All relics whose id starts with "charm_" share one motif.
    const std::string motif = relic_.id.starts_with("charm_") ? "charm" : relic_.id;
    if (const Texture picture = icon_picture("relics/" + motif, place.w)) {
        painter.picture(picture, inner, WHITE, inner.w * .12f);
    } else {
        const TextStyle letter{.size = std::round(place.w / 2), .weight = 800, .color = color};
        painter.text(base::text_part(relic_.relic_name, 0, 1),
                     place.center() + Vec2{0, .36f * letter.size}, letter, CENTER);
    }
    // The count never gets smaller than 10: a side of 72 gives 26, while 24 would give 9 and is
    // raised.
    if (uses_left_ > 0)
        painter.text(std::to_string(uses_left_), {place.right() - 3, place.bottom() - 4},
                     {.size = std::max(10.f, std::round(place.w * .36f)),
                      .weight = 800,
                      .color = TEXT,
                      .outline = 4,
                      .outline_color = INK},
                     END);
}

void RelicIcon::on_input(InputEvent& event)
{
    if (!event.is_press())
        return;
    // Taken, so that what lies beneath does not react to the same press. Other events pass
    // untouched.
    event.take();
    clicked.emit();
}

} // namespace ui
