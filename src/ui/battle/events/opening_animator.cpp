#include "ui/battle/events/opening_animator.h"

#include "kit/drawing/painter.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/events/deck_stack_fx.h"
#include "ui/battle/events/playback.h"
#include "ui/battle/hand/deck_view.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/hand/hand_zone.h"

#include <algorithm>

namespace ui {

using namespace battle;
using namespace kit;

namespace {

constexpr double STACK_IN_SEC = .14, STACK_OUT_SEC = .18;
constexpr double DEAL_GAP_SEC = .12, DEAL_FLY_SEC = .3, DEAL_SOUND_FADE_SEC = .15;
constexpr Vec2 STACK_DROP{0, 10};
// Shrinks a flying card to the width of a card on the stack and flattens it by the same squash, so
// it leaves without a jump in shape.
constexpr Vec2 STACK_SCALE =
    Vec2{1, DeckStackFx::SQUASH} * (DeckStackFx::CARD_SIZE.x / FlyingCard::SIZE.x);

constexpr double DESCEND_SEC = .35, IN_LIGHT_SEC = .45, GIFT_FLY_SEC = .3;
constexpr float GIFT_SCALE = .7f, GIFT_WIDTH = FlyingCard::SIZE.x * GIFT_SCALE, GIFT_GAP = 28;
constexpr float SCREEN_MARGIN = 16;
constexpr Color LIGHT{1, .916f, .65f};

/// Additive, brightest in its middle.
class LightColumn : public Fluent<LightColumn> {
public:
    LightColumn() { blend(Blend::ADDITIVE); }

protected:
    void draw(Painter& painter) override
    {
        const struct {
            float at;
            Color color;
        } stops[] = {{0, LIGHT.with_alpha(0)},
                     {.3f, LIGHT.with_alpha(.3f)},
                     {.5f, {1, 1, .95f, .55f}},
                     {.7f, LIGHT.with_alpha(.3f)},
                     {1, LIGHT.with_alpha(0)}};
        // Five stops make four strips, each shading from its left colour to its right; at a width
        // of 400 the second covers x 120 to 200.
        for (size_t i = 0; i + 1 < std::size(stops); ++i) {
            const auto& [from, left] = stops[i];
            const auto& [to, right] = stops[i + 1];
            painter.gradient({size().x * from, 0, size().x * (to - from), size().y},
                             {left, right, right, left});
        }
    }
};

} // namespace

const CardDef& OpeningAnimator::drawn_card(int number) const
{
    // The number must be that of a CardDrawn event, for the result is used without a check.
    return *room_.event(number).as<event::CardDrawn>()->card;
}

void OpeningAnimator::show_at_once(int first, int end)
{
    for (int number = first; number < end; ++number)
        room_.playback->apply(number);
    room_.hand->open_slots(end - first);
    room_.hand->land(end - first);
}

// ---- The opening hand

Task<> OpeningAnimator::deal_hand(int first, int end)
{
    if (room_.pace.hurried()) {
        show_at_once(first, end);
        co_return;
    }
    DeckView& deck = room_.widgets.hand->deck();
    DeckStackFx& stack = room_.widgets.anim_layer->add<DeckStackFx>(room_.pace, room_.view.deck);
    stack.position(flights_.deck()).scale(.45f).opacity(0);
    // The flying stack stands in for the deck, which stays hidden until the cards are dealt.
    deck.opacity(0);
    co_await room_.pace.tween(stack)
        .position(flights_.middle() + STACK_DROP, STACK_IN_SEC, QUAD_OUT)
        .scale(1, STACK_IN_SEC)
        .opacity(1, STACK_IN_SEC / 2);
    room_.effects->play_sound("shuffle");
    co_await stack.riffle();
    room_.effects->play_sound("shuffle");
    co_await stack.cut();

    // All slots open before the first flight, so each card can aim at its final place. With 3
    // cards landed and first at 12, event 14 flies to index 3 + 14 - 12 = 5.
    room_.hand->open_slots(end - first);
    const int first_place = room_.hand->landed_cards();
    Voice dealing = room_.effects->play_sound("deal");
    std::vector<Routine> flying;
    for (int number = first; number < end; ++number) {
        room_.playback->apply(number);
        const Vec2 from = co_await stack.take_top();
        // Started without waiting, so the next card can leave while this one flies. The routines
        // are kept because the stack may go only when every card has arrived.
        flying.push_back(
            room_.screen.start(deal_card(drawn_card(number), from, first_place + number - first)));
        co_await room_.pace.wait(DEAL_GAP_SEC);
    }
    for (const Routine& flight : flying)
        co_await flight;
    dealing.fade_out(DEAL_SOUND_FADE_SEC);

    room_.pace.tween(deck).opacity(1, STACK_OUT_SEC);
    co_await room_.pace.tween(stack)
        .position(flights_.deck(), STACK_OUT_SEC, QUAD_IN)
        .scale(.4f, STACK_OUT_SEC)
        .opacity(0, STACK_OUT_SEC);
    stack.free();
    deck.opacity(1);
    room_.effects->flash(deck, DECK_FLASH);
}

/// From the stack in an arc, turning over at its highest point.
Task<> OpeningAnimator::deal_card(const CardDef& card, Vec2 from, int hand_index)
{
    constexpr double HALF = DEAL_FLY_SEC / 2;
    const Vec2 goal = room_.hand->card_center(hand_index);
    FlyingCard& ghost =
        flights_.launch(flights_.info_in_hand(card, hand_index), from, 1, false).scale(STACK_SCALE);
    // The width shrinks to 0 at the top of the arc, so the card is edge-on when turn_face_up()
    // swaps its sides; the second half widens it again.
    co_await room_.pace.tween(ghost)
        .position(from + (goal - from) * .4f - Vec2{0, 70}, HALF, QUAD_OUT)
        .scale({0, (STACK_SCALE.x + FlyingCard::HAND_SCALE) / 2}, HALF)
        .rotation(-.15f, HALF);
    ghost.turn_face_up();
    co_await room_.pace.tween(ghost)
        .position(goal, HALF, QUAD_IN)
        .scale(FlyingCard::HAND_SCALE, HALF)
        .rotation(room_.hand->card_lean(hand_index), HALF);
    // Comes before the ghost goes, so the hand has its card by the time the flying one vanishes.
    room_.hand->land(1);
    ghost.free();
}

// ---- Revelations

namespace {

/// A column of light as wide as what will come down in it.
LightColumn& open_sky(const BattleRoom& room, Vec2 home, float span)
{
    // Descent, rest and flight together: .35 + .45 + .3 = 1.1 seconds, which the burst behind the
    // cards lasts.
    constexpr double ALL_SEC = DESCEND_SEC + IN_LIGHT_SEC + GIFT_FLY_SEC;
    const FxLayer layer = room.effects->layer();
    LightColumn& column = layer.control().add<LightColumn>();
    column.position({home.x - span / 2 - 120, 0})
        .size({span + 240, room.screen.size().y})
        .opacity(0);
    room.pace.tween(column).opacity(1, .6 * DESCEND_SEC);
    layer.burst({"light_03", home, LIGHT.with_alpha(.7f), 400, std::max(1100.f, 2.2f * span),
                 ALL_SEC, .7f});
    layer.spray({home.x, -30},
                {.picture = "star_06",
                 .amount = 46,
                 .lifetime = 1.1f,
                 .widths = {10, 26},
                 .burst = 0,
                 .from = {.shape = Emission::RECT, .extents = {span / 2 + 80, 10}},
                 .direction = 90,
                 .spread = 8,
                 .speed = {380, 620},
                 .gravity = {0, 300},
                 .colors = {{0, LIGHT.with_alpha(0)}, {.4f, WHITE}, {1, LIGHT.with_alpha(0)}}});
    layer.burst({.picture = "flare_01",
                 .at = home,
                 .color = {1, .97f, .85f, .9f},
                 .from = 200,
                 .to = std::max(900.f, 1.6f * span),
                 .seconds = .5,
                 .delay = .8 * DESCEND_SEC});
    return column;
}

} // namespace

Task<> OpeningAnimator::give_revelations(int first, int end)
{
    if (room_.pace.hurried()) {
        show_at_once(first, end);
        co_return;
    }
    const int count = end - first;
    room_.hand->open_slots(count);
    const int first_place = room_.hand->landed_cards();
    const FxLayer layer = room_.effects->layer();
    const Vec2 home = flights_.middle() - Vec2{0, 20};
    const float room = home.x * 2 - SCREEN_MARGIN * 2 - GIFT_WIDTH;
    // Twice home.x serves as the screen's width, so at 1280 room is 1280 - 32 - 196 = 1052. Four
    // cards keep the full step of 224; seven would need 1344, so they stand about 175 apart and
    // overlap, spanning 1248, just inside the margins. max() avoids a division by zero for a
    // single card.
    const float step = std::min(GIFT_WIDTH + GIFT_GAP, room / float(std::max(1, count - 1)));
    const float span = GIFT_WIDTH + step * float(count - 1);

    room_.effects->play_sound("revelation");
    LightColumn& column = open_sky(room_, home, span);

    std::vector<FlyingCard*> gifts;
    for (int i = 0; i < count; ++i) {
        room_.playback->apply(first + i);
        const Vec2 spot{home.x - span / 2 + GIFT_WIDTH / 2 + float(i) * step, home.y};
        layer.burst({"light_01", spot, LIGHT.with_alpha(.85f), 240, 560, .8});
        FlyingCard& gift =
            flights_.launch(flights_.info_in_hand(drawn_card(first + i), first_place + i),
                            spot - Vec2{0, 140}, .85f * GIFT_SCALE);
        gift.tint({2.2f, 2, 1.5f, 0});
        // Not awaited: it takes .35 + .36 = .71 seconds, and the wait of .8 after the loop lets it
        // finish before leave moves the same cards.
        room_.pace.tween(gift)
            .position(spot, DESCEND_SEC, CUBIC_OUT)
            .scale(GIFT_SCALE, DESCEND_SEC, BACK_OUT)
            .tint({1.8f, 1.7f, 1.35f}, .6 * DESCEND_SEC)
            .then()
            .tint(WHITE, .8 * IN_LIGHT_SEC);
        gifts.push_back(&gift);
    }
    co_await room_.pace.wait(DESCEND_SEC + IN_LIGHT_SEC);

    // One tween carries the column's fade and all the flights, so a single wait covers them.
    Tween leave = room_.pace.tween(column).opacity(0, GIFT_FLY_SEC);
    for (int i = 0; i < count; ++i)
        leave.on(*gifts[size_t(i)])
            .position(room_.hand->card_center(first_place + i), GIFT_FLY_SEC, QUAD_IN)
            .scale(FlyingCard::HAND_SCALE, GIFT_FLY_SEC)
            .rotation(room_.hand->card_lean(first_place + i), GIFT_FLY_SEC);
    co_await leave;
    for (FlyingCard* gift : gifts) {
        layer.burst({"star_09", gift->position(), LIGHT, 60, 280, .4, .5f});
        gift->free();
    }
    column.free();
    // Nothing suspends between freeing the gifts and this call, so the hand takes over in the same
    // step.
    room_.hand->land(count);
}

} // namespace ui
