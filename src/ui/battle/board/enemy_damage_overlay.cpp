/*
 * Shows a forecast of enemy hits: the overlay draws the arrows itself, and its child Texts places
 * and draws the words. tell() stores the forecast, settles the layout and has Texts find places in
 * a fixed order: victims first, then the summary, then the lines beside arrows. Each placed text
 * joins the list of taken areas that later ones must avoid, so the order is also a ranking.
 * shown() fades the whole overlay in or out and makes the arrows breathe through the overlay's own
 * tint, which leaves the child alone.
 */
#include "ui/battle/board/enemy_damage_overlay.h"

#include "kit/drawing/painter.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr Color EDGE{.08f, 0, .12f, .85f}, TEXT_EDGE{.06f, 0, .1f};
constexpr float LINE_WIDTH = 7, EDGE_WIDTH = 3, HEAD_LENGTH = 26, HEAD_HALF_WIDTH = 17;
constexpr float TEXT_OUTLINE = .3f; // of the letters' size
constexpr Color PLATE{.06f, 0, .1f, .62f};
constexpr float PLATE_EDGE = 3;
constexpr Color FALL{1, .08f, .12f, .36f}, FALL_STRIP{.62f, .02f, .08f, .92f};
constexpr Vec2 FALL_SIZE{66, 20}; // between the unit's numbers
constexpr Vec2 CORNER_OUT{8, 12}; // the lines at a unit's corner reach out of it
constexpr float MARGIN = 4;       // between texts, and to the screen's edge
constexpr float GAP = 12;         // between texts in one row, which would read as one
constexpr float MOST_ASIDE = 40;
constexpr float FADE_SEC = .12f, BREATH_SEC = .7f, BRIGHT = .85f, DIM = .45f;

TextLayout set_lines(const std::vector<EnemyDamageOverlay::Line>& lines, Align align)
{
    std::vector<TextSpan> spans;
    for (const EnemyDamageOverlay::Line& line : lines) {
        // The outline is 30% of the letters' size, but at least 4: size 40 gets 12, size 10 gets 4
        // instead of 3.
        const TextStyle style{.size = line.size,
                              .weight = 900,
                              .font = Font::NUMBER,
                              .color = line.color,
                              .outline = std::max(4.f, std::round(line.size * TEXT_OUTLINE)),
                              .outline_color = TEXT_EDGE};
        // The first line gets no separator even if it claims to go on; later ones follow after two
        // spaces or start a new row.
        const char* const gap = spans.empty() ? "" : line.goes_on ? "  " : "\n";
        spans.push_back({.text = gap + line.text, .style = style});
    }
    return TextLayout(spans, {.align = align});
}

void draw_arrow(Painter& painter, Vec2 from, Vec2 to, const Color& color)
{
    const float length = (to - from).length();
    // Points this close together give no usable direction, and equal ones would divide by zero
    // below.
    if (length < 1)
        return;
    const Vec2 along = (to - from) / length, side = along.side();
    // The shaft ends where the head begins, so that its width does not show around the tip.
    const Vec2 neck = to - along * HEAD_LENGTH;
    const float wide = HEAD_HALF_WIDTH + EDGE_WIDTH * 1.6f;
    const Vec2 outer[] = {to + along * (EDGE_WIDTH * 1.6f), neck + side * wide - along * EDGE_WIDTH,
                          neck - side * wide - along * EDGE_WIDTH};
    const Vec2 head[] = {to, neck + side * HEAD_HALF_WIDTH, neck - side * HEAD_HALF_WIDTH};
    // The dark shapes all come before the colored ones. Drawn part by part, the head's dark edge
    // would cut across the colored shaft.
    painter.line(from, neck, LINE_WIDTH + 2 * EDGE_WIDTH, EDGE, true);
    painter.polygon(outer, EDGE);
    painter.line(from, neck, LINE_WIDTH, color);
    painter.disc(from, LINE_WIDTH / 2 + 1.5f, color);
    painter.polygon(head, color);
}

} // namespace

