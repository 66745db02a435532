/*
 * Tests the profile against bad input and against the rules for charms. Saved documents full of
 * wrong types, duplicates and unknown ids go through from_json, which must keep the sound parts
 * and give a profile that writes and reads back unchanged. The other tests add, equip and remove
 * charms by hand, with a small table of two effects and a plain cost for each rarity.
 */
#include "profile/player_profile.h"

#include "temp_folder.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace profile;

namespace {

/// Charms may have "hp" and "draw"; nothing else is known.
PlayerProfile::Defs small_defs()
{
    const auto defs = std::make_shared<charm::CharmDefs>();
    for (const char* id : {"hp", "draw"}) {
        charm::EffectDef& effect = defs->effects.emplace_back();
        effect.id = effect.group = id;
        effect.kind = charm::Kind::PLUS;
        effect.points = {1, 2, 3};
    }
    // Only "draw" is a skill, and a skill may not be worn twice. "hp" stays a plain bonus.
    defs->effects[1].kind = charm::Kind::GENERIC_SKILL;
    // The cost rises by one with each rarity, so that sums are easy to check against a limit.
    for (int i = 0; i < charm::RARITY_COUNT; i++)
        defs->rarities[size_t(i)].cost = i + 1;
    return defs;
}

charm::Charm make_charm(int uid, battle::Rarity rarity, const char* effect)
{
    return {.uid = uid, .rarity = rarity, .effects = {{effect, 1}}};
}

} // namespace

TEST(PlayerProfile, ReadsWhatIsSoundInAnySavedFile)
{
    const Json saved = Json::parse(R"({
        "version": 2, "shop_money": -5, "gm_best": 10, "gm_points": 40.0, "player_name": 7,
        "cards": {"a": 2, "b": 0, "c": -1}, "premium_cards": [1],
        "deck_custom": {"x/1": ["a", "a", "a", "b"], "x/2": 3},
        "charms": [{"uid": 3, "rarity": "gold", "effects": [{"id": "hp"}, {"id": "gone", "x": 2}]},
                   {"uid": 3, "effects": [{"id": "hp"}]}, {"uid": 0, "effects": [{"id": "hp"}]},
                   {"uid": 9, "effects": [{"id": "gone"}]}, 5,
                   {"uid": 8, "rarity": "balance_breaker", "effects": [{"id": "hp"}]}],
        "equipped": {"x": [9, 3, 8, 0, 3], "y": [9]},
        "practice_decks": [{"id": "pd_1", "character": "x"}, {"id": "pd_1", "character": "y"}, {"id": "pd_2"}],
        "photo_cards": ["a", "b", "c"], "binder_cards": ["a"], "cards_found": ["a", "", "a", "b"],
        "card_looks": {"a": {"premium": false}, "b": {"ink": "red", "size": 3}},
        "lifetime": {"sorties": 2.0, "characters": {"x": 2.0}}})");
    // An empty path, as nothing is to be saved here.
    const PlayerProfile profile = PlayerProfile::from_json(small_defs(), "", saved);
    EXPECT_EQ(profile.shop_money, 0);
    // The best can't lie below the present points, so 10 is raised to 40.
    EXPECT_EQ(profile.gm_best, 40);
    EXPECT_EQ(profile.player_name, "冒険者");
    EXPECT_EQ(profile.cards, (Counts{{"a", 2}}));
    // The saved deck asks for three of "a", but only two are owned, and "b" with its count of 0 is
    // not owned at all.
    EXPECT_EQ(profile.custom_cards("x", "1"), (Texts{"a", "a"}));
    // Only the first charm stays. The others repeat its number, have the number 0, lose their sole
    // effect, are no object or have a rarity that is not accepted.
    ASSERT_EQ(profile.charm_count(), 1);
    EXPECT_EQ(profile.charms[0].effects, (std::vector<charm::Charm::Effect>{{"hp", 1}}));
    // Counted from the charms that were kept: 3 + 1, not 9 + 1.
    EXPECT_EQ(profile.next_uid, 4);
    // Numbers of lost charms and the second 3 become empty slots. Those at the end are cut off,
    // those before the 3 stay to keep it in its place. Nothing is left for "y", so its entry goes.
    EXPECT_EQ(profile.equipped, (std::map<std::string, std::vector<int>>{{"x", {0, 3}}}));
    ASSERT_EQ(profile.practice_decks.size(), 1u);
    EXPECT_EQ(profile.practice_decks[0].name, "pd_1");
    EXPECT_EQ(profile.photo_cards, (Texts{"a", "b"}));
    EXPECT_EQ(profile.binder_cards.size(), 32u);
    EXPECT_EQ(profile.cards_found, (Texts{"a", "b"}));
    // The look of "a" says only what is usual anyway, so it is not kept.
    EXPECT_EQ(profile.card_looks, (std::map<std::string, CardLook>{{"b", {.ink = "red"}}}));
    EXPECT_TRUE((*profile.lifetime)["characters"]["x"].is_number_integer());

    const Json written = profile.to_json();
    // What was repaired once needs no more repair: reading the written form changes nothing.
    EXPECT_EQ(PlayerProfile::from_json(small_defs(), "", written).to_json(), written);

    const auto no_table = std::make_shared<charm::CharmDefs>();
    // Without a table no effect can be called unknown, so the charm with the number 9 stays beside
    // the 3.
    EXPECT_EQ(PlayerProfile::from_json(no_table, "", saved).charm_count(), 2)
        << "a missing table costs nobody their charms";
}

