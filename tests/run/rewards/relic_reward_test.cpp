/*
 * Rolls relics, treasure chests, marks and strong rewards from small data and checks who may get
 * what. RelicReward draws from the relics the run does not own, TreasureChest fills a chest of one
 * kind, and MarkSlot draws a mark that a card in the deck can take. StrongReward mixes marks and
 * relics, and is handed a RelicReward for the latter. One random is passed through the calls, so
 * the order of the calls decides the results.
 */
#include "run/rewards/relic_reward.h"

#include "battle/small_data.h"
#include "run/rewards/mark_slot.h"
#include "run/rewards/treasure_chest.h"

#include <gtest/gtest.h>
#include <set>

using namespace run;
using battle::Rarity;

namespace {

// The hero is of class 1, so c3 and r2 are out of reach. Among the abilities, rust is a curse, ink
// is for spells only, and a and b share a group.
constexpr const char* DATA = R"({
    "characters": [{"id": "hero", "class": 1}],
    "cards": [
        {"id": "c1", "type": 1, "hp": 1, "rarity": "legend"},
        {"id": "c2", "type": 1, "hp": 1, "rarity": "balance_breaker", "class": 1},
        {"id": "c3", "type": 1, "hp": 1, "rarity": "legend", "class": 2}],
    "abilities": {"abilities": [
        {"id": "a", "group": "a", "applies": ["monster"], "value": 1},
        {"id": "b", "group": "a", "applies": ["monster"], "value": 1, "rarity": "gold"},
        {"id": "rust", "group": "r", "applies": ["monster"], "value": 1, "curse": true},
        {"id": "ink", "group": "i", "applies": ["spell"], "value": 1, "rarity": "legend"}]},
    "relics": [
        {"id": "r1"}, {"id": "r2", "class": 2}, {"id": "r3", "event_only": true},
        {"id": "r4", "rarity": "legend"}, {"id": "r5", "rarity": "legend"},
        {"id": "r6", "rarity": "balance_breaker"}]})";

constexpr const char* REWARDS = R"({
    "modes": {"choose": {"count": 3}, "deep": {"bias": 0.5}},
    "ranks": {"C": {"relic_chance": 40, "bias": 1}, "S": {"relic_chance": 300}},
    "tiers": {"normal": {"bronze": 1, "legend": 1}, "boss": {"legend": 1}}})";

PackConfig read_packs(const char* file)
{
    return PackConfig::read(Json::parse(file), battle::CardTags());
}

} // namespace

TEST(RelicReward, OffersWhatNobodyOwns)
{
    const auto data = small_data(DATA);
    const RewardConfig config = RewardConfig::read(Json::parse(REWARDS));
    const RelicReward rewards(*data, config);
    const struct {
        const char* tier;
        RelicReward::Ids owned;
        int count;
        std::set<std::string> relics;
    } cases[] = {
        {"normal", {}, 0, {"r1", "r4", "r5"}}, // not the other class's, not that of events
        {"boss", {}, 0, {"r4", "r5"}},         {"boss", {"r4", "r5"}, 0, {}},
        {"normal", {"r4"}, 9, {"r1", "r5"}},   {"swamp", {}, 0, {}},
    };
    for (const auto& c : cases) {
        base::Random random(3);
        const auto relics =
            rewards.roll({.tier = c.tier, .count = c.count, .class_id = 1}, c.owned, random);
        EXPECT_EQ(std::set<std::string>(relics.begin(), relics.end()), c.relics) << c.tier;
    }
    EXPECT_EQ(config.ranks.of("B").relic_chance, 40); // as for the lowest rank
    // 300 is cut down to 100%.
    EXPECT_EQ(config.ranks.of("S").relic_chance, 100);
    // The biases of mode and rank add up, 0.5 + 1 = 1.5, and count once for each step above
    // bronze. Legend is three steps up: 1 + 4.5 = 5.5.
    EXPECT_EQ(config.rarity_weights("normal", "deep", "C")[size_t(Rarity::LEGEND)], 1 + 1.5 * 3);
    EXPECT_EQ(config.rarity_weights("normal", "choose", "B")[3], 1); // no bias of its own
}