/// Places the texts so that none covers another or what is to stay free.
class EnemyDamageOverlay::Texts : public Fluent<Texts> {
public:
    void tell(const Forecast& forecast)
    {
        blocks_.clear();
        victims_.clear();
        taken_ = forecast.kept_free;
        // A forecast that sets no right limit lets the texts run up to the margin of the overlay
        // itself.
        right_ = forecast.right > 0 ? forecast.right : size().x - MARGIN;
        for (const Victim& victim : forecast.victims) {
            const TextLayout text = set_lines(victim.lines, END);
            // These texts are not moved to a free place: they hang at the card's corner, reaching
            // 8 past its right side and 12 above its top. A card ending at 300 with a text 80 wide
            // puts the text at 228.
            const Vec2 corner{victim.card.right() + CORNER_OUT.x - text.size().x,
                              victim.card.y - CORNER_OUT.y};
            victims_.push_back(
                {victim, text, Rect{corner.x, corner.y, text.size().x, text.size().y}});
            taken_.push_back(victims_.back().place);
            if (!victim.fall.empty())
                taken_.push_back(strip_of(victim.card));
        }
        if (!forecast.summary.empty()) {
            const TextLayout text = set_lines(forecast.summary, END);
            const Vec2 corner = forecast.summary_corner - text.size();
            const std::vector<Rect> taken = taken_;
            // The faces count as taken only while the summary looks for its place. The copy made
            // above, which holds the victims' areas but no faces, is put back afterwards.
            taken_.insert(taken_.end(), forecast.faces.begin(), forecast.faces.end());
            Vec2 reach{size().x, MOST_ASIDE}; // in the same row
            // place_near() returns a place even when nothing is free, so the result has to be
            // tested. If the first try fails, the faces no longer count and the search may cross
            // the whole overlay.
            if (!is_free(place_near(text, corner, reach))) {
                taken_ = taken;
                reach = size();
            }
            // Added without another test: the summary is shown even if it has to cover something,
            // unlike the lines beside arrows.
            blocks_.push_back({text, place_near(text, corner, reach)});
            taken_ = taken;
            taken_.push_back(blocks_.back().place);
        }
        for (const Hit& hit : forecast.hits)
            if (!hit.lines.empty())
                add_beside(hit);
        redraw();
    }

protected:
    void draw(Painter& painter) override
    {
        for (const Marked& marked : victims_)
            mark(painter, marked);
        // All plates come before all block texts, so the plate of one block cannot cover the words
        // of its neighbour.
        for (const Block& block : blocks_)
            painter.rect(block.place.grown(PLATE_EDGE), PLATE, 8);
        for (const Block& block : blocks_)
            painter.text(block.text, block.place.position());
    }

private:
    struct Block {
        TextLayout text;
        Rect place;
    };
    struct Marked {
        Victim victim;
        TextLayout text;
        Rect place;
    };

    static Rect strip_of(const Rect& card)
    {
        return {card.center().x - FALL_SIZE.x / 2, card.bottom() - FALL_SIZE.y - 2, FALL_SIZE.x,
                FALL_SIZE.y};
    }

    static void mark(Painter& painter, const Marked& marked)
    {
        const Rect& card = marked.victim.card;
        if (const std::string& fall = marked.victim.fall; !fall.empty()) {
            painter.rect(card, FALL, 6);
            const Rect strip = strip_of(card);
            painter.rect(strip, FALL_STRIP, 4);
            TextStyle style{.size = 18, .weight = 900, .outline = 3, .outline_color = TEXT_EDGE};
            // The size is fitted to the strip's width less 4 on either side. It has to be settled
            // before the text is drawn, as the vertical offset is a share of it.
            style.size = fitting_size(fall, style, FALL_SIZE.x - 8, 12);
            painter.text(fall, strip.center() + Vec2{0, style.size * .36f}, style, CENTER);
        }
        painter.text(marked.text, marked.place.position());
    }

    /// To the left of the arrow's head, or further up along the arrow.
    void add_beside(const Hit& hit)
    {
        const TextLayout text = set_lines(hit.lines, CENTER);
        const Vec2 block = text.size(), way = hit.to - hit.from;
        // A hit without length counts as pointing straight down, which avoids normalizing a zero
        // vector.
        const Vec2 along = way.length() > 0 ? way.normalized() : Vec2{0, 1};
        // Steps back from the tip along the arrow, then left by half the block. For an arrow
        // straight down to (200, 300) and a block of 60 by 40, the center goes 46 up and 50 left
        // to (150, 254).
        const Vec2 center = hit.to - along * (HEAD_LENGTH + block.y / 2) -
                            Vec2{block.x / 2 + HEAD_HALF_WIDTH + PLATE_EDGE, 0};
        const Vec2 corner = center - block / 2;
        // The block may move up or down by as much as its top lies below the arrow's start, and
        // not at all if it lies above it.
        const Rect place =
            place_near(text, corner, {MOST_ASIDE, std::max(0.f, corner.y - hit.from.y)});
        // Lines without a free place are dropped; the arrow is still drawn.
        if (!is_free(place))
            return;
        blocks_.push_back({text, place});
        taken_.push_back(place);
    }

