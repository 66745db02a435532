/*
 * Shows a deck as a pile as thick as its count, and turns a long press on it into a special move.
 * Pile draws the cards, the badge and the rainbow; ChargeGlow adds the light. on_input sets held_
 * to 0 at a press and on_frame lets it grow: from tap_sec on it is a charge, at hold_sec the move
 * fires. Frames are asked for only while special_ is ready, and they pass the charge on to the
 * shake, the rings and the glow. The tip mixes count, move and lock, so a change to one of these
 * rebuilds it.
 */
#include "ui/battle/hand/deck_view.h"

#include "base/format.h"
#include "base/random.h"
#include "i18n/i18n.h"
#include "kit/drawing/painter.h"
#include "kit/widgets/label.h"
#include "kit/widgets/panel.h"
#include "ui/battle/hand/charge_glow.h"
#include "ui/card/card_back.h"
#include "ui/card/card_face.h"
#include "ui/look/text_styles.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr float TOP = 72, DROP = 44; // where there is no room, the pile hangs out below the view
constexpr float THICK_PER_CARD = .8f, MIN_THICK = 2, MAX_THICK = 22;
constexpr float SLANT = .35f; // sideways for each pixel of thickness
constexpr float EDGE_STEP = 2.5f;
constexpr Color SIDE = rgb(0xd1d4e0), EDGE = rgb(0x8c91a8), RIM = rgb(0xccd9ff);
constexpr Color EMPTY_LINE{.6f, .65f, .8f, .6f}, EMPTY_TEXT{.6f, .65f, .8f, .8f},
    FATIGUE{1, .42f, .45f};
constexpr float SHAKE = 3; // at full charge
constexpr float RAINBOW_SEC = 1.6f;
constexpr int RINGS = 3;

Box badge_box()
{
    Box box;
    box.fill = rgb(0x1a1f2e, .95f);
    box.border = 2;
    box.border_color = RIM;
    box.radius = 11;
    box.margin = {6, 0};
    return box;
}

TextStyle hint_style()
{
    TextStyle style = strong_style(20);
    style.outline = 6;
    style.outline_color = BLACK;
    return style;
}

/// The corners of a rectangle and points between them, clockwise from the upper left.
std::vector<Vec2> outline_of(const Rect& rect, float share = 1)
{
    constexpr float PIECE = 12;
    const Vec2 corners[] = {rect.position(),
                            {rect.right(), rect.y},
                            {rect.right(), rect.bottom()},
                            {rect.x, rect.bottom()},
                            rect.position()};
    // The length still to be walked. A rectangle of 100 by 140 with a share of .5 gives 240: the
    // top and the right side, and then the loop ends.
    float left = 2 * (rect.w + rect.h) * share;
    std::vector<Vec2> points{corners[0]};
    for (int side = 0; side < 4 && left > 0; ++side) {
        const Vec2 way = corners[side + 1] - corners[side];
        const float length = std::min(way.length(), left);
        // At least one piece, so that a short rest still gets its end point. A side of 100 is cut
        // into 8 pieces of 12.5.
        const int pieces = std::max(1, int(length / PIECE));
        for (int piece = 1; piece <= pieces; ++piece)
            points.push_back(corners[side] +
                             way.normalized() * (length * float(piece) / float(pieces)));
        left -= length;
    }
    return points;
}

} // namespace

/// The cards themselves, and the colours around them.
class DeckView::Pile : public Fluent<Pile> {
public:
    Pile()
        : back_(add<CardBack>()), rainbow_(add<Rainbow>()), badge_(add<Panel>(badge_box())),
          number_(badge_.add<Label>("", strong_style(15))),
          hint_(add<Label>("長押しで\nアーツ", hint_style()))
    {
        badge_.pointer(Pointer::IGNORE).min_size({26, 22});
        number_.align(CENTER);
        back_.size(CARD_SIZE);
        hint_.align(CENTER, CENTER).hide();
    }

