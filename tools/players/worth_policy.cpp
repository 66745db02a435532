/*
 * Puts a value in HP on cards, relics, marks and goods, for the road policy it derives from to
 * weigh. The figures come from a printed table; what is missing there gets a usual value by its
 * rarity or kind. New cards are measured against the average of the deck, and prices are turned
 * into HP too, so goods worth less than their price come out negative.
 */
#include "players/worth_policy.h"

#include "run/shop/shop_scenes.h"

#include <algorithm>
#include <fstream>
#include <sstream>

namespace players {

using namespace run;

Worth Worth::read(const std::string& path)
{
    Worth worth;
    std::ifstream file(path);
    for (std::string line; std::getline(file, line);) {
        std::istringstream words(line);
        std::string id, word, before;
        // Each `HP` takes the word before it, and a later one overwrites an earlier: `x 1.2 HP .8
        // HP` leaves .8 for x. A line without `HP` adds nothing.
        for (words >> id; words >> word; before = word)
            if (word == "HP") // the last is the better player's
                worth.hp_[id] = std::strtod(before.c_str(), nullptr);
    }
    return worth;
}

double Worth::of(const std::string& id, double unknown) const
{
    const auto found = hp_.find(id);
    return found == hp_.end() ? unknown : found->second;
}

WorthPolicy::WorthPolicy(const Worth& worth, const RunCore& core, int last)
    : RoadPolicy(core, last), worth_(worth)
{
    // The average over the deck as it is now. An empty deck leaves it at 0 and divides nothing.
    // rate_own_card() must not read usual_card_, which is still being summed up here.
    for (const DeckEntry& entry : core.state.deck)
        usual_card_ += rate_own_card(entry) / double(core.state.deck.size());
}

double WorthPolicy::rate_own_card(const DeckEntry& entry) const
{
    const battle::BattleData& data = *core_.data->battle;
    const battle::CardDef* card = data.cards.get_card(entry.card_id);
    if (!card)
        return 0;
    constexpr double USUAL[] = {.3, 1, 1.5, 3, 5};
    const double plain = worth_.of(entry.card_id, USUAL[size_t(card->rarity)]);
    double value = plain;
    for (const std::string& text : entry.abilities) {
        // With a plain worth of 1 a mark counts .9 times, with 3 it counts 1.3 times; the bounds
        // are reached at -1.5 and 4.5. A hidden mark is not looked up in the table.
        const battle::Mark mark = data.marks.parse(text);
        // A mark does more on a good card.
        value += data.marks.get_def(mark.id).hidden
                     ? .5 * mark.value
                     : rate_mark(text) * std::clamp(.7 + .2 * plain, .4, 1.6);
    }
    return value;
}

/// `worth` tells of five copies: one card among thirty does a fourth of that.
double WorthPolicy::rate_new_card(const DeckEntry& card) const
{
    return .25 * (rate_own_card(card) - usual_card_);
}

double WorthPolicy::rate_relic(const std::string& id) const
{
    const battle::RelicDef* relic = core_.data->battle->cards.relics().find(id);
    constexpr double USUAL[] = {.4, .8, 1.4, 2.5, 5};
    if (!relic)
        return 0;
    const double usual = USUAL[size_t(relic->rarity)];
    return std::max(worth_.of(id, usual), .3 * usual); // some help on the road alone
}

double WorthPolicy::rate_mark(const std::string& text) const
{
    const battle::AbilityDefs& marks = core_.data->battle->marks;
    const battle::MarkDef& mark = marks.get_def(marks.parse(text).id);
    return worth_.of(mark.id, mark.curse ? -1 : .7);
}

/// Less and less on the way, and next to nothing at its end.
double WorthPolicy::rate_money(int amount) const
{
    constexpr double WORTH[] = {.002, .001, .0002};
    // So 100 money are worth .2 HP on the first map, .1 on the second and .02 from the third on.
    return WORTH[size_t(std::clamp(core_.map_index, 0, 2))] * amount;
}

double WorthPolicy::rate_goods(const ShopItem& item) const
{
    const double price = rate_money(item.price);
    switch (item.kind) {
    case ShopKind::RELIC:
        return rate_relic(item.id) - price;
    case ShopKind::BOX:
        // On the first map a box for 200 is worth .5 HP against a price of .4. Later the price
        // weighs less, so boxes gain.
        return .0025 * item.price - price;
    case ShopKind::CARD:
        return rate_new_card({.card_id = item.id, .abilities = item.marks}) - price;
    case ShopKind::MARK:
        return .3 * rate_mark(item.id) - price;
    default:
        return -1;
    }
}

} // namespace players