    Rect place_near(const TextLayout& text, Vec2 corner, Vec2 reach) const
    {
        const Vec2 block = text.size(), room = Vec2{right_, size().y - MARGIN} - block;
        // The upper limit is applied first and the margin last, so a block too large for the room
        // keeps its left and upper edges visible. With a right limit of 500, a block 120 wide
        // wished at 450 moves to 380.
        const Rect inside{std::max(MARGIN, std::min(corner.x, room.x)),
                          std::max(MARGIN, std::min(corner.y, room.y)), block.x, block.y};
        return clear_of_others(inside, reach);
    }

    /// Moves it up or down, whichever is nearer to where it belongs, and a little aside if that
    /// keeps it nearer still.
    Rect clear_of_others(const Rect& home, Vec2 reach) const
    {
        // Only places that touch an obstacle's spacing can be the nearest free ones, so the
        // candidates are the home position and those just beside, above or below each taken area,
        // within reach and margins.
        std::vector<float> columns{home.x}, rows{home.y};
        for (const Rect& other : taken_) {
            for (const float x : {other.x - home.w - GAP, other.right() + GAP})
                if (x >= MARGIN && x + home.w <= right_ && std::abs(x - home.x) <= reach.x)
                    columns.push_back(x);
            for (const float y : {other.y - home.h - MARGIN, other.bottom() + MARGIN})
                if (y >= MARGIN && y + home.h <= size().y - MARGIN &&
                    std::abs(y - home.y) <= reach.y)
                    rows.push_back(y);
        }
        Rect best = home;
        // Starts at the overlay's diagonal, and only a strictly shorter way replaces it. The home
        // position comes first with a way of 0, so it wins whenever it is free. If no candidate is
        // free, home is returned all the same and the caller has to check.
        float way = size().length();
        for (const float y : rows)
            for (const float x : columns) {
                const Rect place{x, y, home.w, home.h};
                const float far = (place.position() - home.position()).length();
                if (far < way && is_free(place)) {
                    best = place;
                    way = far;
                }
            }
        return best;
    }

    bool is_free(const Rect& place) const
    {
        return std::none_of(taken_.begin(), taken_.end(), [&](const Rect& other) {
            // Half a unit less than the spacing used for the candidates, so that a place exactly
            // 12 or 4 away is not refused through rounding.
            return place.grown({GAP - .5f, MARGIN - .5f}).overlaps(other);
        });
    }

    std::vector<Block> blocks_;
    std::vector<Marked> victims_;
    std::vector<Rect> taken_;
    float right_ = 0;
};

EnemyDamageOverlay::EnemyDamageOverlay() : texts_(add<Texts>())
{
    texts_.fill();
    opacity(0).hide();
}

void EnemyDamageOverlay::tell(Forecast forecast)
{
    forecast_ = std::move(forecast);
    // Texts reads its own size to keep the words inside, so the layout must be up to date before
    // it is told.
    layout_now();
    texts_.tell(forecast_);
    redraw();
    // An empty forecast hides the overlay, but a filled one does not show it: that takes a call of
    // shown().
    if (forecast_.empty())
        shown(false);
}

void EnemyDamageOverlay::shown(bool on)
{
    on = on && !forecast_.empty();
    // Returning here keeps repeated calls from starting the fade and the breathing anew.
    if (on == shown_)
        return;
    shown_ = on;
    if (!on) {
        // Reads shown_ when the fade ends instead of fixing false now, so an overlay shown again
        // in the meantime is not hidden by the older fade.
        tween(*this).opacity(0, FADE_SEC).then().call([this] { visible(shown_); });
        return;
    }
    show().own_tint(WHITE.with_alpha(BRIGHT));
    tween(*this).opacity(1, FADE_SEC);
    // Separate from the fade-in, which must not be part of the loop. It goes from BRIGHT to DIM
    // and back in 1.4 seconds, and since the tint was set to BRIGHT above, it starts without a
    // jump.
    tween(*this)
        .own_tint(WHITE.with_alpha(DIM), BREATH_SEC, SINE_IN_OUT)
        .then()
        .own_tint(WHITE.with_alpha(BRIGHT), BREATH_SEC, SINE_IN_OUT)
        .loop();
}

void EnemyDamageOverlay::draw(Painter& painter)
{
    for (const Hit& hit : forecast_.hits)
        draw_arrow(painter, hit.from, hit.to, hit.color);
}

} // namespace ui
