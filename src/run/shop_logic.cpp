/*
 * Builds a shop's stock from the JSON rules of its type and tells which cards or relics an item
 * can be used on. Rolling draws relics, then cards, then boxes from a random source that is seeded
 * once and stored in the stock, so later rerolls and box changes continue the same sequence. The
 * run state is read to leave out what the player owns or cannot use, and is not changed; rerolls
 * and box refreshes write to the stock they are given.
 */
#include "run/shop_logic.h"

#include "run/relic_gain.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

namespace {

const Json& section(const RunData& data, const std::string& type)
{
    return get_object(get_object(*data.shop, "types"), type);
}

} // namespace

std::vector<ShopItem> ShopLogic::roll_cards(const std::string& type, base::Random& random) const
{
    std::vector<ShopItem> items;
    for (const Json& slot : get_list(get_object(section(data_, type), "cards"), "rarities")) {
        // Tries rarities in search order and takes the first that has a card left, so a slot stays
        // empty only when none of them has one. Cards already in this roll are excluded, which
        // keeps a card from appearing twice. Cards of an earlier roll are not, so a reroll can
        // bring them back.
        for (const battle::Rarity rarity :
             battle::search_order(battle::normalized_rarity(as_text(slot)))) {
            std::vector<const battle::CardDef*> found;
            for (const battle::CardDef* card : data_.battle->cards.cards())
                if (card->is_obtainable() && card->rarity == rarity &&
                    (card->class_id == 0 || card->class_id == state_.class_id) &&
                    std::none_of(items.begin(), items.end(),
                                 [&](const ShopItem& i) { return i.id == card->id; }))
                    found.push_back(card);
            if (found.empty())
                continue;
            const battle::CardDef& card = *found[size_t(random.range(0, int(found.size()) - 1))];
            // The price follows the rarity that was found, not the one the slot asked for; a
            // rarity without a price costs 100.
            items.push_back({.id = card.id,
                             .price = get_int(get_object(*data_.shop, "card_prices"),
                                              battle::Rarity_names[size_t(rarity)], 100)});
            break;
        }
    }
    return items;
}

std::vector<int> ShopLogic::targets(const ShopItem& item) const
{
    std::vector<int> places;
    const battle::BattleData& data = *data_.battle;
    if (item.kind == ShopKind::MARK)
        return battle::deck_targets(data.marks, marked_deck(data, state_),
                                    data.marks.find(item.id));
    if (item.kind == ShopKind::BOUNTY) {
        const std::vector<battle::MarkedCard> deck = marked_deck(data, state_);
        // Marks on a card count towards its rarity here, so a marked card may qualify where the
        // plain one does not. Game changers are refused however high the request.
        for (int i = 0; i < int(deck.size()); ++i)
            if (const battle::Rarity rarity =
                    data.marks.rarity_with(deck[size_t(i)].card->rarity, deck[size_t(i)].marks);
                rarity >= item.rarity && !battle::is_game_changer(rarity))
                places.push_back(i);
    }
    if (item.kind == ShopKind::SALE) {
        const std::vector<std::string>& first =
            data.cards.characters().find(state_.character_id)->initial_relics;
        // Relics the character started with cannot be sold. A second copy of such a relic is left
        // out too, because the test goes by id.
        for (int i = 0; i < int(state_.relic_ids.size()); ++i)
            if (std::count(first.begin(), first.end(), state_.relic_ids[size_t(i)]) == 0)
                places.push_back(i);
    }
    return places;
}

bool ShopLogic::has_targets(const ShopItem& item) const
{
    const bool asks =
        item.kind == ShopKind::MARK || item.kind == ShopKind::BOUNTY || item.kind == ShopKind::SALE;
    // A sale of two relics needs two sellable ones, so with one it is not offered. Items that
    // leave count at 0 still need one target, which is what the maximum is for.
    return !asks || int(targets(item).size()) >= std::max(1, item.count);
}

std::vector<std::string> ShopLogic::relics_of(battle::Rarity rarity, const ShopStock& stock) const
{
    std::vector<std::string> found;
    // Sold items do not block a relic; being owned is tested separately.
    const auto on_display = [&](const std::string& id) {
        return std::any_of(stock.items.begin(), stock.items.end(),
                           [&](const ShopItem& item) { return !item.sold && item.id == id; });
    };
    for (const battle::RelicDef* relic : data_.battle->cards.relics().all())
        if (relic->in_pools({0, state_.class_id}) && relic->rarity == rarity &&
            std::count(state_.relic_ids.begin(), state_.relic_ids.end(), relic->id) == 0 &&
            !on_display(relic->id))
            found.push_back(relic->id);
    return found;
}

