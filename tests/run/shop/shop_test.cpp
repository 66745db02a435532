/*
 * Checks what a shop offers, what it asks for it and how each kind of goods is bought or sold.
 * visit() rehearses a run whose only scene is a ShopVisit, goods() writes the stock as text, and
 * pick() and place_of() let a test act as the customer. The rolling of types, the discounts and
 * the refilling of the box are tested on ShopConfig and ShopLogic directly, without a session.
 * Texts compared in full rest on fixed seeds, so a change in the order of random draws shows up
 * there.
 */
#include "base/format.h"
#include "battle/small_data.h"
#include "run/rewards/reward_config.h"
#include "run/run_session.h"
#include "run/shop/shop_scenes.h"
#include "run/shop/shop_visit.h"

#include <gtest/gtest.h>

using namespace run;

namespace {

/// A shop with one of everything, and one that sells marks.
std::shared_ptr<const RunData> small_shop()
{
    const auto data = std::make_shared<RunData>();
    // The hero is of class 1, which keeps the elk of class 2 from him, and he brings the hat.
    // "dull" is a curse, which the stamp shop must not sell.
    data->battle = small_data(R"({
        "characters": [{"id": "hero", "class": 1, "stats": {"max_hp": 30}, "initial_relics": ["hat"]}],
        "abilities": {"abilities": [
            {"id": "sharp", "group": "sharp", "name": "研ぎ", "applies": ["monster"], "rarity": "silver"},
            {"id": "thick", "group": "thick", "name": "厚み", "applies": ["monster"], "rarity": "silver"},
            {"id": "free", "group": "free", "name": "ただ", "applies": ["monster"], "rarity": "balance_breaker"},
            {"id": "dull", "group": "dull", "name": "欠け", "applies": ["monster"], "rarity": "silver", "curse": true}]},
        "cards": [{"id": "ant", "name": "蟻", "type": 1, "atk": 1, "hp": 1, "rarity": "bronze"},
                  {"id": "bee", "name": "蜂", "type": 1, "atk": 1, "hp": 1, "rarity": "bronze", "class": 1},
                  {"id": "cat", "name": "猫", "type": 1, "atk": 1, "hp": 1, "rarity": "silver"},
                  {"id": "owl", "name": "梟", "type": 1, "atk": 1, "hp": 1, "rarity": "gold", "class": 1},
                  {"id": "elk", "name": "鹿", "type": 1, "atk": 1, "hp": 1, "rarity": "silver", "class": 2}],
        "relics": [{"id": "hat", "rarity": "bronze"}, {"id": "cup", "name": "湯のみ", "rarity": "silver"},
                   {"id": "jar", "name": "つぼ", "rarity": "silver"}, {"id": "fan", "name": "うちわ", "rarity": "bronze"},
                   {"id": "tag", "name": "割引札", "rarity": "gold", "uses": 1, "use_on": "shop",
                    "modifiers": [{"kind": "shop_discount_percent", "value": 15}, {"kind": "shop_enter_money", "value": 50}]}]})");
    data->rewards = std::make_shared<RewardConfig>(RewardConfig::read(
        *parse(R"({"modes": {"forced": {}}, "tiers": {"normal": {"bronze": 1, "silver": 1}}})")));
    // The curio shop asks for more than the data holds: a legend card, three bronze cards where
    // there are two, and the mark "gone", which no ability defines. The tests show how such gaps
    // are filled or left out.
    data->shop = std::make_shared<ShopConfig>(ShopConfig::read(*parse(R"({
        "card_prices": {"bronze": 50, "silver": 90}, "pre_boss_type": "curio",
        "talk": {"buy": ["まいど", "どうも"], "enter": ["はい"]},
        "types": {
            "press": {"weight": 0},
            "curio": {"weight": 1, "cards": {"rarities": ["bronze", "legend", "silver", "bronze", "bronze"]},
                "relics": {"rarity": "silver", "count": 1, "price": 150}, "marks": [{"ability": "sharp", "price": 80}, {"ability": "gone"}],
                "boxes": {"count": 1, "price": 100, "sell": 40}, "sells": [{"count": 1, "money": 200}],
                "bounties": {"count": 1, "sell": 70, "pool": [{"text": "ブロンズ", "reward": "bronze", "cond": {"rarity": "bronze"}}]},
                "reroll": {"price": 30, "count": 1}},
            "stamp": {"weight": 3, "marks": {"rarity": "silver", "count": 5, "price": 250, "rare": {"chance": 1, "price": 900}}}}})")));
    return data;
}

std::unique_ptr<RunSession> visit(int money, RunState::Texts relics = {},
                                  const std::string& type = "curio")
{
    const auto data = small_shop();
    RunState state = RunState::create(data->battle->cards, "hero", {"ant", "cat"});
    state.money = money;
    // Appended behind the hat that the hero brings, so the hat keeps index 0.
    state.relic_ids.insert(state.relic_ids.end(), relics.begin(), relics.end());
    // The type is captured by value, since the coroutine can outlive this call. roll() has to fill
    // the shop before stay() opens it.
    return RunSession::rehearse(data, state, [type](RunCore& core) -> Flow<> {
        ShopVisit shop(core);
        shop.roll(type);
        co_await shop.stay();
    });
}

/// "card ant 50, relic cup 150"
std::string goods(const RunSession& run)
{
    // Indexed by the value of ShopKind, so the names must stay in the order of the enum.
    constexpr const char* KINDS[] = {"card", "relic", "mark", "box", "bounty", "sale"};
    std::string list;
    for (const ShopItem& item : run.core().shop.items)
        list += format(list.empty() ? "%s %s %d" : ", %s %s %d", KINDS[int(item.kind)], item.id,
                       item.price);
    return list;
}

AnswerError pick(RunSession& run, int index, Act act = Act::PICK)
{
    Answer answer;
    answer.picks.push_back({index, act});
    return run.answer(answer);
}

// Index of the first item of a kind, or -1 if there is none. Found anew before each purchase,
// because a reroll can shift the goods.
int place_of(const RunSession& run, ShopKind kind)
{
    const auto& items = run.core().shop.items;
    for (size_t i = 0; i < items.size(); ++i)
        if (items[i].kind == kind)
            return int(i);
    return -1;
}

} // namespace

