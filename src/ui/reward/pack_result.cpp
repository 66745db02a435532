/*
 * Shows what became of the cards after the choice. Kept ones move onto a board; the others turn
 * into light, each with a heap of coins if money was paid, while the sum counts up above. The
 * constructor starts everything at once: Places works out the positions, and delays of GOLD_SEC
 * let light, heaps and coins wait until the cards have arrived. The cards belong to the PackCards
 * passed in; they are moved and faded here, not removed.
 */
#include "ui/reward/pack_result.h"

#include "base/contains.h"
#include "base/format.h"
#include "kit/drawing/material.h"
#include "ui/fx/coin_shower.h"
#include "ui/look/text_styles.h"
#include "ui/look/wooden_board.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr Rect BOARD{170, 566, 940, 36};
constexpr Vec2 CARD{204, 286}, HEAP{300, 185};
// STEP is the largest distance between two middles. HEAP_FOOT is 17 below the upper edge of the
// board, so the heaps lie on it and not behind its edge.
constexpr float STEP = 290, CARD_FOOT = 550, HEAP_FOOT = 583;
constexpr double GOLD_SEC = .2, HEAP_SEC = .3, COUNT_SEC = .5;
constexpr Color GILT{1.5f, 1.15f, .5f}, FADED{.5f, .5f, .58f};

/// Where the cards of a pack lie afterwards, from left to right.
struct Places {
    float step;
    std::vector<float> middles; // by card

    /// `lone`: the only kept one of several lies in the middle; below 0: there is none.
    Places(int count, int lone)
    {
        // Four cards with card 0 as the lone one: beside is 2, slots 5, step 188 and first 264.
        // Card 0 lies at 640, cards 1 and 2 at 264 and 452, card 3 at 828, and the last slot stays
        // empty.
        const int beside = lone < 0 ? 0 : count / 2; // at most, on either side of it
        const int slots = lone < 0 ? count : 2 * beside + 1;
        step = std::min(STEP, BOARD.w / float(slots));
        const float first = 640 - step * float(slots - 1) / 2;
        int next = 0;
        for (int card = 0; card < count; ++card) {
            if (card == lone) {
                middles.push_back(640);
                continue;
            }
            middles.push_back(first + step * float(next));
            if (++next == beside && lone >= 0)
                ++next;
        }
    }
    // Cards and heaps shrink along with the step: 188 of 290 gives about .65.
    float scale() const { return step / STEP; }
    Rect of(int card, Vec2 size, float foot) const
    {
        const Vec2 shown = size * scale();
        return {middles[size_t(card)] - shown.x / 2, foot - shown.y, shown.x, shown.y};
    }
};

/// Out of a card's foot, in a fan; they are back when the heap lies there.
void burst_coins(Control& layer, Vec2 foot, int count)
{
    constexpr float HIGH = 150, WIDE = 130, RADIUS = 13;
    const auto coins = [count](Painter& painter, float progress) {
        for (int i = 0; i < count; ++i) {
            // Spreads the coins evenly between -1 and 1; with 7 they start at about -.86 and the
            // fourth flies straight up. Every other coin rises to just .7 of its height.
            const float side = 2 * (float(i) + .5f) / float(count) - 1;
            const float high = HIGH * (1 - .5f * std::abs(side)) * (i % 2 ? 1 : .7f);
            // A parabola: 0 at both ends and `high` above the foot at half time.
            const Vec2 at{WIDE * side * progress, -4 * high * progress * (1 - progress)};
            CoinShower::draw_coin(painter, at, RADIUS, 9 * progress + float(i), 1);
        }
    };
    FxLayer(layer, 1).draw(foot, HEAP_SEC + .1, coins, GOLD_SEC, 1, Blend::NORMAL);
}

} // namespace

/// The light that is left of a card: gold, or grey when nobody paid.
class PackResult::SoldCard : public Fluent<SoldCard> {
public:
    SoldCard(const battle::CardDef& card, const Rect& place, bool paid)
    {
        // The parameter hides the method of the same name, hence `this->`.
        this->place(place);
        // Picture and border share the material, so both fade out alike towards top and bottom.
        // `height` turns a pixel's place into a share of the card, and `paid` selects gold or
        // grey.
        const auto light = std::make_shared<Material>(
            R"(
    vec4 shade(Pixel pixel)
    {
        float at = pixel.place.y / height;
        float soft = smoothstep(0.03, 0.42, at) * (1.0 - smoothstep(0.72, 0.98, at));
        vec3 gold = pixel.color.rgb * vec3(0.75, 0.62, 0.42) + vec3(0.38, 0.2, 0.04);
        vec3 grey = vec3(dot(pixel.color.rgb, vec3(0.2, 0.45, 0.1))) + vec3(0.02, 0.02, 0.06);
        return vec4(mix(grey, gold, paid), pixel.color.a * soft * 0.8);
    })",
            std::vector<Material::Input>{{"height", {place.h}}, {"paid", {paid ? 1.f : 0.f}}});
        add<Picture>(CardFace::art_texture(card.id), Stretch::COVER)
            .focus({.5f, float(card.art_focus_y)})
            .fill()
            .material(light);
        add<Panel>(Box{.border = 3, .border_color = WHITE, .radius = 9}).fill().material(light);
    }
};