    void show(int count, int fatigue)
    {
        count_ = count;
        fatigue_ = fatigue;
        number_.as_typed(format("%d", count));
        place_parts();
    }
    // Needed after a change of count as well as of size, since the top card depends on both.
    void place_parts()
    {
        const Rect top = top_card();
        back_.visible(count_ > 0).position(top.position());
        badge_.visible(count_ > 0).place({top.right() + 8, top.y - 10, 0, 0}).keep(END, BEGIN);
        rainbow_.place(top);
        hint_.place(top);
        redraw();
    }
    Rect bottom_card() const
    {
        // In a low view the pile moves up from 72, but only so far that the bottom card reaches 40
        // below the edge.
        const float top = std::min(TOP, size().y - CARD_SIZE.y - 4 + DROP);
        return {(size().x - CARD_SIZE.x) / 2, top, CARD_SIZE.x, CARD_SIZE.y};
    }
    // The bottom card stays and the pile grows away from it: a thickness of 20 puts the top card
    // 20 higher and 7 to the left.
    Rect top_card() const { return bottom_card().moved({-SLANT * thickness(), -thickness()}); }

    void rainbow(bool on)
    {
        rainbow_.visible(on).every_frame(on);
        hint_.visible(on);
    }
    void progress(float share) { rainbow_.progress = share; }

protected:
    void on_resized() override { place_parts(); }
    void draw(Painter& painter) override
    {
        if (count_ == 0)
            draw_empty(painter);
        else
            draw_sides(painter);
    }

private:
    /// Three rings in all colours, which turn round the pile.
    class Rainbow : public Fluent<Rainbow> {
    public:
        float progress = 0; // of a press that will fire the move

        Rainbow() { hide(); }

    protected:
        void on_frame(double seconds) override
        {
            hue_ = std::fmod(hue_ + float(seconds) / RAINBOW_SEC, 1.f);
            redraw();
        }
        void draw(Painter& painter) override
        {
            for (int ring = 0; ring < RINGS; ++ring) {
                const std::vector<Vec2> points = outline_of(area().grown(4 + 5 * float(ring)));
                std::vector<Color> colors;
                // The first and last points coincide. Dividing by size - 1 puts their hues one
                // full turn apart, so the ring closes without a seam.
                for (size_t i = 0; i < points.size(); ++i)
                    colors.push_back(Color::hsv(hue_ + float(i) / float(points.size() - 1), .8f, 1,
                                                .95f - .3f * float(ring)));
                painter.polyline(points, {.width = 6 - 1.5f * float(ring), .colors = colors});
            }
            // The sine makes two whole waves while hue_ goes from 0 to 1, so the brightness does
            // not jump when the hue wraps.
            painter.rect(area(), Color::hsv(hue_, .35f, 1, .14f + .08f * std::sin(hue_ * 12.566f)),
                         5);
            if (progress > 0)
                painter.polyline(outline_of(area().grown(8), progress), {.width = 5});
        }

    private:
        float hue_ = 0;
    };

    float thickness() const
    {
        // 10 cards make 8. A single card is raised to 2, and from 28 cards on it stays at 22. With
        // 0 the top and bottom cards coincide.
        return count_ == 0 ? 0 : std::clamp(float(count_) * THICK_PER_CARD, MIN_THICK, MAX_THICK);
    }
    void draw_empty(Painter& painter) const;
    void draw_sides(Painter& painter) const;

    CardBack& back_;
    Rainbow& rainbow_;
    Panel& badge_;
    Label& number_;
    Label& hint_; // a press would only open the list
    int count_ = 0;
    int fatigue_ = 0;
};

void DeckView::Pile::draw_empty(Painter& painter) const
{
    const Rect card = bottom_card();
    const std::vector<Vec2> line = outline_of(card);
    painter.polyline(line, {.width = 2, .color = EMPTY_LINE, .dash = 6, .dash_gap = 6});
    // The lower end of the card may hang out of the view, so the text is centred in the part
    // inside it.
    const Vec2 middle{card.center().x, (card.y + std::min(card.bottom(), size().y)) / 2};
    const bool tired = fatigue_ > 0;
    painter.text(tr("空"), middle + Vec2{0, tired ? -16.f : 6.f}, strong_style(18, EMPTY_TEXT),
                 CENTER);
    if (!tired)
        return;
    painter.text(tr("次の疲労"), middle + Vec2{0, 8}, strong_style(15, FATIGUE), CENTER);
    painter.text(format("-%d", fatigue_), middle + Vec2{0, 34}, strong_style(24, FATIGUE), CENTER);
}

