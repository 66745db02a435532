/*
 * Checks what becomes of a card record: its upgrades by floor, its kind, the sides it touches, the
 * complaints about faulty records and the card names in texts. The tests build small data sets
 * from JSON and look at the card that results, mostly through only_card(). Faulty records are
 * judged by the log and by the card being absent.
 */
#include "battle/small_data.h"
#include "log_capture.h"

#include "battle/data/card_refs.h"

#include <gtest/gtest.h>

using namespace battle;

namespace {

// The reference points into data, so data must outlive it. If no card was read, at() throws.
const CardDef& only_card(const BattleData& data)
{
    return *data.cards.cards().at(0);
}

} // namespace

TEST(CardDef, UpgradesHoldFromTheirFloorOn)
{
    // The unlocks are out of order on purpose of the lookup: floor 6 stands before 3, and the bare
    // 7 is no record and adds no level.
    const auto data =
        small_data(R"({"cards": [{"id": "a", "hp": 1, "text": "弱い", "keywords": ["slow"],
        "effects": [{"trigger": "on_summon", "action": "draw"}],
        "unlocks": [{"floor": 6, "keywords": ["pierce"]},
                    7,
                    {"floor": 3, "text": "強い", "effects": [{"trigger": "on_death", "action": "draw"}]}]}]})");
    const CardDef& card = only_card(*data);
    // Indexed by floor. The card as read is level 1, and an upgrade holds until the next one, so
    // floor 5 still gives 3.
    const int levels[] = {1, 1, 1, 3, 3, 3, 6, 6};
    for (int floor = 0; floor < 8; ++floor)
        EXPECT_EQ(card.level_at_floor(floor), levels[floor]) << floor;

    const CardDef& third = card.at_floor(4);
    EXPECT_EQ(third.text, "強い");
    EXPECT_EQ(third.triggers, bit(Trigger::ON_DEATH));
    // The upgrade of floor 3 names no keywords, so slow stays from the card as read.
    EXPECT_TRUE(third.keywords.has(KeywordId::SLOW));
    EXPECT_EQ(&third.unlocked(1), &card); // an upgrade, too, counts from the card as read
    EXPECT_EQ(&third.unlocked(4), &third);

    const CardDef& sixth = third.at_floor(9);
    // The entry for floor 6 names only keywords. The text is that of the card as read, not that of
    // floor 3, although the lookup began at third; slow is replaced and no effects remain.
    EXPECT_EQ(sixth.text, "弱い");
    EXPECT_TRUE(sixth.effects.empty());
    EXPECT_FALSE(sixth.keywords.has(KeywordId::SLOW));
    EXPECT_EQ(sixth.index, card.index);
}

TEST(CardDef, FaultyRecordsAreToldAndLeftOut)
{
    struct Case {
        const char* record;
        const char* problem;
    };
    const Case cases[] = {
        {R"({"hp": 1})", "id is empty"},
        {R"({"id": "x"})", "x: monster needs atk>=0 and hp>=1"},
        {R"({"id": "x", "type": 3})", "x: object needs hp>=1"},
        {R"({"id": "x", "hp": 1, "modes": [{}, {}]})", "x: only spells can have modes"},
        {R"({"id": "x", "type": 2, "modes": [{}]})", "x: modes needs 2 or more entries"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.record);
        // Created anew for each case, so the log holds the one line of this record only.
        LogCapture log;
        // The joined string is a temporary, so the pointer given to small_data() is good only
        // until the end of this statement.
        const auto data = small_data((std::string(R"({"cards": [)") + c.record + "]}").c_str());
        EXPECT_TRUE(data->cards.cards().empty());
        EXPECT_EQ(data->cards.find_card("x"), CardId::NONE);
        EXPECT_EQ(log.lines, std::vector<std::string>{std::string("CardDatabase: ") + c.problem});
    }
}

TEST(CardDef, OnlyAHitThatTakesBonusesMakesAWeapon)
{
    struct Case {
        const char* record;
        CardKind kind;
    };
    // The rows take away one condition at a time: damage that accepts bonuses, the weapon tag, and
    // the spell type.
    const Case cases[] = {
        {R"({"type": 2, "tags": ["weapon"], "effects": [{"action": "damage"}]})", CardKind::WEAPON},
        {R"({"type": 2, "tags": ["weapon"], "effects": [{"action": "damage", "params": {"no_bonus": true}}]})",
         CardKind::SPELL},
        {R"({"type": 2, "effects": [{"action": "damage"}]})", CardKind::SPELL},
        {R"({"type": 3, "hp": 1, "tags": ["weapon"], "effects": [{"action": "damage"}]})",
         CardKind::OBJECT},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.record);
        Json record = Json::parse(c.record);
        record["id"] = "x";
        // The data is held by a temporary alone, so kind has to be read within this statement; a
        // reference to the card kept for later would dangle.
        EXPECT_EQ(only_card(*BattleData::from_json({{"cards", Json::array({record})}})).kind,
                  c.kind);
    }
}

TEST(CardDef, HintsFrameTheHalvesThatASpellTouches)
{
    struct Case {
        const char* record;
        bool ally, enemy;
    };
    // The target mode, the effects and the modes are taken together: in the last row ally comes
    // from the card and enemy from its second mode. A tag selector touches both halves, even with
    // @ally.
    const Case cases[] = {
        {R"({"target_mode": "enemy_cell"})", false, true},
        {R"({"target_mode": "any_unit"})", true, true},
        {R"({"effects": [{"target": "self", "action": "draw"}]})", true, false},
        {R"({"effects": [{"target": "tag:bomb@ally", "action": "heal"}]})", true, true},
        {R"({"target_mode": "ally_unit", "modes": [{}, {"effects": [{"target": "enemy_hero", "action": "damage"}]}]})",
         true, true},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.record);
        Json record = Json::parse(c.record);
        record["id"] = "x";
        record["type"] = 2;
        const auto data = BattleData::from_json({{"cards", Json::array({record})}});
        const CardDef::HintSides sides = only_card(*data).hint_sides();
        EXPECT_EQ(sides.ally, c.ally);
        EXPECT_EQ(sides.enemy, c.enemy);
    }
}

TEST(CardRefs, TextsNameOtherCards)
{
    LogCapture log;
    const auto data = small_data(R"({
        "cards": [{"id": "a", "name": "火種", "hp": 1, "text": "{card:b}と{card:nobody}、{card:nobody}と《速攻2》"},
                  {"id": "b", "name": "薪", "hp": 1}, {"id": "c", "name": "火種", "hp": 1}],
        "keywords": {"keywords": [{"id": "swift", "name": "速攻", "value": true}]}})");
    // References turn into names and an unknown one into its bare id, which is logged once
    // although the text has it twice. The brackets around the keyword are dropped.
    EXPECT_EQ(data->cards.get_card("a")->text, "薪とnobody、nobodyと速攻2");
    EXPECT_EQ(log.lines,
              std::vector<std::string>{"CardDatabase: a: text refers to unknown card nobody"});

    const CardRefs refs(data->cards);
    // Card b becomes a link. Card a is the one whose text this is and c bears the same name, so
    // both give the plain name. The empty and the unclosed reference stay as written.
    EXPECT_EQ(refs.link("{card:b}{card:a}{card:c}{card:}{card:a", "a"),
              "[url=card|b][color=#ffd27a][u]薪[/u][/color][/url]火種火種{card:}{card:a");
    EXPECT_EQ(CardRefs::meta_card_id("card|b"), "b");
    // Only what begins with "card|" yields an id.
    EXPECT_EQ(CardRefs::meta_card_id("keyword|b"), "");
}