/// Anybody may hand on a shared save. This one once took minutes at each start.
TEST(PlayerProfile, AHugeSaveIsReadAtOnce)
{
    constexpr int FOUND = 300'000;
    Texts found;
    // The last number wraps round to 0, the one duplicate among 300,000 entries. Comparing each
    // entry with all before it would take about 45 billion steps.
    for (int i = 0; i < FOUND; i++)
        found.push_back(std::to_string(i % (FOUND - 1)));
    const Json saved{{"version", 1}, {"cards_found", found}};
    EXPECT_EQ(PlayerProfile::from_json(small_defs(), "", saved).cards_found.size(), FOUND - 1u);
}

TEST(PlayerProfile, ACharmWithTheLastNumberLeavesRoomForOthers)
{
    PlayerProfile profile(small_defs(), "");
    EXPECT_TRUE(profile.add_charm(make_charm(1, battle::Rarity::BRONZE, "hp")));
    // The largest int, so the next number can't be found by adding one.
    EXPECT_TRUE(profile.add_charm(make_charm(2147483647, battle::Rarity::BRONZE, "hp")));
    // Both are taken before either is used, so they must differ from each other as well as from
    // the two charms.
    const int first = profile.take_uid(), second = profile.take_uid();
    EXPECT_TRUE(profile.add_charm(make_charm(first, battle::Rarity::BRONZE, "hp")));
    EXPECT_TRUE(profile.add_charm(make_charm(second, battle::Rarity::BRONZE, "hp")));
}

TEST(PlayerProfile, CharmsAreWornOnceByEachAndWithinTheLimit)
{
    PlayerProfile profile(small_defs(), "");
    EXPECT_TRUE(profile.add_charm(make_charm(1, battle::Rarity::BRONZE, "hp")));
    EXPECT_TRUE(profile.add_charm(make_charm(2, battle::Rarity::GOLD, "draw")));
    EXPECT_TRUE(profile.add_charm(make_charm(3, battle::Rarity::LEGEND, "draw")));
    // The number 3 is taken, and a different rarity and effect don't help.
    EXPECT_FALSE(profile.add_charm(make_charm(3, battle::Rarity::GOLD, "hp")));

    EXPECT_TRUE(profile.equip("x", 2, 1));
    EXPECT_TRUE(profile.equip("x", 0, 1)) << "it moves";
    // The old slot was emptied by the move, and empty slots at the end are not kept.
    EXPECT_EQ(profile.equipped["x"], (std::vector<int>{1}));
    EXPECT_TRUE(profile.equip("x", 1, 2, 4));
    EXPECT_NE(profile.equip_block_reason("x", 2, 3), "") << "the same skill twice";
    // Bronze and legend make 5 together, which fits here but not within the limit of 4 below. The
    // replaced charm doesn't count, neither for the cost nor as a second "draw".
    EXPECT_TRUE(profile.equip("x", 1, 3, 5)) << "the charm that it replaces costs nothing";
    EXPECT_FALSE(profile.equip("x", 1, 3, 4));
    EXPECT_FALSE(profile.equip("x", 3, 2));
    // Another character may wear the same charm at the same time.
    EXPECT_TRUE(profile.equip("y", 0, 3));
    EXPECT_EQ(profile.equipped_cost("x"), 5);
    // Still worn, so it can't be removed. The charm 1 can, once it is taken off below.
    EXPECT_FALSE(profile.remove_charm(3));
    profile.unequip("x", 0);
    EXPECT_EQ(profile.equipped["x"], (std::vector<int>{0, 3}));
    EXPECT_TRUE(profile.remove_charm(1));
}