/// What shows of the cards below the topmost one.
void DeckView::Pile::draw_sides(Painter& painter) const
{
    const Rect top = top_card();
    // The way from the top card back to the bottom one, the reverse of the move in top_card.
    const Vec2 shift{SLANT * thickness(), thickness()};
    const Vec2 bottom_left{top.x, top.bottom()}, bottom_right{top.right(), top.bottom()},
        top_right{top.right(), top.y};
    painter.rect(bottom_card().moved({3, 5}), BLACK.with_alpha(.35f), 5);
    const Vec2 lower[] = {bottom_left, bottom_right, bottom_right + shift, bottom_left + shift};
    const Vec2 right[] = {top_right, bottom_right, bottom_right + shift, top_right + shift};
    painter.polygon(lower, SIDE);
    painter.polygon(right, SIDE.darkened(.2f));
    // Dividing by edges + 1 keeps the lines off both ends: a thickness of 22 gives 8 lines, at
    // ninths of the way.
    const int edges = int(thickness() / EDGE_STEP);
    for (int edge = 1; edge <= edges; ++edge) {
        const Vec2 at = shift * (float(edge) / float(edges + 1));
        painter.line(bottom_left + at, bottom_right + at, 1, EDGE);
        painter.line(top_right + at, bottom_right + at, 1, EDGE.darkened(.15f));
    }
    const Vec2 rim[] = {bottom_left + shift, bottom_right + shift, top_right + shift};
    painter.polyline(rim, {.width = 1, .color = EDGE.darkened(.3f)});
}

// ---- The view

DeckView::DeckView() : pile_(add<Pile>()), glow_(add<ChargeGlow>()), touch_(*this)
{
    // The glow is no part of the pile, so a new size of the pile has to move it as well.
    pile_.fill().resized.connect(this, &DeckView::place_parts);
    glow_.depth(40);
    min_width(CARD_SIZE.x + 26).pointer(Pointer::TAKE).cursor(Cursor::HAND);
}

void DeckView::show(int count, int next_fatigue)
{
    if (count == count_ && next_fatigue == next_fatigue_)
        return;
    count_ = std::max(0, count);
    next_fatigue_ = next_fatigue;
    pile_.show(count_, next_fatigue);
    place_parts();
    refresh_tip();
}

void DeckView::place_parts()
{
    pile_.place_parts();
    // ChargeGlow paints around its own upper left corner, which therefore goes to the middle of
    // the top card.
    glow_.position(pile_.top_card().center());
}

Rect DeckView::pile_rect() const
{
    // Covers the whole pile, slant included, in canvas coordinates.
    return pile_.to_canvas().bounds(pile_.top_card().united(pile_.bottom_card()));
}

void DeckView::refresh_tip()
{
    std::string tip = format(tr("デッキ残り %d枚\n%sで一覧表示"), count_,
                             finger_ ? tr("タップ") : tr("クリック"));
    if (count_ == 0 && next_fatigue_ > 0)
        tip += format(tr("\n山札が無いので、引くたびに疲労ダメージ(次は %d)"), next_fatigue_);
    // The move goes in front, and the tip built so far follows it.
    if (special_.ready)
        tip = format(tr("アーツ「%s」\n%s\n%s\n\n%s"), special_.title, special_.text,
                     locked_ ? tr("いまは使えません(自分の操作の番に長押しで発動)")
                             : tr("長押しで発動"),
                     tip);
    tooltip(tip);
}

// ---- The special move

