#include "run/shop/shop_logic.h"

#include "base/contains.h"
#include "base/random_picks.h"
#include "battle/data/rarity.h"
#include "battle/data/record_reading.h"
#include "run/events/event_logic.h"
#include "run/rewards/card_pack.h"
#include "run/rewards/relic_reward.h"
#include "run/rules/run_core.h"
#include "run/shop/shop_types.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

using battle::CardDef;
using battle::MarkId;
using battle::Rarity;

namespace {

int card_price(const Json& file, Rarity rarity)
{
    return get_int(get_object(file, "card_prices"), battle::name_of(rarity), 100);
}

/// The marks that shops may offer at a rarity.
std::vector<MarkId> mark_pool(const battle::AbilityDefs& marks, const Json& rule,
                              const char* rarity)
{
    const Rarity wanted = battle::normalized_rarity(get_text(rule, "rarity", rarity));
    std::vector<MarkId> pool;
    for (const battle::MarkDef& mark : marks.all_defs())
        if (mark.rarity == wanted && !mark.curse &&
            (!mark.event_only || battle::is_game_changer(wanted))) // those always count as such
            pool.push_back(mark.mark);
    return pool;
}

} // namespace

ShopStock ShopLogic::roll_stock(const std::string& type, int seed) const
{
    const Json& rules = ShopTypes(*core_.data->shop).type_info(type);
    const Json& reroll = get_object(rules, "reroll");
    ShopStock stock{.type = type,
                    .reroll_price = get_int(reroll, "price", 100),
                    .rerolls = get_int(reroll, "count"),
                    .random = base::Random(uint64_t(seed))};
    base::Random& random = stock.random;

    // Relics are drawn before the cards that stand in front of them.
    const Items relics = roll_relics(get_object(rules, "relics"), random);
    stock.items = roll_cards(get_object(rules, "cards"), random);
    const auto put = [&](const Items& items) {
        stock.items.insert(stock.items.end(), items.begin(), items.end());
    };
    put(relics);
    if (const Json* marks = find(rules, "marks"))
        put(shop_marks(*marks, random));
    std::vector<std::string> taken = core_.state.relic_ids;
    for (const ShopItem& relic : relics)
        taken.push_back(relic.id);
    put(roll_boxes(get_object(rules, "boxes"), taken, random));
    const Json& bounties = get_object(rules, "bounties");
    for (Bounty& bounty : BountyBoard::read(bounties).roll(random))
        stock.items.push_back({.kind = ShopKind::BOUNTY,
                               .bounty = std::move(bounty),
                               .pays = get_int(bounties, "sell")});
    for (const Json& sale : get_list(rules, "sells"))
        stock.items.push_back({.kind = ShopKind::SALE,
                               .pays = get_int(sale, "money"),
                               .count = std::max(1, get_int(sale, "count", 1))});
    return stock;
}

ShopLogic::Items ShopLogic::roll_cards(const Json& rule, base::Random& random) const
{
    const RunData& data = *core_.data;
    const CardPool pool = CardPack(*data.battle, *data.packs, core_.state.class_id).build_pool();
    std::vector<std::string> groups = battle::read_texts(rule, "groups");
    if (groups.empty())
        groups = {"own", "all"};

    CardPool::Cards chosen;
    for (const Json& slot : get_list(rule, "rarities"))
        for (const Rarity rarity : battle::search_order(battle::normalized_rarity(as_text(slot)))) {
            CardPool::Cards found;
            for (const std::string& group : groups)
                for (const CardDef* card : (group == "own" ? pool.own : pool.all)[size_t(rarity)])
                    if (!base::contains(chosen, card) && !base::contains(found, card))
                        found.push_back(card);
            if (found.empty())
                continue;
            chosen.push_back(draw_one(found, random));
            break;
        }

    Items items;
    for (const CardDef* card : chosen)
        items.push_back({.id = card->id, .price = card_price(*data.shop, card->rarity)});
    roll_marks_on(items, get_text(rule, "marks"), random);
    return items;
}

void ShopLogic::roll_marks_on(Items& cards, const std::string& how, base::Random& random) const
{
    const battle::BattleData& data = *core_.data->battle;
    battle::MarkRolls rolls(data, random);
    const auto card_of = [&](const ShopItem& item) { return data.cards.get_card(item.id); };
    if (how == "floor") {
        const int luck = RunFigures(core_).luck();
        for (ShopItem& item : cards)
            for (const battle::Mark& mark :
                 rolls.roll_pack_card_marks(card_of(item), core_.pack_floor(), luck))
                item.marks.push_back(data.marks.text_of(mark));
    } else if (how == "one") {
        std::vector<ShopItem*> targets;
        for (ShopItem& item : cards)
            if (!data.marks.candidates(card_of(item), {}).empty())
                targets.push_back(&item);
        if (targets.empty())
            return;
        ShopItem& item = *draw_one(targets, random);
        const MarkId mark = rolls.roll_by_rarity(data.marks.candidates(card_of(item), {}),
                                                 data.marks.pack_card().rarity_weights);
        if (mark != MarkId::NONE)
            item.marks = {data.marks.text_of(data.marks.usual(mark))};
    }
}

ShopLogic::Items ShopLogic::roll_relics(const Json& rule, base::Random& random) const
{
    Items items;
    if (rule.empty())
        return items;
    const Rarity rarity = battle::normalized_rarity(get_text(rule, "rarity", "legend"));
    std::vector<std::string> pool;
    for (const battle::RelicDef* relic : core_.data->battle->cards.relics().all())
        if (relic->rarity == rarity && relic->in_pools(RunFigures(core_).card_classes()) &&
            !base::contains(core_.state.relic_ids, relic->id))
            pool.push_back(relic->id);
    for (int i = 0; i < get_int(rule, "count") && !pool.empty(); ++i)
        items.push_back({.kind = ShopKind::RELIC,
                         .id = draw_one(pool, random),
                         .price = get_int(rule, "price", 100)});
    return items;
}

