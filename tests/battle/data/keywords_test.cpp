/*
 * Checks the keyword catalogue from parsing to drawing: how keyword lists add up, how 《…》 marks in
 * card texts are found and stripped, who may carry a keyword, and which one a random draw gives.
 * The tests read one constant catalogue, and its small set of definitions is chosen so that each
 * has a gap or a special case. Changing a definition there can therefore shift the expected
 * results of several tests at once.
 */
#include "battle/data/keywords.h"
#include "battle/small_data.h"

#include <gtest/gtest.h>

using namespace battle;

namespace {

// "slow" has no value and no rarity, and the draws below treat it as bronze. "barrier_plus" stays
// out of draws through "random": false, and the one weighted rarity, gold, has no keyword, so a
// usual draw has to look elsewhere.
const std::shared_ptr<const BattleData> DATA = small_data(R"({"keywords": {
    "keywords": [
        {"id": "slow", "name": "鈍足", "applies": {"side": ["enemy"]}},
        {"id": "barrier", "name": "バリア", "value": true, "rarity": "silver", "text": "{X}回防ぐ。",
         "applies": {"kind": ["monster", "hero"]}},
        {"id": "barrier_plus", "name": "バリア改", "value": true, "random": false},
        {"id": "glow", "rarity": "legend"}],
    "statuses": {"poison": {"name": "毒", "stack": true}, "stun": {}},
    "random_grant": {"rarity_weights": {"gold": 1}}}})");
const Keywords& KEYWORDS = DATA->keywords;

} // namespace

TEST(Keywords, MapsAddUpAsTheDefinitionsSay)
{
    struct Case {
        const char* value;
        const char* line;
    };
    // Values of the same keyword add up, 1 + 2 = 3 for the barrier, and a total below 1 is raised
    // to 1. A keyword without a value shows no number, so "slow" twice is still one 鈍足 and the 4
    // of "glow" is dropped. A bare string is neither a list nor a map and gives nothing.
    const Case cases[] = {
        {R"(["slow", "slow"])", "鈍足"},
        {R"(["barrier", {"id": "barrier", "value": 2}])", "バリア3"},
        {R"({"barrier": 0})", "バリア1"},
        {R"([{"id": "barrier", "value": -5}, "slow"])",
         "鈍足 / バリア1"},                               // in the catalogue's order
        {R"({"pierce": 4, "glow": 4})", "glow / pierce"}, // a rule without a definition comes last
        {R"("slow")", ""},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.value);
        EXPECT_EQ(KEYWORDS.line(KEYWORDS.parse(Json::parse(c.value), "test")), c.line);
    }
}

TEST(Keywords, MarksInTextsFindTheirKeyword)
{
    struct Case {
        const char* text;
        const char* plain;
        int value; // of the only mark; -1 without one
    };
    // A mark without a number gives 0 for a keyword that takes a value and 1 for one that doesn't.
    // A mark that fits no keyword stays in the text with its brackets.
    const Case cases[] = {
        {"《バリア3》を得る", "バリア3を得る", 3},
        {"《バリア》を得る", "バリアを得る", 0},
        {"《バリア改2》", "バリア改2", 2}, // the longer name, though the shorter one fits its start
        {"《鈍足》", "鈍足", 1},
        {"《鈍足2》", "《鈍足2》", -1}, // has no number
        {"《バリア+3》", "《バリア+3》", -1},
        {"《なにか》と《鈍足》", "《なにか》と鈍足", 1},
        {"《鈍足", "《鈍足", -1},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.text);
        EXPECT_EQ(KEYWORDS.strip_marks(c.text), c.plain);
        const std::vector<KeywordLink> links = KEYWORDS.find_in_text(c.text);
        EXPECT_EQ(links.empty() ? -1 : links[0].value, c.value);
    }
    const KeywordLink link = KEYWORDS.find_in_text("自分に《バリア3》").at(0);
    // Position and length count characters, not bytes: 自分に is 3 characters, and 《バリア3》 is 6 with
    // both brackets.
    EXPECT_EQ(link.at, 3);
    EXPECT_EQ(link.length, 6);

    EXPECT_EQ(KEYWORDS.text(KeywordId::BARRIER, 2), "2回防ぐ。");
    // A value of 0 stands for "not known", so the placeholder is shown as a plain X.
    EXPECT_EQ(KEYWORDS.text(KeywordId::BARRIER, 0), "X回防ぐ。");
    EXPECT_EQ(KEYWORDS.status_label(Status::POISON, 4), "毒4");
    EXPECT_EQ(KEYWORDS.status_label(Status::STUN, 1), "stun");
}