TEST(TreasureChest, OneHoldsTheFinest)
{
    const auto data = small_data(DATA);
    RunState run = RunState::create(data->cards, "hero", {});
    const RewardConfig config = RewardConfig::read(Json::parse(R"({"chest": {"count": 4}})"));
    const TreasureChest chests(*data, config, run);
    using Kind = TreasureChest::Kind;
    base::Random random(1);
    const auto ids = [&](Kind kind) {
        std::multiset<std::string> found;
        for (const TreasureChest::Item& item : chests.build(kind, random))
            found.insert(item.id);
        return found;
    };
    // The chest asks for 4, but relics do not repeat and r1 is too common for it, so three are all
    // there is.
    EXPECT_EQ(ids(Kind::RELIC),
              (std::multiset<std::string>{"r4", "r5", "r6"})); // there are no more
    // One place is for the balance breaker c2. The others are legends, and as cards may repeat, c1
    // fills all three.
    EXPECT_EQ(ids(Kind::CARD), (std::multiset<std::string>{"c1", "c1", "c1", "c2"}));
    // chests was built before this change and must see it. r4 and r5 are still free, but without
    // the finest one no relic chest is offered.
    run.relic_ids = {"r6"};
    EXPECT_EQ(chests.available_kinds(), std::vector<Kind>{Kind::CARD});
    // A chest has at least 2 items, whatever the file says.
    EXPECT_EQ(RewardConfig::read(Json::parse(R"({"chest": {"count": 1}})")).chests.count, 2);
}

TEST(RelicReward, ASeedGivesTheSamePrizesForEver)
{
    const auto data = small_data(DATA);
    const RewardConfig rewards = RewardConfig::read(Json::parse(REWARDS));
    const PackConfig packs = read_packs(R"({
        "mark_slot": {"rarity_weights": {"bronze": 1, "gold": 1}},
        "strong_reward": {"count": 3, "tiers": ["boss"], "ability_rarity_weights": {"boss": {"gold": 1}}}})");
    const RunState run = RunState::create(data->cards, "hero", {});
    const StrongReward::Deck deck{{data->cards.get_card("c1"), {}}};
    const RelicReward relics(*data, rewards);
    base::Random random(11);
    std::string drawn;
    for (const std::string& id : relics.roll({.tier = "normal", .class_id = 1}, {}, random))
        drawn += id + " ";
    for (const TreasureChest::Kind kind : TreasureChest::KINDS)
        for (const auto& item : TreasureChest(*data, rewards, run).build(kind, random))
            drawn += item.id + " ";
    for (int i = 0; i < 6; ++i)
        drawn += data->marks.get_def(MarkSlot(*data, packs).roll(deck, 0, random)).id;
    for (const Prize& prize :
         StrongReward(*data, packs).roll(relics, {.tier = "boss"}, {}, deck, random))
        drawn += " " + prize.id;
    // In order: three relics, the relic chest, the card chest, six marks written without spaces,
    // and the strong reward. A draw added or moved in an early part changes the parts after it,
    // too.
    EXPECT_EQ(drawn, "r4 r1 r5 r6 r5 r4 c1 c2 c1 baabaa r5 b r4");
}

TEST(MarkSlot, LandsOnWhatTheDeckCanTake)
{
    const auto data = small_data(DATA);
    const battle::AbilityDefs& marks = data->marks;
    const StrongReward::Deck deck{{data->cards.get_card("c1"), {}}};
    const PackConfig config = read_packs(R"({
        "mark_slot": {"rarity_weights": {"legend": 1}, "luck_bias": {"legend": 0.5}, "reroll_price": -5},
        "strong_reward": {"count": 4, "relic_share": 0, "tiers": ["boss"]}})");
    const MarkSlot slot(*data, config);
    base::Random random(1);
    // The only legend mark is ink, which needs a spell, and c1 is a monster. The search goes down
    // to gold and finds b.
    EXPECT_EQ(slot.roll(deck, 0, random),
              marks.find("b")); // no legend for monsters: the next lower
    EXPECT_EQ(slot.roll({}, 0, random), battle::MarkId::NONE);
    // a and b are left: ink does not fit the deck and rust is a curse.
    EXPECT_EQ(slot.pool(deck).size(), 2u);
    // Luck 2 at 0.5 each adds 1 to the weight of 1.
    EXPECT_EQ(slot.rarity_weights(2)[0].second, 2);
    EXPECT_EQ(config.mark_slot.reroll_price, 0);
    EXPECT_TRUE(slot.roll_due(true, random));

    // Without a mark_slot in the config nothing is due, even when promised, and no draw is spent.
    const PackConfig nothing;
    const uint64_t before = random.state();
    EXPECT_FALSE(MarkSlot(*data, nothing).roll_due(true, random));
    EXPECT_EQ(random.state(), before);

    const StrongReward strong(*data, config);
    const RewardConfig rewards = RewardConfig::read(Json::parse(REWARDS));
    EXPECT_TRUE(strong.is_due("boss"));
    // Two marks of one group never come together, and then a relic helps out.
    const auto prizes =
        strong.roll(RelicReward(*data, rewards), {.tier = "boss", .class_id = 1}, {}, deck, random);
    // Four are asked for and the share of relics is 0. One mark uses up the group of a and b, and
    // the boss tier has just r4 and r5 to help out: 1 + 2 = 3.
    ASSERT_EQ(prizes.size(), 3u);
    EXPECT_EQ(prizes[0].kind, PrizeKind::MARK);
    EXPECT_EQ(prizes[1].kind, PrizeKind::RELIC);
}
