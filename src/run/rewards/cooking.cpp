/*
 * Trades cards of the deck for a lasting gain in a stat. A dish stays open until its id is in the
 * run's cooked or cook_passed list; roll_due and pick_dish look at open dishes, while cook and
 * pass_dish close one. cards_of decides which cards count for a rarity, both when asking whether
 * the cook can come and when checking the cards handed over.
 */
#include "run/rewards/cooking.h"

#include "base/contains.h"
#include "base/random_picks.h"
#include "run/rules/run_rules.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

using namespace base;
using battle::Rarity;

bool Cooking::is_over(const std::string& dish_id) const
{
    return contains(core_.state.cooked, dish_id) || contains(core_.state.cook_passed, dish_id);
}

std::vector<Dish> Cooking::available_dishes() const
{
    std::vector<Dish> dishes;
    for (const Dish& dish : menu_.dishes)
        if (!is_over(dish.id))
            dishes.push_back(dish);
    return dishes;
}

bool Cooking::has_ingredients() const
{
    Places taken;
    for (const Rarity rarity : menu_.rarities) {
        const Places cards = cards_of(rarity, taken);
        // Taking the first card is enough: a card has one rarity, so it is not missed by another
        // one. If a rarity is wanted twice, `taken` demands two different cards.
        if (cards.empty())
            return false;
        taken.push_back(cards[0]);
    }
    return true;
}

bool Cooking::roll_due(Random& random) const
{
    // Tested before the draw, so the generator stays untouched when he cannot come.
    if (!core_.state.pack_legend || available_dishes().empty() || !has_ingredients())
        return false;
    return random.chance(menu_.chance);
}

std::string Cooking::pick_dish(Random& random) const
{
    const std::vector<Dish> dishes = available_dishes();
    return dishes.empty() ? "" : one_of(dishes, random).id;
}

// ---- What becomes of the dish

void Cooking::pass_dish(const std::string& dish_id)
{
    if (!dish_id.empty() && !is_over(dish_id))
        core_.state.cook_passed.push_back(dish_id);
}

Cooking::Places Cooking::cards_of(Rarity rarity, const Places& taken) const
{
    const battle::BattleData& data = *core_.data->battle;
    Places places;
    for (int i = 0; i < int(core_.state.deck.size()); ++i) {
        const DeckEntry& entry = core_.state.deck[size_t(i)];
        const battle::CardDef* card = data.cards.get_card(entry.card_id);
        // The rarity counts as changed by the card's marks, not as printed.
        if (card && !contains(taken, i) &&
            data.marks.rarity_with(card->rarity, data.marks.parse_list(entry.abilities)) == rarity)
            places.push_back(i);
    }
    return places;
}

bool Cooking::cook(const std::string& dish_id, const Places& places)
{
    const Dish eaten = menu_.dish(dish_id);
    const std::vector<Rarity>& wanted = menu_.rarities;
    if (eaten.id.empty() || is_over(dish_id) || places.size() != wanted.size())
        return false;
    Places taken;
    for (size_t i = 0; i < wanted.size(); ++i) {
        // All cards are checked before the deck changes. A place given twice fails, because the
        // first use put it in `taken`.
        if (!contains(cards_of(wanted[i], taken), places[i]))
            return false;
        taken.push_back(places[i]);
    }
    std::sort(taken.rbegin(), taken.rend()); // from the back, so that the others stay in place
    for (const int place : taken)
        core_.state.deck.erase(core_.state.deck.begin() + place);
    // Maximum HP has a rule of its own. A dish without a stat changes none but still counts as
    // cooked.
    if (eaten.stat == "max_hp")
        RunRules(core_).add_max_hp(eaten.value);
    else if (!eaten.stat.empty())
        RunRules(core_).add_stat(eaten.stat, eaten.value);
    core_.state.cooked.push_back(dish_id);
    return true;
}

} // namespace run
