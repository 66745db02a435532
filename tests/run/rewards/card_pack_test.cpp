/*
 * Opens card packs and rolls the rewards and offers that hand them out, with a fixed seed and a
 * small file of packs. Packs ties it together: cards() and PACKS give a PackConfig, CardPack turns
 * that into pack infos and a pool for class 1, and PackOpening draws from the pool. The draws of a
 * test share one random, so their order and number matter, and some tests count them.
 */
#include "run/rewards/pack_opening.h"

#include "battle/small_data.h"

#include "run/rewards/pack_texts.h"

#include <gtest/gtest.h>
#include <set>

using namespace run;
using battle::Rarity;

namespace {

/// Cards of class 1 and of none, two a rarity each; the second ones are tools.
std::shared_ptr<const battle::BattleData> cards()
{
    Json list = Json::array();
    for (const int class_id : {0, 1, 2})
        for (const std::string rarity : {"bronze", "silver", "gold", "legend"})
            for (const int n : {1, 2}) {
                // The id tells rarity, class and number: gold12 is the second gold card of class
                // 1, and so a tool.
                Json card{{"id", rarity + std::to_string(class_id) + std::to_string(n)},
                          {"type", 1},
                          {"hp", 1},
                          {"cost", 1},
                          {"class", class_id},
                          {"rarity", rarity}};
                if (n == 2)
                    card["tags"] = {"tool"};
                list.push_back(card);
            }
    list.push_back({{"id", "wisp"}, {"type", 1}, {"hp", 1}, {"token", true}});
    Json files;
    files["cards"] = list;
    return battle::BattleData::from_json(files);
}

// The table "low" holds bronze alone and "high" gold alone. Other rarities come by a bonus, a
// promise or a search for cards not yet drawn, which makes the results below easy to trace.
constexpr const char* PACKS = R"({
    "packs": {
        "plain": {"slots": ["low", "low", "high"], "variants": ["big"]},
        "own": {"slots": ["low", "low"], "focus": {"group": "own"}, "rarity": "silver"},
        "tools": {"slots": ["low", "low", "low", "low"], "focus": {"tags": ["tool"]}, "rarity": "silver"},
        "classy": {"slots": ["low"], "name": "a", "by_class": {"1": {"name": "b", "slots": ["high", "high"]}}},
        "relic": {"type": "relic", "count": 1}},
    "variants": {"types": {"big": {"label": "大", "weight": 1, "pick": 2, "_note": 1}}, "base_weight": 3},
    "tables": {"low": {"bronze": 1}, "high": {"gold": 1}},
    "all_card_chance": 0,
    "omen": {"gold": {"rainbow": 5, "gold": 20}},
    "reward": {"packs": {"plain": 1}, "pack_count": {"C": {"1": 1, "2": 0}}, "card_count": {"C": {"3": 1}},
               "relic_pack": {"chance": {"C": 0}}, "legend_bonus": {"per_floor": 0.5, "per_luck": 0.2}},
    "offer": {"count": 3, "pack_rarity_weights": {"C": {"bronze": 1}}, "relic_pack": "relic",
              "rank_rules": {"S": {"theme_only": true}}}})";

// The order of the members matters: config, packs, pool and opening are built from members above
// them, and C++ builds members in the order they are declared.
struct Packs {
    std::shared_ptr<const battle::BattleData> data = cards();
    Json file = Json::parse(PACKS);
    PackConfig config = PackConfig::read(file, data->tags);
    CardPack packs{*data, config, 1};
    CardPool pool = packs.build_pool();
    base::Random random{7};
    PackOpening opening{*data, config, random};

    // Steps a second generator from the saved state until it meets the present one. The saved
    // state has to be an earlier one, or the loop runs on far past the draws made.
    int draws(uint64_t from) const
    {
        base::Random before;
        before.set_state(from);
        int count = 0;
        for (; before.state() != random.state(); before.next())
            ++count;
        return count;
    }
    PackOpening::Cards cards_of(const char* pack, const PackOpening::Wish& wish)
    {
        return opening.open_pack(packs.pack_info(pack), pool, wish);
    }
    std::string open(const char* pack, const PackOpening::Wish& wish = {})
    {
        std::string ids;
        for (const battle::CardDef* card : cards_of(pack, wish))
            ids += (ids.empty() ? "" : " ") + card->id;
        return ids;
    }
};

} // namespace

