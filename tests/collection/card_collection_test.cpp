/*
 * Checks how cards are printed for money, put into decks and sold again. The shop holds the prices
 * and rules, while the profile holds the money, cards and decks that its calls read and change.
 * Each test builds its own small world, so nothing carries over between them, but steps within a
 * test build on each other.
 */
#include "collection/card_collection.h"

#include "battle/small_data.h"
#include "log_capture.h"

#include <gtest/gtest.h>

using namespace collection;

namespace {

// The cards differ in what decides whether class 1 may hold them: its own class, no class, another
// class, a rarity that is kept out, and a token.
struct Island {
    std::shared_ptr<const battle::BattleData> data = small_data(R"({"cards": [
        {"id": "ant", "type": 1, "hp": 1, "class": 1}, {"id": "bee", "type": 1, "hp": 1, "rarity": "silver"},
        {"id": "cat", "type": 1, "hp": 1, "rarity": "gold", "class": 1}, {"id": "elk", "type": 1, "hp": 1, "class": 2},
        {"id": "end", "type": 1, "hp": 1, "rarity": "balance_breaker"}, {"id": "egg", "type": 1, "hp": 1, "token": true}]})");
    CardCollection shop = CardCollection::read(Json::parse(R"({
        "printer": {"price": 30, "max_count": 4, "premium_rates": {"silver": 100}},
        "custom": {"max_cost": 5, "penalties": [{"cost": 5, "stat_bonus": {"max_hp": -5, "initial_draw": -1}},
                                                {"cost": 3, "stat_bonus": {"max_hp": -2}}]}})"));
    PlayerProfile profile{std::make_shared<charm::CharmDefs>(), ""};
};

} // namespace

TEST(CardCollection, PrintsWhatTheClassMayHoldForItsPrice)
{
    Island island;
    const CardPool pool = island.shop.printer_pool(island.data->cards, 1);
    const auto rates = island.shop.printer_rates(pool); // nothing legendary is there
    // Without a legendary card its weight drops out of the total, and bronze has 74 of the
    // remaining 99, as a percentage.
    EXPECT_DOUBLE_EQ(rates[size_t(Rarity::BRONZE)], 7400.0 / 99);
    EXPECT_DOUBLE_EQ(rates[size_t(Rarity::LEGEND)], 0);

    Random random(1);
    struct Case {
        int money, count, printed;
    };
    // An order is filled whole or not at all: 59 is enough for one card but prints none of two.
    // Five are over the limit of 4, however much money there is.
    for (const Case& c : {Case{60, 2, 2}, {59, 2, 0}, {999, 5, 0}, {999, 0, 0}}) {
        island.profile.shop_money = c.money;
        const int before = island.profile.total_cards() + island.profile.total_premium();
        const auto printed = island.shop.print_cards(island.profile, pool, c.count, random);
        EXPECT_EQ(int(printed.size()), c.printed);
        EXPECT_EQ(island.profile.shop_money, c.money - 30 * c.printed);
        // Premium copies are counted apart from plain ones, so only both totals together show what
        // was added.
        EXPECT_EQ(island.profile.total_cards() + island.profile.total_premium(),
                  before + c.printed);
        for (const CardCollection::Printed& card : printed)
            EXPECT_EQ(card.premium, card.id == "bee");
    }
}

TEST(CardCollection, AddedCardsAreOwnedFitAndCostTheHero)
{
    Island island;
    for (const char* id : {"ant", "ant", "bee", "cat", "elk", "end"})
        island.profile.add_card(id);
    struct Case {
        Texts deck;
        const char* card;
        int cap;
        const char* reason;
    };
    // The class is checked before ownership, as the unowned "egg" shows. A cap of -1 leaves the
    // shop's own limit of 5 in force. "bee" and "cat" reach it exactly and are allowed, and "ant"
    // would make it 6.
    const Case cases[] = {
        {{}, "gone", -1, "知らないカードです"},
        {{}, "elk", -1, "このキャラのデッキには入れられません"},
        {{}, "end", -1, "このキャラのデッキには入れられません"},
        {{}, "egg", -1, "このキャラのデッキには入れられません"},
        {{"bee"}, "bee", -1, "持っている枚数をすべて入れています"},
        {{"bee", "cat"}, "ant", -1, "コストが上限を超えます(6 / 5)"},
        {{"bee"}, "cat", -1, ""},
        {{"bee"}, "cat", 3, "コストが上限を超えます(5 / 3)"},
        {{"ant"}, "ant", 9, ""},
    };
    for (const Case& c : cases)
        EXPECT_EQ(island.shop.add_block_reason(island.profile, island.data->cards, 1, c.deck,
                                               c.card, c.cap),
                  c.reason)
            << c.card;

    EXPECT_FALSE(island.shop.penalty_relic(2));
    // Only the highest step reached counts, and steps do not add up: 9 costs 5 HP and not 7, while
    // 2 is below the first step.
    EXPECT_EQ(island.shop.penalty_text(4), "最大体力-2");
    EXPECT_EQ(island.shop.penalty_text(9), "最大体力-5 / 初期手札-1");
}

TEST(CardCollection, SellsOnlyWhatNoDeckNeeds)
{
    Island island;
    island.profile.add_card("ant", 3);
    island.profile.add_card("cat");
    island.profile.set_custom_cards("hero", "first", {"ant", "ant"});
    island.profile.set_custom_cards("hero", "second", {"ant"});
    const auto sale =
        island.shop.sell(island.profile, island.data->cards, {{"ant", 3}, {"cat", 1}, {"bee", 1}});
    // A card can be in several decks at once, so the largest need counts, not the sum: 2 of the 3
    // ants stay and one is sold. The only "cat" goes too, and the unowned "bee" is passed over.
    EXPECT_EQ(sale.count, 2);
    EXPECT_EQ(sale.money, 25 + 150);
    EXPECT_EQ(island.profile.shop_money, 175);
    EXPECT_EQ(island.profile.card_count("ant"), 2);
    constexpr int MOST = 2147483647;
    // The last "cat" was sold above, so this count just fits an int. At 150 each the proceeds
    // would not, and they stop at the largest int.
    island.profile.add_card("cat", MOST);
    EXPECT_EQ(island.shop.sell(island.profile, island.data->cards, {{"cat", MOST}}).money, MOST);
}

TEST(CardCollection, TellsWhatItsFileLacks)
{
    LogCapture log;
    CardCollection::read(Json::parse(R"({
        "printer": {"rarity_weights": {"bronze": 0}},
        "sell_values": {"bronze": 5, "silver": 5, "gold": 5},
        "custom": {"rarity_cost": {"silver": 2, "gold": 3, "legend": 5}}})"));
    // One line for each section: bronze has no weight, legend no selling value and bronze no cost.
    // A file without these sections is accepted silently.
    EXPECT_EQ(log.lines.size(), 3u);
    log.lines.clear();
    CardCollection::read({});
    EXPECT_TRUE(log.lines.empty());
}
