#include "run/rewards/cooking.h"

#include "base/contains.h"
#include "base/random_picks.h"
#include "base/text.h"
#include "battle/data/rarity.h"
#include "battle/data/record_reading.h"
#include "i18n/i18n.h"
#include "run/rules/run_rules.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

using namespace base;
using battle::Rarity;

namespace {

Dish read_dish(const Json& record)
{
    Dish dish{.id = get_text(record, "id"),
              .text = get_text(record, "text"),
              .stat = get_text(record, "stat"),
              .value = get_int(record, "value"),
              .image = get_text(record, "image", "料理.png")};
    dish.name = get_text(record, "name", dish.id);
    dish.label = get_text(record, "label", dish.name);
    dish.result =
        replace_all(get_text(record, "result", dish.text), "{value}", std::to_string(dish.value));
    return dish;
}

} // namespace

Menu::Menu(const RunData& data) : config_(get_object(*data.packs, "cooking")) {}

std::string Menu::title() const
{
    return tr(get_text(config_, "title", "謎の料理人"));
}

std::string Menu::line(const Dish& dish) const
{
    return replace_all(
        tr(get_text(config_, "line", "今だけ！この材料あれば\n{dish}を作れるアルよ！")), "{dish}",
        dish.label);
}

std::string Menu::thanks_line() const
{
    return tr(get_text(config_, "thanks_line", "まいど～いい料理が出来たね！ありがと！"));
}

std::string Menu::background() const
{
    return get_text(config_, "background", "料理イベント_背景.png");
}

// ---- Whether he comes

std::vector<Rarity> Menu::rarities() const
{
    std::vector<Rarity> rarities;
    for (const std::string& rarity : battle::read_texts(config_, "rarities"))
        rarities.push_back(battle::normalized_rarity(rarity));
    if (!config_.contains("rarities"))
        rarities = {Rarity::SILVER, Rarity::GOLD, Rarity::LEGEND};
    return rarities;
}

Dish Menu::dish(const std::string& id) const
{
    for (const Json& record : get_list(config_, "dishes"))
        if (get_text(record, "id") == id)
            return read_dish(record);
    return {};
}

bool Cooking::is_over(const std::string& dish_id) const
{
    return contains(core_.state.cooked, dish_id) || contains(core_.state.cook_passed, dish_id);
}

std::vector<Dish> Cooking::available_dishes() const
{
    std::vector<Dish> dishes;
    for (const Json& record : get_list(config_, "dishes"))
        if (!is_over(get_text(record, "id")))
            dishes.push_back(read_dish(record));
    return dishes;
}

bool Cooking::has_ingredients() const
{
    Places taken;
    for (const Rarity rarity : rarities()) {
        const Places cards = cards_of(rarity, taken);
        if (cards.empty())
            return false;
        taken.push_back(cards[0]);
    }
    return true;
}

bool Cooking::roll_due(Random& random) const
{
    if (config_.empty() || !core_.state.pack_legend || available_dishes().empty() ||
        !has_ingredients())
        return false;
    return random.chance(get_real(config_, "chance", 10));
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
        if (card && !contains(taken, i) &&
            data.marks.rarity_with(card->rarity, data.marks.parse_list(entry.abilities)) == rarity)
            places.push_back(i);
    }
    return places;
}

bool Cooking::cook(const std::string& dish_id, const Places& places)
{
    const Dish eaten = dish(dish_id);
    const std::vector<Rarity> wanted = rarities();
    if (eaten.id.empty() || is_over(dish_id) || places.size() != wanted.size())
        return false;
    Places taken;
    for (size_t i = 0; i < wanted.size(); ++i) {
        if (!contains(cards_of(wanted[i], taken), places[i]))
            return false;
        taken.push_back(places[i]);
    }
    std::sort(taken.rbegin(), taken.rend()); // from the back, so that the others stay in place
    for (const int place : taken)
        core_.state.deck.erase(core_.state.deck.begin() + place);
    if (eaten.stat == "max_hp")
        RunRules(core_).add_max_hp(eaten.value);
    else if (!eaten.stat.empty())
        RunRules(core_).add_stat(eaten.stat, eaten.value);
    core_.state.cooked.push_back(dish_id);
    return true;
}

} // namespace run