TEST(ShopTypes, AreRolledByWeight)
{
    const auto data = small_shop();
    struct Case {
        bool pre_boss;
        double roll;
        const char* type;
    };
    // The weights are 0, 1 and 3, so the curio covers rolls below 1/4 and the stamp the rest, even
    // a roll beyond 1. A weight of 0 is not hit by a roll of 0 either. Before a boss the roll does
    // not matter.
    for (const Case& c : {Case{false, 0, "curio"},
                          {false, .24, "curio"},
                          {false, .25, "stamp"},
                          {false, 7, "stamp"},
                          {true, .9, "curio"}})
        EXPECT_EQ(data->shop->roll_type(c.pre_boss, c.roll), c.type) << c.roll;
    EXPECT_EQ(ShopConfig().roll_type(true, .5), "hunter");

    base::Random random(1);
    const ShopType& shop = data->shop->type_info("curio");
    // The last argument is the line said before, which is not repeated while there is another. A
    // single line is said again, and an occasion without lines gives an empty text.
    EXPECT_EQ(shop.pick_line(ShopTalk::BOUNTY, random, "まいど"),
              "どうも"); // as after any purchase
    EXPECT_EQ(shop.pick_line(ShopTalk::ENTER, random, "はい"), "はい");
    EXPECT_EQ(shop.pick_line(ShopTalk::POOR, random), "");
}

TEST(Shop, ASeedGivesTheSameGoodsForEver)
{
    // No legend card exists, so the gold owl fills that place, at 100 since the table has no price
    // for gold. The third bronze place stays empty rather than show a card twice. Bounty and sale
    // have no id, hence the two spaces.
    EXPECT_EQ(goods(*visit(0)), "card bee 50, card owl 100, card cat 90, card ant 50, "
                                "relic cup 150, mark sharp 80, box jar 100, bounty  0, sale  0");
    // Five marks are wanted and three can be sold. One place goes to the rare mark, as its chance
    // is 1.
    EXPECT_EQ(goods(*visit(0, {}, "stamp")), "mark free 900, mark thick 250, mark sharp 250");
    // A relic's last use still counts: 15 % off, cut down, and money at the door.
    const auto run = visit(0, {"tag"});
    EXPECT_EQ(goods(*run), "card bee 42, card owl 85, card cat 76, card ant 42, "
                           "relic cup 127, mark sharp 68, box jar 85, bounty  0, sale  0");
    // The relic is used up on entering, but the lower prices hold for the whole visit.
    EXPECT_EQ(run->core().state.money, 50);
    EXPECT_EQ(run->core().state.relic_uses.at("tag"), 0);
}

