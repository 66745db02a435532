/*
 * Plays the scene in which a card drops into view, loses marks and has new ones stamped on. The
 * constructor sets up the face with its earlier marks but leaves it transparent; play() brings it
 * in, switches to the kept marks and then awaits stamp() for one new mark at a time. stamp() lands
 * a loose icon where slot() says the face will draw it, adds the mark to kept_, redraws the face
 * and sets off impact(). So kept_ grows along with what the card shows.
 */
#include "ui/run/stamp_fx.h"

#include "battle/data/rarity.h"
#include "ui/app.h"
#include "ui/card/ability_icon.h"
#include "ui/card/card_face.h"
#include "ui/fx/rarity_fx.h"
#include "ui/look/palette.h"

#include <nlohmann/json.hpp>

namespace ui {

using namespace kit;

namespace {

constexpr Vec2 CARD_SIZE{210, 294}, CENTER_AT{262, 512};
constexpr float TEXT_SCALE = 1.4f, ICON = 30 * TEXT_SCALE;

battle::MarkList read(const StampFx::Marks& marks)
{
    return app().data->marks.parse_list(marks);
}

} // namespace

StampFx::StampFx(const battle::CardDef& card, Marks before, Marks kept, Marks stamped)
    : card_(card), before_(std::move(before)), kept_(std::move(kept)), stamped_(std::move(stamped)),
      holder_(add<Control>()), face_(holder_.add<CardFace>(TEXT_SCALE))
{
    fill().depth(10);
    const Vec2 corner = CENTER_AT - CARD_SIZE / 2;
    holder_.place({corner.x, corner.y, CARD_SIZE.x, CARD_SIZE.y});
    face_.fill();
    show_marks(before_);
    holder_.opacity(0);
}

void StampFx::show_marks(const Marks& marks)
{
    face_.show_card(card_info(card_, read(marks)));
}

/// Where the face will show that mark.
Rect StampFx::slot(int index) const
{
    // Marks fill a column downwards, then the next one to its left. Adding one GAP to the height
    // lets n icons with n - 1 gaps count as n rows. With 4 rows, index 5 gets the second column
    // and second row.
    constexpr float GAP = 4 * TEXT_SCALE, BAND = 15 * TEXT_SCALE;
    const Rect plate = face_.plate_rect();
    const float top = plate.bottom() + 6 * TEXT_SCALE, bottom = CARD_SIZE.y - plate.x - BAND;
    const int rows = std::max(1, int((bottom - top + GAP) / (ICON + GAP))); // then another column
    return {CARD_SIZE.x - plate.x - float(index / rows + 1) * (ICON + GAP),
            top + float(index % rows) * (ICON + GAP), ICON, ICON};
}

Task<> StampFx::play()
{
    co_await next_frame(); // until then nothing has its place
    app().sfx.play("deal");
    const Vec2 home = holder_.position();
    holder_.opacity(1);
    co_await tween(holder_)
        .y(home.y, .38, BACK_OUT)
        .from(740)
        .rotation(0, .38, SINE_OUT)
        .from(.12f);
    const battle::AbilityDefs& defs = app().data->marks;
    const battle::MarkList kept = defs.visible(read(kept_));
    // Only a change in the number of visible marks earns the flip; otherwise the stamping starts
    // straight away.
    if (defs.visible(read(before_)).size() != kept.size()) {
        co_await wait(.12);
        app().sfx.play("card_flip");
        show_marks(kept_);
        tween(holder_).tint(WHITE, .3).from(WHITE * 2.f);
    }
    // Slots count visible marks only: with 2 kept, the first stamp lands at index 2.
    int index = kept.size();
    for (const std::string& mark : stamped_) {
        // The shake in impact() lasts .145 s. This pause outlasts it, so that stamp() and the next
        // impact() read the holder's position at rest.
        co_await wait(.22);
        co_await stamp(mark, index++);
    }
    co_await wait(.45);
}

Task<> StampFx::stamp(const std::string& mark, int index)
{
    const battle::Mark parsed = app().data->marks.parse(mark);
    // slot() answers in the holder's coordinates, but the icon is a child of this view.
    const Rect place = slot(index).moved(holder_.position());
    AbilityIcon& icon = add<AbilityIcon>(parsed, ICON);
    icon.place(place).opacity(0).scale(3.2f).rotation(-.35f).pointer(Pointer::IGNORE);
    co_await tween(icon).opacity(1, .16, SINE_OUT).scale(2.6f, .16, SINE_OUT);
    co_await tween(icon).scale(1, .12, QUAD_IN).rotation(0, .12, QUAD_IN);
    // The loose icon goes in the same step in which the face is redrawn with the mark.
    icon.free();
    kept_.push_back(mark);
    show_marks(kept_);
    impact(place.center(), app().data->marks.get_def(parsed.id));
}

void StampFx::impact(Vec2 at, const battle::MarkDef& mark)
{
    app().sfx.play("rank_stamp");
    const Vec2 home = holder_.position();
    tween(holder_).scale(.94f, .05).then().scale(1, .18, BACK_OUT);
    tween(holder_)
        .position(home + Vec2{5, 3}, .035)
        .then()
        .position(home + Vec2{-4, -2}, .035)
        .then()
        .position(home + Vec2{2, 1}, .035)
        .then()
        .position(home, .04);
    const Color color = AbilityIcon::rim_color(mark);
    const FxLayer layer(*this, 1);
    layer.draw(at, .4, [color](Painter& painter, float progress) {
        // Fast at first, then slowing: at progress .5, t is .75, so the ring has 2.2 times its
        // first radius and a quarter of its opacity.
        const float t = 1 - (1 - progress) * (1 - progress), radius = ICON / 2;
        painter.disc({}, radius * (1 + .6f * t), mix(color, WHITE, .5f).with_alpha(.5f * (1 - t)));
        painter.ring({}, radius * (1 + 1.6f * t), 6 * (1 - t) + 1, color.with_alpha(1 - t));
    });
    if (!mark.curse && battle::is_special(mark.rarity))
        RarityFx::burst(layer, at, mark.rarity, .8f, &holder_,
                        mark.rarity == battle::Rarity::LEGEND);
}

} // namespace ui
