/*
 * Draws a deck as a pile of at most 14 layers and animates the riffle, the cut and the dealing
 * from it. layers_ runs from the lowest card up, and the drawing order of the cards has to match
 * it, so a movement that mixes them ends in settle_order, which sets both together. Where a card
 * rests follows from its index alone, through level. The movements are coroutines that work on
 * layers_ across several waits, so one has to be over before the next begins.
 */
#include "ui/battle/events/deck_stack_fx.h"

#include "kit/drawing/painter.h"
#include "ui/card/card_back.h"
#include "ui/card/card_face.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr int MAX_LAYERS = 14; // however many cards there are
constexpr float LAYER_HEIGHT = 2.6f;
constexpr float FAR_WIDTH = .84f; // of the upper edge, which is farther away
constexpr int FACE_STRIPS = 8;
constexpr Color EDGE{.8f, .85f, 1}, SIDE{.86f, .86f, .9f};

constexpr double SPLIT_SEC = .26, RIFFLE_SEC = .46, RIFFLE_CARD_SEC = .09, BOUNCE_SEC = .14;
constexpr float SPLIT_DISTANCE = 93, SPLIT_TILT = .14f;
constexpr double CUT_SEC = .3, ALL_CUTS_SEC = 1.1, CUT_TURN_SEC = .12;
constexpr float CUT_ANGLE = .22f, CUT_PULL = 120, CUT_LIFT = 60;
constexpr double TAKE_SEC = .06;
constexpr float TAKE_LIFT = 26;

// Up is negative y: the card at index 3 lies 7.8 above the lowest one.
Vec2 level(size_t height)
{
    return {0, -LAYER_HEIGHT * float(height)};
}

} // namespace

/// One card. Many more may lie in the deck.
class DeckStackFx::Layer : public Fluent<Layer> {
protected:
    void draw(Painter& painter) override
    {
        const float near = CARD_SIZE.x / 2, far = near * FAR_WIDTH,
                    height = CARD_SIZE.y * SQUASH / 2;
        const Vec2 face[] = {{-far, -height}, {far, -height}, {near, height}, {-near, height}};
        // The sides are as tall as the step between two layers, so they end exactly where the face
        // of the next lower card begins and the pile shows no gaps.
        const Vec2 down{0, LAYER_HEIGHT};
        const Vec2 right_side[] = {face[1], face[2], face[2] + down, face[1] + down};
        const Vec2 near_side[] = {face[3], face[2], face[2] + down, face[3] + down};
        painter.polygon(right_side, SIDE.darkened(.4f));
        painter.polygon(near_side, SIDE.darkened(.25f));
        draw_back(painter, far, near, height);
        painter.polyline(face, {.width = 2, .color = EDGE, .closed = true});
    }

private:
    /// In strips, so that the picture narrows evenly.
    static void draw_back(Painter& painter, float far, float near, float height)
    {
        // Nine rows of two corners make 16 triangles. A trapezoid of only two triangles would show
        // a kink in the picture along its diagonal; in thin strips it is hardly seen.
        std::vector<Painter::MeshCorner> corners;
        std::vector<uint16_t> triangles;
        for (int strip = 0; strip <= FACE_STRIPS; ++strip) {
            const float share = float(strip) / FACE_STRIPS;
            const float half = std::lerp(far, near, share), y = std::lerp(-height, height, share);
            corners.push_back({{-half, y}, {0, share}, WHITE});
            corners.push_back({{half, y}, {1, share}, WHITE});
            const auto first = uint16_t(strip * 2);
            if (strip < FACE_STRIPS)
                for (const int corner : {0, 1, 2, 1, 3, 2})
                    triangles.push_back(uint16_t(first + corner));
        }
        painter.mesh(CardBack::usual_picture(), corners, triangles);
    }
};

DeckStackFx::DeckStackFx(const Pace& pace, int card_count) : pace_(pace), card_count_(card_count)
{
    // Even a count of 0 gives one layer, because take_top reads the last card without asking.
    for (int i = 0; i < std::clamp(card_count, 1, MAX_LAYERS); ++i)
        layers_.push_back(&add<Layer>().position(level(layers_.size())));
}

void DeckStackFx::raise(const std::vector<Layer*>& cards)
{
    for (Layer* card : cards)
        card->to_front();
}

void DeckStackFx::settle_order(std::vector<Layer*> order)
{
    layers_ = std::move(order);
    raise(layers_);
}

Task<> DeckStackFx::bounce()
{
    co_await pace_.tween(*this)
        .scale({1.04f, .94f}, .4 * BOUNCE_SEC)
        .then()
        .scale(1, .6 * BOUNCE_SEC, BACK_OUT);
}

// ---- Riffle