void DeckView::special(Special special)
{
    if (special == special_)
        return;
    if (!special.ready) {
        // Must happen before special_ is replaced and the frames end: on_frame(0) still reads the
        // old times, and no later frame would bring the shaken pile and the glow back to rest.
        cancel_hold();
        on_frame(0); // it comes to rest, with no light left
    }
    special_ = std::move(special);
    pile_.rainbow(special_.ready && !special_.arriving);
    every_frame(special_.ready);
    refresh_tip();
}

void DeckView::lock_special(bool on)
{
    if (on == locked_)
        return;
    locked_ = on;
    // Applies to locking and unlocking alike. While locked, on_frame keeps a held press at
    // tap_sec, so after unlocking the next frame with time in it can start the charge.
    stop_charging();
    refresh_tip();
}

void DeckView::burst()
{
    glow_.burst();
}

double DeckView::charge() const
{
    // Time up to tap_sec does not count: with a tap of .2 and a hold of 1.2, a press of .7 seconds
    // is half a charge. The .01 below prevents a division by 0 when both times are equal.
    const double charging = held_.value_or(0) - special_.tap_sec;
    return std::clamp(charging / std::max(.01, special_.hold_sec - special_.tap_sec), 0., 1.);
}

/// The deck may still be held: then it begins again as soon as the player's moves count.
void DeckView::stop_charging()
{
    // The exchange lets a cancel go out only for a charge whose start was reported, and only once.
    if (std::exchange(charging_, false))
        special_hold_canceled.emit();
    // Cut back and not cleared, so the press can charge again. At tap_sec it no longer counts as a
    // tap on release; a shorter press stays as it is.
    if (held_)
        held_ = std::min(*held_, special_.tap_sec);
}

void DeckView::cancel_hold()
{
    stop_charging();
    held_.reset();
}

void DeckView::on_frame(double seconds)
{
    if (held_) {
        *held_ += seconds;
        if (locked_)
            held_ = std::min(*held_, special_.tap_sec);
        else if (*held_ >= special_.tap_sec && !std::exchange(charging_, true))
            special_hold_started.emit();
    }
    // charging_ is set only while held_ has a value, and cleared along with or before it, so the
    // value can be read here.
    if (charging_ && *held_ >= special_.hold_sec) {
        // The state is settled before the signal goes out. charging_ is cleared directly, without
        // stop_charging, so a finished hold reports no cancel.
        held_.reset();
        charging_ = false;
        ignore_release_ = true;
        special_activated.emit();
    }
    const auto shake = [this] {
        return float(base::cosmetic_random().real() * 2 - 1) * SHAKE * float(charge());
    };
    // Two separate throws, both scaled by the charge, so without one the pile stands at 0, 0.
    const float x = shake(), y = shake();
    pile_.position({x, y});
    // Counts from the press itself, unlike charge(): with a tap of .2 and a hold of 1.2, .6
    // seconds are .5 here and .4 there. The outline thus starts before the shaking.
    pile_.progress(float(std::clamp(held_.value_or(0) / special_.hold_sec, 0., 1.)));
    glow_.charge(float(charge()));
}

// ---- Pointer

void DeckView::on_input(InputEvent& event)
{
    touch_.handle(event);
    const bool press = event.is_press(), release = event.is_release();
    if (!press && !release)
        return;
    // The tip says tap or click, after whichever was used last.
    if (event.touch != finger_) {
        finger_ = event.touch;
        refresh_tip();
    }
    // After the move has fired, the release of that press must not count as a click. The next
    // press clears the mark too, and is then handled as usual.
    if (std::exchange(ignore_release_, false) && release)
        return;
    if (special_.ready) {
        if (press) {
            held_ = 0;
            return;
        }
        // Read before cancel_hold, which clears held_.
        const bool tapped = held_ && *held_ < special_.tap_sec;
        cancel_hold();
        if (tapped)
            clicked.emit();
    } else if (event.touch ? release && !touch_.was_long() : press) {
        // Without a move to charge, a mouse clicks at the press. A finger clicks at the release,
        // when it is known whether the touch was long.
        clicked.emit();
    }
}

} // namespace ui