ShopStock ShopLogic::roll_stock(const std::string& type, int seed) const
{
    ShopStock stock;
    stock.type = type;
    stock.random.seed(uint64_t(seed));
    const Json& rules = section(data_, type);
    const auto add = [&](ShopItem item) { stock.items.push_back(std::move(item)); };
    // Looks at the stock as filled so far, so each relic must be added before the next draw. With
    // a count of 2 and one fitting relic, the first draw takes it, the second gets an empty id,
    // and the shop shows one. Boxes likewise avoid the relics on display.
    const auto draw = [&](battle::Rarity rarity) {
        const std::vector<std::string> found = relics_of(rarity, stock);
        return found.empty() ? std::string()
                             : found[size_t(stock.random.range(0, int(found.size()) - 1))];
    };
    const Json& relics = get_object(rules, "relics");
    for (int i = 0; i < get_int(relics, "count"); ++i)
        if (const std::string id = draw(battle::normalized_rarity(get_text(relics, "rarity")));
            !id.empty())
            add({.kind = ShopKind::RELIC, .id = id, .price = get_int(relics, "price")});
    // Cards are rolled after the relics but put in front, because has_cards() looks at the first
    // item alone. Swapping the two rolls would change what a given seed yields.
    const std::vector<ShopItem> cards = roll_cards(type, stock.random);
    stock.items.insert(stock.items.begin(), cards.begin(), cards.end());
    for (const Json& mark : get_list(rules, "marks"))
        add({.kind = ShopKind::MARK,
             .id = get_text(mark, "ability"),
             .price = get_int(mark, "price")});
    const Json& boxes = get_object(rules, "boxes");
    for (int i = 0; i < get_int(boxes, "count"); ++i)
        if (const std::string id = draw(battle::Rarity::BRONZE); !id.empty())
            add({.kind = ShopKind::BOX,
                 .id = id,
                 .price = get_int(boxes, "price"),
                 .pays = get_int(boxes, "sell")});
    const Json& bounties = get_object(rules, "bounties");
    for (const Json& bounty : get_list(bounties, "pool"))
        add({.kind = ShopKind::BOUNTY,
             .text = get_text(bounty, "text"),
             .rarity =
                 battle::normalized_rarity(get_text(get_object(bounty, "cond"), "min_rarity")),
             .pays = get_int(bounties, "sell")});
    for (const Json& sale : get_list(rules, "sells"))
        add({.kind = ShopKind::SALE,
             .pays = get_int(sale, "money"),
             .count = get_int(sale, "count", 1)});
    stock.reroll_price = get_int(get_object(rules, "reroll"), "price", 100);
    stock.rerolls = get_int(get_object(rules, "reroll"), "count");
    return stock;
}

// Takes out sold cards along with unsold ones and puts the new ones in front; other kinds keep
// their order and sold flags. If no card can be found, has_cards() turns false and rerolling ends
// even with rerolls left.
void ShopLogic::reroll_cards(ShopStock& stock) const
{
    std::erase_if(stock.items, [](const ShopItem& item) { return item.kind == ShopKind::CARD; });
    const std::vector<ShopItem> cards = roll_cards(stock.type, stock.random);
    stock.items.insert(stock.items.begin(), cards.begin(), cards.end());
    // A negative count means no limit and must stay negative, so it is not counted down.
    if (stock.rerolls > 0)
        --stock.rerolls;
}

void ShopLogic::refresh_box(ShopStock& stock, ShopItem& item) const
{
    if (std::count(state_.relic_ids.begin(), state_.relic_ids.end(), item.id) == 0)
        return;
    // The relic in the box was gained some other way since the roll, so another bronze one is
    // drawn, leaving out those in unsold items. If there is none, the id stays as it was.
    const std::vector<std::string> found = relics_of(battle::Rarity::BRONZE, stock);
    if (!found.empty())
        item.id = found[size_t(stock.random.range(0, int(found.size()) - 1))];
}

} // namespace run