TEST(Keywords, OnlyFittingCarriersTakeOne)
{
    EXPECT_TRUE(KEYWORDS.can_apply(KeywordId::SLOW, Side::ENEMY, CardKind::SPELL));
    EXPECT_FALSE(KEYWORDS.can_apply(KeywordId::SLOW, Side::PLAYER, CardKind::MONSTER));
    EXPECT_FALSE(
        KEYWORDS.can_apply(KeywordId::SLOW, Side::ENEMY, CardKind::HERO)); // heroes must be named
    EXPECT_TRUE(KEYWORDS.can_apply(KeywordId::BARRIER, Side::PLAYER, CardKind::HERO));
    EXPECT_FALSE(KEYWORDS.can_apply(KeywordId::BARRIER, Side::PLAYER, CardKind::WEAPON));
    EXPECT_FALSE(
        KEYWORDS.can_apply(KeywordId::PIERCE, Side::PLAYER, CardKind::MONSTER)); // not defined
}

TEST(Keywords, DrawsFromTheWantedRarityThenLowerThenHigher)
{
    const KeywordId glow = KEYWORDS.find("glow");
    struct Case {
        const char* name;
        RarityWeights weights;
        KeywordMap owned;
        KeywordId drawn;
        int draws;
    };
    // An owned keyword is ruled out only if it has no value: "slow" can't be drawn twice, while
    // the barrier can.
    KeywordMap owns_barrier, owns_slow;
    owns_barrier.set(KeywordId::BARRIER, 1);
    owns_slow.set(KeywordId::SLOW, 1);
    // Empty weights fall back on the catalogue's own, here gold 1. Two draws are one for the
    // rarity and one for the keyword; with a total weight of 0 the rarity draw is left out, which
    // leaves one.
    const Case cases[] = {
        {"usual weights: no gold one, so silver", {}, {}, KeywordId::BARRIER, 2},
        {"a valued one may come again", {}, owns_barrier, KeywordId::BARRIER, 2},
        {"no weight looks in bronze first", {{Rarity::GOLD, 0.0}}, {}, KeywordId::SLOW, 1},
        {"then ever higher", {{Rarity::GOLD, 0.0}}, owns_slow, KeywordId::BARRIER, 1},
        {"as wanted", {{Rarity::LEGEND, 1.0}}, {}, glow, 2},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        // Both generators start from the same seed. Stepping the second by the expected number of
        // draws and comparing states proves how many numbers roll() used, which matters because an
        // extra draw would shift every later random result.
        Random random(7), counted(7);
        EXPECT_EQ(KEYWORDS.roll(Side::ENEMY, CardKind::MONSTER, random, c.owned, c.weights),
                  c.drawn);
        for (int i = 0; i < c.draws; ++i)
            counted.next();
        EXPECT_EQ(random.state(), counted.state());
    }
    Random random(7);
    EXPECT_EQ(KEYWORDS.roll(Side::ENEMY, CardKind::HERO, random, owns_barrier), KeywordId::BARRIER);
    // An empty catalogue has nothing to give, and NONE is the answer rather than an error.
    EXPECT_EQ(Keywords().roll(Side::ENEMY, CardKind::MONSTER, random), KeywordId::NONE);
}