PackResult::PackResult(PackCards& cards, const run::PackTaken& taken)
{
    fill();
    const int count = int(cards.size());
    const bool paid = taken.money > 0;
    // Without exactly one kept card among several, -1 gives a plain row in pack order.
    const Places places(count, taken.kept.size() == 1 && count > 1 ? taken.kept[0] : -1);
    add<WoodenBoard>().place(BOARD);
    if (paid)
        add_sum(taken.money);
    add_lines(taken.summary, paid);
    for (int i = 0; i < count; ++i) {
        PackCard& card = cards[size_t(i)];
        card.chosen(false);
        const bool kept = base::contains(taken.kept, i);
        // Kept cards stand on the board's upper edge at 566, the others end a little higher at
        // 550.
        const Rect place = places.of(i, CARD, kept ? BOARD.y : CARD_FOOT);
        const Vec2 tile = cards.tile(); // grows and shrinks around the middle of its lower edge
        // The position is that of the unscaled tile, whose foot has to meet the foot of `place`.
        // With a tile of 300 by 400, a middle of 350 and a foot of 566, it is 200, 166 and the
        // scale .68.
        tween(card)
            .position({place.center().x - tile.x / 2, place.bottom() - tile.y}, GOLD_SEC, QUAD_OUT)
            .scale(place.w / tile.x, GOLD_SEC, QUAD_OUT);
        if (!kept)
            turn_to_gold(card, place, paid);
        if (!kept && paid)
            add_heap(card.rarity(), places.of(i, HEAP, HEAP_FOOT));
    }
}

/// No price stands below it: with relics that raise money, rounded prices would not add up to the
/// sum.
void PackResult::add_heap(battle::Rarity rarity, const Rect& place)
{
    // The lowest rarity gives 1, the next 2, and all above stay at 3, as there are pictures for
    // these sizes. The burst has 7, 10 or 13 coins.
    const int size = std::clamp(int(rarity) + 1, 1, 3);
    Picture& heap = add<Picture>(format("assets/ui/reward/coins_%d.png", size));
    heap.place(place).pivot(BOTTOM_MIDDLE).depth(1);
    tween(heap).opacity(1, .05).from(0).delay(GOLD_SEC);
    // Rises from its foot, thanks to the pivot, and starts almost flat.
    tween(heap).scale(1, HEAP_SEC, BACK_OUT).from(Vec2{.5f, .1f}).delay(GOLD_SEC);
    burst_coins(*this, {place.center().x, place.bottom() - 30}, 4 + 3 * size);
}

// The card takes on its tint while it moves, then fades out over the same GOLD_SEC in which the
// light fades in at its place.
void PackResult::turn_to_gold(PackCard& card, const Rect& place, bool paid)
{
    SoldCard& light = add<SoldCard>(card.card(), place, paid);
    tween(light).opacity(1, GOLD_SEC).from(0).delay(GOLD_SEC);
    tween(card).tint(paid ? GILT : FADED, GOLD_SEC).then().opacity(0, GOLD_SEC);
}

void PackResult::add_sum(int money)
{
    TextStyle style = strong_style(104, BRIGHT_GOLD);
    style.outline = 14;
    Label& sum = add<Label>("", style).align(CENTER).place({0, 82, 1280, 128});
    // Rounds the share reached so far: 125 at half time reads 63. The swelling waits until the
    // count is done.
    tween(sum)
        .run(COUNT_SEC,
             [&sum, money](float progress) {
                 sum.text(format("◎+%d", int(std::round(float(money) * progress))));
             })
        .then()
        .scale(1.12f, .08, QUAD_OUT)
        .then()
        .scale(1, .16, QUAD_IN);
}

void PackResult::add_lines(const std::string& summary, bool paid)
{
    // Below the sum the text starts at the top of its box; with no money it is centred in the
    // space the sum would take.
    lines_ = &add<Label>(summary, strong_style(22))
                  .wrap(Wrap::PHRASES)
                  .shrink_to(15)
                  .align(CENTER, paid ? BEGIN : CENTER)
                  .place(paid ? Rect{140, 212, 1000, 60} : Rect{140, 96, 1000, 130});
}

} // namespace ui