Task<> DeckStackFx::riffle()
{
    // With an odd count the left half gets the extra card: five cards give right {0, 1} and left
    // {2, 3, 4}, mixed as 0, 2, 1, 3, 4. Left is never the smaller one, so the loop over it
    // reaches the whole deck.
    const size_t count = layers_.size(), half = count / 2;
    if (count < 2)
        co_return;
    std::vector<Layer*> right(layers_.begin(), layers_.begin() + ptrdiff_t(half));
    std::vector<Layer*> left(layers_.begin() + ptrdiff_t(half), layers_.end());
    std::vector<Layer*> mixed;
    for (size_t i = 0; i < left.size(); ++i) {
        if (i < right.size())
            mixed.push_back(right[i]);
        mixed.push_back(left[i]);
    }
    raise(mixed);

    Tween split = pace_.tween(*this);
    for (const auto& [cards, side] : {std::pair{&right, 1.f}, {&left, -1.f}})
        for (size_t i = 0; i < cards->size(); ++i)
            split.on(*(*cards)[i])
                .position(level(i) + Vec2{side * SPLIT_DISTANCE, -10}, SPLIT_SEC, CUBIC_OUT)
                .rotation(side * SPLIT_TILT, SPLIT_SEC);
    co_await split;

    // The last card starts at .37 and lands at .46, whatever the count. The early return above
    // keeps this from dividing by zero.
    const double gap = (RIFFLE_SEC - RIFFLE_CARD_SEC) / double(count - 1);
    Tween fall = pace_.tween(*this);
    for (size_t i = 0; i < count; ++i) {
        Layer& card = *mixed[i];
        fall.on(card)
            .run(0, [&card](float) { card.to_front(); })
            .delay(gap * double(i))
            .position(level(i), RIFFLE_CARD_SEC)
            .delay(gap * double(i))
            .rotation(0, RIFFLE_CARD_SEC)
            .delay(gap * double(i));
    }
    co_await fall;
    settle_order(std::move(mixed));
    co_await bounce();
}

// ---- Cuts

int DeckStackFx::cut_times(int card_count)
{
    // 4 cards would give 1 and are raised to 2; 15 give 3, 30 give 4, and from 35 on it stays at
    // 5.
    return std::clamp(int(std::lround(double(card_count) / 10)) + 1, 2, 5);
}

DeckStackFx::CutSize DeckStackFx::cut_size(int card_count)
{
    // 40 cards give 14 to 20. In small decks the last line keeps at least one card behind: 3 give
    // 1 to 2, and 2 give exactly 1.
    const int least = std::max(1, int(std::lround(.35 * card_count)));
    const int most = std::max(int(std::lround(.5 * card_count)), least + 2);
    return {least, std::min(most, std::max(1, card_count - 1))};
}

Task<> DeckStackFx::cut()
{
    if (layers_.size() < 2)
        co_return;
    const int times = cut_times(std::max(card_count_, int(layers_.size())));
    co_await pace_.tween(*this).rotation(CUT_ANGLE, CUT_TURN_SEC, QUAD_OUT);
    // Two or three cuts take .3 each; four take .275 and five .22, so that together they stay
    // within 1.1.
    for (int i = 0; i < times; ++i)
        co_await cut_once(std::min(CUT_SEC, ALL_CUTS_SEC / times));
    co_await pace_.tween(*this).rotation(0, CUT_TURN_SEC, QUAD_IN_OUT);
    co_await bounce();
}

Task<> DeckStackFx::cut_once(double seconds)
{
    base::Random& random = base::cosmetic_random();
    const int count = int(layers_.size()), cards = std::max(card_count_, count);
    const CutSize size = cut_size(cards);
    // The size is chosen in real cards and then carried over to the layers: of 40 cards 14 are a
    // share of .35, which makes 5 of 14 layers. The clamp needs at least two layers, which cut has
    // checked.
    const double share = double(random.range(size.least, size.most)) / cards;
    const int taken = std::clamp(int(std::lround(share * count)), 1, count - 1);
    const int last_start = count - taken - 1; // from inside, above the lowest card
    // With 14 layers and 5 taken, the start lies between 1 and 8, so a card stays below and
    // another above. When there is no room for that, the chunk comes from the very bottom.
    const int start = last_start >= 1 ? random.range(1, last_start) : 0;

    const auto chunk_begin = layers_.begin() + start, chunk_end = chunk_begin + taken;
    const std::vector<Layer*> chunk(chunk_begin, chunk_end), above(chunk_end, layers_.end());
    std::vector<Layer*> order(layers_.begin(), chunk_begin);
    order.insert(order.end(), above.begin(), above.end());
    const size_t below = size_t(start), top = order.size();

    Tween pull = pace_.tween(*this);
    for (size_t i = 0; i < chunk.size(); ++i)
        pull.on(*chunk[i])
            .position(level(below + i) + Vec2{CUT_PULL, 4}, .4 * seconds, CUBIC_OUT)
            .rotation(.05f, .4 * seconds);
    co_await pull;

    // Not before the chunk has been pulled aside, as it would otherwise jump in front of the cards
    // that still lie on it.
    raise(chunk);
    Tween lift = pace_.tween(*this);
    for (size_t i = 0; i < chunk.size(); ++i)
        lift.on(*chunk[i])
            .position(level(top + i) + Vec2{.55f * CUT_PULL, -CUT_LIFT}, .3 * seconds, QUAD_OUT)
            .rotation(-.04f, .3 * seconds);
    for (size_t i = 0; i < above.size(); ++i)
        lift.on(*above[i]).position(level(below + i), .3 * seconds, QUAD_IN);
    co_await lift;

    Tween put_down = pace_.tween(*this);
    for (size_t i = 0; i < chunk.size(); ++i)
        put_down.on(*chunk[i])
            .position(level(top + i), .3 * seconds, QUAD_IN)
            .rotation(0, .3 * seconds);
    co_await put_down;
    order.insert(order.end(), chunk.begin(), chunk.end());
    settle_order(std::move(order));
}

// ---- Dealing

Task<Vec2> DeckStackFx::take_top()
{
    Layer& top = *layers_.back();
    const Vec2 lifted = top.position() - Vec2{0, TAKE_LIFT};
    // The last card is neither moved nor removed, so layers_ never runs empty and further calls
    // return at once.
    if (layers_.size() == 1)
        co_return to_canvas()(lifted);
    // Out of the list before the wait, while the card itself lives on until its lift is over.
    layers_.pop_back();
    co_await pace_.tween(top).position(lifted, TAKE_SEC, QUAD_OUT);
    top.free();
    co_return to_canvas()(lifted);
}

} // namespace ui
