/*
 * Lays the cards of a pack out in a centred row and finds a size at which the texts below them
 * fit. The constructor first settles tile, gap and the height of the buttons, then adds the cards,
 * measures their texts and, if need be, builds them again smaller. Slots, centres and text rooms
 * are worked out from tile and gap on each call, so they follow the final size.
 */
#include "ui/reward/pack_cards.h"

#include "base/format.h"
#include "battle/data/rarity.h"
#include "kit/machine/load_ahead.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr Vec2 TILE_MULTI{240, 336}, TILE_SINGLE{250, 350};
constexpr float SMALLER = .88f; // where the texts below need more room
constexpr float TOP = 156;      // badges stand above the cards
constexpr float GAP = 36, GAP_MANY = 14, SIDE_MARGIN = 24;
constexpr float SCROLL_BAR = 14; // keeps its room beside the texts
constexpr float TEXT_HEIGHT = 108, ONE_BUTTON_Y = 654;

} // namespace

PackCards::PackCards(const battle::BattleData& data, const run::PackOpen& pack, bool one)
    : warnings_(pack.warnings), tile_(pack.cards.size() == 1 ? TILE_SINGLE : TILE_MULTI),
      gap_(pack.cards.size() > 3 ? GAP_MANY : GAP)
{
    fill();
    // One warning per card, empty where the pack brought none, so that text_below can index
    // without a check.
    warnings_.resize(pack.cards.size());
    const float count = float(pack.cards.size());
    if (!one)
        tile_ = tile_ * .9f; // more buttons below
    // The width left for a card: six cards with gaps of 14 get (1280 - 48 - 70) / 6 = 193.7. Tiles
    // shrink to that but are not enlarged.
    const float room = (1280 - 2 * SIDE_MARGIN - gap_ * (count - 1)) / count;
    tile_ = tile_ * std::min(1.f, room / tile_.x);
    // Settled before the loop below and left alone there: a smaller tile then leaves more height
    // for its text.
    button_row_ = one ? ONE_BUTTON_Y : TOP + tile_.y + TEXT_HEIGHT + 24;
    add_cards(data, pack.cards);
    // At most two rounds, even if a text is still too long after them. The gap has to take up the
    // lost width before the tile changes: 240 becomes 211.2 and the gap grows by 28.8. The cards
    // are built anew because they take their size in the constructor.
    for (int step = 0; step < 2 && !texts_fit(); ++step) {
        gap_ += tile_.x * (1 - SMALLER); // the texts stay as wide
        tile_ = tile_ * SMALLER;
        add_cards(data, pack.cards);
    }
}

void PackCards::add_cards(const battle::BattleData& data, const std::vector<run::DeckEntry>& cards)
{
    // The pointers in cards_ refer to these children, so both go together.
    free_children();
    cards_.clear();
    for (const run::DeckEntry& entry : cards) {
        PackCard& card = add<PackCard>(data, entry, tile_);
        card.name("card" + std::to_string(cards_.size()))
            .pivot(BOTTOM_MIDDLE) // whatever grows leaves the text below free
            .hide();
        load_ahead(CardFace::art_texture(entry.card_id));
        cards_.push_back(&card);
    }
}

Vec2 PackCards::slot(size_t card) const
{
    // Three tiles of 240 with gaps of 36 make a row of 792, so the first stands at 244 and the
    // next at 520.
    const float row = float(cards_.size()) * (tile_.x + gap_) - gap_;
    return {(1280 - row) / 2 + float(card) * (tile_.x + gap_), TOP};
}

float PackCards::rest_scale(const PackCard& card) const
{
    // The comparison is strict: if two cards share the highest rarity, neither stands out.
    const bool finest = std::all_of(cards_.begin(), cards_.end(), [&](const PackCard* other) {
        return other == &card || other->rarity() < card.rarity();
    });
    return finest && cards_.size() > 1 && battle::is_special(card.rarity()) ? 1.06f : 1;
}

Rect PackCards::text_room(size_t card) const
{
    const float below = slot(card).y + tile_.y;
    constexpr float APART = 6; // also a scroll bar from the text beside it
    // The room reaches into half the gap on both sides: a tile of 240 with a gap of 36 gives 264.
    // It starts 16 below the card and ends 8 above the buttons.
    return {slot(card).x - gap_ / 2 + APART, below + 16, tile_.x + gap_ - 2 * APART,
            button_row_ - below - 24};
}

std::string PackCards::text_below(size_t card) const
{
    const std::string& warning = warnings_[card];
    return (warning.empty() ? "" : format("[color=#ffb359]⚠ %s[/color]\n", warning)) +
           cards_[card]->text();
}

bool PackCards::texts_fit() const
{
    const TextStyle style = body_style(14);
    for (size_t i = 0; i < cards_.size(); ++i) {
        const Rect room = text_room(i);
        const TextLayout text(parse_markup(text_below(i), style, style),
                              {.width = room.w - SCROLL_BAR, .wrap = Wrap::PHRASES});
        if (text.size().y > room.h - 8) // its lines stand on whole pixels
            return false;
    }
    return true;
}

} // namespace ui