TEST(CardPack, VersionsAndClassesChangeAPack)
{
    const Packs test;
    // A "+" joins a pack and its version. The version brings pick and label, while slots and art
    // stay those of plain.
    const PackInfo big = test.packs.pack_info("plain+big");
    EXPECT_EQ(big.pick, 2);
    EXPECT_EQ(big.slots.size(), 3u);
    EXPECT_EQ(big.variant_label, "大");
    EXPECT_EQ(big.art, "plain.png");
    EXPECT_EQ(test.packs.pack_info("classy").slots.size(), 2u);
    // by_class names class 1 only, so class 2 keeps the pack's own name.
    EXPECT_EQ(CardPack(*test.data, test.config, 2).pack_info("classy").name, "a");
}

TEST(CardPack, ACardComesTwiceOnlyWhenThereIsNoOther)
{
    Packs test;
    const uint64_t before = test.random.state();
    std::set<std::string> seen;
    // Eight is all that class 1 has: two cards in each of four rarities.
    for (const battle::CardDef* card : test.cards_of("own", {.count = 8})) {
        EXPECT_EQ(card->class_id, 1);
        seen.insert(card->id);
    }
    EXPECT_EQ(seen.size(), 8u);               // bronze first, then whatever is left of the class
    // Two draws a card make 16. Bronze can serve two cards, so the other six each cost one draw
    // more, 22 in all.
    EXPECT_EQ(test.draws(before), 8 * 2 + 6); // each search past bronze draws a repeat, too
    // Nine from eight cards: one is repeated rather than the pack coming up short.
    EXPECT_EQ(test.cards_of("own", {.count = 9}).size(), 9u);
}

TEST(CardPack, ASeedGivesTheSameCardsForEver)
{
    Packs test;
    // plain has to be opened first, as both packs draw from the same random. In the second, gold12
    // can come only from a search, since its table with the bonus holds just bronze and legend.
    const std::string plain = test.open("plain");
    const std::string tools = test.open("tools", {.legend_bonus = .5});
    EXPECT_EQ(plain + " | " + tools,
              "bronze12 bronze11 gold12 | legend02 legend12 bronze02 gold12");
}

TEST(CardPack, ThemesLookThroughAllRarities)
{
    Packs test;
    // The pool has just eight tools, one of class 0 and one of class 1 in each rarity. When the
    // bronze ones run out, the theme must hold and the rarity give way.
    for (const battle::CardDef* card : test.cards_of("tools", {.count = 8}))
        EXPECT_TRUE(card->id.ends_with("2")) << card->id;
}

TEST(CardPack, APromisedLegendTakesAPlace)
{
    Packs test;
    const auto legends = [&](double bonus) {
        int count = 0;
        for (const battle::CardDef* card :
             test.cards_of("plain", {.least = Rarity::LEGEND, .legend_bonus = bonus}))
            count += card->rarity == Rarity::LEGEND;
        return count;
    };
    // The slots give two bronze cards and a gold one, so a single place is raised to legend. With
    // a bonus of 1 both low slots are legends already; the promise is kept and the gold slot stays
    // as it is.
    EXPECT_EQ(legends(0), 1);
    EXPECT_EQ(legends(1), 2); // all the weight of bronze has gone to legend
}

TEST(CardPack, LuckMovesWeightFromBronzeToLegend)
{
    const battle::RarityWeights table{{Rarity::BRONZE, 60}, {Rarity::GOLD, 9}, {Rarity::LEGEND, 1}};
    struct Case {
        double bonus, bronze, legend;
    };
    // No more moves than is there: 100 takes just the 60 of bronze, and -5 gives back just the 1
    // of legend. The sum stays the same.
    for (const Case& c : {Case{2, 58, 3}, {100, 0, 61}, {-5, 61, 0}, {0, 60, 1}}) {
        const auto moved = with_legend_bonus(table, c.bonus);
        EXPECT_EQ(moved[0].second, c.bronze);
        EXPECT_EQ(moved[2].second, c.legend);
    }
    // Floor 3 is two past the first: 2 * 0.5 + 5 * 0.2 = 2.
    EXPECT_DOUBLE_EQ(Packs().config.reward.legend_bonus(3, 5), 2);
}

