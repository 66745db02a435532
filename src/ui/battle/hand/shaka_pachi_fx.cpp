/*
 * Plays a short shuffle with the card views handed to it. The constructor takes them over and
 * notes where each one lay; play() then starts once the control enters the tree. It gathers the
 * cards into a pile on the right, lets flick_pile() move them to the left one by one, does so
 * again for the second round, and sends each card home. At the end it emits finished and frees
 * itself together with the views.
 */
#include "ui/battle/hand/shaka_pachi_fx.h"

#include "base/random.h"
#include "ui/battle/hand/card_view.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr int ROUNDS = 2;
constexpr Vec2 RIGHT{100, 0}, LEFT{-100, 0};
constexpr float RIGHT_TILT = .14f, LEFT_TILT = -.1f;
constexpr float PILE_SCALE = 2.25f, STACK_STEP = 4.6f;
constexpr float JITTER = 6, JITTER_TILT = .135f;
constexpr double GATHER_SEC = .1, MOVE_SEC = .05, PICK_SEC = .13, SWAP_SEC = .1, RETURN_SEC = .1;
constexpr float ARC = 26;

// Stretches a draw over both signs: with a reach of 6, a draw of .75 gives 3 and one of .25 gives
// -3.
float spread(float reach)
{
    return float(base::cosmetic_random().real() * 2 - 1) * reach;
}

} // namespace

ShakaPachiFx::ShakaPachiFx(std::vector<Card> cards, Vec2 center) : center_(center)
{
    fill().pointer(Pointer::TAKE).name("ShakaPachiFx");
    for (Card& card : cards) {
        // Cards past the tenth are not adopted; their views go away with the parameter.
        if (int(cards_.size()) == MAX_CARDS)
            break;
        Control& view = add(std::move(card.view));
        // Turns the centre into the corner that position() takes. With the pivot in the middle,
        // scaling and turning leave that centre where it is.
        const Home home{card.center - CardView::SIZE / 2, card.rotation, card.scale};
        view.pointer(Pointer::IGNORE).size(CardView::SIZE).pivot(MIDDLE);
        view.position(home.at).rotation(home.rotation).scale(home.scale);
        cards_.push_back(&view);
        homes_.push_back(home);
    }
}

Vec2 ShakaPachiFx::slot(Vec2 pile, int place) const
{
    const float x = spread(JITTER), y = spread(JITTER);
    // Each place lies 4.6 higher than the one before, so place 3 sits 13.8 above the bottom card,
    // give or take the jitter.
    return center_ + pile - CardView::SIZE / 2 + Vec2{x, y - STACK_STEP * float(place)};
}

float ShakaPachiFx::tilt(float middle) const
{
    return middle + spread(JITTER_TILT);
}

Task<> ShakaPachiFx::play()
{
    pile_ = cards_;
    for (size_t i = 0; i < pile_.size(); ++i) {
        const double delay = .02 * double(i);
        tween(*pile_[i])
            .position(slot(RIGHT, int(i)), GATHER_SEC, CUBIC_OUT)
            .delay(delay)
            .rotation(tilt(RIGHT_TILT), GATHER_SEC, CUBIC_OUT)
            .delay(delay)
            .scale(PILE_SCALE, GATHER_SEC, CUBIC_OUT)
            .delay(delay);
    }
    // Lasts until the latest starter has arrived: with ten cards .1 + .18 = .28 seconds.
    co_await wait(GATHER_SEC + .02 * double(pile_.size() - 1));
    for (int round = 0; round < ROUNDS; ++round) {
        // The last round left the pile on the left, so it first slides back to the right as a
        // whole.
        if (round > 0) {
            for (size_t i = 0; i < pile_.size(); ++i)
                tween(*pile_[i])
                    .position(slot(RIGHT, int(i)), SWAP_SEC, CUBIC_IN_OUT)
                    .rotation(tilt(RIGHT_TILT), SWAP_SEC);
            co_await wait(SWAP_SEC);
        }
        co_await flick_pile();
    }
    co_await wait(.12);
    // Goes by cards_, not pile_: homes_ runs parallel to cards_, while flicking reorders pile_.
    for (size_t i = 0; i < cards_.size(); ++i)
        tween(*cards_[i])
            .position(homes_[i].at, RETURN_SEC, CUBIC_IN)
            .rotation(homes_[i].rotation, RETURN_SEC)
            .scale(homes_[i].scale, RETURN_SEC)
            .opacity(0, .04)
            .delay(.06);
    co_await wait(RETURN_SEC);
    finished.emit();
    free();
}

/// Card by card onto the other pile, which then lies the other way round.
Task<> ShakaPachiFx::flick_pile()
{
    std::vector<Control*> flicked;
    while (!pile_.empty()) {
        Control& card = *pile_.back();
        pile_.pop_back();
        flicked.push_back(&card);
        // Without this the card would slide in beneath those flicked before it, which were raised
        // earlier.
        card.to_front();
        snapped.emit();
        const Vec2 target = slot(LEFT, int(flicked.size()) - 1);
        const Vec2 top = (card.position() + target) / 2 - Vec2{0, ARC};
        tween(card).rotation(tilt(LEFT_TILT), MOVE_SEC);
        tween(card)
            .position(top, MOVE_SEC / 2, SINE_OUT)
            .then()
            .position(target, MOVE_SEC / 2, SINE_IN);
        // Longer than the .05 seconds of the move, so a card has landed before the next one lifts.
        co_await wait(PICK_SEC);
    }
    pile_ = std::move(flicked);
}

} // namespace ui
