/*
 * Shows the draw pile as a card back on top of a drawn block whose thickness follows the number of
 * cards. `show` stores the numbers, writes badge and tooltip and places the parts; a resize places
 * them again. The rectangles of the top and bottom card both come from the thickness, and the
 * drawing, the back's position and the canvas rectangle all build on them. An empty pile hides
 * back and badge and draws a dashed outline instead.
 */
#include "ui/battle/deck_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/painter.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr float DROP = 44; // the pile hangs out below the view
constexpr float THICK_PER_CARD = .8f, MIN_THICK = 2, MAX_THICK = 22;
constexpr float SLANT = .35f; // sideways for each pixel of thickness
constexpr float EDGE_STEP = 2.5f;
constexpr Color SIDE = rgb(0xd1d4e0), EDGE = rgb(0x8c91a8), RIM = rgb(0xccd9ff);
constexpr Color EMPTY_LINE{.6f, .65f, .8f, .6f}, EMPTY_TEXT{.6f, .65f, .8f, .8f},
    FATIGUE{1, .42f, .45f};

} // namespace

DeckView::DeckView()
    : back_(add<CardBack>()), badge_(add<Panel>()),
      badge_text_(badge_.add<Label>("", strong_style(15)))
{
    Box box;
    box.fill = rgb(0x1a1f2e, .95f);
    box.border = 2;
    box.border_color = RIM;
    box.radius = 11;
    box.margin = {6, 0};
    badge_.box(std::move(box)).min_size({26, 22});
    badge_text_.align(CENTER);
    back_.size(CARD_SIZE);
    // The extra 26 leave 13 on either side of the card, enough for the slant of the thickest pile,
    // which is .35 * 22 = 7.7.
    min_width(CARD_SIZE.x + 26).pointer(Pointer::TAKE).cursor(Cursor::HAND);
}

void DeckView::show(int count, int next_fatigue)
{
    // A negative count is shown as an empty pile.
    count_ = std::max(0, count);
    next_fatigue_ = next_fatigue;
    badge_text_.as_typed(format("%d", count_));
    const char* const list = "デッキ残り %d枚\n%sで一覧表示";
    std::string tip = format(tr(list), count_, tr("クリック"));
    // The warning needs both: no cards left and a cost for the next draw.
    if (count_ == 0 && next_fatigue_ > 0)
        tip += format(tr("\n山札が無いので、引くたびに疲労ダメージ(次は %d)"), next_fatigue_);
    tooltip(tip);
    place_parts();
}

float DeckView::thickness() const
{
    // One card would give .8 and is raised to 2, ten give 8, and from 28 cards on the pile stays
    // at 22. Zero is kept apart, or an empty pile would get the minimum.
    return count_ == 0 ? 0 : std::clamp(float(count_) * THICK_PER_CARD, MIN_THICK, MAX_THICK);
}

Rect DeckView::bottom_card() const
{
    // Centred across; its lower edge lies 40 below the view, 44 for the drop less 4.
    return {(size().x - CARD_SIZE.x) / 2, size().y - CARD_SIZE.y - 4 + DROP, CARD_SIZE.x,
            CARD_SIZE.y};
}

Rect DeckView::top_card() const
{
    // Up by the thickness and a little to the left: a pile 20 thick has its top card 20 higher and
    // 7 further left.
    return bottom_card().moved({-SLANT * thickness(), -thickness()});
}

Rect DeckView::pile_rect() const
{
    // Without the badge. For an empty pile both cards coincide, and this is the place of the
    // dashed outline.
    return to_canvas().bounds(top_card().united(bottom_card()));
}

void DeckView::place_parts()
{
    const Rect top = top_card();
    back_.visible(count_ > 0).position(top.position());
    badge_.visible(count_ > 0).place({top.right() + 8, top.y - 10, 0, 0}).keep(END, BEGIN);
    redraw();
}

void DeckView::draw(Painter& painter)
{
    if (count_ == 0)
        draw_empty(painter);
    else
        draw_sides(painter);
}

void DeckView::draw_empty(Painter& painter) const
{
    const Rect card = bottom_card();
    const Vec2 corners[] = {card.position(),
                            {card.right(), card.y},
                            {card.right(), card.bottom()},
                            {card.x, card.bottom()}};
    painter.polyline(corners,
                     {.width = 2, .color = EMPTY_LINE, .closed = true, .dash = 6, .dash_gap = 6});
    const Vec2 middle = card.center();
    const bool tired = next_fatigue_ > 0;
    // With fatigue to tell, the word moves up to make room for the two lines below it.
    painter.text(tr("空"), middle + Vec2{0, tired ? -16.f : 6.f}, strong_style(18, EMPTY_TEXT),
                 CENTER);
    if (!tired)
        return;
    painter.text(tr("次の疲労"), middle + Vec2{0, 8}, strong_style(15, FATIGUE), CENTER);
    painter.text(format("-%d", next_fatigue_), middle + Vec2{0, 34}, strong_style(24, FATIGUE),
                 CENTER);
}

/// What shows of the cards below the topmost one.
void DeckView::draw_sides(Painter& painter) const
{
    const Rect top = top_card();
    // From the top card to the bottom one, the reverse of the move in `top_card`; the two must
    // change together, or the sides no longer end at the bottom card.
    const Vec2 shift{SLANT * thickness(), thickness()};
    const Vec2 bottom_left{top.x, top.bottom()}, bottom_right{top.right(), top.bottom()},
        top_right{top.right(), top.y};
    // The shadow comes first, so that the sides cover it.
    painter.rect(bottom_card().moved({3, 5}), BLACK.with_alpha(.35f), 5);
    const Vec2 lower[] = {bottom_left, bottom_right, bottom_right + shift, bottom_left + shift};
    const Vec2 right[] = {top_right, bottom_right, bottom_right + shift, top_right + shift};
    painter.polygon(lower, SIDE);
    painter.polygon(right, SIDE.darkened(.2f));
    // One line for each 2.5 of thickness: 8 for the thickest pile, none for the thinnest.
    const int edges = int(thickness() / EDGE_STEP);
    for (int edge = 1; edge <= edges; ++edge) {
        // Dividing by one more than the number of lines keeps them off both borders: 8 lines stand
        // at 1/9 to 8/9 of the way.
        const Vec2 at = shift * (float(edge) / float(edges + 1));
        painter.line(bottom_left + at, bottom_right + at, 1, EDGE);
        painter.line(top_right + at, bottom_right + at, 1, EDGE.darkened(.15f));
    }
    // Along the bottom card's outer edge, from its lower left corner round to its upper right.
    const Vec2 rim[] = {bottom_left + shift, bottom_right + shift, top_right + shift};
    painter.polyline(rim, {.width = 1, .color = EDGE.darkened(.3f)});
}

void DeckView::on_input(InputEvent& event)
{
    // Reacts to the press itself, without waiting for the release.
    if (event.is_press())
        clicked.emit();
}

} // namespace ui