TEST(Shop, DiscountsAreCutDownAndLeaveWhatItPays)
{
    // 15 percent off 150 is 127.5, cut to 127. A negative discount raises the price, at most to
    // double, and one above 100 ends at 0.
    for (const auto& [percent, price] :
         {std::pair{15, 127}, {0, 150}, {-20, 180}, {-300, 300}, {120, 0}}) {
        ShopStock stock;
        stock.items = {{.kind = ShopKind::RELIC, .price = 150},
                       {.kind = ShopKind::BOX, .price = 150, .pays = 40}};
        stock.reroll_price = 30;
        ShopLogic::apply_discount(stock, percent);
        for (const ShopItem& item : stock.items)
            EXPECT_EQ(item.price, price) << percent;
        EXPECT_EQ(stock.items[1].pays, 40);
        EXPECT_EQ(stock.reroll_price, 30);
    }
}

TEST(Shop, SellsEachKindInItsOwnWay)
{
    const auto run = visit(1000);
    // A reference into the session, so it shows the state after each answer.
    const RunState& state = run->core().state;

    EXPECT_EQ(pick(*run, 0), AnswerError::NONE);
    EXPECT_EQ(state.money, 950);
    EXPECT_EQ(state.deck.size(), 3u);
    EXPECT_EQ(pick(*run, 0), AnswerError::NOT_ALLOWED); // sold

    // Costs 30 and is allowed once in this shop.
    EXPECT_EQ(pick(*run, 0, Act::REROLL), AnswerError::NONE);
    EXPECT_FALSE(run->core().shop.can_reroll());

    // The box held the last relic but one; its owner gets another.
    EXPECT_EQ(pick(*run, place_of(*run, ShopKind::BOX)), AnswerError::NONE);
    ASSERT_TRUE(run->now().as<RelicOrMoney>());
    // The box is paid with 100 when opened, and its relic brings 40 if sold instead of kept.
    EXPECT_EQ(pick(*run, 0, Act::SELL), AnswerError::NONE);
    EXPECT_EQ(state.money, 950 - 30 - 100 + 40);

    // A mark is paid for only when a card is chosen, so turning back costs nothing. The 80 go with
    // the second try, from 860 to 780.
    EXPECT_EQ(pick(*run, place_of(*run, ShopKind::MARK)), AnswerError::NONE);
    EXPECT_EQ(run->answer({}), AnswerError::NONE); // thinks better of it
    EXPECT_EQ(state.money, 860);
    pick(*run, place_of(*run, ShopKind::MARK));
    EXPECT_EQ(pick(*run, 1), AnswerError::NONE);
    EXPECT_EQ(state.deck[1].abilities, RunState::Texts{"sharp"});
    EXPECT_EQ(state.money, 780);

    pick(*run, place_of(*run, ShopKind::BOUNTY));
    EXPECT_EQ(pick(*run, 1), AnswerError::NOT_ALLOWED); // silver
    // Gives the bronze ant away for a relic. No money moves here, so the sale below raises 780 by
    // 200 to 980.
    EXPECT_EQ(pick(*run, 0), AnswerError::NONE);
    EXPECT_EQ(state.deck.size(), 2u);
    EXPECT_EQ(pick(*run, 0, Act::TAKE), AnswerError::NONE);
    EXPECT_EQ(state.relic_ids.size(), 2u);

    pick(*run, place_of(*run, ShopKind::SALE));
    EXPECT_EQ(pick(*run, 0), AnswerError::NOT_ALLOWED); // the hat came with the hero
    EXPECT_EQ(pick(*run, 1), AnswerError::NONE);
    EXPECT_EQ(state.relic_ids, RunState::Texts{"hat"});
    EXPECT_EQ(state.money, 980);
    run->answer({});
    EXPECT_TRUE(run->over());
}

TEST(Shop, ABoxNeverHoldsWhatThePlayerHas)
{
    const auto data = small_shop();
    RunCore core;
    core.data = data;
    core.state = RunState::create(data->battle->cards, "hero", {});
    const ShopLogic logic(core);
    // Many seeds, since a single roll could miss the forbidden relic by luck.
    for (int seed = 1; seed < 20; ++seed) {
        ShopStock stock = logic.roll_stock("curio", seed);
        const auto box =
            std::find_if(stock.items.begin(), stock.items.end(),
                         [](const ShopItem& item) { return item.kind == ShopKind::BOX; });
        ASSERT_NE(box, stock.items.end());
        // Acts out a purchase: the relic belongs to the player and the box is sold, which is the
        // state that refresh_box() has to fill again.
        core.state.relic_ids = {"hat", box->id};
        box->sold = true;
        logic.refresh_box(stock, *box);
        EXPECT_NE(box->id, core.state.relic_ids[1]);
        // Back to the hat alone, so the next seed rolls as for a new customer. The refilled box
        // must not hold a relic that still lies on the shelf either.
        core.state.relic_ids = {"hat"};
        for (const std::string& id : ShopLogic::unsold_relics(stock))
            EXPECT_NE(box->id, id);
    }
}
