/*
 * Checks how effect records are turned into effects: defaults, target selectors, dice faces,
 * filters and the report of unknown names. The records go through read(), which wraps one in a
 * list and returns its first effect. Complaints reach the log under two names, "test" for unknown
 * values and "test.json" for unknown keys.
 */
#include "battle/small_data.h"

#include "base/key_watch.h"
#include "log_capture.h"

#include <gtest/gtest.h>

using namespace battle;

namespace {

const std::shared_ptr<const BattleData> DATA = small_data(
    R"({"cards": [{"id": "wood", "hp": 1, "tags": ["bomb"]}], "tags": {"flame": "炎"}})");

// The watch is set up before the reading, so that it covers it, and after the list, so that it is
// gone first. If the record yields no effect, at() throws.
Effect read(const char* record)
{
    const Json list = Json::array({Json::parse(record)});
    const KeyWatch watch(list, "test.json");
    return read_effects(list, *DATA, "test").at(0);
}

} // namespace

TEST(EffectReader, WhatIsLeftOutDependsOnTheAction)
{
    struct Case {
        const char* record;
        int value;
        int count;
    };
    // An omitted value depends on the action: 0 for damage but 1 for draw. With value_from or
    // count_from the fixed part becomes 0, so that it adds nothing to what is counted. A count
    // that is too large stops at 9999.
    const Case cases[] = {
        {R"({"action": "damage"})", 0, 1},
        {R"({"action": "draw"})", 1, 1},
        {R"({"action": "draw", "params": {"value_from": "exiled"}})", 0,
         1}, // draws what was exiled, not one more
        {R"({"action": "exile_hand_weapons"})", 1, NOT_GIVEN}, // all of them
        {R"({"action": "add_card", "params": {"count_from": "exiled"}})", 1, 0},
        {R"({"action": "add_card", "params": {"count": 99999999999}})", 1, 9999},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.record);
        const Effect effect = read(c.record);
        EXPECT_EQ(effect.value, c.value);
        EXPECT_EQ(effect.count, c.count);
    }
}

TEST(EffectReader, SelectorsNameATagOrAKeywordAndASide)
{
    const Effect bombs = read(R"({"target": "tag:bomb@ally", "action": "heal"})");
    EXPECT_EQ(bombs.target, TargetMode::TAG);
    EXPECT_EQ(bombs.target_tag, TagId::BOMB);
    EXPECT_EQ(bombs.target_side, SelectorSide::ALLY);
    const Effect sturdy = read(R"({"target": "keyword:sturdy", "action": "heal"})");
    EXPECT_EQ(sturdy.target_keyword, KeywordId::STURDY);
    // Without an @ part the selector covers both sides.
    EXPECT_EQ(sturdy.target_side, SelectorSide::BOTH);
}

TEST(EffectReader, FacesOfADieAreEffectsToo)
{
    const Effect roll =
        read(R"({"target": "all_enemies", "action": "dice_roll", "params": {"faces": [
        {"label": "大当たり", "effects": [{"action": "damage", "params": {"value": 9}}, {"target": "self", "action": "heal"},
                                        {"_note": "no action"}]},
        {"label": "はずれ", "kind": "bad", "action": "destroy"},
        {"label": "なし"}]}})");
    // The entry without an action is dropped, which leaves two effects on the first face. The
    // second face carries its action directly, without a list, and the third has none but still
    // counts as a face.
    const std::vector<Chance>& faces = roll.details->chances;
    ASSERT_EQ(faces.size(), 3u);
    ASSERT_EQ(faces[0].effects.size(), 2u);
    EXPECT_EQ(faces[0].effects[0].target, TargetMode::ALL_ENEMIES); // that of the roll
    EXPECT_EQ(faces[0].effects[1].target, TargetMode::SELF);
    EXPECT_EQ(faces[1].kind, "bad");
    EXPECT_EQ(faces[1].effects.at(0).action, Action::DESTROY);
    EXPECT_TRUE(faces[2].effects.empty());
}

TEST(EffectReader, UnknownNamesAreToldOnceAndKept)
{
    LogCapture log;
    const Effect effect = read(R"({"trigger": "on_sneeze", "target": "nose", "action": "sneeze",
        "condition": {"is_cold": true, "hand_size_min": 2}, "params": {"value_from": "dust", "card_id": "hanky", "valeu": 3}})");
    // The order is part of the check: the unknown values come first, the unknown keys after them.
    EXPECT_EQ(log.lines,
              (std::vector<std::string>{
                  "test: unknown trigger 'on_sneeze'", "test: unknown action 'sneeze'",
                  "test: unknown target 'nose'", "test: unknown value_from 'dust'",
                  "test: unknown card 'hanky'", "test.json 0 condition: unknown key 'is_cold'",
                  "test.json 0 params: unknown key 'valeu'"}));
    EXPECT_EQ(effect.details->action, "sneeze");
    // The unknown condition is left out and only hand_size_min remains, whereas the unknown action
    // keeps its name in the details.
    ASSERT_EQ(effect.conditions.size(), 1u);
    EXPECT_EQ(effect.conditions[0].value, 2);
}

TEST(EffectReader, FiltersAskOnlyForWhatTheyName)
{
    LogCapture log;
    const EffectFilter all =
        read(R"({"action": "draw", "filter": {"card_type": ["monster", "object"], "tag": "bomb",
        "min_rarity": "gold", "every_turns": 0, "enemy_tier": "boss"}})")
            .details->filter;
    // Several names in one entry are joined as bits, so a card of either type passes.
    EXPECT_EQ(all.card_types, bit(CardType::MONSTER) | bit(CardType::OBJECT));
    EXPECT_EQ(all.tags, bit(TagId::BOMB));
    EXPECT_EQ(all.min_rarity, int(Rarity::GOLD));
    // A period of 0 turns is raised to 1.
    EXPECT_EQ(all.every_turns, 1);
    EXPECT_EQ(all.enemy_tiers, bit(RewardTier::BOSS));
    EXPECT_EQ(all.max_turn, NOT_GIVEN);

    const EffectFilter none =
        read(R"({"action": "draw", "filter": {"card_type": "trap"}})").details->filter;
    // The flag tells "asked for an unknown type" from "did not ask"; the empty set of bits alone
    // would look the same.
    EXPECT_TRUE(none.has_card_type); // asks, and nothing passes
    EXPECT_EQ(none.card_types, 0);
    EXPECT_FALSE(read(R"({"action": "draw"})").has_filter);
}
