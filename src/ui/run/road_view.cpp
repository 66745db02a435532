/*
 * Draws the road with an arrow to each next node and turns mouse and touch into the signals
 * pointed, asked and chosen. show_offers() copies the map's offers into offers_ and stamps
 * appeared_; the entrance and the input delay then follow from time_, which on_frame() advances.
 * Drawing and hit testing both start from offer_center(), so a change there moves both. Lanes
 * count the offers from left to right, while the signals carry node ids.
 */
#include "ui/run/road_view.h"

#include "i18n/i18n.h"
#include "run/map/map_generator.h"
#include "ui/look/readable.h"
#include "ui/look/text_styles.h"
#include "ui/look/ui_click_sfx.h"

#include <array>
#include <utility>

namespace ui {

using namespace kit;
using run::NodeKind;

namespace {

// What stands around the road.
constexpr float TOP = 52, FOOT = 64;
constexpr float LEFT = 286, RIGHT = 270, LEAST_ROAD = 200;
constexpr float GAUGE_X = 240, GAUGE_WIDTH = 32;

constexpr float ICON = 44; // radius
constexpr float DROP = 150;
// Seconds after show_offers() in which a press chooses nothing.
constexpr float INPUT_DELAY = .35f;
constexpr int ARROW_POINTS = 24;
constexpr float HEAD = 34, HEAD_SIDE = 24;
constexpr float MOST_BADGE = 280, LEAST_BADGE = 90, BADGE_GAP = 10;

constexpr Color ARROW = rgb(0xeeeaf2), POINTED_ARROW{1, .92f, .55f}, ARROW_EDGE = rgb(0x3a1e18);
constexpr Color DANGER = rgb(0x8a0c12);

/// Where a line is that runs from day to night, or anything else in a few steps.
Fill sky_at(float progress)
{
    constexpr Fill SKIES[] = {{{.33f, .55f, .88f}, {.86f, .93f, 1}},
                              {{.3f, .3f, .55f}, {.98f, .7f, .45f}},
                              {{.16f, .1f, .3f}, {.7f, .32f, .3f}},
                              {{.04f, .04f, .1f}, {.2f, .12f, .25f}}};
    // Four skies leave three gaps. Progress .5 gives place 1.5, halfway between the second and the
    // third. Progress 1 gives 3, and the cap at 2 turns that into all of the last sky instead of a
    // step beyond the array.
    const float place = progress * 3;
    const int i = std::min(int(place), 2);
    return {mix(SKIES[i].top, SKIES[i + 1].top, place - float(i)),
            mix(SKIES[i].bottom, SKIES[i + 1].bottom, place - float(i))};
}

Texture node_picture(NodeKind kind)
{
    return Texture::load(std::string("assets/map/") + run::text_of(kind) + ".png");
}

} // namespace

RoadView::RoadView(const run::RunCore& core) : core_(core), press_(*this)
{
    pointer(Pointer::TAKE);
    // pressed_ is the node under the latest press, set by on_input() before press_ sees the event;
    // -1 is a press beside the offers.
    press_.triggered.connect(this, [this] {
        if (pressed_ < 0)
            return;
        point_at(pressed_);
        asked.emit(pressed_);
    });
    every_frame(true);
}

void RoadView::show_offers()
{
    const run::RunMap& map = core_.map;
    const std::vector<std::string>& pictures = map.config->backgrounds;
    // Maps beyond the list reuse its last picture: with 3 pictures, map_index 5 takes index 2.
    if (!pictures.empty())
        background_ = Texture::load(pictures[std::min(size_t(map.map_index), pictures.size() - 1)]);
    offers_.clear();
    boss_next_ = false;
    for (const int id : map.offers) {
        const run::MapNode& node = map.nodes[size_t(id)];
        offers_.push_back({id, node.kind, badge_of(core_, node), {}});
        boss_next_ |= node.kind == NodeKind::BOSS;
    }
    rush_ = run::MapGenerator::offers_are_rush(map);
    fit_badges();
    appeared_ = time_;
    pointed_ = -1;
    // Emitted directly, because point_at() stays silent if nothing was pointed at before, and
    // listeners hear of the new offers either way.
    pointed.emit(-1);
}

void RoadView::on_frame(double seconds)
{
    // Counts on while hidden, so the entrance and the input delay may be over when the view is
    // shown again.
    time_ += float(seconds);
    if (visible_in_tree())
        redraw();
}

// ---- Where things are

Rect RoadView::road() const
{
    const float left = readable(LEFT);
    return {left, TOP, std::max(LEAST_ROAD, size().x - left - RIGHT), size().y - TOP - FOOT};
}

float RoadView::horizon() const
{
    return TOP + (size().y - TOP - FOOT) * .42f;
}

Vec2 RoadView::offer_center(int lane) const
{
    const float count = float(offers_.size());
    // Offers stand in the middle of equal shares of 85% of the road: two of them at .2875 and
    // .7125 of its width, a single one at .5.
    const float spread = count > 1 ? .85f : 0;
    const Rect road = this->road();
    return {road.x + road.w * (.5f + ((float(lane) + .5f) / count - .5f) * spread),
            horizon() - ICON * .6f};
}

Rect RoadView::offer_place(int lane) const
{
    // The 40 below take in the name plate, which draw_offer() puts from 10 to 38 below the circle.
    return Rect::around(offer_center(lane), {2 * ICON, 2 * ICON}).grown({20, 0, 20, 40});
}

/// The largest of a few sizes in which the text has at most two lines, both about as long.
TextLayout RoadView::fit_badge(const NodeBadge& badge, float width)
{
    TextStyle style = strong_style(17, badge.color.lightened(.25f));
    style.outline = 0;
    TextFlow flow{.wrap = Wrap::PHRASES, .align = CENTER};
    // Changes flow.width as a side effect, so the width has to be set again after the last try.
    const auto fits = [&](float line) {
        flow.width = line;
        const TextLayout lines(badge.text, style, flow);
        return lines.lines().size() <= 2 && lines.size().x <= line;
    };
    // Tries sizes 17 down to 12: one line if it fits, else two balanced lines, else the next size.
    for (; style.size >= 12; --style.size) {
        if (text_width(badge.text, style) < width)
            return TextLayout(badge.text, style);
        if (!fits(width))
            continue;
        // Halves the range until it is at most 1, with wide a width that fits throughout. The
        // narrowest width that still gives two lines makes them about equally long. For a width of
        // 200 it searches 80 to 200 in 7 steps.
        float narrow = width * .4f, wide = width;
        while (wide - narrow > 1)
            (fits((narrow + wide) / 2) ? wide : narrow) = (narrow + wide) / 2;
        flow.width = wide;
        return TextLayout(badge.text, style, flow);
    }
    // The loop has run past 12 by now, so the size is set back.
    style.size = 12;
    return TextLayout(
        badge.text, style,
        {.width = width, .wrap = Wrap::PHRASES, .align = CENTER, .max_lines = 3, .ellipsis = true});
}

void RoadView::fit_badges()
{
    // Centres lie road().w * .85 / count apart. With 3 offers on a road 900 wide that is 255, so
    // most is 245, the text is at most 225 wide and its plate, 24 wider, 249.
    const float count = float(offers_.size());
    const float most =
        count > 1 ? std::clamp(road().w * .85f / count - BADGE_GAP, LEAST_BADGE, MOST_BADGE)
                  : MOST_BADGE;
    for (Offer& offer : offers_)
        offer.text = fit_badge(offer.badge, most - 20);
}

// ---- Pointer

int RoadView::offer_at(Vec2 point) const
{
    // Hits the circle and 10 around it, at its resting place even while the offer is still
    // dropping in.
    for (size_t lane = 0; lane < offers_.size(); ++lane)
        if ((offer_center(int(lane)) - point).length() <= ICON + 10)
            return offers_[lane].id;
    return -1;
}

void RoadView::point_at(int id)
{
    cursor(id >= 0 ? Cursor::HAND : Cursor::ARROW);
    if (std::exchange(pointed_, id) != id)
        pointed.emit(id);
}

void RoadView::choose(const InputEvent& press)
{
    const int id = offer_at(press.local);
    // A press meant for the previous offers must not choose a new one that has just sprung up
    // under it.
    if (id < 0 || time_ - appeared_ < INPUT_DELAY || tree().is_stray(press))
        return;
    UiClickSfx::click();
    chosen.emit(id);
}

void RoadView::on_input(InputEvent& event)
{
    if (event.touch && !std::exchange(touched_, true))
        pointed.emit(pointed_); // what it says of clicks is for fingers now
    const int under = offer_at(event.local);
    // Must come before press_.handle(), whose trigger reads it.
    if (event.kind == InputEvent::PRESS)
        pressed_ = under;
    else if (event.is_motion() && !touched_)
        point_at(under);
    press_.handle(event);
    if (!touched_ && event.is_press())
        choose(event);
    // A finger acts on release: the first tap on an offer points at it, a second one chooses it,
    // and a tap elsewhere clears the selection. The release of a long press does nothing here.
    if (touched_ && event.is_release() && !press_.was_long()) {
        if (under >= 0 && under == pointed_)
            choose(event);
        else
            point_at(under);
    }
}

// ---- Drawing

void RoadView::draw(Painter& painter)
{
    draw_sky(painter);
    if (boss_next_)
        draw_danger(painter);
    if (rush_)
        draw_rush(painter);
    draw_gauge(painter);
    // Arrows go first, so the circles and badges lie over them.
    for (size_t lane = 0; lane < offers_.size(); ++lane)
        draw_arrow(painter, int(lane));
    int above = -1; // the others never cover the one under the pointer
    for (size_t lane = 0; lane < offers_.size(); ++lane)
        if (offers_[lane].id == pointed_)
            above = int(lane);
        else
            draw_offer(painter, int(lane));
    if (above >= 0)
        draw_offer(painter, above);
}

void RoadView::draw_sky(Painter& painter) const
{
    if (background_) {
        const Vec2 own = background_.size();
        // The larger ratio covers the whole view, and the surplus hangs over equally on both
        // sides. A picture of 1000 x 1000 in a view of 1600 x 900 gets scale 1.6 and y -350.
        const float scale = std::max(size().x / own.x, size().y / own.y);
        painter.picture(background_,
                        {(size().x - own.x * scale) / 2, (size().y - own.y * scale) / 2,
                         own.x * scale, own.y * scale});
        return;
    }
    const run::RunMap& map = core_.map;
    // Night is reached at row steps - 2: with 10 steps, row 4 gives .5. The minimum of 1 keeps
    // short maps from dividing by zero.
    const Fill sky =
        sky_at(std::clamp(float(map.current().row) / float(std::max(1, map.steps - 2)), 0.f, 1.f));
    painter.rect({0, 0, size().x, horizon()}, sky);
    painter.rect({0, horizon(), size().x, size().y - horizon()},
                 {{.25f, .3f, .18f}, {.36f, .42f, .22f}});
}

void RoadView::draw_danger(Painter& painter) const
{
    const float beat = .5f + .5f * wave(2.2f);
    painter.rect({0, TOP, size().x, horizon() - TOP},
                 {DANGER.with_alpha(.5f + .14f * beat), DANGER.with_alpha(0)});
    // Ten frames, each 9 wide and 9 farther in than the last, fade inwards and make a soft rim 90
    // deep.
    for (int i = 0; i < 10; ++i)
        painter.frame(area().shrunk(9.f * float(i)), 9,
                      DANGER.with_alpha((.16f + .1f * beat) * (1 - float(i) / 10)));
}

/// Bands above and below warn of a step with more fights than usual.
void RoadView::draw_rush(Painter& painter) const
{
    constexpr float HEIGHT = 40;
    const std::string warning = tr("危険度上昇中！");
    const TextStyle style{.size = 24,
                          .font = Font::TITLE,
                          .color = rgb(0xffe2c4),
                          .outline = 5,
                          .outline_color = INK};
    const float step = text_width(warning, style) + 24;
    for (const bool lower : {false, true}) {
        const Rect band{0, lower ? size().y - FOOT - HEIGHT - 6 : TOP + 4, size().x, HEIGHT};
        painter.rect(band, DANGER.with_alpha(lower ? .62f : .78f));
        painter.rect({0, band.y, band.w, 3}, INK.with_alpha(.7f));
        painter.rect({0, band.bottom() - 3, band.w, 3}, INK.with_alpha(.7f));
        painter.save();
        painter.opacity(.75f + .25f * wave(3, lower ? 1.57f : 0));
        // Starts left of the edge, at a place from which one copy lands in the middle. With a band
        // of 1000 and a step of 300, x runs through -250, 50, 350, 650 and 950, and the copy at
        // 350 is the centred one.
        for (float x = std::fmod((band.w - step) / 2, step) - step; x < band.w; x += step)
            painter.text(warning, {x, band.y + 29}, style);
        painter.restore();
    }
}

void RoadView::draw_gauge(Painter& painter) const
{
    const run::RunMap& map = core_.map;
    const float steps = float(std::max(1, map.steps));
    const Rect track{readable(GAUGE_X) + (GAUGE_WIDTH - 14) / 2, TOP + 60, 14,
                     size().y - TOP - FOOT - 84};
    // Row 0 is the foot of the track and row steps its top, so later rows have a smaller y.
    const auto y_of = [&](float row) { return track.bottom() - track.h * row / steps; };
    const float now = y_of(std::min(float(map.current().row), steps));

    painter.rect(track.grown(3), INK, 10);
    painter.rect(track, rgb(0x2c2968), 7);
    painter.rect({track.x, now, track.w, track.bottom() - now}, {BRIGHT_GOLD, GOLD}, 7);
    for (int row = 1; row < map.steps; ++row)
        painter.rect({track.x, y_of(float(row)) - 1, track.w, row == map.steps - 1 ? 3.f : 2.f},
                     row == map.steps - 1 ? rgb(0xff6a5a) : INK.with_alpha(.7f));

    const Vec2 boss{track.center().x, track.y - 18};
    const float radius = 17 * (boss_next_ ? 1 + .12f * wave(5) : 1);
    if (boss_next_)
        painter.glow(boss, radius + 16, rgb(0xff5040, .6f + .2f * wave(5)), rgb(0xff5040, 0));
    painter.disc(boss, radius + 2, INK);
    painter.picture(node_picture(NodeKind::BOSS),
                    {boss.x - radius, boss.y - radius, 2 * radius, 2 * radius});

    const Vec2 walker{track.center().x, now};
    painter.disc(walker, 13 + 1.5f * wave(4), INK);
    painter.disc(walker, 10 + 1.5f * wave(4), WHITE);
    painter.disc(walker, 4.5f, rgb(0xff8a4a));
}

/// Grows out of the foreground, one after the other.
void RoadView::draw_arrow(Painter& painter, int lane) const
{
    // Each arrow takes a third of a second and starts .05 s after the one to its left.
    const float growth = std::clamp((time_ - appeared_) * 3 - float(lane) * .15f, 0.f, 1.f);
    if (growth <= 0)
        return;
    const Vec2 offer = offer_center(lane);
    const float middle = road().center().x;
    const Vec2 from{middle + (offer.x - middle) * .3f, size().y - FOOT - 16};
    // The tip ends 90 below the centre, 8 clear of the name plate.
    const Vec2 to{offer.x, offer.y + ICON + 46};
    const Vec2 bend{from.x + (to.x - from.x) * .2f, from.y + (to.y - from.y) * .55f};
    std::vector<Vec2> path;
    // Growth .5 gives 13 of the 24 points, growth 1 all of them. The direction of the tip needs at
    // least two.
    const int shown = std::max(2, int(std::ceil(float(ARROW_POINTS - 1) * growth)) + 1);
    for (int i = 0; i < std::min(shown, ARROW_POINTS); ++i) {
        const float t = float(i) / float(ARROW_POINTS - 1);
        // Mixing the two mixed points gives a quadratic Bezier curve with bend as its control
        // point.
        const Vec2 a = from + (bend - from) * t, b = bend + (to - bend) * t;
        path.push_back(a + (b - a) * t);
    }
    const Vec2 tip = path.back();
    const Vec2 ahead = (tip - path[path.size() - 2]).normalized();
    const Vec2 side{-ahead.y, ahead.x};
    // Points under the head go, and the shaft ends 27.2 behind the tip. The head is 34 long, so
    // the two overlap without a gap. At least two points stay, so with the one added the widths
    // below never divide by zero.
    while (path.size() > 2 && (path.back() - tip).length() < HEAD * .8f)
        path.pop_back();
    path.push_back(tip - ahead * (HEAD * .8f));

    std::vector<float> shaft, edge;
    for (size_t i = 0; i < path.size(); ++i) {
        shaft.push_back(26 - 10 * float(i) / float(path.size() - 1));
        edge.push_back(shaft.back() + 6);
    }
    const Color fill = offers_[size_t(lane)].id == pointed_ ? POINTED_ARROW : ARROW;
    const Vec2 base = tip - ahead * HEAD;
    const std::array outer{tip + ahead * 5, base + side * (HEAD_SIDE + 5) - ahead * 3,
                           base - side * (HEAD_SIDE + 5) - ahead * 3};
    const std::array inner{tip, base + side * HEAD_SIDE, base - side * HEAD_SIDE};
    // Both dark shapes come before both bright ones, or the edge of the head would cut across the
    // shaft.
    painter.polyline(path, {.color = ARROW_EDGE, .widths = edge});
    painter.polygon(outer, ARROW_EDGE);
    painter.polyline(path, {.color = fill, .widths = shaft});
    painter.polygon(inner, fill);
}

void RoadView::draw_offer(Painter& painter, int lane) const
{
    const Offer& offer = offers_[size_t(lane)];
    // Each offer takes .4 s and starts .08 s after the one before it. The circle has its full size
    // after a third of that, while the fall goes on.
    const float appear = std::clamp((time_ - appeared_) * 2.5f - float(lane) * .2f, 0.f, 1.f);
    const float radius = ICON * std::min(1.f, appear * 3);
    if (radius <= 1)
        return;
    const bool pointed = offer.id == pointed_;
    const Vec2 at = offer_center(lane) - Vec2{0, DROP * (1 - eased(BOUNCE_OUT, appear))};
    painter.glow(at, radius * 1.75f + 3 * wave(4, float(lane)),
                 rgb(0xffcf6a, pointed ? .75f : .42f), rgb(0xffcf6a, 0));
    painter.disc(at, radius + 6, INK);
    painter.disc(at, radius + 1, boss_next_ ? rgb(0x4a1428) : rgb(0x2c1c58));
    painter.ring(at, radius + 3, pointed ? 5 : 3, pointed ? BRIGHT_GOLD : GOLD);
    painter.picture(node_picture(offer.kind),
                    {at.x - radius, at.y - radius, 2 * radius, 2 * radius});

    const std::string name = run::name_of(offer.kind);
    TextStyle style = strong_style(18);
    style.outline = 0;
    const float width = text_width(name, style) + 26;
    // Hangs from ICON rather than radius, so it keeps its distance while the circle grows.
    const Rect plate{at.x - width / 2, at.y + ICON + 10, width, 28};
    painter.rect(plate, INK.with_alpha(.95f), 7);
    painter.frame(plate, 2, GOLD, 7);
    painter.text(name, {at.x, plate.y + 20}, style, CENTER);
    if (!offer.badge.text.empty())
        draw_badge(painter, offer, {at.x, at.y - radius - 14});
}

void RoadView::draw_badge(Painter& painter, const Offer& offer, Vec2 foot) const
{
    const Vec2 text = offer.text.size();
    const Rect plate{foot.x - text.x / 2 - 12, foot.y - text.y - 8, text.x + 24, text.y + 8};
    const bool emergency = offer.badge.emergency;
    const Color fill =
        emergency ? rgb(0xc4202c, .95f * (.75f + .25f * wave(6))) : rgb(0x241626, .94f);
    if (emergency) {
        // The point reaches 8 below foot. As foot lies radius + 14 above the centre, that is just
        // the dark rim at radius + 6. Its base starts 1 inside the plate, so no seam shows.
        const std::array pointer{Vec2{foot.x - 7, plate.bottom() - 1},
                                 Vec2{foot.x + 7, plate.bottom() - 1},
                                 Vec2{foot.x, plate.bottom() + 8}};
        painter.polygon(pointer, fill);
    }
    painter.rect(plate, fill, 8);
    painter.frame(plate, 2,
                  emergency ? BRIGHT_GOLD : offer.badge.color.faded(.85f + .15f * wave(4)), 8);
    painter.text(offer.text, {foot.x - text.x / 2, plate.y + 4});
}

} // namespace ui
