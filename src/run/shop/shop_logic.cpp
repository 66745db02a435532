/*
 * Fills a shop's stock from the rules of its type and the state of the run, and works out what an
 * item can be used on. Goods are drawn one kind after another from a single generator, which stays
 * in the stock so that later rerolls and refilled boxes carry on its sequence. Adding, removing or
 * reordering a draw therefore changes what follows it for the same seed. The run is only read
 * here; changes go to the stock that the caller passes in.
 */
#include "run/shop/shop_logic.h"

#include "base/contains.h"
#include "base/random_picks.h"
#include "battle/data/rarity.h"
#include "run/events/event_logic.h"
#include "run/rewards/card_pack.h"
#include "run/rewards/relic_reward.h"
#include "run/rules/run_core.h"

#include <algorithm>

namespace run {

using battle::CardDef;
using battle::MarkId;
using battle::Rarity;

namespace {

/// The marks that shops may offer at a rarity.
std::vector<MarkId> marks_of(const battle::AbilityDefs& marks, Rarity rarity)
{
    std::vector<MarkId> pool;
    // Curses are left out at any rarity. Marks meant for events pass only at a rarity that
    // is_game_changer accepts.
    for (const battle::MarkDef& mark : marks.all_defs())
        if (mark.rarity == rarity && !mark.curse &&
            (!mark.event_only || battle::is_game_changer(rarity))) // those always count as such
            pool.push_back(mark.mark);
    return pool;
}

} // namespace

ShopStock ShopLogic::roll_stock(const std::string& type, int seed) const
{
    const ShopType& rules = core_.data->shop->type_info(type);
    // The type is kept as it was asked for, since reroll_cards and refresh_box look up the rules
    // by it again.
    ShopStock stock{.type = type,
                    .reroll_price = rules.reroll_price,
                    .rerolls = rules.rerolls,
                    .random = base::Random(uint64_t(seed))};
    base::Random& random = stock.random;

    // Relics are drawn before the cards that stand in front of them.
    const Items relics = roll_relics(rules, random);
    stock.items = roll_cards(rules, random);
    const auto put = [&](const Items& items) {
        stock.items.insert(stock.items.end(), items.begin(), items.end());
    };
    put(relics);
    put(roll_marks(rules, random));
    // A box must not hold what the player owns or what lies openly on display beside it, so the
    // relics drawn above join the owned ones.
    std::vector<std::string> taken = core_.state.relic_ids;
    for (const ShopItem& relic : relics)
        taken.push_back(relic.id);
    put(roll_boxes(rules, taken, random));
    for (Bounty& bounty : rules.bounties.roll(random))
        stock.items.push_back(
            {.kind = ShopKind::BOUNTY, .bounty = std::move(bounty), .pays = rules.bounty_sell});
    // Sales are fixed by the rules and use no random numbers.
    for (const ShopType::Sale& sale : rules.sales)
        stock.items.push_back({.kind = ShopKind::SALE, .pays = sale.money, .count = sale.count});
    return stock;
}

ShopLogic::Items ShopLogic::roll_cards(const ShopType& rules, base::Random& random) const
{
    const RunData& data = *core_.data;
    const CardPool pool = CardPack(*data.battle, *data.packs, core_.state.class_id).build_pool();
    CardPool::Cards chosen;
    // One card for each wanted rarity. Where that rarity has nothing left, the next one in search
    // order is tried; if none has, the shop simply has one card fewer.
    for (const Rarity wanted : rules.cards.rarities)
        for (const Rarity rarity : battle::search_order(wanted)) {
            CardPool::Cards found;
            for (const ShopType::Group group : rules.cards.groups) {
                const auto& cards = group == ShopType::Group::OWN ? pool.own : pool.all;
                // A card in both groups is added once, so it has no better chance than the others.
                // Cards chosen for earlier places are out.
                for (const CardDef* card : cards[size_t(rarity)])
                    if (!base::contains(chosen, card) && !base::contains(found, card))
                        found.push_back(card);
            }
            if (found.empty())
                continue;
            chosen.push_back(draw_one(found, random));
            break;
        }

    Items items;
    // The price goes by the rarity the card really has, which may differ from the one that was
    // wanted.
    for (const CardDef* card : chosen)
        items.push_back({.id = card->id, .price = data.shop->card_prices[size_t(card->rarity)]});
    roll_marks_on(items, rules.cards.marks, random);
    return items;
}

void ShopLogic::roll_marks_on(Items& cards, ShopType::CardMarks how, base::Random& random) const
{
    const battle::BattleData& data = *core_.data->battle;
    battle::MarkRolls rolls(data, random);
    const auto card_of = [&](const ShopItem& item) { return data.cards.get_card(item.id); };
    if (how == ShopType::CardMarks::FLOOR) {
        const int luck = RunFigures(core_).luck();
        // Every card gets its own roll and may end up with several marks or none.
        for (ShopItem& item : cards)
            for (const battle::Mark& mark :
                 rolls.roll_pack_card_marks(card_of(item), core_.pack_floor(), luck))
                item.marks.push_back(data.marks.text_of(mark));
    } else if (how == ShopType::CardMarks::ONE) {
        // Only cards that can take some mark are drawn from, so the one mark is not wasted on a
        // card without candidates. The pointers hold because the list does not grow here.
        std::vector<ShopItem*> targets;
        for (ShopItem& item : cards)
            if (!data.marks.candidates(card_of(item), {}).empty())
                targets.push_back(&item);
        if (targets.empty())
            return;
        ShopItem& item = *draw_one(targets, random);
        const MarkId mark = rolls.roll_by_rarity(data.marks.candidates(card_of(item), {}),
                                                 data.marks.pack_card().rarity_weights);
        // The roll may come to nothing; then the card stays as it is.
        if (mark != MarkId::NONE)
            item.marks = {data.marks.text_of(data.marks.usual(mark))};
    }
}

ShopLogic::Items ShopLogic::roll_relics(const ShopType& rules, base::Random& random) const
{
    std::vector<std::string> pool;
    // Relics of the wanted rarity that fit the classes of the run and are not owned yet.
    for (const battle::RelicDef* relic : core_.data->battle->cards.relics().all())
        if (relic->rarity == rules.relics.rarity &&
            relic->in_pools(RunFigures(core_).card_classes()) &&
            !base::contains(core_.state.relic_ids, relic->id))
            pool.push_back(relic->id);
    Items items;
    // Ends early when the pool runs dry, so there may be fewer relics than the rules ask for.
    for (int i = 0; i < rules.relics.count && !pool.empty(); ++i)
        items.push_back(
            {.kind = ShopKind::RELIC, .id = draw_one(pool, random), .price = rules.relics.price});
    return items;
}

ShopLogic::Items ShopLogic::roll_marks(const ShopType& rules, base::Random& random) const
{
    const battle::AbilityDefs& marks = core_.data->battle->marks;
    // Bound by position: swapping two members of `marks` in ShopType would swap their meaning here
    // too.
    const auto& [always, count, usual, rare, rare_chance] = rules.marks;
    Items items;
    for (const auto& [id, price] : always)
        if (marks.parse(id).id != MarkId::NONE)
            items.push_back({.kind = ShopKind::MARK, .id = id, .price = price});

    std::vector<MarkId> pool = marks_of(marks, usual.rarity);
    std::vector<MarkId> rare_pool = rare ? marks_of(marks, rare->rarity) : std::vector<MarkId>();
    for (int i = 0; i < count; ++i) {
        const bool wants_rare = random.real() < rare_chance;
        if (pool.empty() && rare_pool.empty())
            break;
        // Each pool stands in for the other when it is empty; both being empty was ruled out
        // above. A rare mark thus comes from a filled rare pool, which exists only if `rare` is
        // set, so reading its price below is valid.
        const bool is_rare = wants_rare ? !rare_pool.empty() : pool.empty();
        const MarkId mark = draw_one(is_rare ? rare_pool : pool, random);
        items.push_back({.kind = ShopKind::MARK,
                         .id = marks.get_def(mark).id,
                         .price = is_rare ? rare->price : usual.price});
    }
    return items;
}

std::string ShopLogic::roll_box(const ShopType& rules, const std::vector<std::string>& taken,
                                base::Random& random) const
{
    const RelicReward::Wish wish{.tier = rules.boxes.tier,
                                 .mode = rules.boxes.mode,
                                 .rank = core_.data->rewards->default_rank,
                                 .count = 1,
                                 .class_id = core_.state.class_id};
    const std::vector<std::string> rolled =
        RelicReward(*core_.data->battle, *core_.data->rewards).roll(wish, taken, random);
    // An empty text tells the caller that no relic was found.
    return rolled.empty() ? std::string() : rolled[0];
}

ShopLogic::Items ShopLogic::roll_boxes(const ShopType& rules, std::vector<std::string> taken,
                                       base::Random& random) const
{
    Items items;
    // `taken` is a copy that grows with each box, so two boxes of a shop are not filled with the
    // same relic. The first box that cannot be filled ends the row.
    for (int i = 0; i < rules.boxes.count; ++i) {
        const std::string relic = roll_box(rules, taken, random);
        if (relic.empty())
            break;
        taken.push_back(relic);
        items.push_back({.kind = ShopKind::BOX,
                         .id = relic,
                         .price = rules.boxes.price,
                         .pays = rules.boxes.sell});
    }
    return items;
}

void ShopLogic::apply_discount(ShopStock& stock, int percent)
{
    // Bounties and sales are skipped, since they give the player something instead of asking a
    // price. 250 at 20 percent becomes 250 * 80 / 100 = 200, and at -50 it becomes 375; 99 at 10
    // percent is cut down to 89. The product is formed in 64 bits so that a high price cannot
    // overflow it. A second call works on the prices left by the first.
    for (ShopItem& item : stock.items)
        if (item.kind != ShopKind::BOUNTY && item.kind != ShopKind::SALE)
            item.price = int(int64_t{item.price} * (100 - std::clamp(percent, -100, 100)) / 100);
}

void ShopLogic::reroll_cards(ShopStock& stock) const
{
    // Sold cards go as well, so a reroll brings a full new set. References to items of the stock
    // are invalid afterwards, and places may shift when the number of cards differs.
    std::erase_if(stock.items, [](const ShopItem& item) { return item.kind == ShopKind::CARD; });
    const Items cards = roll_cards(core_.data->shop->type_info(stock.type), stock.random);
    stock.items.insert(stock.items.begin(), cards.begin(), cards.end());
    // Below 0 means no limit and is left alone. At 0 the cards are still replaced, so the caller
    // has to check first whether a reroll is left.
    if (stock.rerolls > 0)
        --stock.rerolls;
}

void ShopLogic::refresh_box(ShopStock& stock, ShopItem& box) const
{
    // Nothing is drawn while the relic inside is still new to the player, so the generator stays
    // where it was.
    if (!base::contains(core_.state.relic_ids, box.id))
        return;
    // Other goods on display count as taken too, or the new relic could match one of them.
    std::vector<std::string> taken = unsold_relics(stock);
    taken.insert(taken.end(), core_.state.relic_ids.begin(), core_.state.relic_ids.end());
    const std::string other =
        roll_box(core_.data->shop->type_info(stock.type), taken, stock.random);
    // When nothing else can be rolled, the box keeps the relic it had.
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
        // Gives places in relic_ids, not ids: with relics a, b, c of which a and c can be sold,
        // the result is 0 and 2.
        for (size_t i = 0; i < core_.state.relic_ids.size(); ++i)
            if (base::contains(sellable, core_.state.relic_ids[i]))
                places.push_back(int(i));
    }
    // Empty for cards, relics and boxes, which ask for no choice; has_targets lets these through
    // before it counts.
    return places;
}

bool ShopLogic::has_targets(const ShopItem& item) const
{
    const bool asks =
        item.kind == ShopKind::MARK || item.kind == ShopKind::BOUNTY || item.kind == ShopKind::SALE;
    // A sale of three relics needs three that can be sold; with two it is refused. At least one
    // target is needed even where the count is 0.
    return !asks || int(targets(item).size()) >= std::max(1, item.count);
}

} // namespace run