TEST(CardPack, RewardRowsAndTheirDraws)
{
    Packs test;
    const uint64_t before = test.random.state();
    // "S" has no entry, so the numbers of "C" hold. Each roll here has one possible result and
    // still takes its draw, so a promise does not shift the draws that follow.
    const auto row = test.packs.roll_reward("S", 0, test.random, true);
    EXPECT_EQ(row, (std::vector<RewardEntry>{{"plain", 3}, {"relic", 0}}));
    EXPECT_EQ(test.draws(before),
              4); // packs, cards, the kind, and the relic pack although promised
}

TEST(CardPack, OmensTellOfGoldAndBetter)
{
    Packs test;
    const uint64_t before = test.random.state();
    // Silver has no omen, and then no draw may be spent either.
    EXPECT_EQ(test.opening.roll_omen({Rarity::SILVER}), PackOmen::NONE);
    EXPECT_EQ(test.random.state(), before);
    int rainbow = 0, gold = 0;
    for (int i = 0; i < 2000; ++i) {
        const PackOmen omen = test.opening.roll_omen({Rarity::GOLD, Rarity::BRONZE});
        rainbow += omen == PackOmen::RAINBOW;
        gold += omen == PackOmen::GOLD;
    }
    // The best card counts, here gold: 5% of 2000 is 100 and 20% is 400. The margins are about
    // four standard deviations wide.
    EXPECT_NEAR(rainbow, 100, 40);
    EXPECT_NEAR(gold, 400, 80);
}

TEST(CardPack, OffersHoldEachPackOnce)
{
    Packs test;
    const auto offer = [&](const char* rank, bool relic) {
        const CardPack::OfferContext context{.can_relic = relic, .guaranteed_relic = relic};
        return test.packs.roll_offer(rank, test.random, &test.pool, context);
    };
    for (int i = 0; i < 20; ++i) {
        auto row = offer("C", true);
        EXPECT_EQ(row.size(), 3u);
        EXPECT_EQ(std::count(row.begin(), row.end(), "relic"), 1);
        row = offer("S", false);
        std::sort(row.begin(), row.end());
        // Only packs with a focus are themes, so this row is shorter than the 3 asked for. It is
        // sorted because its order is random.
        EXPECT_EQ(row, (CardPack::Ids{"own", "tools"})); // no other themes are there
    }
}

TEST(CardPack, DescribesItself)
{
    const Packs test;
    EXPECT_EQ(rate_text({{Rarity::BRONZE, 2}, {Rarity::SILVER, 1}}), "ブロンズ66.7% シルバー33.3%");
    EXPECT_EQ(info_lines(test.packs.pack_info("plain"), test.data->tags),
              (CardPack::Ids{"3枚入り", "封入率(2枚): ブロンズ100%",
                             "封入率(1枚)【ゴールド以上確定】: ゴールド100%"}));
    // With the size hidden, the lines give no numbers of cards either. The bonus moves a quarter
    // from bronze to legend, and the gold slot has no bronze to take from.
    EXPECT_EQ(info_lines(test.packs.pack_info("plain"), test.data->tags, true, .25),
              (CardPack::Ids{"？枚入り(開けるまで分からない)", "封入率: ブロンズ75% レジェンド25%",
                             "封入率(ほかのカード)【ゴールド以上確定】: ゴールド100%"}));
}

TEST(CardPack, TellsWhatIsWrongInItsFile)
{
    const Packs test;
    EXPECT_EQ(CardPack::validate(*test.data, test.file), "");
    const struct {
        const char* patch;
        const char* fault;
    } cases[] = {
        {R"({"reward": null})", "reward がありません"},
        {R"({"packs": {"plain": {"slots": ["none"]}}})", "パック plain: 抽選表 none がありません"},
        {R"({"packs": {"plain": {"pick": 9}}})", "パック plain: pick は 0〜枚数 にしてください"},
        {R"({"tables": {"low": {"tin": 1}}})", "抽選表 low: 不明なレアリティ tin"},
        {R"({"omen": {"gold": {"rainbow": 90}}})", "omen.gold: 確率の合計が100%を超えています"},
        {R"({"offer": {"skill_pack": "plain"}})",
         "offer.skill_pack: type が skill のパック plain がありません"},
    };
    for (const auto& c : cases) {
        // A fresh copy each time, so that a case has one fault only. In a merge patch null removes
        // the key, and the 90 for rainbow joins the 20 for gold already there, 110% in all.
        Json config = test.file;
        config.merge_patch(Json::parse(c.patch));
        EXPECT_EQ(CardPack::validate(*test.data, config), c.fault);
    }
}
