/*
 * Checks how relic records are read and queried. Faulty records must be reported and left out of
 * the database, and the modifiers of a good one must add up by kind, card type and tag. The
 * messages are compared word for word, so a change of wording in the reader has to be made here
 * too.
 */
#include "battle/small_data.h"
#include "log_capture.h"

#include <gtest/gtest.h>

using namespace battle;

TEST(RelicDef, FaultyRecordsAreToldAndLeftOut)
{
    struct Case {
        const char* record;
        const char* problem;
    };
    // Each record has one fault, and apart from the first they all carry an id, because the
    // message names the relic by it.
    const Case cases[] = {
        {R"({})", "relic: id がありません"},
        {R"({"id": "r", "rarity": "SR"})",
         "relic r: 不明なレアリティ 'SR'"}, // old letters are for cards only
        {R"({"id": "r", "stat_bonus": {"luck": 1}})", "relic r: 不明なパラメータ 'luck'"},
        {R"({"id": "r", "modifiers": [{"kind": "map_reroll_fee"}]})",
         "relic r: 不明な modifier 'map_reroll_fee'"},
        {R"({"id": "r", "effects": [{"trigger": "on_death", "action": "draw"}]})",
         "relic r: 不明なトリガー 'on_death'"},
        {R"({"id": "r", "effects": [{"trigger": "on_battle_won", "action": "damage"}]})",
         "relic r: on_battle_won の action は heal だけ"},
        {R"({"id": "r", "on_acquire": {"action": "dance"}})", "relic r: 不明な on_acquire 'dance'"},
        {R"({"id": "r", "on_acquire": {"action": "grant_ability", "ability": "x"}})",
         "relic r: 不明な印 'x'"},
        {R"({"id": "r", "uses": 1, "use_on": "rest"})", "relic r: 不明な use_on 'rest'"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.record);
        LogCapture log;
        // The record goes through the whole loader rather than a single reader, which is why the
        // message starts with the name of the database.
        const auto data = BattleData::from_json({{"relics", Json::array({Json::parse(c.record)})}});
        EXPECT_TRUE(data->cards.relics().all().empty());
        // This has to stop the test, since front() on an empty list is undefined.
        ASSERT_FALSE(log.lines.empty()); // the rest of the record was not read
        EXPECT_EQ(log.lines.front(), std::string("CardDatabase: ") + c.problem);
    }
}

TEST(RelicDef, ModifiersAddUpByKindTypeAndTag)
{
    const auto data =
        small_data(R"({"relics": [{"id": "r", "text": "軽い", "uses": 3, "class": 2, "modifiers": [
        {"kind": "type_cost_reduction", "card_type": "spell"},
        {"kind": "type_cost_reduction", "card_type": ["spell", "object"], "value": 2},
        {"kind": "tag_hp_bonus", "tags": ["animal"], "tag": "bomb", "value": 3}]}]})");
    const RelicDef& relic = *data->cards.relics().find("r");
    const auto by_type = [&](CardType type) {
        return relic.modifier_total_for_type(ModifierKind::TYPE_COST_REDUCTION, type);
    };
    // Both modifiers fit a spell: 1 + 2 = 3. An object matches just the second and gets 2.
    EXPECT_EQ(by_type(CardType::SPELL), 3); // without a value it counts 1
    EXPECT_EQ(by_type(CardType::OBJECT), 2);
    EXPECT_EQ(by_type(CardType::MONSTER), 0);
    // The plain total adds the values as written, so the modifier without one adds nothing here,
    // unlike in the query by type.
    EXPECT_EQ(relic.modifier_total(ModifierKind::TYPE_COST_REDUCTION), 2);
    // "tags" and "tag" are joined into one set. Matching both tags still counts the bonus once, 3
    // and not 6.
    EXPECT_EQ(relic.modifier_total_for_tags(ModifierKind::TAG_HP_BONUS,
                                            bit(TagId::ANIMAL) | bit(TagId::BOMB)),
              3);
    EXPECT_EQ(relic.modifier_total_for_tags(ModifierKind::TAG_HP_BONUS, bit(TagId::TOOL)), 0);

    EXPECT_EQ(relic.display_text(), "軽い");
    // The argument is the number of uses left: above 0 it is added to the text, and at 0 another
    // text takes its place.
    EXPECT_EQ(relic.display_text(2), "軽い(残り2回)");
    EXPECT_EQ(relic.display_text(0), "もう何も効果がない…");
    // The relic has class 2, so a list of pools fits as soon as it contains 2.
    EXPECT_FALSE(relic.in_pools({1}));
    EXPECT_TRUE(relic.in_pools({1, 2}));
}
