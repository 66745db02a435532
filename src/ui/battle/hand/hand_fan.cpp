/*
 * Spreads the cards on an arc and finds the one under the pointer from where cards rest, not from
 * where they are drawn. relayout computes one resting place per card, and put turns it into
 * position, rotation and scale, depending on what is hovered or selected. Pointer input sets the
 * hovered place through card_at, and pick answers with that card. To replace the hand, call clear,
 * then add_card from left to right, then rebuilt: until then the resting places belong to the old
 * cards.
 */
#include "ui/battle/hand/hand_fan.h"

#include "kit/tree/input_router.h"
#include "kit/tree/tree.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr float MAX_STEP = 112; // between neighbours
constexpr int FEW_CARDS = 4;    // they are drawn larger
constexpr float FEW_STEP = 126, FEW_SCALE = 1.12f;
constexpr float ARC_RADIUS = 1900;
constexpr float SINK = 15; // of the middle card
constexpr float LIFT_SCALE = 1.12f, FEW_LIFT_SCALE = 1.18f, LIFT_HEIGHT = 46;
constexpr float LIFT_ASIDE = 14, COST_WIDTH = 42, MARGINS = 12; // around a card, both sides
constexpr float OFFSET_X = -50;                                 // the fan sits left of the middle
constexpr float OVERFLOW_LEFT = 100; // how far cards may reach past the left edge
constexpr double MOVE_SEC = .1;

} // namespace

HandFan::HandFan()
{
    // pick ignores the point it is given and relies on hovered_, so the fan has to hear pointer
    // input early enough to have updated it.
    picks_for_children();
    hear_early_input(true);
}

CardView& HandFan::add_card(CardInfo info, CardView::State state)
{
    // No resting place is added here. Until the next relayout rests_ and cards_ can differ in
    // length, which is why put and card_at check both.
    return *cards_.emplace_back(&add<CardView>(std::move(info), state));
}

void HandFan::clear()
{
    free_children();
    cards_.clear();
}

void HandFan::relayout(bool animate)
{
    rests_.clear();
    const int count = card_count();
    if (count == 0)
        return;
    const float width = size().x;
    const float gaps = float(count - 1);
    const float widest = count > FEW_CARDS ? MAX_STEP : FEW_STEP;
    // All steps plus one card must fit into the width and the 100 allowed past the left edge. A
    // single card has no gaps to divide by.
    const float step =
        count > 1 ? std::min(widest, (width + OVERFLOW_LEFT - CardView::SIZE.x) / gaps) : widest;
    const float half_span = (step * gaps + CardView::SIZE.x) / 2;
    const float leftmost = half_span - OVERFLOW_LEFT;
    // The inner max keeps the upper bound from falling below the lower one, which std::clamp does
    // not allow. A fan that is too wide for both limits keeps to the left one.
    const float center =
        std::clamp(width / 2 + OFFSET_X, leftmost, std::max(leftmost, width - half_span));
    for (int place = 0; place < count; ++place) {
        // Five cards at a step of 112 lie at -224, -112, 0, 112 and 224. The outermost lean by
        // about 0.12 radians and hang about 13 lower than the middle one.
        const float dx = (float(place) - gaps / 2) * step;
        const float angle = std::asin(std::clamp(dx / ARC_RADIUS, -1.f, 1.f));
        const float drop = ARC_RADIUS * (1 - std::cos(angle));
        const float sink =
            SINK + (rest_scale() - 1) * CardView::SIZE.y; // its foot stays out of sight
        rests_.push_back({{center + dx - CardView::SIZE.x / 2, sink + drop}, angle});
    }
    for (int place = 0; place < count; ++place)
        put(place, animate);
    order_cards();
}

float HandFan::rest_scale() const
{
    return card_count() > FEW_CARDS ? 1 : FEW_SCALE;
}

/// In a crowded hand the hovered card moves a little to the left and those to its right make room,
/// so that each still shows its cost.
float HandFan::aside(int place) const
{
    // The last card has no neighbour on its right to uncover, so nothing moves for it.
    if (hovered_ < 0 || place < hovered_ || hovered_ + 1 >= card_count())
        return 0;
    const float step = rests_[size_t(hovered_) + 1].at.x - rests_[size_t(hovered_)].at.x;
    // Half the lifted card plus half its neighbour, less the distance between them: how much of
    // the neighbour would be hidden.
    const float covered = (CardView::SIZE.x - MARGINS) * (1 + LIFT_SCALE) / 2 - step;
    if (place == hovered_)
        return -std::clamp(covered, 0.f, LIFT_ASIDE);
    // Each further card needs to move less, as the steps between have room beyond the cost. With
    // 40 covered and a step of 60, the hovered card goes 14 left and those after it 26, 8 and 0
    // right.
    const float spare = std::max(0.f, step - COST_WIDTH) * float(place - hovered_ - 1);
    return std::max(0.f, covered - LIFT_ASIDE - spare);
}

