/*
 * Checks how marks are rolled for found cards and for packs, which deck cards can take a mark, and
 * the rates shown for them. Each test builds its own data from the same list of marks through
 * data_with(), varying just the pack_card settings. Besides the result, many cases check how many
 * random numbers were used, because a roll that draws more or fewer would change everything drawn
 * after it from the same generator.
 */
#include "battle/data/mark_rolls.h"
#include "battle/small_data.h"

#include <gtest/gtest.h>

using namespace battle;

namespace {

// "b1" and "s1" share a group, so one card can't get both from a roll. "never" has a card_weight
// of 0, which shuts it out of card rolls but not out of packs; "rust" is the reverse, with a
// pack_weight of 0.
constexpr const char* MARKS = R"([
    {"id": "b1", "group": "b1", "applies": ["monster"]},
    {"id": "b2", "group": "b2", "applies": ["monster"]},
    {"id": "never", "group": "n", "applies": ["monster"], "rarity": "gold", "card_weight": 0},
    {"id": "s1", "group": "b1", "applies": ["monster"], "rarity": "silver"},
    {"id": "lost", "group": "l", "applies": ["monster"], "rarity": "balance_breaker"},
    {"id": "spell", "group": "x", "applies": ["spell"], "rarity": "legend"},
    {"id": "rust", "group": "r", "applies": ["monster"], "curse": true, "pack_weight": 0}])";

std::shared_ptr<const BattleData> data_with(const char* pack_card)
{
    Json files =
        Json::parse(R"({"cards": [{"id": "monster", "hp": 1}, {"id": "spell", "type": 2}]})");
    files["abilities"] = {{"abilities", Json::parse(MARKS)}, {"pack_card", Json::parse(pack_card)}};
    return BattleData::from_json(files);
}

// Steps its own copy of the generator until the states match and counts the steps. The second
// generator must have been reached from the first by calls of next(), otherwise the loop doesn't
// end in any useful time.
int draws_between(Random before, const Random& after)
{
    int draws = 0;
    for (; before.state() != after.state(); before.next())
        ++draws;
    return draws;
}

} // namespace

TEST(MarkRolls, ARarityWithoutMarksGivesTheNextLowerOne)
{
    const auto data = data_with("{}");
    std::vector<MarkId> all;
    for (const MarkDef& def : data->marks.all_defs())
        all.push_back(def.mark);
    struct Case {
        RarityWeights weights;
        Rarity drawn;
        int draws;
    };
    // Zero weights still cost a draw for the rarity, two in all, whereas an empty list goes
    // straight to bronze with one.
    const Case cases[] = {
        {{{Rarity::GOLD, 1.0}}, Rarity::SILVER, 2}, // the gold one never comes this way
        {{{Rarity::GOLD, 0.0}, {Rarity::LEGEND, 0.0}},
         Rarity::LEGEND,
         2}, // no weight at all: the last
        {{}, Rarity::BRONZE, 1},
    };
    for (const Case& c : cases) {
        Random random(3);
        const Random before = random;
        const MarkId mark = MarkRolls(*data, random).roll_by_rarity(all, c.weights);
        EXPECT_EQ(data->marks.get_def(mark).rarity, c.drawn);
        EXPECT_EQ(draws_between(before, random), c.draws);
    }
    // The sole candidate has a card_weight of 0, so there is nothing to choose from and the
    // generator isn't touched.
    Random random(3);
    EXPECT_EQ(MarkRolls(*data, random).roll_by_rarity({data->marks.find("never")}, {}),
              MarkId::NONE);
    EXPECT_EQ(random.state(), Random(3).state());
}

TEST(MarkRolls, FoundCardsBringMoreOnLaterFloors)
{
    struct Case {
        const char* pack_card;
        const char* card;
        int floor, luck;
        int marks;
        int draws;
    };
    // The draws are one for the chance and one for each mark given. With one step for the second
    // floor and one for the luck, 90 + 5 + 5 reaches 100. A floor past the end of
    // guaranteed_by_floor uses its last entry, so floor 5 gets 1. A spell gets no mark and costs
    // no draw, even at a chance of 100.
    const Case cases[] = {
        {R"({})", "monster", 1, 0, 0, 1}, // the chance is drawn even when it is none
        {R"({"chance": 100})", "spell", 1, 0, 0, 0},
        {R"({"chance": 100})", "monster", 1, 0, 1, 2},
        {R"({"chance": 90, "chance_floor_step": 5, "chance_luck_step": 5})", "monster", 2, 1, 1, 2},
        {R"({"guaranteed_by_floor": [0, 1]})", "monster", 5, 0, 1, 2},
        {R"({"guaranteed_by_floor": [9], "chance": 100})", "monster", 1, 0, 2,
         3}, // both groups are taken
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.pack_card);
        const auto data = data_with(c.pack_card);
        Random random(11);
        const Random before = random;
        const MarkList marks =
            MarkRolls(*data, random)
                .roll_pack_card_marks(data->cards.get_card(c.card), c.floor, c.luck);
        EXPECT_EQ(marks.size(), c.marks);
        EXPECT_EQ(draws_between(before, random), c.draws);
    }
}

TEST(MarkRolls, SkillPacksOfferWhatTheDeckCanTake)
{
    const auto data = data_with(R"({"chance": 50, "rarity_weights": {"bronze": 3, "legend": 1}})");
    const AbilityDefs& marks = data->marks;
    const CardDef* const monster = data->cards.get_card("monster");
    // The first card already has a mark of group b2, the second entry has no card, and the third
    // is bare. Targets are indices into this list, so the empty entry is skipped but still counts
    // as position 1.
    const std::vector<MarkedCard> deck = {
        {monster, {marks.usual(marks.find("b2"))}}, {nullptr, {}}, {monster, {}}};
    EXPECT_EQ(deck_targets(marks, deck, marks.find("b2")), std::vector<int>{2});
    EXPECT_EQ(deck_targets(marks, deck, marks.find("b1")), (std::vector<int>{0, 2}));

    RelicDef relic;
    relic.on_acquire = {"grant_ability", marks.find("b1"), KindMask(bit(CardKind::SPELL))};
    EXPECT_TRUE(acquire_targets(marks, relic, deck).empty());
    // A mask of 0 means no limit by kind, not "no card fits".
    relic.on_acquire.card_kinds = 0;
    EXPECT_EQ(acquire_targets(marks, relic, deck), (std::vector<int>{0, 2}));

    Random random(5);
    // Nine are asked for, but a pack holds one mark at most from each group, so the groups set the
    // limit.
    const std::vector<MarkId> offered = MarkRolls(*data, random).roll_pack(deck, 9);
    // One each of the groups of b1, b2 and the gold one; no curse, nothing that only events give,
    // nothing for spells.
    EXPECT_EQ(offered.size(), 3u);
    EXPECT_TRUE(MarkRolls(*data, random).roll_pack(deck, 0).empty());

    // A rate is a percentage: the chance of 50, times the bronze share 3 / (3 + 1), split between
    // b1 and b2, makes 18.75 each.
    const auto rates = pack_card_rates(marks, monster);
    ASSERT_EQ(rates.size(), 2u); // the legend share moves nowhere
    EXPECT_DOUBLE_EQ(rates[0].second, 50.0 * 0.75 / 2);
}