ShopLogic::Items ShopLogic::shop_marks(const Json& rule, base::Random& random) const
{
    const battle::AbilityDefs& marks = core_.data->battle->marks;
    Items items;
    if (rule.is_array()) { // always the same
        for (const Json& offer : rule)
            if (const std::string id = get_text(offer, "ability");
                marks.parse(id).id != MarkId::NONE)
                items.push_back(
                    {.kind = ShopKind::MARK, .id = id, .price = get_int(offer, "price")});
        return items;
    }
    const Json& rare = get_object(rule, "rare");
    const int price = get_int(rule, "price", 1000);
    struct Pool {
        std::vector<MarkId> marks;
        int price;
    };
    Pool normal{mark_pool(marks, rule, "legend"), price};
    Pool best{rare.empty() ? std::vector<MarkId>() : mark_pool(marks, rare, "balance_breaker"),
              get_int(rare, "price", price)};
    for (int i = 0; i < get_int(rule, "count"); ++i) {
        const bool is_rare = random.real() < get_real(rare, "chance");
        Pool* pool = is_rare ? &best : &normal;
        if (pool->marks.empty())
            pool = is_rare ? &normal : &best;
        if (pool->marks.empty())
            break;
        const MarkId mark = draw_one(pool->marks, random);
        items.push_back(
            {.kind = ShopKind::MARK, .id = marks.get_def(mark).id, .price = pool->price});
    }
    return items;
}

std::string ShopLogic::roll_box(const Json& rule, const std::vector<std::string>& taken,
                                base::Random& random) const
{
    const RelicReward::Wish wish{.tier = get_text(rule, "tier", "normal"),
                                 .mode = get_text(rule, "mode", "forced"),
                                 .rank = core_.data->rewards->default_rank,
                                 .count = 1,
                                 .class_id = core_.state.class_id};
    const std::vector<std::string> rolled =
        RelicReward(*core_.data->battle, *core_.data->rewards).roll(wish, taken, random);
    return rolled.empty() ? std::string() : rolled[0];
}

ShopLogic::Items ShopLogic::roll_boxes(const Json& rule, std::vector<std::string> taken,
                                       base::Random& random) const
{
    Items items;
    for (int i = 0; i < get_int(rule, "count"); ++i) {
        const std::string relic = roll_box(rule, taken, random);
        if (relic.empty())
            break;
        taken.push_back(relic);
        items.push_back({.kind = ShopKind::BOX,
                         .id = relic,
                         .price = get_int(rule, "price", 300),
                         .pays = get_int(rule, "sell")});
    }
    return items;
}

void ShopLogic::apply_discount(ShopStock& stock, int percent)
{
    for (ShopItem& item : stock.items)
        if (item.kind != ShopKind::BOUNTY && item.kind != ShopKind::SALE)
            item.price = int(int64_t{item.price} * (100 - std::clamp(percent, -100, 100)) / 100);
}

void ShopLogic::reroll_cards(ShopStock& stock) const
{
    std::erase_if(stock.items, [](const ShopItem& item) { return item.kind == ShopKind::CARD; });
    const Json& rules = ShopTypes(*core_.data->shop).type_info(stock.type);
    const Items cards = roll_cards(get_object(rules, "cards"), stock.random);
    stock.items.insert(stock.items.begin(), cards.begin(), cards.end());
    if (stock.rerolls > 0)
        --stock.rerolls;
}

void ShopLogic::refresh_box(ShopStock& stock, ShopItem& box) const
{
    if (!base::contains(core_.state.relic_ids, box.id))
        return;
    std::vector<std::string> taken = unsold_relics(stock);
    taken.insert(taken.end(), core_.state.relic_ids.begin(), core_.state.relic_ids.end());
    const Json& rules = ShopTypes(*core_.data->shop).type_info(stock.type);
    const std::string other = roll_box(get_object(rules, "boxes"), taken, stock.random);
    if (!other.empty())
        box.id = other;
}

std::vector<std::string> ShopLogic::unsold_relics(const ShopStock& stock)
{
    std::vector<std::string> relics;
    for (const ShopItem& item : stock.items)
        if (!item.sold && (item.kind == ShopKind::RELIC || item.kind == ShopKind::BOX))
            relics.push_back(item.id);
    return relics;
}

std::vector<int> ShopLogic::targets(const ShopItem& item) const
{
    const EventLogic logic(core_);
    if (item.kind == ShopKind::MARK)
        return logic.mark_targets(item.id);
    if (item.kind == ShopKind::BOUNTY)
        return logic.bounty_targets(item.bounty);
    std::vector<int> places;
    if (item.kind == ShopKind::SALE) {
        const std::vector<std::string> sellable = logic.sellable_relics();
        for (size_t i = 0; i < core_.state.relic_ids.size(); ++i)
            if (base::contains(sellable, core_.state.relic_ids[i]))
                places.push_back(int(i));
    }
    return places;
}

bool ShopLogic::has_targets(const ShopItem& item) const
{
    const bool asks =
        item.kind == ShopKind::MARK || item.kind == ShopKind::BOUNTY || item.kind == ShopKind::SALE;
    return !asks || int(targets(item).size()) >= std::max(1, item.count);
}

} // namespace run