void HandFan::put(int place, bool animate)
{
    // Callers pass -1 for no card, and places that may be gone since.
    if (place < 0 || place >= card_count() || place >= int(rests_.size()))
        return;
    const Place& rest = rests_[size_t(place)];
    const bool lift = place == hovered_ || place == selected_;
    // A lifted card stands upright at y = 15 - 46 = -31, wherever on the arc it rests.
    const Vec2 at = (lift ? Vec2{rest.at.x, SINK - LIFT_HEIGHT} : rest.at) + Vec2{aside(place), 0};
    const float rotation = lift ? 0 : rest.rotation;
    const float scale = !lift                      ? rest_scale()
                        : card_count() > FEW_CARDS ? LIFT_SCALE
                                                   : FEW_LIFT_SCALE;
    CardView& view = card(place);
    view.lifted(lift);
    tween(view)
        .position(at, animate ? MOVE_SEC : 0, QUAD_OUT)
        .rotation(rotation, animate ? MOVE_SEC : 0, QUAD_OUT)
        .scale(scale, animate ? MOVE_SEC : 0, QUAD_OUT);
    // rebuilt reads the positions right after relayout(false), so they are set here and not left
    // to the tween.
    if (!animate)
        view.position(at).rotation(rotation).scale(scale);
}

/// The hovered card lies on top, below it the selected one, then the others in their order.
void HandFan::order_cards()
{
    for (CardView* view : cards_)
        view->to_front();
    // Whatever comes to the front last ends on top, hence the hovered card is second.
    for (const int place : {selected_, hovered_})
        if (place >= 0 && place < card_count())
            card(place).to_front();
}

void HandFan::set_hovered(int place)
{
    if (place == hovered_)
        return;
    hovered_ = place;
    // Every card is placed again, not just the two that change, because aside also shifts those to
    // the right.
    for (int each = 0; each < card_count(); ++each)
        put(each, true);
    order_cards();
    hovered_changed.emit(place);
}

void HandFan::set_selected(int place)
{
    if (place == selected_)
        return;
    const int before = std::exchange(selected_, place);
    put(before, true);
    put(place, true);
    order_cards();
}

std::map<int, HandFan::Place> HandFan::places() const
{
    std::map<int, Place> places;
    // Views with a negative index are not cards of the hand and cannot be matched by copy later.
    for (int place = 0; place < card_count(); ++place)
        if (const CardView& view = card(place); view.index() >= 0)
            places[view.state().copy] = {view.position(), view.rotation()};
    return places;
}

void HandFan::rebuilt(int selected, const std::map<int, Place>& before)
{
    selected_ = selected;
    const int hovered = hovered_;
    // Corrected before relayout, which reads it for lifting and making room.
    if (hovered >= card_count())
        hovered_ = -1;
    // First all cards jump to their new places, so that these can be compared with the old ones.
    // Those more than half a unit off are put back, and the second relayout lets them slide.
    relayout(false);
    if (hovered >= 0) // another card, or none
        hovered_changed.emit(hovered_);
    bool moved = false;
    for (int place = 0; place < card_count(); ++place) {
        CardView& view = card(place);
        const auto old = before.find(view.state().copy);
        if (view.index() < 0 || old == before.end() ||
            (old->second.at - view.position()).length() <= .5f)
            continue;
        view.position(old->second.at).rotation(old->second.rotation);
        moved = true;
    }
    if (moved)
        relayout();
}

Vec2 HandFan::resting_center(int place) const
{
    if (place < 0 || place >= int(rests_.size()))
        return canvas_center();
    const Place& rest = rests_[size_t(place)]; // it leans about its foot
    // At rotation 0 this is straight up, so the centre lies half a card's height above the foot.
    const Vec2 upward{std::sin(rest.rotation), -std::cos(rest.rotation)};
    return to_canvas()(rest.at + CardView::SIZE * BOTTOM_MIDDLE +
                       upward * (CardView::SIZE.y / 2 * rest_scale()));
}

float HandFan::resting_rotation(int place) const
{
    return place < 0 || place >= int(rests_.size()) ? 0 : rests_[size_t(place)].rotation;
}

int HandFan::card_at(Vec2 canvas_point) const
{
    const Vec2 point = from_canvas(canvas_point);
    if (point.y < 0 || point.y >= size().y + CardView::SIZE.y) // cards hang out below
        return -1; // a lifted card lies over the buttons, but they are still pressed there
    // Where cards rest, not where they are: one that rises stays where it was for the pointer.
    const Vec2 card = CardView::SIZE * rest_scale();
    // From right to left, as a card at rest overlaps the one on its left.
    for (int place = std::min(card_count(), int(rests_.size())) - 1; place >= 0; --place) {
        const Place& rest = rests_[size_t(place)];
        const float above_foot = std::clamp(rest.at.y + CardView::SIZE.y - point.y, 0.f, card.y);
        // The middle line of a leaning card drifts with height: 100 above the foot, a lean of 0.12
        // moves it 12 to the right.
        const float middle =
            rest.at.x + CardView::SIZE.x / 2 + above_foot * std::tan(rest.rotation);
        if (pickable(place) && std::abs(point.x - middle) <= card.x / 2)
            return place;
    }
    return -1;
}

void HandFan::hover_pointed()
{
    set_hovered(InputRouter::finger_gone() ? -1 : card_at(tree().pointer()));
}

void HandFan::on_early_input(InputEvent& event)
{
    // During a drag the hover is left as it was.
    if (!visible_in_tree() || tree().dragging())
        return;
    if (InputRouter::finger_gone() || (blocked_ && blocked_()))
        set_hovered(-1);
    else if (event.is_motion() || event.kind == InputEvent::PRESS)
        set_hovered(card_at(event.point));
}

Control* HandFan::pick(Vec2)
{
    return pickable(hovered_) && !tree().dragging() ? &card(hovered_)
                                                    : nullptr; // cards are no place to drop on
}

} // namespace ui
